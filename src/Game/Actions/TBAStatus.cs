namespace Longball.Game.Actions;

/// <summary>
/// One timed action of a player or umpire. Pooled: the player or umpire owns it, and later the recorder, if there is one.
/// </summary>
public sealed class TBAStatus : TimedRecord
{
    public TBA_STATUS m_eStatus;

    /// <summary>Game time at which the status was queued, not when it became current.</summary>
    public float m_fStartTime;

    public float m_fTargetTime;
    public ulong m_PlayerKey;
    public TBA_STATUS_APPLY_TYPE m_ApplyType;

    public float DURATION => m_fTargetTime - m_fStartTime;

    public float CURR_DELTA => KOV.FIXED_TIME - m_fStartTime;

    public void SetDuration(float seconds) => m_fTargetTime = m_fStartTime + seconds;

    /// <summary>Converts <see cref="m_fTargetTime"/> from a duration to a point in time, by adding the start time.</summary>
    public void RebuildDuration() => m_fTargetTime += m_fStartTime;

    public void Copy(TBAStatus other)
    {
        m_eStatus = other.m_eStatus;
        m_fStartTime = other.m_fStartTime;
        m_fTargetTime = other.m_fTargetTime;
        m_PlayerKey = other.m_PlayerKey;
        m_ApplyType = other.m_ApplyType;
        Carry(other.eDType, other.D);
    }

    /// <summary>Resets a status from the pool, except for its times and payload, which the caller has to set.</summary>
    public override void OnTaken()
    {
        m_eStatus = TBA_STATUS.eTBA_NONE;
        m_PlayerKey = 0;
        m_ApplyType = TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL;
    }

    protected override void PassHead(RecordFields fields)
    {
        m_eStatus = fields.Short(m_eStatus);
        m_fStartTime = fields.Real(m_fStartTime);
        m_fTargetTime = fields.Real(m_fTargetTime);
        m_PlayerKey = fields.Key(m_PlayerKey);
        m_ApplyType = fields.Byte(m_ApplyType);
    }
}
