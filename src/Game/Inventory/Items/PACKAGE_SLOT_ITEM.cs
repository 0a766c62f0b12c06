namespace Longball.Game.Inventory;

/// <summary>One of the lobby's package slots. Its countdown runs on real time.</summary>
public sealed class PACKAGE_SLOT_ITEM
{
    private const int Hour = 3600;
    private const int Day = 24 * Hour;

    public PACKAGE_SLOT_TYPE m_Type;

    /// <summary>The slot's number in packets, counted from 1.</summary>
    public int m_Index;
    public uint m_ItemID;
    public byte m_ItemLv;
    public byte m_Reduction;
    public PACKAGE_SLOT_STATE m_State;
    public int m_Count;
    public uint m_Tbl_TimeSec;
    public uint m_Tbl_OpenGem;

    /// <summary>Seconds that were left at <see cref="m_StartTime"/>.</summary>
    public int m_RemainSec;
    public double m_StartTime;

    /// <summary>Days, hours and minutes, kept to notice when the time shown changes.</summary>
    public readonly byte[] m_RemainTimeList = new byte[3];
    public float m_CurGaugeRate;
    public ushort m_NeedGem;
    public byte m_PackageGrade;

    public void Clear()
    {
        ClearSlot(PACKAGE_SLOT_STATE.E_NONE, 0);
        m_Type = PACKAGE_SLOT_TYPE.E_NONE;
        m_Index = -1;
        m_Tbl_TimeSec = m_Tbl_OpenGem = 0;
        m_StartTime = 0;
    }

    /// <summary>Removes the package and restarts the timer.</summary>
    public void ClearSlot(PACKAGE_SLOT_STATE state, int remainTimeSec)
    {
        m_ItemID = 0;
        m_ItemLv = m_Reduction = m_PackageGrade = 0;
        m_Count = 0;
        m_CurGaugeRate = 0;
        m_NeedGem = 0;
        Array.Clear(m_RemainTimeList);
        m_State = state;
        m_RemainSec = remainTimeSec;
        m_StartTime = Clock.RealTime;
    }

    /// <summary>Updates the gauge and the price in gems, and returns whether the time shown must be redrawn.</summary>
    /// <param name="remainTimeSec">Seconds left, negative after the end; 0 for a slot that is not running.</param>
    public bool IsUpdateTime(out int remainTimeSec)
    {
        remainTimeSec = 0;
        if (m_State != PACKAGE_SLOT_STATE.E_UNLOCK_START)
        {
            return false;
        }

        int left = m_RemainSec - (int)(Clock.RealTime - m_StartTime);
        remainTimeSec = left;
        if (m_Tbl_TimeSec != 0)
        {
            m_CurGaugeRate = (float)left / m_Tbl_TimeSec;
            if (m_Tbl_OpenGem != 0)
            {
                m_NeedGem = (ushort)((int)(Math.Clamp(m_CurGaugeRate, 0, 1) * m_Tbl_OpenGem) + 1);
            }
        }

        if (left < Hour)
        {
            return true;
        }

        int hours = left % Day / Hour;
        return left >= Day ? ShowDigits(0, left / Day, hours) : ShowDigits(1, hours, left % Hour / 60);
    }

    private bool ShowDigits(int first, int large, int small)
    {
        bool changed = m_RemainTimeList[first + 1] != small;
        m_RemainTimeList[first] = (byte)large;
        m_RemainTimeList[first + 1] = (byte)small;
        return changed;
    }
}
