using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// Navigation to the pack screen, which can open over any other, and back to where the pack came from.
public sealed partial class TPUI2Manager
{
    /// <summary>The screen behind the pack screen.</summary>
    public Id PREV_UI_TYPE { get; private set; } = Id.eT2G_MAIN_NETWORK;

    /// <param name="newCard">1 if the caller starts the reveal of the contents itself.</param>
    [Way(Event.eUE_OPENPACK_OPEN)]
    private void OpenPack(uint newCard)
    {
        if (CURR_UI is { UI_GROUP: not Id.eT2G_OPEN_PACK2 } opener)
        {
            PREV_UI_TYPE = opener.UI_GROUP;
            ExecuteUICommand(Command.eTU2C_BOTTOMBAR_DEACTIVE);
            ExecuteUICommand(Command.eTU2C_TOPBAR_DEACTIVE);
            opener.Hide(TPUI2G_ACTION_EVENT.eTAE_HIDE_ACTION);

            // The ticker must not announce a great card before the pack is open.
            HideUIGroup(Id.eTG_BROAD_CAST, TPUI2G_ACTION_EVENT.eTAE_HIDE_ACTION);
            FindAndAddUIGroupAndSetCurrent(Id.eT2G_OPEN_PACK2);
        }

        if (newCard == 1)
        {
            ExecuteUICommand(Command.eTU2C_OPEN_PACK_NEW_CARD);
        }
    }

    [Way(Event.eUE_OPENPACK_CLOSE_TO_MAIN)]
    private void PackToOpener() => ClosePack(PREV_UI_TYPE, Command.eTU2C_MAIN_FREE_PACKAGE_REFRESH);

    [Way(Event.eUE_OPENPACK_CLOSE_TO_MAIN_VEXIL_REWARD)]
    private void SeasonPackToLobby() => ClosePack(Id.eT2G_MAIN_NETWORK, Command.eTU2C_MAIN_VEXIL_PACKAGE_REFRESH);

    [Way(Event.eUE_OPENPACK_CLOSE_TO_SHOP)]
    private void PackToShop() => ClosePack(Id.eT2G_SHOP);

    [Way(Event.eUE_OPENPACK_CLOSE_TO_MAIL)]
    private void PackToMailbox() => ClosePack(Id.eT2G_MAILBOX, Command.eTU2C_MAILBOX_REFRESH);

    [Way(Event.eUE_OPENPACK_CLOSE_TO_SINGLE_LEVEL_REWARD)]
    private void PackToMap() => ClosePack(Id.eT2G_LOBBY_SINGLE, Command.eTU2C_SINGLE_LEVEL_REWARD_REFRESH);

    [Way(Event.eUE_OPENPACK_CLOSE_TO_ADS_REWARD)]
    private void PackToAdLadder()
    {
        ClosePack(Id.eT2G_ADS_REWARD_POPUP);
        CURR_UI?.OnUIEvent(Event.eUE_OPENPACK_CLOSE_TO_ADS_REWARD);
    }

    /// <param name="source">
    /// The screen that the pack came from. If it is not open, the one behind the pack screen is shown.
    /// </param>
    private void ClosePack(Id source, Command refresh = Command.eTU2C_NONE)
    {
        DestroyUIGroup(Id.eT2G_OPEN_PACK2);
        ExecuteUICommand(Command.eTU2C_BOTTOMBAR_ACTIVE);
        ExecuteUICommand(Command.eTU2C_TOPBAR_ACTIVE);
        ShowUIGroup(Id.eTG_BROAD_CAST, TPUI2G_ACTION_EVENT.eTAE_SHOW_CREATE);
        FindAndAddUIGroupAndSetCurrent(FindUI(source) is null ? PREV_UI_TYPE : source);
        ExecuteUICommand(Command.eTU2C_BGM_SOUND_RELOAD);
        ExecuteUICommand(refresh);
    }
}
