namespace Longball.Engine;

/// <summary>A component of a node in the user interface.</summary>
public abstract class UiComponent : Component
{
    public RectTransform Rect
        => Transform as RectTransform
            ?? throw new InvalidOperationException($"{GetType().Name} of '{Owner.Name}' needs a <Rect>");
}
