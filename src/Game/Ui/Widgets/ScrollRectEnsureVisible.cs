namespace Longball.Game.Ui;

/// <summary>Brings a row to the middle of a scroll view, as far as the content's ends allow.</summary>
public sealed class ScrollRectEnsureVisible : Component
{
    /// <summary>Unless set, the object's own.</summary>
    public ScrollView? m_ScrollRect;

    public void SetToPosition(Transform child)
    {
        ScrollView view = m_ScrollRect ??= Owner.Get<ScrollView>()!;
        LayoutGroup.Rebuild(view.Owner);
        float height = view.Viewport.InverseTransformPoint(child.Position).Y;
        view.Offset += new Vector2(0, view.Viewport.Area.Center.Y - height);
    }
}
