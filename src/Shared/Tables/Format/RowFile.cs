namespace Longball.Game.Tables;

/// <summary>Rows of a file that a developer tool reads. The game's own tables do not use this class.</summary>
public sealed class RowFile<TRow> : RowTable<TRow>
    where TRow : ITableRow, new();
