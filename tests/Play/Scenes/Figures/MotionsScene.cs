namespace Longball.Play;

/// <summary>A contact sheet of six motions, a row each. <c>./scene Motions NAME ...</c> draws the named ones.</summary>
internal sealed class MotionsScene : FigureStudio
{
    private const int Columns = 9;

    private static readonly string[] s_usual =
        ["P_RO_throw_1", "P_RO_throw_end1", "B_R_hit", "B_L_swingmiss", "B_Gesture_Good", "Gesture_StandUpTurn"];

    protected override void Photograph()
    {
        foreach (string name in Arguments.Length > 0 ? Arguments : s_usual)
        {
            TBAEUIPlayer figure = StandFor(name);
            Animator animator = figure.OBJECT!.Get<Animator>()!;
            Motion? motion = animator.Set.Find(name);
            Check($"there is a motion {name}", motion is not null);
            animator.Speed = 0;
            for (int i = 0; i < Columns; i++)
            {
                // A swing happens early in its motion, so more pictures are taken there.
                float share = i / (Columns - 1f);
                Pose(name, motion!.TimeOf("contact") is null ? share : share * share);
                Vector3 hips = figure.FindBoneObject("Bip001 Pelvis")!.Transform.Position;
                Snap(215, 260, hips with { Y = 1.05f }, 2.4f, name.Contains("_L_") ? -70 : name.Contains("Gesture") ? 15 : 70);
            }
        }

        Sheet("motions", Columns);
    }
}
