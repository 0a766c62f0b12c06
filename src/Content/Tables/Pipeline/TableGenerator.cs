namespace Longball.Content;

/// <summary>
/// Makes the rows that follow a rule. Every class that derives from this is found and run; there is no list to keep.
/// </summary>
public abstract class TableGenerator
{
    /// <summary>
    /// What it reads besides <c>assets/TBL</c>, <c>assets/Design</c> and the table code, its own file included.
    /// </summary>
    public virtual IEnumerable<string> Inputs => [];

    public abstract void Generate(TableSet tables);
}
