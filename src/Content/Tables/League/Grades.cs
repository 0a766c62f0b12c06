namespace Longball.Content;

/// <summary>The rows of <c>Design/Grades</c>: the values that all pitchers of a grade share.</summary>
public sealed class Grades
{
    private readonly Dictionary<int, SheetRow> _lines = [];

    public Grades(List<SheetRow> lines)
    {
        if (lines.Find(line => !_lines.TryAdd(line.Number<int>("grade"), line)) is { } second)
        {
            throw second.Fail($"column grade: there is a grade {second["grade"]} above");
        }
    }

    public SheetRow this[int grade] => _lines[grade];

    public static Grades Load() => new(Sheet.Load("Design/Grades"));

    /// <summary>Looks up a grade that a cell of another sheet names. A missing grade is reported at that cell.</summary>
    public SheetRow Of(int grade, SheetRow line, string column) => _lines.GetValueOrDefault(grade)
        ?? throw line.Fail($"column {column}: Design/Grades has no grade {grade}");
}
