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

    /// <summary>For a record whose target time still holds a length.</summary>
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

    /// <summary>Takes over the whole payload of another status.</summary>
    public void Carry(TBE_DATA_TYPE type, TBE_DATA data)
    {
        eDType = type;
        D = data;
    }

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

    public void Carry(TBE_MOVE move)
    {
        eDType = TBE_DATA_TYPE.eTDT_MOVE;
        D.moveData = move;
    }

    public void Carry(TBE_MOTION_MOVE_SIM move)
    {
        eDType = TBE_DATA_TYPE.eTDT_MOTION_MOVE_SIM;
        D.motionMoveSimData = move;
    }

    public void Carry(TBE_BLEND_MOVE move)
    {
        eDType = TBE_DATA_TYPE.eTDT_BLEND_MOVE;
        D.blenMove = move;
    }

    public void Carry(TBE_ROUND_MOVE move)
    {
        eDType = TBE_DATA_TYPE.eTDT_ROUND_MOVE;
        D.roundMove = move;
    }

    public void Carry(TBE_RECV toss)
    {
        eDType = TBE_DATA_TYPE.eTDT_RECV;
        D.recvData = toss;
    }

    public void Carry(TBE_RSTATE state)
    {
        eDType = TBE_DATA_TYPE.eTDT_RSTATE;
        D.rState = state;
    }

    public void Carry(TBE_REPOSITION place)
    {
        eDType = TBE_DATA_TYPE.eTDT_REPOSITION;
        D.repos = place;
    }

    public void Carry(TBE_UMPIRE call)
    {
        eDType = TBE_DATA_TYPE.eTDT_UMPIRE;
        D.umpire = call;
    }

    public void Carry(TBE_SETINFO place)
    {
        eDType = TBE_DATA_TYPE.eTDT_SETINFO;
        D.tbSetInfo = place;
    }
}
