namespace Longball.Game.Match;

/// <summary>The description of one match: its mode, park and sides, and which <see cref="TMatchPlayer"/> runs it.</summary>
public sealed partial class MATCH_INFO
{
    private const byte VersusThrowPattern = 109;

    public readonly MATCH_TEAM_INFO[] m_TeamInfo = [new(), new()];
    public uint m_MatchUID;
    public MATCH_TYPE m_MatchType;
    public EVENT_MATCH_TYPE m_EventMatchType;
    public TPMATCHPLAYER_TYPE m_eMatchPlayerType;
    public int m_eLoadStadiumType;
    public int m_Stadium_No = 10000;
    public bool m_IsGameEnd;
    public byte m_MatchLv;
    public byte m_PlayInningCount;

    public uint UID => m_MatchUID;

    public E_GAME_MODE GAME_MODE { get; set; } = E_GAME_MODE.eGM_NONE;

    /// <summary>How a versus match ended; E_PET_NONE until then.</summary>
    public PLAY_END_TYPE GAME_END_TYPE { get; set; }

    public HGroundManager.enumLightType StadiumLight { get; set; }

    /// <summary>The targets in the outfield; null when there are none.</summary>
    public SI_DERBY_POINT? TargetSet { get; set; }

    /// <summary>How a computer pitcher aims: a row of the throw table.</summary>
    public byte ThrowPattern { get; set; } = VersusThrowPattern;

    /// <summary>Factor for the score of a hit that is not a home run.</summary>
    public float ScoreRatio { get; set; } = 1;

    public MATCH_TEAM_INFO AWAY_TEAM => GetTeamInfo(TEAM_TYPE.eTM_AWAY);

    public MATCH_TEAM_INFO HOME_TEAM => GetTeamInfo(TEAM_TYPE.eTM_HOME);

    public static byte GetMatchUILevel() => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.MATCH_INFO.m_MatchLv;

    public MATCH_TEAM_INFO GetTeamInfo(TEAM_TYPE eType) => m_TeamInfo[(int)eType];

    public uint GetPartsGroupID(TEAM_TYPE eType) => GetTeamInfo(eType).m_PartsGroupID;

    public uint GetTeamUID(TEAM_TYPE eType) => GetTeamInfo(eType).m_TeamTableUID;

    public TEAM_TYPE GetMyTeamType() => AWAY_TEAM.CONTROL_TYPE == CONTROL_TYPE.eCT_USER ? TEAM_TYPE.eTM_AWAY : TEAM_TYPE.eTM_HOME;

    public TEAM_TYPE GetOtherTeamType() => GetMyTeamType() == TEAM_TYPE.eTM_AWAY ? TEAM_TYPE.eTM_HOME : TEAM_TYPE.eTM_AWAY;

    /// <summary>Takes park, targets, pitching and score ratio from a stage of the map.</summary>
    public void PlayOnStage(SI_SINGLE_STAGE stage)
    {
        (ushort targets, ThrowPattern) = GAME_MODE switch
        {
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE => (stage.m_usSingleObjectID, stage.m_btSingleThrowID),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE => ((ushort)0, stage.m_btOccupyThrowID),
            _ => (stage.m_usOccupyObjectID, stage.m_btOccupyThrowID),
        };
        m_Stadium_No = stage.m_StadiumID;
        StadiumLight = (HGroundManager.enumLightType)stage.m_btStadiumLight;
        ScoreRatio = stage.m_ScoreLevelRatio;
        TargetSet = KOV.TBL.Get<SI2SingleStageObjectTBL>().GetDerbyPoint(targets);
    }

    /// <summary>Takes the park from a versus league and, against the computer, also the league's targets.</summary>
    public void PlayInChannel(SIQuickMatchData channel)
    {
        m_Stadium_No = channel.m_GroundNo;
        TargetSet = GAME_MODE == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI
            ? KOV.TBL.Get<SI2SingleStageObjectTBL>().GetDerbyPoint((ushort)channel.m_GroundObjectID)
            : null;
    }
}
