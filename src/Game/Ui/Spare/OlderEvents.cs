namespace Longball.Game.Ui;

/// <summary>
/// Reports the events of cut scenes, which have numbers of their own. For screens, these numbers mean other events, so only a
/// handler that was set receives them.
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

/// <summary>Whether a control reports its press or its release.</summary>
public enum BTCLICK_TYPE
{
    eBT_POINTER_UP,
    eBT_POINTER_DOWN,
}

/// <summary>Reports the press or the release of a usable control, even if the pointer leaves the control in between.</summary>
public sealed class BTEvent : Component, IPointerHandler
{
    public BTCLICK_TYPE ClickType;

    [TemplateName("event")]
    public BTC_TYPE2 eBType;

    /// <summary>Receives the event; if null, the scene driver does.</summary>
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

/// <summary>An invisible rectangle that catches pointer events.</summary>
public sealed class EmptyClicker : UiComponent, IPointerHandler;
