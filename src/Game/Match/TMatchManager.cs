namespace Longball.Game.Match;

/// <summary>Owns the match in play: creates it for a game mode, builds it, drives it and forwards events to it.</summary>
public sealed class TMatchManager
{
    private const int ComputerLogoOffset = 127;
    private const uint PracticeGameIndex = 1001;

    private readonly Stack<TMatch> m_MatchList = new();

    public TMatch? CURR_MATCH { get; private set; }

    /// <summary>The home team of the selected stage.</summary>
    private static uint StageClub => KOV.SINGLE.m_SelectTeam?.m_EmblemID ?? 0;

    public TBAEPlayInfo? GetCurrMatchPlayInfo() => CURR_MATCH?.TPLAY_INFO;

    public bool IsCurrMatchValid() => GetCurrMatchPlayInfo() is not null;

    public CORUTINE_RESULT2 BuildHomerunDerbySIngle() => Build(() => CreateMatch_HomerunDerbySingle(StageClub));

    public CORUTINE_RESULT2 BuildHomerunDerbyBattle() => Build(() => CreateMatch_HomerunDerbyBattle(StageClub));

    public CORUTINE_RESULT2 BuildHomerunDerbyRank() => Build(() => CreateMatch_HomerunDerbyRank(StageClub));

    public CORUTINE_RESULT2 BuildHomerunDerbyPractice() => Build(CreateMatch_HomerunDerbyPractice);

    public CORUTINE_RESULT2 BuildPracticePitcher() => Build(CreateMatch4Home_PracticePitcher);

    /// <summary>Builds a match in which a random side bats first.</summary>
    public CORUTINE_RESULT2 BuildVXVSPlay_AI() => Build(() =>
    {
        if (BBMath.CalcRandomPer100(50))
        {
            CreateMatch_VXVSPlayAI_AWAY(KOV.VSPLAY.VSTEAM_INFO);
        }
        else
        {
            CreateMatch_VXVSPlayAI_HOME(KOV.VSPLAY.VSTEAM_INFO);
        }
    });

    public CORUTINE_RESULT2 BuildVXVSPlay() => Build(() => CreateMatch_VXVSPlay(KOV.VSPLAY.VSTEAM_INFO));

    /// <summary>Creates a derby in which the user's team, as the away side, bats against a computer team.</summary>
    public void CreateMatch_HomerunDerbySingle(uint vsTeamUID) =>
        CreateStageDerby(E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE, vsTeamUID);

    public void CreateMatch_HomerunDerbyBattle(uint vsTeamUID) =>
        CreateStageDerby(E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE, vsTeamUID);

    public void CreateMatch_HomerunDerbyRank(uint vsTeamUID) =>
        CreateStageDerby(E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK, vsTeamUID);

    /// <summary>Creates a derby against the user's own pitcher, in the park of the furthest stage won, else the first.</summary>
    public void CreateMatch_HomerunDerbyPractice()
    {
        SI_SINGLE_STAGE? stage = KOV.TBL.Get<SI2SingleStageTBL>().GetStage(KOV.SINGLE.GetLastLevel(), KOV.SINGLE.GetLastStage());
        MATCH_INFO info = DescribeDerby(E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE, stage);
        DescribeUserSide(info.HOME_TEAM);
        info.HOME_TEAM.CONTROL_TYPE = CONTROL_TYPE.eCT_USER_DATA;
        info.HOME_TEAM.m_GameIndex = PracticeGameIndex;
        info.AWAY_TEAM.m_nNation_Buff_ID = info.HOME_TEAM.m_nNation_Buff_ID = 0;
        AddMatch(info);
    }

