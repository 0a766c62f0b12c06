namespace Longball.Game.Actions;

/// <summary>
/// One timed action of a player. Pooled: it belongs to an action player's queue, is its current status, or waits in the pool.
/// </summary>
public sealed class TBAStatus : TBAECacheObject
{
    public TBA_STATUS m_eStatus;

    /// <summary>On the game clock: when the status was queued, not when it took over.</summary>
    public float m_fStartTime;

    public float m_fTargetTime;
    public ulong m_PlayerKey;
    public TBA_STATUS_APPLY_TYPE m_ApplyType;
    public TBE_DATA_TYPE eDType;
    public TBE_DATA D;

    public float DURATION => m_fTargetTime - m_fStartTime;

    public float CURR_DELTA => KOV.FIXED_TIME - m_fStartTime;

    public void SetDuration(float seconds) => m_fTargetTime = m_fStartTime + seconds;

    public void Carry(TBE_TARGET target)
    {
        eDType = TBE_DATA_TYPE.eTDT_TARGET;
        D.targetData = target;
    }

    public void Carry(TBE_THROW toss)
    {
        eDType = TBE_DATA_TYPE.eTDT_THROW;
        D.throwData = toss;
    }

    public void Carry(TBE_BALL ball)
    {
        eDType = TBE_DATA_TYPE.eTDT_BALL;
        D.ballData = ball;
    }

    public void Carry(TBE_TBPARAM pitch)
    {
        eDType = TBE_DATA_TYPE.eTDT_TBPARAM;
        D.tbParam = pitch;
    }

    public void Carry(TBE_MOTION_MOVE move)
    {
        eDType = TBE_DATA_TYPE.eTDT_MOTION_MOVE;
        D.motionMoveData = move;
    }
}
