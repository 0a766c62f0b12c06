namespace Longball.Game.Tables;

/// <summary>The file of one line of commentary.</summary>
public sealed class CommentaryFile : ITableRow
{
    public string Name = "";

    public void Define(Columns c)
    {
        if (c.IsText)
        {
            int number = c.RowNumber;
            c.Add("number", ref number);
        }

        c.Add("file", ref Name);
    }
}

/// <summary>
/// Commentary files. The catalogue does not list this table, since the announcer's clips are in the sound table.
/// </summary>
public sealed class SI2CommentaryTBL : RowTable<CommentaryFile>
{
    public int GetCommentaryCount() => Rows.Count;

    public string GetFileName(int index) => At(index)?.Name ?? "";
}
