namespace Longball.Content;

/// <summary>Makes table rows by a rule. Every class that derives from this is found and run; there is no list to keep.</summary>
public abstract class TableGenerator
{
    /// <summary>Files that the rows depend on besides <c>assets/TBL</c>, <c>assets/Design</c> and the table code.</summary>
    public virtual IEnumerable<string> Inputs => [];

    public abstract void Generate(TableSet tables);
}
