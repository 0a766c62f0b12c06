namespace Longball.Game.Ui;

/// <summary>Scrolls a row to the middle of a scroll view, as far as the content's ends allow.</summary>
public sealed class ScrollRectEnsureVisible : Component
{
    /// <summary>The scroll view; if null, the one on this object.</summary>
    public ScrollView? m_ScrollRect;

    private ScrollView View => m_ScrollRect ??= Owner.Get<ScrollView>()!;

    public void SetToPosition(Transform child) => View.BringChildIntoView(child);

    /// <summary>The scroll offset that would centre a row if the content had no ends.</summary>
    public Vector2 GetCenteredContentPosition(Transform child) => View.OffsetOf(child);
}
