using System.Runtime.CompilerServices;

namespace Longball.Game.Tables;

/// <summary>The reward for the n-th day of attendance, on one of two alternating calendars.</summary>
public abstract class CalendarDay : ITableRow
{
    public byte m_MonthType;
    public byte m_Day;
    public uint m_ItemID;
    public uint m_Count;

    public void Define(Columns c)
    {
        c.Add("calendar", ref m_MonthType, max: 1);
        c.Add("day", ref m_Day, min: 1);
        c.ItemId("item", ref m_ItemID);
        c.Add("count", ref m_Count, min: 1);
    }
}

/// <summary>A day of the daily board.</summary>
public sealed class AccAttendanceData : CalendarDay;

/// <summary>A day of the weekly board.</summary>
public sealed class DailyRewardData : CalendarDay;

/// <summary>Rewards day by day. The rows of a calendar are in day order.</summary>
public abstract class CalendarTable<TRow, TMonth> : RowTable<TRow>
    where TRow : CalendarDay, new()
    where TMonth : struct, Enum
{
    public List<TRow> GetAttendanceDataList(TMonth type) =>
        [.. Rows.Where(row => row.m_MonthType == Unsafe.BitCast<TMonth, int>(type))];

    public TRow? GetAttendanceData(byte type, int day) => FirstWhere(row => row.m_MonthType == type && row.m_Day == day);
}

/// <summary>The daily attendance board.</summary>
public sealed class SI2AttendanceTBL : CalendarTable<AccAttendanceData, E_MONTH_TYPE>;

/// <summary>The weekly attendance board: gifts for three days a week.</summary>
public sealed class SI2DailyRewardEventTBL : CalendarTable<DailyRewardData, E_CONTINUOUS_MONTY_TYPE>;