    /// <summary>Creates a pitching practice, with only the user's team on the field, as the home side.</summary>
    public void CreateMatch4Home_PracticePitcher()
    {
        var info = new MATCH_INFO
        {
            GAME_MODE = E_GAME_MODE.eGM_QRZ7_PRACTICE_PITCHER,
            m_MatchType = MATCH_TYPE.eMT_AIPLAY,
            m_eMatchPlayerType = TPMATCHPLAYER_TYPE.eTPMT_QRZ7_PRACTICE_PITCHER,
            m_MatchLv = 1,
        };
        DescribeUserSide(info.HOME_TEAM);
        DescribeUserSide(info.AWAY_TEAM);
        info.AWAY_TEAM.CONTROL_TYPE = CONTROL_TYPE.eCT_DATA;
        info.AWAY_TEAM.m_GameIndex = 0;
        info.HOME_TEAM.m_nNation_Buff_ID = 0;
        AddMatch(info);
    }

    /// <summary>Creates a versus match against the computer, in which the user bats first.</summary>
    public void CreateMatch_VXVSPlayAI_AWAY(VEXIL_TEAM_INFO opponent) => CreateVersus(
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI, TEAM_TYPE.eTM_AWAY, opponent);

    public void CreateMatch_VXVSPlayAI_HOME(VEXIL_TEAM_INFO opponent) => CreateVersus(
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI, TEAM_TYPE.eTM_HOME, opponent);

    /// <summary>Creates a match against another user. The server has drawn who bats first.</summary>
    public void CreateMatch_VXVSPlay(VEXIL_TEAM_INFO opponent)
    {
        bool away = KOV.VSPLAY.GetTeamIndex(TEAM_TYPE.eTM_AWAY) == KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey;
        CreateVersus(E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE, away ? TEAM_TYPE.eTM_AWAY : TEAM_TYPE.eTM_HOME, opponent);
        MATCH_INFO info = CURR_MATCH!.MINFO;
        MATCH_TEAM_INFO side = info.GetTeamInfo(info.GetOtherTeamType());
        side.TEAM_NAME = opponent.m_TeamName;
        side.m_nNation_Buff_ID = opponent.m_Nation_Buff_ID;
    }

    /// <summary>Loads a stored match as the current one. If that fails, returns false and changes nothing.</summary>
    public bool LoadMatch(Stream stream)
    {
        if (TMatch.LoadMatchFromBinary(stream) is not { } match)
        {
            return false;
        }

        PushCurrMatch(match);
        return true;
    }

    public void PushCurrMatch(TMatch match)
    {
        if (CURR_MATCH is not null)
        {
            m_MatchList.Push(CURR_MATCH);
        }
        else
        {
            KOV.RestartGameClock();
        }

        CURR_MATCH = match;
    }

    /// <summary>Destroys the current match; the one it suspended, if any, becomes current again.</summary>
    public void DestoryCurrMatch()
    {
        try
        {
            CURR_MATCH?.Destroy();
        }
        finally
        {
            CURR_MATCH = m_MatchList.TryPop(out TMatch? suspended) ? suspended : null;
        }
    }

    public void Update()
    {
        // Does not update a paused match, as entering a queued state could restart the clock.
        if (!KOV.TIME_SCALE.IsStopped)
        {
            CURR_MATCH?.Update(KOV.UPDATE_TIME);
        }
    }

