namespace Longball.Game.Ui;

/// <summary>
/// One mark for each grade, of which the card's own is highlighted. For a grade above the last mark all are highlighted.
/// </summary>
public sealed class GradeMarks : Component
{
    private static readonly Color s_unlit = Color.Hex(0x445976);

    /// <summary>The marks, from the lowest grade up.</summary>
    public Image[] m_Marks = [];

    public void Show(int grade, Color lit)
    {
        foreach ((int index, Image mark) in m_Marks.Index())
        {
            mark.Color = index == grade - 1 || grade > m_Marks.Length ? lit : s_unlit;
        }
    }
}
