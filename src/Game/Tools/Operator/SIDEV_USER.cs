using Step = Longball.Game.Tools.DEV_USER_AUTO_MODE_STATUS;

namespace Longball.Game.Tools;

/// <summary>Whether the values of an account have been read from the server, and changed since.</summary>
public enum DEV_USER_STATUS
{
    eDUS_INITIALIZE,
    eDUS_RECVED,

    /// <summary>The tool has changed the value, and the server does not have it yet.</summary>
    eDUS_MODIFYED,
}

/// <summary>The auto mode's current step for an account. The REQ steps wait for an answer.</summary>
public enum DEV_USER_AUTO_MODE_STATUS
{
    eDUA_INITIALIZE,
    eDUA_REQ_QUICK_MATCH_DATA,
    eDUA_RECV_QUICK_MATCH_DATA,
    eDUA_REQ_UPDATE_QUICK_MATCH_DATA,
    eDUA_RECV_UPDATE_QUICK_MATCH_DATA,
    eDUA_REQ_HDERBY_DATA,
    eDUA_RECV_HDERBY_DATA,
    eDUA_REQ_UPDATE_HDERBY_DATA,
    eDUA_RECV_UPDATE_HDERBY_DATA,
    eDUA_CALC_QUICK_MATCH_DATA,
    eDUA_CALC_HOMERUN_DERBY_DATA,
}

/// <summary>
/// Sends the requests about a managed account, and shows its log lines. <c>isAuto</c> marks the requests of the auto mode.
/// </summary>
public interface IDevUserHandler
{
    void REQ_DEVMAN_USER_DATA(SIDEV_USER user, bool isAuto);

    void REQ_DEVMAN_USER_HDERBY_DATA(SIDEV_USER user, bool isAuto);

    void REQ_DEVMAN_USER_APPLY_MODIFY_DATA(SIDEV_USER user, bool isAuto);

    void REQ_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(SIDEV_USER user, bool isAuto);

    void LogString(string line);
}

/// <summary>
/// An account that an operator manages: its line in the operator's file, its values on the server, and its new values.
/// </summary>
public sealed class SIDEV_USER : ITableRow
{
    private const int ciUpdateRandMin = 10;
    private const int ciQuickReCalcTimeMin = 2;
    private const int ciQuickReCalcTimeMax = 4;

    public int m_UserIndex;
    public int m_TeamIndex;
    public string m_szTeamName = "";

    /// <summary>Upper limit for the trophies that the auto mode adds to the number last read from the server.</summary>
    public int m_MaxTrophyCount;
    public int m_DerbyMaxScore;
    public int m_DerbyMinScore;

    public int m_ServerStartTropyCount;
    public DEV_USER_STATUS m_eQuickMatchStatus;
    public DEV_USER_STATUS m_eHDerbyStatus;
    public ushort m_usCurrTeamLevel;
    public ushort m_usModifyTeamLevel;
    public int m_nCurrTrophyCount;
    public int m_nModifyTrophyCount;
    public int m_nCurrStreak;
    public int m_nModifyStreak;
    public int m_nCurrDerbyScore;
    public int m_nModifyDerbyScore;

    public Step m_AIStatus { get; private set; }

    public DateTime m_NextUpdate { get; private set; }

    /// <summary>Whether the account is in the queue for its next step.</summary>
    public bool IsWaiting { get; set; }

    public void Define(Columns c)
    {
        c.Add("user", ref m_UserIndex);
        c.Add("team", ref m_TeamIndex);
        c.Add("name", ref m_szTeamName);
        c.Add("trophies", ref m_MaxTrophyCount);
        c.Add("derby_max", ref m_DerbyMaxScore);
        c.Add("derby_min", ref m_DerbyMinScore);
    }

    /// <summary>Stores the values that the server has sent. The tool's changes start from them.</summary>
    public void ReceiveQuickMatch(ushort level, int trophies, int streak)
    {
        m_ServerStartTropyCount = trophies;
        (m_usModifyTeamLevel, m_nModifyTrophyCount, m_nModifyStreak) = (level, trophies, streak);
        ConfirmQuickMatch();
    }

    public void ReceiveDerby(int score)
    {
        m_nCurrDerbyScore = m_nModifyDerbyScore = score;
        m_eHDerbyStatus = DEV_USER_STATUS.eDUS_RECVED;
    }

    /// <summary>Records that the server now has the account's new values.</summary>
    public void ConfirmQuickMatch()
    {
        (m_usCurrTeamLevel, m_nCurrTrophyCount, m_nCurrStreak) = (m_usModifyTeamLevel, m_nModifyTrophyCount, m_nModifyStreak);
        m_eQuickMatchStatus = DEV_USER_STATUS.eDUS_RECVED;
    }

    /// <summary>Records that the server now has the account's new derby score.</summary>
    public void ConfirmDerby() => ReceiveDerby(m_nModifyDerbyScore);

    public void InitializeAutoMode()
    {
        m_AIStatus = Step.eDUA_INITIALIZE;
        m_NextUpdate = Clock.Now.AddMinutes(Rng.Range(0, ciUpdateRandMin)).AddSeconds(Rng.Range(0, 60));
    }

    public bool CheckNeedUpdate() => m_NextUpdate <= Clock.Now && !IsWaiting;

    /// <summary>Called when a request of the auto mode has succeeded. Ends the step that waits for it.</summary>
    public void RecvAutoModeData()
    {
        if (m_AIStatus is Step.eDUA_REQ_QUICK_MATCH_DATA or Step.eDUA_REQ_UPDATE_QUICK_MATCH_DATA
            or Step.eDUA_REQ_HDERBY_DATA or Step.eDUA_REQ_UPDATE_HDERBY_DATA)
        {
            m_AIStatus++;
        }
    }

