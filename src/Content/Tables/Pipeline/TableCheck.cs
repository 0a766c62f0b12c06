namespace Longball.Content;

/// <summary>A rule that the loaded tables must follow. Every class that derives from this is found and run.</summary>
public abstract class TableCheck
{
    /// <summary>One sentence for each fault.</summary>
    public abstract IEnumerable<string> Problems(TBLManager2 tables);
}
