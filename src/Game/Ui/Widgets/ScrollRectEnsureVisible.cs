namespace Longball.Game.Ui;

/// <summary>Brings a row to the middle of a scroll view, as far as the content's ends allow.</summary>
public sealed class ScrollRectEnsureVisible : Component
{
    /// <summary>Unless set, the object's own.</summary>
    public ScrollView? m_ScrollRect;

    public void SetToPosition(Transform child) => (m_ScrollRect ??= Owner.Get<ScrollView>()!).BringChildIntoView(child);
}
