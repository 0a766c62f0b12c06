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

    public void Carry(TBE_TARGET target) => (eDType, D.targetData) = (TBE_DATA_TYPE.eTDT_TARGET, target);

    public void Carry(TBE_THROW toss) => (eDType, D.throwData) = (TBE_DATA_TYPE.eTDT_THROW, toss);

    public void Carry(TBE_BALL ball) => (eDType, D.ballData) = (TBE_DATA_TYPE.eTDT_BALL, ball);

    public void Carry(TBE_TBPARAM pitch) => (eDType, D.tbParam) = (TBE_DATA_TYPE.eTDT_TBPARAM, pitch);

    public void Carry(TBE_MOTION_MOVE move) => (eDType, D.motionMoveData) = (TBE_DATA_TYPE.eTDT_MOTION_MOVE, move);
}
