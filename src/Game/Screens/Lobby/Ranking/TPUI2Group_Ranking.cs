using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>
/// The derby and the versus ranking. A click on another team opens three pages about it, with a 3D figure of its player.
/// </summary>
[Screen(TPUI2_GROUP.eT2G_RANKING, "Jq_Sample/New/UIGroup_Ranking2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_RANK,
    Enter = UI2_EVENT.eUE_MAIN_2_RANKING, Leave = UI2_EVENT.eUE_RANKING_2_MAIN)]
public sealed class TPUI2Group_Ranking : TPUI2Group
{
    /// <summary>The tabs of the bottom bar, indexed by <see cref="RANK_USER_PAGE"/>.</summary>
    private static readonly Control[] s_tabs =
    [
        Control.eBTC_RANKING_LIST_PAGE, Control.eBTC_RANKING_EQUIP_PLAYER_PAGE, Control.eBTC_RANKING_EQUIP_ITEM_PAGE,
        Control.eBTC_RANKING_CUSTOMIZE_PAGE,
    ];

    private readonly RivalModel m_Model = new();
    [At("TopBar_Sample")] private readonly TPU2_RankUserTopbar m_TopBar = new();
    [At("ContentsGroup/RankingList")] private readonly TPU2_RankListPopup m_RankList = new();
    [At("ContentsGroup/PlayerGroup")] private readonly TPU2_RankUserEquip m_PlayerEquip;
    [At("ContentsGroup/EquipGroup")] private readonly TPU2_RankUserItemEquip m_ItemEquip;
    [At("ContentsGroup/CustomizeGroup")] private readonly TPU2_RankUserCustomize m_PlayerCustomize;
    [At("ContentsGroup/RankingList/Lists/Derby")] private readonly Toggle m_DerbyTab = null!;
    [At("ContentsGroup/RankingList/Lists/Versus")] private readonly Toggle m_VersusTab = null!;
    private VEXIL_TEAM_INFO m_BattleTeamData = new();
    private RANK_USER_PAGE m_CurrPage;

    public TPUI2Group_Ranking()
    {
        m_PlayerEquip = new TPU2_RankUserEquip(m_Model);
        m_ItemEquip = new TPU2_RankUserItemEquip(m_Model);
        m_PlayerCustomize = new TPU2_RankUserCustomize(m_Model);
    }

    private enum RANK_USER_PAGE
    {
        e_RANK_LIST,
        e_EQUIP_PLAYER,
        e_EQUIP_ITEM,
        e_PLAYER_CUSTOMIZE,
    }

    /// <summary>The control that clears the selection on a team's page or, if nothing is selected, leaves the page.</summary>
    public override Control BackButton => m_PlayerEquip.HasSelection || m_ItemEquip.HasSelection || m_PlayerCustomize.HasSelection
        ? Control.eBTC_PLAYER_MAN_LET_GO
        : WayOut;

