namespace Longball.Game.Tables;

/// <summary>Rows in a file of their own, such as a tool saves. The game has no such table.</summary>
public sealed class RowFile<TRow> : RowTable<TRow>
    where TRow : ITableRow, new();
