namespace Longball.Game.Tables;

/// <summary>A word, in lower case, that typed names must not contain.</summary>
public sealed class BannedWord : ITableRow
{
    public string Word = "";

    public void Define(Columns c) => c.Add("word", ref Word);
}

/// <summary>The filter for names that players type. Its results are in lower case.</summary>
public sealed class SI2StringChatModTBL : RowTable<BannedWord>
{
    protected override bool HasBinaryCount => true;

    public bool Allows(string name)
    {
        string lowered = name.ToLowerInvariant();
        return Change(name) == lowered;
    }

    public string Change(string text) => Replace(text, "=^^=");

    public string Remove(string text) => Replace(text, "");

    protected override void Add(BannedWord row)
    {
        if (row.Word.Length > 0)
        {
            base.Add(row);
        }
    }

    private string Replace(string text, string mask) =>
        Rows.Aggregate(text.ToLowerInvariant(), (rest, row) => rest.Replace(row.Word, mask, StringComparison.Ordinal));
}
