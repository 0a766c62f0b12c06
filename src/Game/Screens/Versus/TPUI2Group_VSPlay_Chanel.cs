using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Versus;

/// <summary>The screen to choose a versus league and boosters.</summary>
[Screen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL, "Jq_Sample/New/UIGroup_VSPlay_Chanel2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_VSPLAY_CHANEL)]
public sealed class TPUI2Group_VSPlay_Chanel : TPUI2Group
{
    [At("BoosterGroup")] private readonly POPUP_BOOSTER m_BoosterGroup = new(onBattleServer: true);
    [At("VSPlayChanel")] private readonly MatchUpScrollView m_MatchUpScrollView = null!;
    private (uint Tickets, uint Trophies) m_Shown;

    public override Control BackButton => Control.eBTC_VSPLAY_LOBBY_2_MAIN;

    private static HVSPlayManager Versus => KOV.VSPLAY;

    public override void Release() => UI.SetUILock(false, this);

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_VSPLAY_LOBBY_2_MAIN: Leave(); break;
            case Control.eBTC_VSPLAY_CHANEL_2_LOBBY: EnterLeague(); break;
        }
    }

    public override void OnValueChange(Control iControl, int iValue)
    {
        if (iControl == Control.eBTC_VSPLAY_LOBBY_MATCHLEVEL_SELECT)
        {
            SetSelectMatch();
        }
    }

    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        if (eUIEvent == UI2_EVENT.eUE_UI_INITIALIZE_END)
        {
            m_MatchUpScrollView.ForceSelect(0);
            SetSelectMatch();
        }
    }

    public override void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        // The versus channel has just sent the team's level, which unlocks leagues.
        if (eUICommand == Command.eTU2C_BSERVER_LOGIN_SUCCESS)
        {
            m_MatchUpScrollView.RefreshData();
            KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
            UI.SetUILock(false, this);
        }
    }

    protected override void OnOpen()
    {
        KOV.BOOSTER.ClearBoosterItemDataList();
        UI.ExecuteUICommand(Command.eTU2C_TOPBAR_TICKET_BUY_DEACTIVE);
        m_BoosterGroup.FillData();
        m_MatchUpScrollView.SetCellInterval((float)Window.Height / Window.Width);
        m_MatchUpScrollView.UpdateData(KOV.TBL.Get<SI2QuickMatchTBL>().GetDataList());
        FadeIn();
    }

    /// <summary>
    /// Updates the leagues when the number of tickets or trophies has changed, since a game may now be affordable or open.
    /// </summary>
    protected override void OnUpdate()
    {
        (uint Tickets, uint Trophies) owned = (KOV.ACCOUNT.m_AccountInfo.PLAY_TICKET, KOV.ACCOUNT.m_AccountInfo.TROPHY);
        if (m_Shown != owned)
        {
            m_Shown = owned;
            m_MatchUpScrollView.RefreshData();
        }
    }

    private static bool CanPlay(SIQuickMatchData league) => KOV.ACCOUNT.m_AccountInfo.m_TeamLevel >= league.m_Level;

    /// <summary>Goes back to the game server. The lobby opens once it has answered.</summary>
    private void Leave()
    {
        UI.SetUILock(true, this);
        KOV.NET_CLIENT.FORCE_GAMESERVER_CHANNEL_INFO();
    }

    /// <summary>Stores the selected league, and starts to prepare its park unless the league is locked.</summary>
    private void SetSelectMatch()
    {
        Versus.SELECTED_MATCH_DATA = m_MatchUpScrollView.GetSelected();
        if (Window.IsOpen && Versus.SELECTED_MATCH_DATA is { } league && CanPlay(league))
        {
            m_MatchUpScrollView.StartRoutine(HGroundManager.Prepare((uint)league.m_GroundNo, HGroundManager.enumLightType.day));
        }
    }

    private void EnterLeague()
    {
        if (Versus.SELECTED_MATCH_DATA is { } league && CanPlay(league))
        {
            m_BoosterGroup.CheckUseBoosterItem();
            UI.PushUIEvent(UI2_EVENT.eUE_VSPLAY_CHANEL_2_LOBBY);
        }
    }
}
