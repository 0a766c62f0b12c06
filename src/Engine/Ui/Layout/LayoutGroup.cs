namespace Longball.Engine;

/// <summary>Places the active children of its node, except those with <c>IgnoreLayout</c>.</summary>
public abstract class LayoutGroup : UiComponent
{
    public Edges Padding { get; set; }

    /// <summary>Where the children are placed if they do not fill the node.</summary>
    public Align Align { get; set; } = Align.Center;

    /// <summary>The size that the children and the padding need, as of the last layout.</summary>
    public Vector2 PreferredSize { get; private protected set; }

    private protected List<RectTransform> Members { get; } = [];

    /// <summary>Lays out a node and the active nodes below it, at once.</summary>
    public static void Rebuild(SceneObject node)
    {
        // The children's own layout depends on their size and may change it, so they are arranged both before and after it.
        LayoutGroup? group = null;
        SizeFitter? fitter = null;
        foreach (Component component in node.Components)
        {
            if (component.Enabled)
            {
                group ??= component as LayoutGroup;
                fitter ??= component as SizeFitter;
                (component as ILayoutSelf)?.LayOut();
            }
        }

        group?.Arrange();
        foreach (SceneObject child in node.Children)
        {
            if (child is { ActiveSelf: true, Transform: RectTransform })
            {
                Rebuild(child);
            }
        }

        group?.Arrange();
        if (fitter?.Fit(group) == true)
        {
            group?.Arrange();
        }
    }

    /// <summary>Places <see cref="Members"/> and returns the size they need.</summary>
    private protected abstract Vector2 Arrange(Area whole, Area inner);

    /// <summary>Returns where children of this total length begin when they are aligned: their left or bottom edge.</summary>
    private protected float AlignedStart(Area inner, int axis, float length)
        => inner.Min[axis] + (inner.Size[axis] - length) * (axis == 0 ? Align.Share().X : 1 - Align.Share().Y);

    private void Arrange()
    {
        Members.Clear();
        foreach (SceneObject child in Owner.Children)
        {
            if (child is { ActiveSelf: true, Transform: RectTransform rect }
                && child.Get<LayoutElement>() is not { IgnoreLayout: true })
            {
                Members.Add(rect);
            }
        }

        Area whole = Rect.Area;
        PreferredSize = Arrange(whole, whole.Grow(Padding * -1)) + new Vector2(Padding.Horizontal, Padding.Vertical);
    }
}

/// <summary>A component that arranges its own node, or the nodes below it, in every layout pass.</summary>
public interface ILayoutSelf
{
    void LayOut();
}
