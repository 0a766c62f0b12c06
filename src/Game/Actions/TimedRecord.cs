namespace Longball.Game.Actions;

/// <summary>A pooled record of something that a player does at a time, with what he needs for it as its payload.</summary>
public abstract class TimedRecord : TBAECacheObject
{
    public TBE_DATA_TYPE eDType;
    public TBE_DATA D;

    /// <summary>Takes over the whole payload of another record.</summary>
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
