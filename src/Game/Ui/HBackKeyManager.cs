namespace Longball.Game.Ui;

/// <summary>What Escape does: it answers the message box, or presses the way out of what is open. It never quits.</summary>
public sealed class HBackKeyManager
{
    public void ProcessBackKey()
    {
        if (KOV.UI_GLOBAL.POPUP.GetActive())
        {
            KOV.UI_GLOBAL.POPUP.Dismiss();
        }
        else if (!KOV.UI_MANAGER.IsLocked && KOV.UI_MANAGER.BackButton is not BTC_TYPE2.eBTC_NONE and var button)
        {
            KOV.TPLAY_MANAGER.OnClick(button);
        }
    }
}
