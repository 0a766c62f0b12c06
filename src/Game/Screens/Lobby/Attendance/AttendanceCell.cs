namespace Longball.Game.Screens.Lobby;

/// <summary>A day of a board: its gift, and whether it has been given or missed.</summary>
public sealed class AttendanceCell : Component
{
    public RewardCell m_Gift = null!;
    public Text m_Date = null!;

    /// <summary>The mark that the stamp leaves.</summary>
    public SceneObject m_Check = null!;
    public SceneObject? m_Failed;
    public SceneObject m_Today = null!;

    public void FillData(CalendarDay day, bool isStamped, bool isToday)
    {
        m_Gift.Show(day.m_ItemID, day.m_Count);
        m_Date.Value = $"{day.m_Day}";
        m_Check.SetActive(isStamped);
        m_Today.SetActive(isToday);
    }
}
