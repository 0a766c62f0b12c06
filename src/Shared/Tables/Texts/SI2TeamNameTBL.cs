namespace Longball.Game.Tables;

/// <summary>Up to three pieces for random team names; the pieces of one row have nothing to do with each other.</summary>
public sealed class TeamNamePieces : ITableRow
{
    public string Second = "";
    public string First = "";
    public string Separator = "";

    public void Define(Columns c)
    {
        c.Add("second", ref Second);
        c.Add("first", ref First);
        c.Add("separator", ref Separator);
    }
}

/// <summary>
/// Words for random team names and for rival clubs. To draw a word, finds the first listed word that is short enough, and picks
/// at random from all words of the same length.
/// </summary>
public sealed class SI2TeamNameTBL : RowTable<TeamNamePieces>
{
    private IEnumerable<string> FirstWords => Pieces(row => row.First);

    private IEnumerable<string> SecondWords => Pieces(row => row.Second);

    private IEnumerable<string> Separators => Pieces(row => row.Separator);

    public string RandomString1(int max_len) => DrawFitting(FirstWords, max_len);

    public string RandomString2(int max_len) => DrawFitting(SecondWords, max_len);

    public string GetRandomSep() => Draw([.. Separators]);

    protected override void ReadRows(BinaryColumnReader reader)
    {
        ReadWords(reader, word => new TeamNamePieces { Separator = word });
        for (int languages = reader.ReadInt(); languages > 0; languages--)
        {
            reader.ReadInt();
            ReadBuckets(reader, word => new TeamNamePieces { First = word });
            ReadBuckets(reader, word => new TeamNamePieces { Second = word });
        }
    }

    protected override void WriteRows(BinaryColumnWriter writer)
    {
        const int languages = 1;
        const int languageKey = 0;
        WriteWords(writer, [.. Separators]);
        writer.Write(languages);
        writer.Write(languageKey);
        WriteBuckets(writer, FirstWords);
        WriteBuckets(writer, SecondWords);
    }

    private static string DrawFitting(IEnumerable<string> words, int maxLength) =>
        Draw(words.GroupBy(word => word.Length).FirstOrDefault(bucket => bucket.Key <= maxLength)?.ToList() ?? []);

    private static string Draw(List<string> words) => words.Count > 0 ? words[Rng.Range(0, words.Count)] : "";

    private static void WriteBuckets(BinaryColumnWriter writer, IEnumerable<string> words)
    {
        var buckets = words.GroupBy(word => word.Length).ToList();
        writer.Write(buckets.Count);
        foreach (var bucket in buckets)
        {
            writer.Write(bucket.Key);
            WriteWords(writer, [.. bucket]);
        }
    }

    private static void WriteWords(BinaryColumnWriter writer, List<string> words)
    {
        writer.Write(words.Count);
        words.ForEach(writer.Write);
    }

    private IEnumerable<string> Pieces(Func<TeamNamePieces, string> column) => Rows.Select(column).Where(word => word.Length > 0);

    private void ReadBuckets(BinaryColumnReader reader, Func<string, TeamNamePieces> rowOf)
    {
        for (int buckets = reader.ReadInt(); buckets > 0; buckets--)
        {
            reader.ReadInt();
            ReadWords(reader, rowOf);
        }
    }

    private void ReadWords(BinaryColumnReader reader, Func<string, TeamNamePieces> rowOf)
    {
        for (int words = reader.ReadInt(); words > 0; words--)
        {
            Add(rowOf(reader.ReadText()));
        }
    }
}
