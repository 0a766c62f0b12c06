namespace Longball.Game.Ui;

/// <summary>
/// Handles Escape, Enter and the space bar. Escape ends typing; else it cancels the message box, closes a drop-down list or
/// presses the back button, whichever is in front. It never quits the game. Enter and the space bar press the main button of a
/// popup or screen.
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
