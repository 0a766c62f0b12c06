namespace Longball.Game.Ui;

/// <summary>
/// What Escape does: it ends typing, answers the message box, closes a drop-down list, or presses the way out of what is open. It
/// never quits. Enter and the space bar press the main button of a box, or what the screen waits for.
/// </summary>
public sealed class HBackKeyManager
{
    public void ProcessBackKey()
    {
        if (InputField.IsTyping)
        {
            Pointer.Select(null);
        }
        else if (KOV.UI_GLOBAL.POPUP.GetActive())
        {
            KOV.UI_GLOBAL.POPUP.Dismiss();
        }
        else if (DropDownMenu.Current is { } menu)
        {
            menu.Close();
        }
        else if (!KOV.UI_MANAGER.IsLocked && KOV.UI_MANAGER.BackButton is not BTC_TYPE2.eBTC_NONE and var button)
        {
            KOV.TPLAY_MANAGER.OnClick(button);
        }
    }

    public void ProcessEnterKey()
    {
        if (KOV.UI_GLOBAL.POPUP.GetActive())
        {
            KOV.UI_GLOBAL.POPUP.Confirm();
        }
        else if (KOV.UI_MANAGER.IsLocked)
        {
            return;
        }
        else if (KOV.UI_MANAGER.OpenPopups is [var front, ..])
        {
            front.Confirm();
        }
        else if (KOV.UI_MANAGER.CURR_UI is { EnterButton: not BTC_TYPE2.eBTC_NONE and var button })
        {
            KOV.TPLAY_MANAGER.OnClick(button);
        }
    }
}