    /// <summary>Ends a pause.</summary>
    public void PlayOn()
    {
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_NORMAL);
        CURR_MATCH?.MATCH_PLAYER?.OnPlayOn();
    }

    /// <summary>Updates the match's timed events, which run on during a pause and while the game waits for the server.</summary>
    public void UpdateRealTimer() => CURR_MATCH?.RealTimeUpdate();

    public bool OnClick(BTC_TYPE2 eButton) => CURR_MATCH?.OnClick(eButton) ?? false;

    public bool OnValueChange(BTC_TYPE2 eControl, bool bOn) => CURR_MATCH?.OnValueChange(eControl, bOn) ?? false;

    public bool OnValueChange(BTC_TYPE2 eControl, int iValue) => CURR_MATCH?.OnValueChange(eControl, iValue) ?? false;

    public bool OnValueChange(BTC_TYPE2 eControl, float fValue) => CURR_MATCH?.OnValueChange(eControl, fValue) ?? false;

    public bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj) => CURR_MATCH?.OnPlayEvent(ePlayEvent, tbeObj) ?? false;

    public void SendParameter(IPARAM_TYPE eType, Vector3 value) => CURR_MATCH?.SendParameter(eType, value);

    private static MATCH_INFO DescribeDerby(E_GAME_MODE eMode, SI_SINGLE_STAGE? stage)
    {
        var info = new MATCH_INFO
        {
            GAME_MODE = eMode,
            m_MatchType = MATCH_TYPE.eMT_AIPLAY,
            m_eMatchPlayerType = TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY,
            m_MatchLv = 1,
        };
        DescribeUserSide(info.AWAY_TEAM);
        if (stage is not null)
        {
            info.PlayOnStage(stage);
        }

        return info;
    }

    private void CreateVersus(E_GAME_MODE eMode, TEAM_TYPE eUserSide, VEXIL_TEAM_INFO opponent)
    {
        bool computer = eMode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI;
        var info = new MATCH_INFO
        {
            GAME_MODE = eMode,
            m_MatchUID = KOV.VSPLAY.MATCH_UID,
            m_MatchType = computer ? MATCH_TYPE.eMT_VSPLAY_AI : MATCH_TYPE.eMT_VSPLAY,
            m_eMatchPlayerType = computer
                ? TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY_AI
                : TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY,
            m_MatchLv = 1,
        };
        DescribeUserSide(info.GetTeamInfo(eUserSide));
        DescribeComputerSide(info.GetTeamInfo(info.GetOtherTeamType()), opponent.m_TeamIndex);
        if (KOV.VSPLAY.SELECTED_MATCH_DATA is null)
        {
            KOV.VSPLAY.SetSelectDefaultMatchData();
        }

        info.PlayInChannel(KOV.VSPLAY.SELECTED_MATCH_DATA!);
        AddMatch(info);
    }

    private void CreateStageDerby(E_GAME_MODE eMode, uint vsTeamUID)
    {
        MATCH_INFO info = DescribeDerby(eMode, KOV.SINGLE.m_SelectStage);
        DescribeComputerSide(info.HOME_TEAM, vsTeamUID);
        AddMatch(info);
    }

    /// <summary>Does one step of a match's build. The first one creates the match.</summary>
    private CORUTINE_RESULT2 Build(Action create)
    {
        if (TMatch.LoadValue < 10)
        {
            TPUI2Manager.Full_GC_Collect();
            create();
            TMatch.LoadValue = 10;
            return CORUTINE_RESULT2.eCR_CONTINUE_YIELD;
        }

        return TMatch.LoadValue < 100 && CURR_MATCH is not null ? CURR_MATCH.BuildMatch2() : CORUTINE_RESULT2.eCR_COMPLETE;
    }

    private void AddMatch(MATCH_INFO info)
    {
        var match = new TMatch(info);
        match.PrepareModule(KOV.TPLAY_MANAGER);
        PushCurrMatch(match);
    }

    private static void DescribeUserSide(MATCH_TEAM_INFO side)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        side.CONTROL_TYPE = CONTROL_TYPE.eCT_USER;
        side.m_GameIndex = account.m_TeamDBKey;
        side.m_TeamTableUID = account.m_TeamTableUID;
        side.m_TeamLogoNo = account.m_EmblemNo;
        side.TEAM_NAME = account.m_TeamName;
        side.m_CountryCode = account.m_CountryCode;
        side.m_LeagueLv = (byte)account.m_TeamLevel;
        side.m_nNation_Buff_ID = KOV.BUFF.GetNationBuffID_Lobby();
    }

    private static void DescribeComputerSide(MATCH_TEAM_INFO side, uint teamUID)
    {
        side.CONTROL_TYPE = CONTROL_TYPE.eCT_DATA;
        side.m_TeamTableUID = teamUID;
        side.m_TeamLogoNo = (byte)(teamUID + ComputerLogoOffset);
        side.TEAM_NAME = "COM";
        side.m_LeagueLv = 1;
    }
}