    /// <summary>The control that leads from a team back to the list, and from the list to the lobby.</summary>
    private Control WayOut =>
        m_CurrPage == RANK_USER_PAGE.e_RANK_LIST ? Control.eBTC_RANKING_2_MAINS : Control.eBTC_RANKING_LIST_PAGE;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    public override void ReSet_Init() => m_CurrPage = RANK_USER_PAGE.e_RANK_LIST;

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_BOTTOMBAR_BACK_SPACE: OnClick(WayOut); break;
            case Control.eBTC_PLAYER_MAN_LET_GO: SetPage(m_CurrPage); break;
            case Control.eBTC_RANKING_2_MAINS:
                UI.ExecuteUICommand(Command.eTU2C_TOPBAR_ACTIVE);
                UI.PushUIEvent(UI2_EVENT.eUE_RANKING_2_MAIN);
                break;
            case Control.eBTC_RANKING_LIST_PAGE: SetPage(RANK_USER_PAGE.e_RANK_LIST); break;
        }
    }

    /// <summary>Handles a click on a row; the value is the key of its team.</summary>
    public override void OnClick(Control iButton, int iValue)
    {
        if (iButton != Control.eBTC_RANKING_PROFILE_REQUEST_OPEN || iValue <= 0)
        {
            return;
        }

        if (iValue == (int)Account.m_TeamDBKey)
        {
            m_RankList.ShowMine();
        }
        else
        {
            Ask<A_USER_PROFILE_2>(new R_USER_PROFILE_2(iValue), ANS_USER_PROFILE_2);
        }
    }

    public override void OnValueChange(Control iControl, bool bOn)
    {
        int page = Array.IndexOf(s_tabs, iControl);
        switch (iControl)
        {
            case Control.eBTC_RANKING_VXROAD when bOn: ShowDerbyList(); break;
            case Control.eBTC_RANKING_VSPLAY when bOn: ShowVersusList(); break;
            case var _ when bOn && page >= 0: SetPage((RANK_USER_PAGE)page); break;
        }
    }

    public override void Release()
    {
        m_Model.DestroyPlayer();
        ForgetTeam();
    }

    /// <summary>Opens at once. During a fade, the lobby would be visible without the user's own player.</summary>
    protected override void OnOpen()
    {
        FadeIn(seconds: 0);
        ShowVersusList();
    }

    /// <summary>Requests and shows this ranking. If the server refuses, marks the tab of the other ranking.</summary>
    private void ShowDerbyList() => KOV.NET_CLIENT.REQ_VXROAD_RANK_LIST(
        this, list => FillList(KOV.DERBY_MANAGER.Top100RankDataList, list, E_VX_RANK_TYPE.eHRT_VXROAD),
        _ => m_VersusTab.SetSilently(true));

    /// <inheritdoc cref="ShowDerbyList"/>
    private void ShowVersusList() => KOV.NET_CLIENT.REQ_VSPLAY_RANK_LIST(
        this, list => FillList(KOV.VSPLAY.m_RankManager.Top100RankDataList, list, E_VX_RANK_TYPE.eHRT_VSPLAY),
        _ => m_DerbyTab.SetSilently(true));

    /// <summary>
    /// Shows a ranking. The server sends only the best hundred rows, so the user's own is built here if he ranks lower.
    /// </summary>
    private void FillList(IReadOnlyList<HRDerbyRankData> rows, RankListBlock list, E_VX_RANK_TYPE type)
    {
        PlayerCard? ace = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard();
        m_RankList.FillData(rows, list.MyRank == 0 || ace is null ? null
            : rows.FirstOrDefault(row => row.m_UserIndex == Account.m_UserIndex) ?? new()
            {
                m_eRankType = type,
                m_CurRank = list.MyRank,
                m_BestScore = list.MyBestScore,
                m_UserIndex = Account.m_UserIndex,
                m_TeamIndex = Account.m_TeamDBKey,
                m_Nation = Account.m_CountryCode,
                m_btAceCardGrade = (byte)ace.CUR_GRADE,
                m_btAceCardLevel = (byte)ace.m_CurrentLevel,
            });
    }

    private void ANS_USER_PROFILE_2(A_USER_PROFILE_2 answer)
    {
        ForgetTeam();
        m_BattleTeamData = new();
        m_BattleTeamData.Read(answer.Team);
        if (m_BattleTeamData.FindAcePlayerCard() is not { } ace)
        {
            UI.ExecuteUICommand(Command.eTU2C_BOTTOMBAR_RANK_HIDE_CUSTOMIZE);
            return;
        }

        m_BattleTeamData.BuildProfile();
        m_Model.ShowTeam(m_BattleTeamData, ace);
        m_TopBar.FillData(m_BattleTeamData);
        m_PlayerEquip.FillData(m_BattleTeamData);
        m_ItemEquip.FillData(m_BattleTeamData);
        UI.ExecuteUICommand(Command.eTU2C_BOTTOMBAR_RANK_SHOW_CUSTOMIZE);
        SetPage(RANK_USER_PAGE.e_EQUIP_PLAYER);
    }

    private void SetPage(RANK_USER_PAGE page)
    {
        m_CurrPage = page;
        bool list = page == RANK_USER_PAGE.e_RANK_LIST;
        UI.ExecuteUICommand(Command.eTU2C_BOTTOMBAR_MENU_ACTIVE, (int)s_tabs[(int)page]);
        UI.ExecuteUICommand(list ? Command.eTU2C_TOPBAR_ACTIVE : Command.eTU2C_TOPBAR_DEACTIVE);
        m_TopBar.SetActive(!list);
        m_RankList.SetActive(list);
        m_PlayerEquip.SetActive(page == RANK_USER_PAGE.e_EQUIP_PLAYER);
        m_ItemEquip.SetActive(page == RANK_USER_PAGE.e_EQUIP_ITEM);
        m_PlayerCustomize.SetActive(page == RANK_USER_PAGE.e_PLAYER_CUSTOMIZE);
        if (page is RANK_USER_PAGE.e_EQUIP_ITEM or RANK_USER_PAGE.e_PLAYER_CUSTOMIZE)
        {
            m_Model.ShowAce();
        }
    }

    /// <summary>Frees the team and its pictures, unless the tour's map or the lobby shows the team too.</summary>
    private void ForgetTeam()
    {
        if (KOV.BATTLE_TEAM.GetTeamInfo(m_BattleTeamData.m_TeamDBKey) is null)
        {
            m_BattleTeamData.Clear();
        }
    }
}
