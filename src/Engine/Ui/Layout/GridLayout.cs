namespace Longball.Engine;

/// <summary>Places the children in cells of equal size, row by row.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 Cell { get; set; } = new(100);

    public Vector2 Spacing { get; set; }

    /// <summary>0 means as many as fit.</summary>
    public int Columns { get; set; }

    private protected override Vector2 Arrange(Area whole, Area inner)
    {
        Vector2 step = Cell + Spacing;
        int columns = Columns > 0 ? Columns : Math.Max(1, (int)((inner.Width + Spacing.X + 0.01f) / step.X));
        int rows = (Members.Count + columns - 1) / columns;
        var size = Vector2.Max(new Vector2(columns, rows) * step - Spacing, Vector2.Zero);
        float left = AlignedStart(inner, 0, size.X);
        float top = AlignedStart(inner, 1, size.Y) + size.Y;
        for (int i = 0; i < Members.Count; i++)
        {
            (int row, int column) = Math.DivRem(i, columns);
            Members[i].Place(whole, 0, left + column * step.X, Cell.X);
            Members[i].Place(whole, 1, top - row * step.Y - Cell.Y, Cell.Y);
        }

        return size;
    }
}
