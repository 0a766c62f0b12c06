namespace Longball.Game.Ui;

/// <summary>
/// Reports the events of cut scenes. Their numbers mean something else to a screen, so it speaks only to a handler of its own.
/// </summary>
public sealed class BTClickEvent : BTClickEvent2
{
    [TemplateName("event")]
    public new BTC_TYPE eBType
    {
        get => (BTC_TYPE)base.eBType;
        set => base.eBType = (BTC_TYPE2)value;
    }

    protected override VornBehaviourExt? DefaultHandler => null;
}

/// <summary>The moment of a tap that counts.</summary>
public enum BTCLICK_TYPE
{
    eBT_POINTER_UP,
    eBT_POINTER_DOWN,
}

/// <summary>Reports the press or the release of a control that can be used, wherever the pointer goes in between.</summary>
public sealed class BTEvent : Component, IPointerHandler
{
    public BTCLICK_TYPE ClickType;

    [TemplateName("event")]
    public BTC_TYPE2 eBType;

    /// <summary>Who hears of it; the play manager unless set.</summary>
    public VornBehaviourExt? Handler;

    public void OnPointerDown(PointerEvent pointer) => Report(BTCLICK_TYPE.eBT_POINTER_DOWN);

    public void OnPointerUp(PointerEvent pointer) => Report(BTCLICK_TYPE.eBT_POINTER_UP);

    private void Report(BTCLICK_TYPE moment)
    {
        if (moment == ClickType && Owner.Get<Selectable>() is { CanBeUsed: true })
        {
            (Handler ?? KOV.TPLAY_MANAGER)?.OnClick(eBType);
        }
    }
}

/// <summary>Makes a rectangle that shows nothing catch the pointer.</summary>
public sealed class EmptyClicker : UiComponent, IPointerHandler;
