/*
 * Shows one account in each list row and remembers which row is chosen. Fill hands the record, the
 * current view and the chosen state to Initialize, which writes all three groups of fields but
 * leaves only the group of the current view active. The row reads the record and does not change
 * it. A new selection has to refresh the rows, since the highlight is worked out while a row is
 * filled.
 */
namespace Longball.Game.Tools;

/// <summary>The views of the list of accounts.</summary>
public enum E_DEVMAN_VIEW_TYPE
{
    eDVT_1VS1_MATCH,
    eDVT_HDERBY,
    eDVT_AUTO,
}

/// <summary>A row in the operator's list of accounts, with a group of fields for each view.</summary>
public sealed class DevManagerData : Component
{
    private static readonly Color s_red = Color.Hex(0xE0352B);
    private static readonly Color s_blue = Color.Hex(0x2453D6);
    private static readonly Color s_chosen = Color.Hex(0xC7FDE9);

    public Image m_BG = null!;
    public SceneObject m_QuikcMatchGrup = null!;
    public SceneObject m_DerbyGroup = null!;
    public SceneObject m_AutoGroup = null!;
    public Text m_UserIndex = null!;
    public Text m_TeamName = null!;

    public Image m_QuickFlag = null!;
    public Text m_CurrTeamLevel = null!;
    public Text m_ModifyTeamLevel = null!;
    public Text m_CurrTeamExp = null!;
    public Text m_ModifyTeamExp = null!;
    public Text m_Streak = null!;

    public Image m_DerbyFlag = null!;
    public Text m_DerbyMaxScore = null!;
    public Text m_DerbyCurrScore = null!;
    public Text m_DerbyModifyScore = null!;

    public Image m_AutoQuickFlag = null!;
    public Image m_AutoDerbyFlag = null!;
    public Text m_AutoTeamLevel = null!;
    public Text m_AutoCurrTrophy = null!;
    public Text m_AutoDerbyScore = null!;
    public Text m_AutoNextUpdate = null!;
    public BTClickEvent2 m_BTClickEvent = null!;

    /// <summary>
    /// Each field and colour is written on every call, so a row object that is filled again for
    /// another account keeps nothing of the previous one.
    /// </summary>
    public void Initialize(int index, E_DEVMAN_VIEW_TYPE eViewType, SIDEV_USER devUser, bool isChosen)
    {
        m_BTClickEvent.SetValue(index);
        m_BG.Color = isChosen ? s_chosen : Color.White;
        // Equal indices are shown as one number: user 12 with team 12 gives "12", and user 12 with
        // team 30 gives "12/30".
        m_UserIndex.Value = devUser.m_UserIndex == devUser.m_TeamIndex
            ? $"{devUser.m_UserIndex}"
            : $"{devUser.m_UserIndex}/{devUser.m_TeamIndex}";
        m_TeamName.Value = devUser.m_szTeamName;
        m_QuikcMatchGrup.SetActive(eViewType == E_DEVMAN_VIEW_TYPE.eDVT_1VS1_MATCH);
        m_DerbyGroup.SetActive(eViewType == E_DEVMAN_VIEW_TYPE.eDVT_HDERBY);
        m_AutoGroup.SetActive(eViewType == E_DEVMAN_VIEW_TYPE.eDVT_AUTO);
        m_QuickFlag.Color = m_AutoQuickFlag.Color = ColorOf(devUser.m_eQuickMatchStatus);
        m_DerbyFlag.Color = m_AutoDerbyFlag.Color = ColorOf(devUser.m_eHDerbyStatus);
        FillData_QuickMatch(devUser);
        FillData_Derby(devUser);
        FillData_AutoMatch(devUser);
    }

    private static Color ColorOf(DEV_USER_STATUS status) => status switch
    {
        DEV_USER_STATUS.eDUS_RECVED => new(0, 1, 0),
        DEV_USER_STATUS.eDUS_MODIFYED => new(1, 0, 0),
        _ => Color.White,
    };

    private void FillData_QuickMatch(SIDEV_USER user)
    {
        m_CurrTeamLevel.Value = $"{user.m_usCurrTeamLevel}";
        m_CurrTeamExp.Value = $"{user.m_nCurrTrophyCount}";
        m_Streak.Value = $"{user.m_nModifyStreak}";
        // The colours swap between the two calls: a lowered level is red and a raised one blue,
        // while a lowered trophy count is blue and a raised one red.
        Compare(m_ModifyTeamLevel, user.m_usCurrTeamLevel, user.m_usModifyTeamLevel, below: s_red, above: s_blue);
        Compare(m_ModifyTeamExp, user.m_nCurrTrophyCount, user.m_nModifyTrophyCount, below: s_blue, above: s_red);
    }

    private void FillData_Derby(SIDEV_USER user)
    {
        m_DerbyMaxScore.Value = $"{user.m_DerbyMaxScore}";
        m_DerbyCurrScore.Value = $"{user.m_nCurrDerbyScore}";
        m_DerbyModifyScore.Value = $"{user.m_nModifyDerbyScore}";
    }

    private void FillData_AutoMatch(SIDEV_USER user)
    {
        m_AutoTeamLevel.Value = $"{user.m_usCurrTeamLevel}";
        m_AutoCurrTrophy.Value = $"{user.m_nCurrTrophyCount}";
        m_AutoDerbyScore.Value = $"{user.m_nCurrDerbyScore}/{user.m_DerbyMaxScore}";
        m_AutoNextUpdate.Value = user.m_NextUpdate.Text("HH:mm");
    }

    /// <summary>
    /// Shows the modified value, coloured by its direction from the current one. With a current
    /// value of 5, a modified 3 takes the below colour, 8 takes the above colour, and 5 is black.
    /// </summary>
    private static void Compare(Text label, int current, int modified, Color below, Color above)
    {
        label.Value = $"{modified}";
        label.Color = modified < current ? below : modified > current ? above : Color.Black;
    }
}

/// <summary>The operator's accounts. A tap selects the one that the buttons change.</summary>
public sealed class DevManagerContentFiller : ListFiller<SIDEV_USER, DevManagerData>
{
    /// <summary>
    /// The index -1 matches no row, so nothing is highlighted and GetSelectUser returns null until
    /// a row is chosen.
    /// </summary>
    private int m_SelectedIndex = -1;

    /// <summary>
    /// Setting the view does not redraw the rows; they take it up the next time they are filled.
    /// </summary>
    public E_DEVMAN_VIEW_TYPE DEVMAN_VIEW_TYPE { get; set; }

    public SIDEV_USER? GetSelectUser() => ITEM_LIST.ElementAtOrDefault(m_SelectedIndex);

    public void SetSelectIndex(int index)
    {
        // The index has to be stored before the refresh, because Fill compares it with the index
        // of each row.
        m_SelectedIndex = index;
        RefreshItems();
    }

    protected override void Fill(DevManagerData row, int index, SIDEV_USER record) =>
        row.Initialize(index, DEVMAN_VIEW_TYPE, record, index == m_SelectedIndex);
}
