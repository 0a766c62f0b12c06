namespace Longball.Play;

/// <summary>Base of the scenes that look at a ball park: a camera, the usual views, and a post where each player stands.</summary>
internal abstract class ParkViewScene : TestScene
{
    protected static readonly Viewpoint Batting = new("batting", new(-0.36f, 1.85f, -9), 1.9f, 0.6f, 29);
    protected static readonly Viewpoint Opening = new("opening", new(-8, 66, -64), 22.5f, 3.5f, 58);
    protected static readonly Viewpoint Targets = new("targets", new(0, 12, -12), 4, 0, 46);
    protected static readonly Viewpoint Hit = new("hit", new(1.5f, 1.3f, -4.8f), -7, -19, 50);
    protected static readonly Viewpoint Batter = new("batter", new(1.9f, 0.9f, 2.7f), -7, 226, 40);
    protected static readonly Viewpoint Follow = new("follow", new(-2.5f, 4.2f, -2), -2.5f, 10, 23);
    protected static readonly Viewpoint Lobby = new("lobby", new(0, 1.35f, -4.4f), 4.5f, 0, 52);

    private SceneObject? _ground;

    protected Camera Camera => field ??= new SceneObject("Camera").Add<Camera>();

    protected Park Open(uint groundNo, string? mood = null)
    {
        Park park = Open($"Field/{groundNo}/Prefabs/{groundNo}");
        park.SetMood(mood);
        KOV.CROWD_MANAGER = Template.Load("PreFabs_P/CrowdManager_1", _ground)!.Get<CrowdGroupManager>()!;
        KOV.CROWD_MANAGER.Load(SeatTable.Of(park.Plan), 30);
        AddPost(new Vector3(-1, 0, 0));
        AddPost(new Vector3(0, 0.25f, 18.44f));
        return park;
    }

    protected Park Open(string template)
    {
        _ground?.DestroyNow();
        _ground = Template.Load(template)!;
        return _ground.GetInChildren<Park>()!;
    }

    protected void Aim(Viewpoint view)
    {
        Camera.Transform.Position = view.Position;
        Camera.Transform.EulerAngles = new Vector3(view.Pitch, view.Yaw, 0);
        Camera.FieldOfView = view.FieldOfView;
    }

    protected void Shots(string name, params Viewpoint[] views)
    {
        foreach (Viewpoint view in views)
        {
            Aim(view);
            Frames();
            Shot($"{name}-{view.Name}");
        }
    }

    private void AddPost(Vector3 foot)
    {
        MeshRenderer post = new SceneObject("Post", _ground).Add<MeshRenderer>();
        post.Mesh = new MeshBuilder().Capsule(foot + Vector3.UnitY * 0.2f, foot + Vector3.UnitY * 1.6f, 0.2f, 0.2f).Build();
        post.CastsShadow = true;
    }

    protected sealed record Viewpoint(string Name, Vector3 Position, float Pitch, float Yaw, float FieldOfView);
}

/// <summary>The home park from every camera in its three moods, and the clubhouse. An argument names a quality level.</summary>
internal sealed class ParkScene : ParkViewScene
{
    protected override void Run()
    {
        Quality.Level = Arguments is [var level] ? Enum.Parse<QualityLevel>(level, ignoreCase: true) : QualityLevel.Low;
        foreach (string mood in new[] { ParkMood.Night, ParkMood.Day, ParkMood.Evening })
        {
            Open(10107, mood);
            Shots($"park-{mood}", Batting, Opening, Hit, Batter);
        }

        KOV.CROWD_MANAGER!.React(CrowdMoment.HomeRun);
        Seconds(1);
        Shots("park-cheering", Follow);
        Open("Field/10003/Prefabs/MainLobby");
        Shots("park", Lobby);
    }
}

/// <summary>Each of the eleven parks in its own mood.</summary>
internal sealed class AllParksScene : ParkViewScene
{
    protected override void Run()
    {
        for (uint groundNo = 10100; groundNo <= 10110; groundNo++)
        {
            Open(groundNo);
            Shots($"parks-{groundNo}", Batting, Opening);
        }
    }
}
