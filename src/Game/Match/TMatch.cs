/*
 * Holds one match and turns its description into something playable. TMatchManager calls
 * BuildMatch2 repeatedly, and the static LoadValue picks the step: make the game info, take the
 * player, let the player build itself, then queue its first state. From then on, TModule's state
 * and event callbacks and the forwarded input go to MATCH_PLAYER, which applies the rules of the
 * mode. Destroy tears down the player before the game info; without a player, forwarded calls do
 * nothing or return false, 0 or null.
 */
namespace Longball.Game.Match;

/// <summary>One match, built over several frames: its description, its rosters and its <see cref="TMatchPlayer"/>.</summary>
/// <param name="player">Runs the match. If null, the description decides which <see cref="TMatchPlayer"/> is used.</param>
public sealed class TMatch(MATCH_INFO matchInfo, TMatchPlayer? player = null) : TModule, IParameterHandler
{
    /// <summary>
    /// Stays editable after the match is created: SendParameter and
    /// TMatchManager.CreateMatch_VXVSPlay write to it. The player type must be set before the build
    /// takes a player, as a later change does not replace that player.
    /// </summary>
    public MATCH_INFO MINFO { get; } = matchInfo;

    public TBDGameInfo? GINFO { get; private set; }

    /// <summary>The result of a nine-player game; empty until the game is over.</summary>
    public SD_MATCH_RESULT_INFO MATCH_RESULT { get; } = new();

    public TMatchPlayer? MATCH_PLAYER { get; private set; } = player;

    /// <summary>
    /// Null while there is no player or its teams are not created yet;
    /// TMatchManager.IsCurrMatchValid relies on this.
    /// </summary>
    public TBAEPlayInfo? TPLAY_INFO => MATCH_PLAYER?.TPLAY_INFO;

    /// <summary>The progress of building the match, 0 to 100.</summary>
    public static int LoadValue
    {
        // The value is shared by all matches. TMatchManager.Build reads it too: below 10 it
        // creates a match, and from 10 to 99 it calls BuildMatch2.
        get => CoRutineManager2.GetValue(CORUTINE_VALUE_TYPE2.eCVT_SCENE_LOAD_VALUE);
        set => CoRutineManager2.SetValue(CORUTINE_VALUE_TYPE2.eCVT_SCENE_LOAD_VALUE, value);
    }

    /// <summary>
    /// Reads a stored description, and builds both rosters from the tables. Returns null if that fails or a team is unknown.
    /// </summary>
    public static TMatch? LoadMatchFromBinary(Stream stream)
    {
        var info = new MATCH_INFO();
        if (!info.LoadBinary(stream))
        {
            return null;
        }

        // Away comes first, and OfClubs below receives the teams in this order.
        uint[] clubs = [info.AWAY_TEAM.m_TeamTableUID, info.HOME_TEAM.m_TeamTableUID];
        if (Array.Exists(clubs, static club => !KOV.TBL.Get<SI2TeamTBL>().FindFromTBL(club, out _)))
        {
            Log.Warning($"A stored match is played by unknown teams: {string.Join(", ", clubs)}");
            return null;
        }

        return new(info) { GINFO = TBDGameInfo.OfClubs(info, clubs[0], clubs[1]) };
    }

    /// <summary>
    /// Does one step per call. After TMatchManager leaves LoadValue at 10, the calls set 15, then
    /// 20; the player raises it to 95, and the last step sets 100.
    /// </summary>
    public CORUTINE_RESULT2 BuildMatch2()
    {
        switch (LoadValue)
        {
            case < 15:
                BuildGameInfo();
                LoadValue = 15;
                return CORUTINE_RESULT2.eCR_CONTINUE_YIELD;
            case < 20:
                // A player given to the constructor is kept, whatever type the description names.
                MATCH_PLAYER ??= MatchPlayers.Take(MINFO.m_eMatchPlayerType);
                LoadValue = 20;
                return CORUTINE_RESULT2.eCR_CONTINUE_YIELD;
            case < 95:
                // The player raises LoadValue itself, so this step repeats until it reaches 95.
                bool playable = GINFO is not null && MATCH_PLAYER?.InitializeBuild2(this, MINFO, GINFO) == true;
                return playable ? CORUTINE_RESULT2.eCR_CONTINUE_YIELD : AbandonBuild();
            default:
                KOV.CROWD_MANAGER?.SetActiveCrowdGroup(true);
                KOV.RES_MANAGER?.ApplyResolutionScale(GAME_OPTION_MANAGER.QUALITY);
                KOV.BALL_MANAGER.SetMatchPlayerType(MINFO.m_eMatchPlayerType);
                // Only queues the state; the next TModule.Update enters it.
                PushState(MATCH_PLAYER!.FirstState);
                LoadValue = 100;
                return CORUTINE_RESULT2.eCR_COMPLETE;
        }
    }

    public void Destroy()
    {
        DestroyPlayer();
        KOV.DestroyPitchTrack();
        GINFO?.Destroy();
        GINFO = null;
    }

