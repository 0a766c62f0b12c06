using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// What a stadium can have besides its park, round a derby that is being played: filled dugouts and the pitcher's net.
/// </summary>
internal sealed class SceneryScene : PlateScene
{
    private Camera _camera = null!;

    protected override void Run()
    {
        StartStage(1, 1);
        BatUntil("the first pitch", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        _camera = new SceneObject("Photographer").Add(new Camera { ShadowDistance = 11 });
        KOV.GROUND_MANAGER.BuildDugout();
        KOV.GROUND_MANAGER.AddPitcherProtector(PITCHER_HAND.ePH_RP_OVER);
        Frames(2);
        Photograph("dugout", new(11, 1.7f, 9.5f), new(22.6f, 1, 2), 34);
        Photograph("dugout-whole", new(2, 4, 22), new(26, 1, 5), 34);
        Photograph("dugout-away", new(-2, 4, 22), new(-26, 1, 5), 34);
        Photograph("net", new(0.4f, 1.7f, 8), new(0, 1.2f, 18), 24);

        // A drive straight back at him.
        Check("the net catches a ball", NetBetween(new(0.5f, 0.9f, 0), new(0.5f, 0.9f, 18)));
        Check("but leaves his arm free", !NetBetween(new(-0.7f, 1.8f, 18), new(0, 0.9f, 0)));
    }

    private static bool NetBetween(Vector3 from, Vector3 to) =>
        BallField.Scene.Cast(from, to, BallField.SolidLayers) is { Type: MESH_TYPE.eMT_WEB };

    private void Photograph(string name, Vector3 place, Vector3 target, float fieldOfView)
    {
        _camera.Transform.Position = place;
        _camera.Transform.LookAt(target);
        _camera.FieldOfView = fieldOfView;
        var picture = new RenderTexture(1280, 720);
        _camera.Render(picture);
        string folder = Directory.CreateDirectory(Path.Combine(Assets.Home, "artifacts", "pictures")).FullName;
        File.WriteAllBytes(Path.Combine(folder, $"scenery-{name}.png"), picture.Copy().EncodePng());
        picture.Release();
    }
}
