namespace Longball.Game.Ui;

/// <summary>Marks for the grades. Highlights the mark of the card's grade, or all if the grade is above the last mark.</summary>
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
