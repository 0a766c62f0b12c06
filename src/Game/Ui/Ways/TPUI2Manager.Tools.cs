using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// Navigation to the operators' screen, which players cannot open.
public sealed partial class TPUI2Manager
{
    [Way(Event.eUE_MAIN_2_DEV_MANAGER_TOOL)]
    private void LobbyToOperator()
    {
        if (KOV.OPTION_MANAGER.CHEET_MENU_ON)
        {
            Enter(Id.eT2G_DEV_AMANAGER_TOOL);
        }
    }
}
