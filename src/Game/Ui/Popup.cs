namespace Longball.Game.Ui;

/// <summary>
/// A panel that its owner opens over the rest with <see cref="LayoutOwner.Open"/>. The one in front hears every control and
/// the back key first. One with a <see cref="LayoutAttribute"/> is loaded over the bars, any other is part of its owner's layout.
/// </summary>
/// <param name="close">The control that closes it. Escape presses it too; <c>eBTC_NONE</c> leaves no way out.</param>
public abstract class Popup(BTC_TYPE2 close) : TPUIObject
{
    private Action? m_Closed;

    /// <summary>What leads out of it just now.</summary>
    public virtual BTC_TYPE2 BackButton => close;

    internal bool IsShowing => IsLoaded && Root.ActiveInHierarchy;

    protected virtual AUDIO_CLIP Sound => AUDIO_CLIP.eff_popup_open1;

    private bool HasOwnLayout => LayoutAttribute.Of(GetType()) is not null;

    /// <summary>A layout of its own is gone afterwards.</summary>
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

    /// <summary>What Enter does: it presses the main button, or closes a box that has no other.</summary>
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
            // Typing begins when the message box in front has been read.
            Pointer.Select(null);
        }
    }

    /// <summary>Fill it here, or with a method that the owner calls on what <see cref="LayoutOwner.Open"/> returns.</summary>
    protected virtual void OnOpen() { }

    private bool IsClosing(Button button) => button.Owner.Get<BTClickEvent2>()?.eBType == close;
}
