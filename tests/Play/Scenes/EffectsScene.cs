using Light = Longball.Game.Scene.HGroundManager.enumLightType;

namespace Longball.Play;

/// <summary>The effects of a derby at their fullest: impacts, fever, tails, targets and fireworks, by night and by day.</summary>
internal sealed class EffectsScene : ParkViewScene
{
    private static readonly Vector3 s_contact = new(0, 0.85f, 0.3f);

    protected override void Look()
    {
        foreach (Light mood in new[] { Light.night, Light.day })
        {
            Open(10107, mood);
            SceneObject park = World.Find("10107")!;
            bool night = mood == Light.night;
            Play($"{mood}-impact", night ? HEffectManager.StrongHit : HEffectManager.ComboHit, s_contact, 0.07f, Hit);
            Play($"{mood}-fever", "FX/FX_OverDrive_Batter", new Vector3(-1.7f, 0, 0), 1.6f, Batting);
            Play($"{mood}-emblem", "3DData/Etc/3DRTT/pfFX_HRderby_Emblem", Vector3.UnitZ, 1, Opening, Camera.Owner);
            List<SceneObject> targets = PlaceTargets(park);
            Seconds(0.6f);
            Shots($"effects-{mood}", Targets);
            targets[1].Get<ClipPlayer>()!.Play("Target");
            Fly($"{mood}-tail", night ? "Ball/NHitBall_Fever" : "Ball/NHitBall_Mega");
            Play($"{mood}-fireworks", HEffectManager.Fireworks, ParkPlan.Toward(10, 138), 0.8f,
                Follow with { FieldOfView = 32, Pitch = -6 });
        }
    }

    private static List<SceneObject> PlaceTargets(SceneObject park)
    {
        SceneObject[] slots = Template.Load("_NR/Field/Prefabs/DerbyPointGroup", park)!.Get<RefObjectList>()!.m_ObjectList;
        SI_DERBY_OBJECT[] kinds = [.. KOV.TBL.Get<SI2SingleStageObjectDefineTBL>().Rows];
        List<SceneObject> targets = [];
        for (int i = 0; i < 6; i++)
        {
            targets.Add(Template.Load("_NR/Field/Prefabs/DerbyPoint", slots[i])!);
            targets[i].Get<VexilPoint>()!.Place(i + 1, kinds[i % kinds.Length]);
        }

        return targets;
    }

    private void Play(string name, string template, Vector3 position, float seconds, Viewpoint view, SceneObject? parent = null)
    {
        SceneObject effect = Template.Load(template, parent)!;
        effect.Transform.LocalPosition = position;
        Aim(view);
        Seconds(seconds);
        Shot($"effects-{name}");
        effect.DestroyNow();
    }

    private void Fly(string name, string template)
    {
        SceneObject tail = Template.Load(template)!;
        for (float t = 0; t < 0.8f; t += FrameLength)
        {
            tail.Transform.Position = new Vector3(7 * t, 0.95f + 19.2f * t - 4.905f * t * t, 32.8f * t);
            Frames();
        }

        Aim(Follow with { FieldOfView = 54, Pitch = -4 });
        Shot($"effects-{name}");
        tail.DestroyNow();
    }
}
