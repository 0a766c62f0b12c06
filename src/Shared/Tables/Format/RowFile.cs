namespace Longball.Game.Tables;

/// <summary>Rows in a separate file, as a tool saves them. None of the game's own tables is one.</summary>
public sealed class RowFile<TRow> : RowTable<TRow>
    where TRow : ITableRow, new();