    public bool OnClick(BTC_TYPE2 eButton) => MATCH_PLAYER?.OnClick(eButton) ?? false;

    public bool OnValueChange(BTC_TYPE2 eControl, bool bOn) => MATCH_PLAYER?.OnValueChange(eControl, bOn) ?? false;

    public bool OnValueChange(BTC_TYPE2 eControl, int iValue) => MATCH_PLAYER?.OnValueChange(eControl, iValue) ?? false;

    public bool OnValueChange(BTC_TYPE2 eControl, float fValue) => MATCH_PLAYER?.OnValueChange(eControl, fValue) ?? false;

    public bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj) => MATCH_PLAYER?.OnPlayEvent(ePlayEvent, tbeObj) ?? false;

    public bool OnProcessPacket(PACKET_TYPE ePacketType) => MATCH_PLAYER?.OnProcessPacket(ePacketType) ?? false;

    /// <summary>
    /// Stores the value in <see cref="MINFO"/> if it belongs there; otherwise passes it to <see cref="MATCH_PLAYER"/>.
    /// </summary>
    public void SendParameter(IPARAM_TYPE eType, int iValue)
    {
        switch (eType)
        {
            case IPARAM_TYPE.eIPT_GAME_MODE: MINFO.GAME_MODE = (E_GAME_MODE)iValue; break;
            case IPARAM_TYPE.eIPT_TPMATCHPLAYER_TYPE: MINFO.m_eMatchPlayerType = (TPMATCHPLAYER_TYPE)iValue; break;
            case IPARAM_TYPE.eIPT_LOAD_STADIUM_TYPE: MINFO.m_eLoadStadiumType = iValue; break;
            case IPARAM_TYPE.eIPT_LOAD_STADIUM_ID: MINFO.m_Stadium_No = iValue; break;
            default: MATCH_PLAYER?.SendParameter(eType, iValue); break;
        }
    }

    public int RetriveParameter(IPARAM_TYPE eType) => eType switch
    {
        IPARAM_TYPE.eIPT_GAME_MODE => (int)MINFO.GAME_MODE,
        IPARAM_TYPE.eIPT_TPMATCHPLAYER_TYPE => (int)MINFO.m_eMatchPlayerType,
        _ => MATCH_PLAYER?.RetriveParameter(eType) ?? 0,
    };

    public void SendParameter(IPARAM_TYPE eType, Vector3 value) => MATCH_PLAYER?.SendParameter(eType, value);

    public object? RetriveParameterObject(IPARAM_TYPE eType, int iKind = 0) =>
        MATCH_PLAYER?.RetriveParameterObject(eType, iKind);

    /// <summary>
    /// A state without a table row gets length 0, so WaitTime() is true as soon as its clock passes
    /// 0.
    /// </summary>
    protected override float FindTimeLength(TMATCHPLAYER_STATE eState) =>
        KOV.TBL.Get<SI2ModuleTimeTBL>().FindFromTBL(eState, out float seconds) ? seconds : 0;

    protected override void OnEnter() => MATCH_PLAYER?.OnEnter(MD_STATE);

    protected override void OnUpdate() => MATCH_PLAYER?.OnUpdate(MD_STATE);

    protected override void OnEVStart() => MATCH_PLAYER?.OnEVStart(EV_STATE);

    protected override void OnEVEnd() => MATCH_PLAYER?.OnEVEnd(EV_STATE);

    private void BuildGameInfo()
    {
        // A match loaded from a stream already has a GINFO, which is released before it is
        // replaced.
        GINFO?.Destroy();
        GINFO = new TBDGameInfo(MINFO);
        KOV.BuildPitchTrack();
    }

    private CORUTINE_RESULT2 AbandonBuild()
    {
        // Ends the build as if it had succeeded: the result is also eCR_COMPLETE, but no first
        // state is queued.
        LoadValue = 100;
        KOV.UI_GLOBAL.SetActiveSceneLoading(false);
        KOV.UI_MANAGER.PushUIEvent(MATCH_PLAYER!.WayOut);
        KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.DidNotWork);
        return CORUTINE_RESULT2.eCR_COMPLETE;
    }

    private void DestroyPlayer()
    {
        MATCH_PLAYER?.Destroy();
        KOV.TBAE_CACHE.PushTBAECache(MATCH_PLAYER as TBAECacheObject);
        MATCH_PLAYER = null;
        KOV.DERBY_MANAGER.ClearPlay();
        KOV.GROUND_MANAGER.Destroy();
        KOV.CROWD_MANAGER?.DataClear();
        KOV.OBJ_MANAGER.SetActive(GOB.Mark, false);
        KOV.BALL_MANAGER.MatchClear();
        // Also ends a pause, since TMatchManager.Update skips the current match while the clock is
        // stopped.
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_MAIN_UI);
        KOV.RES_MANAGER?.ApplyOriginalScale();
    }
}
