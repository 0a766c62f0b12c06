namespace Longball.Game.Tools;

/// <summary>
/// The accounts that an operator manages, and the auto mode that plays for them: every account takes its next step when that is
/// due, and one step is taken at a time.
/// </summary>
public sealed class SIDevManagerTBL
{
    private const byte HighestGroup = 1;
    private const byte LowestGroup = 10;

    private readonly List<SIDEV_USER> m_List = [];
    private readonly List<SIDEV_USER> m_AutoModeList = [];
    private readonly Queue<SIDEV_USER> m_AutoModeUpdateList = [];

    /// <summary>The first fault found in the file that was last loaded; null if none was found.</summary>
    public TableFault? Fault { get; private set; }

    /// <summary>Returns the next higher group, but none above <paramref name="btMaxLevel"/>. Group 1 ranks highest.</summary>
    public static byte GetNextLeagueGroup(byte btMaxLevel, byte btLevel) =>
        btMaxLevel < btLevel ? (byte)Math.Clamp(btLevel - 1, HighestGroup, LowestGroup - 1) : btMaxLevel;

    /// <summary>Returns the next lower group, but none below <paramref name="btMinLevel"/>.</summary>
    public static byte GetRelegationLeagueGroup(byte btMinLevel, byte btLevel) =>
        Math.Min(btMinLevel, btLevel is >= HighestGroup and < LowestGroup ? (byte)(btLevel + 1) : LowestGroup);

    /// <summary>Replaces the list by the accounts in a file of the data folder. A faulty file leaves the list empty.</summary>
    public bool LoadData(string tblName)
    {
        Destory();
        var file = new RowFile<SIDEV_USER>();
        bool isLoaded = DataFiles.Read(tblName) is { } bytes && file.Load(tblName, bytes);
        Fault = file.Faults.ElementAtOrDefault(0);
        m_List.AddRange(isLoaded ? file.Rows : []);
        return isLoaded;
    }

    /// <summary>Empties the list and ends the auto mode.</summary>
    public void Destory()
    {
        m_List.Clear();
        m_AutoModeList.Clear();
        m_AutoModeUpdateList.Clear();
    }

    public IReadOnlyList<SIDEV_USER> GetListData() => m_List;

    public SIDEV_USER? GetData(int index) => m_List.ElementAtOrDefault(index);

    public SIDEV_USER? FinDUser(int userIndex, int teamIndex) =>
        m_List.Find(user => user.m_UserIndex == userIndex && user.m_TeamIndex == teamIndex);

    public bool CheckAutoModeStarted() => m_AutoModeList.Count > 0;

    public int CheckQuickMatchModifyCount() => m_List.Count(user => user.m_eQuickMatchStatus == DEV_USER_STATUS.eDUS_MODIFYED);

    public int CheckHDerbyModifyCount() => m_List.Count(user => user.m_eHDerbyStatus == DEV_USER_STATUS.eDUS_MODIFYED);

    public void ClearQuickMatchDevUserStatus() =>
        m_List.ForEach(user => user.m_eQuickMatchStatus = DEV_USER_STATUS.eDUS_INITIALIZE);

    public void ClearHDerbyDevUserStatus() => m_List.ForEach(user => user.m_eHDerbyStatus = DEV_USER_STATUS.eDUS_INITIALIZE);

    /// <summary>Prepares to put an account into the next higher league, with the fewest trophies for that league.</summary>
    public static void SelectUserPromotion(SIDEV_USER pUser) => Move(pUser, group => GetNextLeagueGroup(HighestGroup, group));

    /// <summary>As <see cref="SelectUserPromotion"/>, but for the next lower league.</summary>
    public static void SelectUserRelegation(SIDEV_USER pUser) =>
        Move(pUser, group => GetRelegationLeagueGroup((byte)KOV.TBL.Get<SI2QuickMatchTBL>().GetCount(), group));

    /// <summary>Picks a random derby score between the present one and the account's limit.</summary>
    public static void SelectRandomScoreWithCurrent(SIDEV_USER pUser) => DrawScore(pUser, pUser.m_nCurrDerbyScore);

    /// <summary>As <see cref="SelectRandomScoreWithCurrent"/>, but starting from the score that was picked last.</summary>
    public static void SelectRandomScoreWithModify(SIDEV_USER pUser) => DrawScore(pUser, pUser.m_nModifyDerbyScore);

    public void AllRandomScore() => ListWithScores().ForEach(SelectRandomScoreWithCurrent);

    public void CalcWithHderbyPointRandomAll() => ListWithScores().ForEach(SelectRandomScoreWithModify);

    public void AutoModeStart()
    {
        m_AutoModeList.Clear();
        m_List.ForEach(user => user.InitializeAutoMode());
        m_AutoModeList.AddRange(m_List);
    }

    /// <summary>
    /// Call this at regular intervals. Runs the auto mode's next step for the first account in the queue, then queues all
    /// accounts whose next step is due.
    /// </summary>
    public void UpdateUserData(IDevUserHandler pHandler)
    {
        if (m_AutoModeUpdateList.TryDequeue(out SIDEV_USER? next))
        {
            next.UpdateAutoMode(pHandler);
            next.IsWaiting = false;
        }

        foreach (SIDEV_USER user in m_AutoModeList.Where(user => user.CheckNeedUpdate()))
        {
            m_AutoModeUpdateList.Enqueue(user);
            user.IsWaiting = true;
        }
    }

    /// <summary>The accounts with a derby score from the server. A new random score must not be lower than that score.</summary>
    private List<SIDEV_USER> ListWithScores() => m_List.FindAll(user => user.m_eHDerbyStatus != DEV_USER_STATUS.eDUS_INITIALIZE);

    /// <summary>Prepares a change of league. <c>step</c> counts leagues from the highest, the table from the lowest.</summary>
    private static void Move(SIDEV_USER user, Func<byte, byte> step)
    {
        SI2QuickMatchTBL leagues = KOV.TBL.Get<SI2QuickMatchTBL>();
        bool isModified = user.m_eQuickMatchStatus == DEV_USER_STATUS.eDUS_MODIFYED;
        int level = isModified ? user.m_usModifyTeamLevel : user.m_usCurrTeamLevel;
        int top = leagues.GetCount() + 1;
        if (leagues.GetData(top - step((byte)(top - level))) is { } league && league.m_Level != level)
        {
            user.m_usModifyTeamLevel = (ushort)league.m_Level;
            user.m_nModifyTrophyCount = league.m_OpenTrophy_Start;
            user.m_eQuickMatchStatus = DEV_USER_STATUS.eDUS_MODIFYED;
        }
    }

    private static void DrawScore(SIDEV_USER user, int from)
    {
        user.m_nModifyDerbyScore = Rng.Range(from, Math.Max(from, user.m_DerbyMaxScore));
        user.m_eHDerbyStatus = DEV_USER_STATUS.eDUS_MODIFYED;
    }
}
