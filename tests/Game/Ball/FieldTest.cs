namespace Longball.Game.Tests;

/// <summary>Base of tests with a pitcher, a batter, the balls and the game's tables. Records the play events.</summary>
public abstract class FieldTest : GameTest
{
    private readonly Listener _listener = new();

    protected FieldTest()
    {
        KOV.TBL = new TBLManager2();
        Assert.True(KOV.TBL.Initilaize(false, new HDataManager()), KOV.TBL.LoadError);
        KOV.TPLAY_MANAGER = _listener;
        KOV.TMATCH_MANAGER = new TMatchManager();
        KOV.TBAE_CACHE = new TBAECache();
        KOV.CACHE_MANAGER = new PreLoadManager();
        KOV.GAME_CAMERA = new HGameCameraManager(new SceneObject("Eye").Add<Camera>());
        KOV.IKLOOK = new LookIKManager();
        KOV.TB_PARAM = Calculator;
        KOV.BALL_MANAGER = Balls;
        Calculator.Initialize();
        Balls.Initilaize();
        Balls.SetMatchPlayerType(TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY);

        Pitcher = NewPlayer(SIPLAYER_ROLE.eSR_PITCHER);
        Pitcher.PLAYER_CARD.SetPracticePitchingStyle(PITCHER_HAND.ePH_RP_OVER, true, default, 90);
        Pitcher.THROW_POS = new Vector3(-0.4f, 1.9f, 17);
        Batter = NewPlayer(SIPLAYER_ROLE.eSR_DERBY_BATTER);
    }

    protected TBParameter Calculator { get; } = new();

    protected BBBallManager Balls { get; } = new();

    protected TBAEPlayer Pitcher { get; }

    protected TBAEPlayer Batter { get; }

    /// <summary>The play events with their game time, except the two kinds that repeat while a ball flies.</summary>
    protected List<(PLAY_EVENT Event, float Time)> Events => _listener.Events;

    /// <summary>
    /// Sets rows of the rule table, starting at <c>first</c>, so that tuning the game does not change the expected results.
    /// </summary>
    protected static void Pin(SI_RULE_DEFINE first, params float[] values) =>
        Pin(KOV.TBL.Get<SI2RuleDefineTBL>(), (int)first, values);

    protected static void Pin(RowTable<RuleValue<float>> table, int first, params float[] values)
    {
        var rows = (IList<RuleValue<float>>)table.Rows;
        for (int i = 0; i < values.Length; i++)
        {
            rows[first + i] = new RuleValue<float> { Value = values[i] };
        }
    }

    /// <summary>Builds a straight fence, 1 m high and 100 m away, with the home-run wall above it.</summary>
    protected static void BuildFence()
    {
        Wall(100, 0, 1, SCENE_LAYER.eSL_FENCE, MESH_TYPE.eMT_FENCE);
        Wall(100, 1, 150, SCENE_LAYER.eSL_HOMERUN_WALL, MESH_TYPE.eMT_HOMERUN_WALL);
    }

    protected static MeshType Wall(float depth, float bottom, float top, SCENE_LAYER layer, MESH_TYPE type)
    {
        var wall = new SceneObject("Wall") { Layer = (int)layer };
        wall.Add(new BoxCollider { Center = new(0, (bottom + top) / 2, depth + 0.05f), Size = new(300, top - bottom, 0.1f) });
        return wall.Add(new MeshType { m_MeshType = type });
    }

    protected void Throw(PLAYER_PITCH kind = PLAYER_PITCH.eP_PITCH1_4SEAM, float x = 0, float y = 0.75f) =>
        Calculator.CalcThrowBallToolBuild(Pitcher, kind, new Vector2(x, y));

    protected void Play(float seconds, float frame = 0.02f)
    {
        for (int i = 0; i < MathF.Round(seconds / frame); i++)
        {
            World.Step(frame);
            KOV.FixedUpdate();
            Pitcher.FixedUpdatePlayer();
            Batter.FixedUpdatePlayer();
        }
    }

    private static TBAEPlayer NewPlayer(SIPLAYER_ROLE role)
    {
        bool pitches = role == SIPLAYER_ROLE.eSR_PITCHER;
        var row = KOV.TBL.Get<SI2PlayerBaseTBL>().Rows.First(row => row.m_MainPosition == DEF_POSITION.ePDP_PITCHER == pitches);
        var entry = new TBDPlayer();
        entry.CreatePlayer(row.m_UID, row.m_MainPosition, null);
        var player = new TBAEPlayer { PLAYER_ROLE = role, TBA_PLAYER = new TBAE_BBPlayer() };
        player.Initialize(null!, entry);
        player.BuildMotionList(!pitches);
        player.TBA_PLAYER.Initialize(null!, player);
        return player;
    }

    private sealed class Listener : VornBehaviourExt
    {
        public List<(PLAY_EVENT, float)> Events { get; } = [];

        public override void OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
        {
            if (ePlayEvent is not (PLAY_EVENT.ePE_TBA_BALL_FLYING or PLAY_EVENT.ePE_TBA_PTHROW_UPDATE))
            {
                Events.Add((ePlayEvent, KOV.FIXED_TIME));
            }
        }
    }
}
