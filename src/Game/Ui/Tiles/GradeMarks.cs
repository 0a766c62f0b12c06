namespace Longball.Game.Ui;

/// <summary>A mark for each grade of a card, of which the card's own is lit. A grade above them all lights every mark.</summary>
public sealed class GradeMarks : Component
{
    private static readonly Color s_unlit = Color.Hex(0x445976);

    /// <summary>From the first grade on.</summary>
    public Image[] m_Marks = [];

    public void Show(int grade, Color lit)
    {
        foreach ((int index, Image mark) in m_Marks.Index())
        {
            mark.Color = index == grade - 1 || grade > m_Marks.Length ? lit : s_unlit;
        }
    }
}
