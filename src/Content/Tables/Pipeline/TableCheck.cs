namespace Longball.Content;

/// <summary>A rule that the loaded tables must keep together. Every class that derives from this is found and run.</summary>
public abstract class TableCheck
{
    /// <summary>One sentence for each thing that is wrong, naming the table and the row's key.</summary>
    public abstract IEnumerable<string> Problems(TBLManager2 tables);
}
