namespace Longball.Simulation;

/// <summary>
/// A full game of two clubs, computed turn by turn. A turn is one pitch or pick-off and all that follows from it. A computed turn
/// can then be shown with 3D figures.
/// </summary>
public sealed class SimulatedMatch : TMatchPlayer
{
    private const uint Park = 10101;

    private readonly TBDGameInfo _rosters;
    private readonly UmpireManager _umpires = new();
    private ScoreBoard3D? _scoreBoard;

    private SimulatedMatch(MATCH_INFO info, TBDGameInfo rosters, PitchSource? source)
    {
        _rosters = rosters;
        Engine = new(source);
        TBAEPlayInfo start = TBAEPlayInfo.Create(info, rosters)!;
        Engine.IntitializePlayInfo(start);
        start.Release();
    }

    public TBEEngine Engine { get; }

    /// <summary>Called with every event of a computed or shown turn, before the match handles it.</summary>
    public Action<PLAY_EVENT, object?>? Witness { get; set; }

    /// <summary>The copy of the match that the figures play while a computed turn is shown; otherwise null.</summary>
    public TBAEPlayInfo? Shown { get; set; }

    public TBAEPlayInfo TPLAY_INFO => Shown ?? Engine.TPLAY_INFO;

    public UmpireManager? UP_MANAGER => Shown is null ? null : _umpires;

    public TMATCHPLAYER_STATE FirstState => TMATCHPLAYER_STATE.eTPS_NONE;

    public TPUI2_GROUP ScreenId => default;

    public UI2_EVENT WayOut => UI2_EVENT.eUE_NONE;

    /// <summary>Starts a game, with everybody in place for the first pitch.</summary>
    public static SimulatedMatch Start(PitchSource? source = null, uint awayTeam = 10000101, uint homeTeam = 10000102)
    {
        var info = new MATCH_INFO { m_Stadium_No = (int)Park };
        var match = new SimulatedMatch(info, TBDGameInfo.OfClubs(info, awayTeam, homeTeam), source);
        KOV.TMATCH_MANAGER.PushCurrMatch(new TMatch(info, match));
        KOV.TB_PARAM.Initialize();
        KOV.GROUND_MANAGER.InitializeFromHomeTeamUID2(Park, HGroundManager.E_HGROUND_TYPE.eGRT_NORMAL, info.StadiumLight);
        KOV.CROWD_MANAGER?.SetActiveCrowdGroup(true);
        match.Engine.InitializeTurn();
        return match;
    }

    /// <summary>Sets the outs, and puts runners on these bases, which must be empty: "13" means first and third.</summary>
    public void SetSituation(int outs, string bases)
    {
        TPLAY_INFO.SetOutCount(outs);
        foreach (char place in bases)
        {
            TPLAY_INFO.ATTACK_TEAM.CreateAndAddRunnerToggle((RUNNER_TYPE)(place - '0'), TPLAY_INFO.DEFENSE_TEAM.PITCHER_HAND);
        }
    }

    /// <summary>
    /// Puts figures on the field as they stood at the start of a turn, and plays the recorded turn on them. False if the start
    /// cannot be loaded.
    /// </summary>
    public bool Play(TBAEPlayInfoSave start)
    {
        TBAEPlayInfo figures = Engine.TPLAY_INFO.Copy(UseTBE: false);
        if (!figures.LoadFromBinary(start))
        {
            figures.Release();
            return false;
        }

        EndShow();
        Shown = figures;
        _umpires.BuildUmpire();
        _scoreBoard ??= ScoreBoard3D.Build();
        _scoreBoard?.Show(figures);
        KOV.TBE_RECORDER.PLAYER.InitializePlayerData(figures);
        KOV.TBE_RECORDER.PlayStart();
        return true;
    }

    /// <summary>Sends the fielders to their dugout after the inning. Only those far from it run.</summary>
    public void LeaveField()
    {
        const float walk = 35;
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_RFMAN; role++)
        {
            KOV.TBE_RECORDER.PLAYER.GetPlayer(role)?.DefenderRunnerSlowRun(Shown!.DEFENSE_TEAM.Dugout, walk);
        }
    }

    /// <summary>Removes the figures from the field, so that the next turn can be computed.</summary>
    public void EndShow()
    {
        KOV.TBE_RECORDER.PLAYER.Initialize();
        KOV.BALL_MANAGER.DestroyAllBall();
        _umpires.Release();
        Shown?.Release();
        Shown = null;
    }

    public bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
    {
        Witness?.Invoke(ePlayEvent, tbeObj);
        if (Shown is null)
        {
            return Engine.OnPlayEvent(ePlayEvent, tbeObj);
        }

        // A strikeout may be reported twice: once for the batter, and once without a player.
        if (ePlayEvent == PLAY_EVENT.ePE_TBO_BASE_OUT || (ePlayEvent == PLAY_EVENT.ePE_TBO_STRIKE_OUT && tbeObj is not null))
        {
            Shown.AddOutCount();
        }

        _umpires.OnPlayEvent(ePlayEvent, Shown);
        return true;
    }

    public void SendParameter(IPARAM_TYPE eType, int iValue) => Engine.SendParameter(eType, iValue);

    public int RetriveParameter(IPARAM_TYPE eType) => Engine.RetriveParameter(eType);

    public object? RetriveParameterObject(IPARAM_TYPE eType, int iKind) => Engine.RetriveParameterObject(eType);

    public void Destroy()
    {
        EndShow();
        Engine.Destroy();
        _rosters.Destroy();
    }

    public bool InitializeBuild2(TMatch match, MATCH_INFO matchInfo, TBDGameInfo gameInfo) => false;

    public void OnEnter(TMATCHPLAYER_STATE eState) { }

    public void OnUpdate(TMATCHPLAYER_STATE eState) { }

    public bool OnClick(BTC_TYPE2 eButton) => false;

    public bool OnValueChange(BTC_TYPE2 eControl, bool bOn) => false;

    public bool OnProcessPacket(PACKET_TYPE ePacketType) => false;

    public void SendParameter(IPARAM_TYPE eType, Vector3 value) { }
}
