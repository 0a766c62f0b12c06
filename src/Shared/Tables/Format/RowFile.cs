namespace Longball.Game.Tables;

/// <summary>Rows in a separate file, as a tool saves them. The game's own tables do not use it.</summary>
public sealed class RowFile<TRow> : RowTable<TRow>
    where TRow : ITableRow, new();
