namespace Longball.Engine;

/// <summary>A control that is tapped.</summary>
public sealed class Button : Selectable
{
    public event Action? Clicked;

    protected override void OnClick() => Clicked?.Invoke();
}
