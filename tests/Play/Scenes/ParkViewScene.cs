using Light = Longball.Game.Scene.HGroundManager.enumLightType;

namespace Longball.Play;

/// <summary>
/// Base of scenes that look at a ball park: a camera, the usual views, and two players. An argument names a quality level.
/// </summary>
internal abstract class ParkViewScene : TestScene
{
    protected static readonly Viewpoint Batting = new("batting", new(-0.36f, 1.85f, -9), 1.9f, 0.6f, 29);
    protected static readonly Viewpoint Opening = new("opening", new(-8, 66, -64), 22.5f, 3.5f, 58);
    protected static readonly Viewpoint Targets = new("targets", new(0, 12, -12), 4, 0, 46);
    protected static readonly Viewpoint Hit = new("hit", new(1.5f, 1.3f, -4.8f), -7, -19, 50);
    protected static readonly Viewpoint Batter = new("batter", new(1.9f, 0.9f, 2.7f), -7, 226, 40);
    protected static readonly Viewpoint Follow = new("follow", new(-2.5f, 4.2f, -2), -2.5f, 10, 23);
    protected static readonly Viewpoint Lobby = new("lobby", new(0, 1.35f, -4.4f), 4.5f, 0, 52);

    private SceneObject? _players;

    protected Camera Camera { get; } = new SceneObject("Camera").Add<Camera>();

    protected static HGroundManager Ground => KOV.GROUND_MANAGER;

    protected sealed override void Run()
    {
        KOV.Initialize();
        KOV.CROWD_MANAGER = Template.Load("PreFabs_P/CrowdManager_1")!.Get<CrowdGroupManager>();
        Quality.Level = Arguments is [var level] ? Enum.Parse<QualityLevel>(level, ignoreCase: true) : QualityLevel.Low;
        Look();
    }

    protected abstract void Look();

    /// <summary>Builds a stadium as a match does, with a batter at the plate and a pitcher on the mound.</summary>
    protected void Open(uint groundNo, Light light)
    {
        Ground.InitializeFromHomeTeamUID2(groundNo, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, light);
        KOV.CROWD_MANAGER!.SetActiveCrowdGroup(true);
        if (_players is null)
        {
            _players = new SceneObject("Players");
            Stand(PlayerCard.AceCardID, E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT, "B_R_wait", new Vector3(-0.85f, 0, 0), 0);
            Stand(
                11101, E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE, "Gesture_StandIdle_1", new Vector3(0, 0.25f, 18.44f), 180);
        }
    }

    protected void OpenTeamCreation()
    {
        _players?.SetActive(false);
        Ground.SetGroundStatus(TPUI2_GROUP.eT2G_CREATE_TEAM);
        Ground.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_SELECT_TEAM_ID, KOV.TBL.Get<SI2SelectTeamTBL>().GetID(0));
        Ground.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_ACEPLAYER_INITIALIZE, Card(PlayerCard.AceCardID));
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

    private void Stand(uint cardID, E_UIPLAYER_BUILD_TYPE build, string motion, Vector3 position, float yaw)
    {
        var anchor = new SceneObject("Anchor", _players);
        anchor.Transform.Position = position;
        anchor.Transform.EulerAngles = new Vector3(0, yaw, 0);
        var figure = new TBAEUIPlayer();
        PlayerCard card = Card(cardID);
        figure.SetPlayerCard(card);
        figure.BuildPlayerByDisplay(card.m_CostumeInfo, build);
        figure.OBJECT!.SetParent(anchor);
        figure.BuildEquipByDisplay(card, TEAM_TYPE.eTM_HOME, build, cardID == PlayerCard.AceCardID ? (byte)12 : (byte)3);
        figure.ApplyLook();
        figure.PlayAnimationString(motion);
    }

    protected sealed record Viewpoint(string Name, Vector3 Position, float Pitch, float Yaw, float FieldOfView);
}
