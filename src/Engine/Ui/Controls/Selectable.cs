namespace Longball.Engine;

/// <summary>A control that can be pressed and switched off. Its whole rectangle reacts, even where nothing is drawn.</summary>
public abstract class Selectable : UiComponent, IPointerHandler
{
    private const float SecondsDown = 0.06f;
    private const float SecondsUp = 0.1f;
    private const float HoverLift = 3;

    private bool _held;
    private bool _hovered;
    private float _hover;

    /// <summary>Raised by a click on a usable control, never when code sets a value.</summary>
    public event Action? Clicked;

    /// <summary>Raised by a click on a control that is switched off, so that the game can say what is missing.</summary>
    public event Action? Declined;

    public bool Interactable { get; set; } = true;

    public float HitMargin { get; set; }

    /// <summary>The control's scale while pressed.</summary>
    public float PressScale { get; set; } = 0.96f;

    /// <summary>How far the control's children sink while it is pressed.</summary>
    public float PressDrop { get; set; }

    /// <summary>0 at rest, 1 fully pressed.</summary>
    public float Press { get; private set; }

    /// <summary>How far the control is raised under the mouse; 0 for a control that does not move when pressed.</summary>
    public float Lift => HoverLift * _hover * (1 - Press);

    public virtual bool CatchesPointer => true;

    /// <summary>Pressed, and the mouse is still over it.</summary>
    protected bool IsHeld => _held && _hovered;

    /// <summary>Shown, interactable, and in no canvas group that forbids it.</summary>
    public bool CanBeUsed
    {
        get
        {
            for (SceneObject? node = Owner; node is not null; node = node.Parent)
            {
                if (node.Get<CanvasGroup>() is { Enabled: true, Interactable: false })
                {
                    return false;
                }
            }

            return Interactable && IsRunning;
        }
    }

    public void OnPointerEnter() => _hovered = true;

    public void OnPointerExit() => _hovered = false;

    public virtual void OnPointerDown(PointerEvent pointer) => _held = CanBeUsed;

    public virtual void OnPointerUp(PointerEvent pointer) => _held = false;

    public virtual void OnPointerClick(PointerEvent pointer) => Click();

    public virtual void OnDeselect()
    {
    }

    /// <summary>Clicks the control if it can be used.</summary>
    public void Click()
    {
        if (CanBeUsed)
        {
            OnClick();
            Clicked?.Invoke();
        }
        else if (!Interactable)
        {
            Declined?.Invoke();
        }
    }

    protected virtual void OnClick()
    {
    }

    protected override void Update()
    {
        Press = Follow(Press, IsHeld);
        _hover = Follow(_hover, _hovered && (PressScale < 1 || PressDrop > 0) && CanBeUsed);
    }

    protected override void Hidden()
    {
        _held = false;
        _hovered = false;
        _hover = 0;
        Press = 0;
    }

    private static float Follow(float value, bool on) =>
        Math.Clamp(value + Clock.ClipDelta / (on ? SecondsDown : -SecondsUp), 0, 1);
}
