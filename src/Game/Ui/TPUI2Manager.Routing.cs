/*
 * Decides who receives an input, a command, a match state or a packet. Inputs go through Offer,
 * which asks the popups, then the current screen's panels, then the screen itself; commands go to
 * the one screen that TargetOf picks. Without an open receiver they are dropped, not queued.
 * Packets skip the popups: if the current screen has been closed but not replaced, they count as
 * unhandled, while before any screen was current they count as handled.
 */
using Command = Longball.Game.Ui.TPUI2_COMMAND;

namespace Longball.Game.Ui;

// Passes clicks, commands, match states and packets to the right screen.
public sealed partial class TPUI2Manager
{
    private TPUI2Group? TopBar => FindUI(TPUI2_GROUP.eT2G_TOPBAR);

    public void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            // Message box buttons bypass Offer, so no popup or screen can take them first.
            case BTC_TYPE2.eBTC_POPUP_CANCEL or BTC_TYPE2.eBTC_POPUP_OK:
                KOV.UI_GLOBAL.POPUP.ProcessPopupCase(iButton);
                break;
            // These go straight to the top bar, even while a popup is open or another screen is
            // current.
            case BTC_TYPE2.eBTC_TOPBAR_BUY_TICKET or BTC_TYPE2.eBTC_TIMELINE_STAMINA_BUY:
                TopBar?.OnClick(iButton);
                break;
            default:
                // Only this overload names a closing control, so a click with a value or a value
                // change can't close a popup.
                Offer(panel => panel.OnClick(iButton), screen => screen.OnClick(iButton), closes: iButton);
                break;
        }
    }

    public void OnClick(BTC_TYPE2 iButton, int iValue) =>
        Offer(panel => panel.OnClick(iButton, iValue), screen => screen.OnClick(iButton, iValue));

    public void OnValueChange(BTC_TYPE2 iControl, bool bOn) =>
        Offer(panel => panel.OnValueChange(iControl, bOn), screen => screen.OnValueChange(iControl, bOn));

    public void OnValueChange(BTC_TYPE2 iControl, int iValue) =>
        Offer(panel => panel.OnValueChange(iControl, iValue), screen => screen.OnValueChange(iControl, iValue));

    public void OnValueChange(BTC_TYPE2 iControl, float fValue) =>
        Offer(panel => panel.OnValueChange(iControl, fValue), screen => screen.OnValueChange(iControl, fValue));

    public void OnValueChange(BTC_TYPE2 iControl, string text) =>
        Offer(panel => panel.OnValueChange(iControl, text), screen => screen.OnValueChange(iControl, text));

    public void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        if (eUICommand == Command.eTU2C_RECONNECT_FAIL)
        {
            // This closes every screen, so the command has no receiver left and is not passed on.
            ReLoginProcess(bAccountClear: true);
            return;
        }

        TargetOf(eUICommand)?.ExecuteUICommand(eUICommand, iParam);
    }

    public void RefreshTopbar(Command eCommand) => TopBar?.ExecuteUICommand(eCommand);

    public void OnPlayEvent(PLAY_EVENT ePEvent, object? tbeObj) => CURR_UI?.OnPlayEvent(ePEvent, tbeObj);

    /// <summary>Passes a match state to the current screen. The first state opens the match's screen instead, if any.</summary>
    public void OnEnter(TMATCHPLAYER_STATE iState)
    {
        // A match player whose ScreenId has no registered screen falls through to the else branch,
        // and the current screen gets even the first state.
        if (KOV.TMATCH_MANAGER.CURR_MATCH?.MATCH_PLAYER is { } player && iState == player.FirstState
            && TPUI2CacheManager.Screens.ContainsKey(player.ScreenId))
        {
            // Closes the lobby at once, without a fade; nothing happens if it is not open.
            DestroyUIGroup(TPUI2_GROUP.eT2G_MAIN_NETWORK);
            FindAndAddUIGroupAndSetCurrent(player.ScreenId);
        }
        else
        {
            CURR_UI?.OnEnterModule(iState);
        }
    }

    /// <summary>Returns whether the packet needs no further handling.</summary>
    public bool OnProcessPacket(PACKET_TYPE ePacketType) =>
        ePacketType == PACKET_TYPE.N_NOT_GAMESERVER_PACKET
        || (CURR_UI is { } screen ? screen.OnProcessPacket(ePacketType) : m_CurrentUIGroup is null);

    /// <summary>Offers an input to the popups, front to back, then to the current screen, until one handles it.</summary>
    private void Offer(Func<TPUIObject, bool> toPanel, Action<TPUI2Group> toScreen, BTC_TYPE2 closes = BTC_TYPE2.eBTC_NONE)
    {
        // OpenPopups builds a new array, so a handler may open or close popups without disturbing
        // this loop.
        foreach (Popup popup in OpenPopups)
        {
            if (popup.Takes(toPanel))
            {
                return;
            }

            // The popup's own panel had its chance first, so it can override its back button. The
            // check for eBTC_NONE keeps other inputs from closing a popup that has no such button.
            // Example: with B in front of A, a click on A's back button that B neither takes nor
            // shares closes A and leaves B open.
            if (closes != BTC_TYPE2.eBTC_NONE && closes == popup.BackButton)
            {
                popup.Close();
                return;
            }
        }

        // Reached only if no popup took the input. The screen is the last stop, so its handler
        // reports nothing back.
        if (CURR_UI is { } screen && !screen.AnyPanelTakes(toPanel))
        {
            toScreen(screen);
        }
    }

    /// <summary>
    /// A command that is not listed here goes to the current screen, so a new one for a bar must be
    /// added to its list.
    /// </summary>
    private TPUI2Group? TargetOf(Command command) => command switch
    {
        Command.eTU2C_REFRESH_TOPBAR_MONEY or Command.eTU2C_REFRESH_TOPBAR_PROFILE
            or Command.eTU2C_REFRESH_TOPBAR_ALL or Command.eTU2C_TOPBAR_ACTIVE
            or Command.eTU2C_TOPBAR_DEACTIVE or Command.eTU2C_TOPBAR_TICKET_BUY_ACTIVE
            or Command.eTU2C_TOPBAR_TICKET_BUY_DEACTIVE or Command.eTU2C_TOPBAR_GET_GOLD
            or Command.eTU2C_TOPBAR_GET_GEM or Command.eTU2C_TOPBAR_GET_GOLD_ACHIEVEMENT
            or Command.eTU2C_TOPBAR_GET_GEM_ACHIEVEMENT or Command.eTU2C_ADS_STAMINA_BUY => TopBar,
        Command.eTU2C_BOTTOMBAR_ACTIVE or Command.eTU2C_BOTTOMBAR_DEACTIVE
            or Command.eTU2C_BOTTOMBAR_SET_FIRST_MENU or Command.eTU2C_BOTTOMBAR_SET_SECOND_MENU
            or Command.eTU2C_BOTTOMBAR_MENU_ACTIVE or Command.eTU2C_BOTTOMBAR_RANK_HIDE_CUSTOMIZE
            or Command.eTU2C_BOTTOMBAR_RANK_SHOW_CUSTOMIZE => CURR_BOTTOM_UI,
        Command.eTU2C_BROADCAST_ADJUST_POS_INGAME or Command.eTU2C_BROADCAST_ADJUST_POS_ORIGINAL =>
            FindUI(TPUI2_GROUP.eTG_BROAD_CAST),
        _ => CURR_UI,
    };
}
