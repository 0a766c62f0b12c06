namespace Longball.Game.Ui;

/// <summary>
/// A panel that its owner opens over the others with <see cref="LayoutOwner.Open"/>. The front popup gets input and the back key
/// first. A popup with a <see cref="LayoutAttribute"/> is loaded over the bars; any other is part of its owner's layout.
/// </summary>
/// <param name="close">The control that closes the popup, as Escape does. With <c>eBTC_NONE</c> neither can close it.</param>
public abstract class Popup(BTC_TYPE2 close) : TPUIObject
{
    private Action? m_Closed;

    /// <summary>The control that closes the popup at the moment.</summary>
    public virtual BTC_TYPE2 BackButton => close;

    /// <summary>Whether the popup can get input: it is visible, and its screen is not fading out.</summary>
    internal bool IsShowing => IsLoaded && Root.ActiveInHierarchy && ParentScreen is not { IsClosing: true };

    internal bool HasOwnLayout => LayoutAttribute.Of(GetType()) is not null;

    protected virtual AUDIO_CLIP Sound => AUDIO_CLIP.eff_popup_open1;

    /// <summary>Closes the popup, and unloads its layout if it has one of its own.</summary>
    public void Close()
    {
        if (!GetActive())
        {
            return;
        }

        SetActive(false);
        Action? closed = m_Closed;
        m_Closed = null;
        if (HasOwnLayout)
        {
            Owner?.Detach(this);
        }

        closed?.Invoke();
    }

    /// <summary>Handles Enter: presses the main button, or closes a popup whose usable buttons all close it.</summary>
    internal void Confirm()
    {
        if (MainButton is { } main)
        {
            main.Click();
        }
        else if (BackButton != BTC_TYPE2.eBTC_NONE
            && Root.GetAllInChildren<Button>().All(button => !button.CanBeUsed || IsClosing(button)))
        {
            KOV.TPLAY_MANAGER.OnClick(BackButton);
        }
    }

    internal void Show(Action? closed)
    {
        m_Closed = closed;
        SetActive(true);
        if (HasOwnLayout)
        {
            Root.SetAsLastSibling();
        }

        KOV.UI_MANAGER.BringToFront(this);
        SoundManager.Instance.PlayEffect(Sound);
        OnOpen();
        Root.GetInChildren<InputField>()?.Focus();
        if (KOV.UI_GLOBAL?.POPUP.GetActive() == true)
        {
            // The player can type only after the message box in front is closed.
            Pointer.Select(null);
        }
    }

    /// <summary>
    /// Called when the popup opens, to fill it. The owner may do that instead, after <see cref="LayoutOwner.Open"/>.
    /// </summary>
    protected virtual void OnOpen() { }

    private bool IsClosing(Button button) => button.Owner.Get<BTClickEvent2>()?.eBType == close;
}
