namespace Longball.Game.Core;

/// <summary>Helpers for scroll views, texts, angles and bits.</summary>
public static partial class Utilities
{
    /// <summary>Scrolls a child of the content to the middle, as far as the content's ends allow.</summary>
    public static void BringChildIntoView(this ScrollView instance, Transform child) =>
        instance.Offset = instance.OffsetOf(child);

    /// <summary>The scroll offset that centres a child. It may be outside the scroll range.</summary>
    public static Vector2 OffsetOf(this ScrollView instance, Transform child)
    {
        LayoutGroup.Rebuild(instance.Owner);
        Vector2 way = instance.Viewport.InverseTransformPoint(child.Position).AsVector2() - instance.Viewport.Area.Center;
        return instance.Offset + new Vector2(way.X, -way.Y);
    }
}
