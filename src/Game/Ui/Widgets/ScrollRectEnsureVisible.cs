namespace Longball.Game.Ui;

/// <summary>Brings a row to the middle of a scroll view, as far as the content's ends allow.</summary>
public sealed class ScrollRectEnsureVisible : Component
{
    /// <summary>Unless set, the object's own.</summary>
    public ScrollView? m_ScrollRect;

    private ScrollView View => m_ScrollRect ??= Owner.Get<ScrollView>()!;

    public void SetToPosition(Transform child) => View.BringChildIntoView(child);

    /// <summary>How far the content would have to be scrolled for that, were there no ends.</summary>
    public Vector2 GetCenteredContentPosition(Transform child) => View.OffsetOf(child);
}
