namespace Longball.Game.Tools;

/// <summary>Opens the operator's screen from the lobby.</summary>
[Layout("Tools/LobbyPanel")]
internal sealed class TPU2_ToolLobby : TPUIObject
{
    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_DEV_MANAGER_TOOL_START)
        {
            return false;
        }

        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_MAIN_2_DEV_MANAGER_TOOL);
        return true;
    }
}