    /// <summary>Runs the auto mode's next step for this account, unless the last step still waits for its answer.</summary>
    public void UpdateAutoMode(IDevUserHandler pHandler)
    {
        switch (m_AIStatus)
        {
            case Step.eDUA_INITIALIZE:
                Enter(Step.eDUA_REQ_QUICK_MATCH_DATA);
                pHandler.REQ_DEVMAN_USER_DATA(this, isAuto: true);
                break;
            case Step.eDUA_RECV_QUICK_MATCH_DATA:
                Enter(Step.eDUA_REQ_HDERBY_DATA);
                pHandler.REQ_DEVMAN_USER_HDERBY_DATA(this, isAuto: true);
                break;
            case Step.eDUA_RECV_HDERBY_DATA: Enter(Step.eDUA_CALC_QUICK_MATCH_DATA); break;
            case Step.eDUA_CALC_QUICK_MATCH_DATA: PlayQuickMatch(pHandler); break;
            case Step.eDUA_RECV_UPDATE_QUICK_MATCH_DATA: Enter(Step.eDUA_CALC_HOMERUN_DERBY_DATA, Pause()); break;
            case Step.eDUA_CALC_HOMERUN_DERBY_DATA: PlayDerby(pHandler); break;
            case Step.eDUA_RECV_UPDATE_HDERBY_DATA: Enter(Step.eDUA_CALC_QUICK_MATCH_DATA, Pause()); break;
        }
    }

    /// <summary>Simulates a versus match of the account. A win that would reach the trophy limit becomes a draw.</summary>
    public void CalcQuickMatchData(IDevUserHandler pHandler)
    {
        SI2QuickMatchTBL leagues = KOV.TBL.Get<SI2QuickMatchTBL>();
        if (leagues.GetDataWithTrophyCount(m_nCurrTrophyCount) is not { } league)
        {
            return;
        }

        float draw = Rng.Range(0f, league.m_fWRate + league.m_fDRate + league.m_fLRate);
        int won = m_nCurrTrophyCount + league.m_sWinTrophy;
        (m_nModifyTrophyCount, m_nModifyStreak, string outcome) =
            draw < league.m_fWRate && won < m_ServerStartTropyCount + m_MaxTrophyCount ? (won, m_nCurrStreak + 1, "승리")
            : draw < league.m_fWRate + league.m_fDRate ? (m_nCurrTrophyCount, 0, "무승부")
            : (Math.Max(0, m_nCurrTrophyCount + league.m_sLoseTrophy), 0, "패배");
        pHandler.LogString($"시간={Clock.Now}, {m_szTeamName}, {m_nCurrTrophyCount}에서 {m_nModifyTrophyCount}로 {outcome}");
        if (leagues.GetDataWithTrophyCount(m_nModifyTrophyCount) is { } reached)
        {
            m_eQuickMatchStatus = DEV_USER_STATUS.eDUS_MODIFYED;
            m_usModifyTeamLevel = (ushort)Math.Max(league.m_Level, reached.m_Level);
        }
    }

    /// <summary>
    /// Picks a random derby score, and keeps it if it beats the last one. The nearer the last score is to the limit, the higher
    /// the new one can be.
    /// </summary>
    public void CalcHDerbyData(IDevUserHandler pHandler)
    {
        float share = m_nCurrDerbyScore <= 0 ? 0.3f
            : ((float)m_nCurrDerbyScore / m_DerbyMaxScore) switch { < 0.4f => 0.5f, < 0.6f => 0.7f, < 0.8f => 0.9f, _ => 0.94f };
        int low = m_DerbyMinScore + Rng.Range(111, 999);
        int target = Math.Min(Rng.Range(low, (int)(m_DerbyMaxScore * share)), m_DerbyMaxScore);
        target -= target % 10 == 0 ? 11 : 0;
        if (m_nCurrDerbyScore < target)
        {
            m_nModifyDerbyScore = target;
            m_eHDerbyStatus = DEV_USER_STATUS.eDUS_MODIFYED;
            pHandler.LogString($"시간={Clock.Now}, {m_szTeamName}, 홈런더비 {m_nCurrDerbyScore}에서 {target}로 점수오름");
        }
    }

    private static TimeSpan ShortPause() => TimeSpan.FromMinutes(Rng.Range(0, ciUpdateRandMin));

    private static TimeSpan Pause() =>
        TimeSpan.FromHours(Rng.Range(ciQuickReCalcTimeMin, ciQuickReCalcTimeMax)) + ShortPause();

    private void PlayQuickMatch(IDevUserHandler pHandler)
    {
        CalcQuickMatchData(pHandler);
        if (m_eQuickMatchStatus == DEV_USER_STATUS.eDUS_MODIFYED)
        {
            Enter(Step.eDUA_REQ_UPDATE_QUICK_MATCH_DATA);
            pHandler.REQ_DEVMAN_USER_APPLY_MODIFY_DATA(this, isAuto: true);
        }
        else
        {
            Enter(Step.eDUA_CALC_HOMERUN_DERBY_DATA);
        }
    }

    private void PlayDerby(IDevUserHandler pHandler)
    {
        CalcHDerbyData(pHandler);
        if (m_eHDerbyStatus == DEV_USER_STATUS.eDUS_MODIFYED)
        {
            Enter(Step.eDUA_REQ_UPDATE_HDERBY_DATA);
            pHandler.REQ_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(this, isAuto: true);
        }
        else
        {
            Enter(Step.eDUA_CALC_QUICK_MATCH_DATA, Pause());
        }
    }

    private void Enter(Step step, TimeSpan? pause = null)
    {
        m_AIStatus = step;
        m_NextUpdate = Clock.Now + (pause ?? ShortPause());
    }
}
