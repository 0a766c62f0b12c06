using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>Optional parts of a stadium, shown during a derby: filled dugouts, the pitcher's net and moving props.</summary>
internal sealed class SceneryScene : PlateScene
{
    private Camera _camera = null!;

    protected override void Run()
    {
        StartStage(1, 1);
        BatUntil("the first pitch is thrown", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        ShowBadges();
        _camera = new SceneObject("Photographer").Add(new Camera { ShadowDistance = 11 });
        ShowBlur();
        KOV.GROUND_MANAGER.BuildDugout();
        KOV.GROUND_MANAGER.BuildDugout();
        KOV.GROUND_MANAGER.AddPitcherProtector(PITCHER_HAND.ePH_RP_OVER);
        Frames(2);
        int dugouts = World.Roots.Sum(root => root.GetAllInChildren<DugoutGroup>().Count);
        Check("a second team in the dugouts replaces the first one", dugouts == 2);
        Photograph("dugout", new(11, 1.7f, 9.5f), new(22.6f, 1, 2), 34);
        Photograph("dugout-whole", new(2, 4, 22), new(26, 1, 5), 34);
        Photograph("dugout-away", new(-2, 4, 22), new(-26, 1, 5), 34);
        Photograph("net", new(0.4f, 1.7f, 8), new(0, 1.2f, 18), 24);

        ShowProps();

        // A line drive back to the mound.
        Check("the net catches a ball", NetBetween(new(0.5f, 0.9f, 0), new(0.5f, 0.9f, 18)));
        Check("the net leaves the pitcher's arm free", !NetBetween(new(-0.7f, 1.8f, 18), new(0, 0.9f, 0)));

        Match.TPLAY_INFO!.ATTACK_TEAM.CURR_DERBY_BATTER!.GetBaseObject()!.SetActive(false);
        KOV.GROUND_MANAGER.InitializeFromCreatePlayer(Match.GINFO!);
        Frames(30);
        Photograph("locker-room", new(0, 1.35f, -4.4f), new(0, 1, 0), 50);
    }

    /// <summary>Shows the badge that tells the batter the kind of pitch as it leaves the hand.</summary>
    private void ShowBadges()
    {
        // Stops the match, but not the badge's animation.
        KOV.TPLAY_MANAGER.Enabled = false;
        for (var pitch = PLAYER_PITCH.eP_PITCH1_4SEAM; pitch <= PLAYER_PITCH.eP_PITCH8_CHANGE_UP; pitch++)
        {
            KOV.PITCH_TRACK!.PlayBallTypeAnimation(PITCHER_HAND.ePH_RP_OVER, pitch);
            Frames(15);
            Shot($"scenery-badge{(int)pitch}");
        }

        KOV.TPLAY_MANAGER.Enabled = true;
    }

    private void ShowBlur()
    {
        BBPithcerThrowBall pitch = KOV.BALL_MANAGER.PTHROW_BALL!;
        var blur = new SceneObject("Blur", pitch.Owner);
        blur.Transform.LocalScale = new Vector3(0.12f);
        blur.Add(new MeshRenderer { Mesh = Shapes.Sphere, SharedMaterial = HDATA.IF.LoadMaterial("Ball/Blur")! });
        blur.Add(new BallMotionBlur { ThrowBall = pitch, fUpdateDelta = 0.03f });
        Frames(12);
        Vector3 ball = pitch.Transform.Position;
        Photograph("blur", ball + new Vector3(-2, 0.5f, -1), ball, 40);
    }

    private void ShowProps()
    {
        SceneObject props = Template.Load("Field/Common/Props")!;
        props.Require<CRotater>("Turner").SetActive(true, 1);
        Frames(20);
        for (int i = 0; i < 3; i++)
        {
            Photograph($"props{i}", new(0, 2.6f, 27), new(0, 2.8f, 42), 42);
            Frames(25);
        }

        props.DestroyNow();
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
