/*
 * Holds one payload together with the type that tells which member of it counts, and passes both
 * through a RecordFields for storage. Each Carry overload sets the type and the matching member as
 * a pair, and MOTION, TASK and PassPayload then choose the member by the type alone. Pass runs the
 * subclass's PassHead, then the type, then the payload, because the payload's layout depends on
 * the type. The stored format is simply the order and width of the calls on RecordFields, so
 * reordering them changes the format.
 */
namespace Longball.Game.Actions;

/// <summary>A pooled record of an action or event at a certain time, with its details as the payload.</summary>
public abstract class TimedRecord : TBAECacheObject
{
    /// <summary>
    /// Selects the member of D that MOTION, TASK and PassPayload use, so it must change whenever a
    /// different member is filled.
    /// </summary>
    public TBE_DATA_TYPE eDType;
    /// <summary>
    /// Only the member that eDType names is meaningful to the code here.
    /// </summary>
    public TBE_DATA D;

    /// <summary>The player's motion in the payload; ePMT_NONE if this kind of payload has none.</summary>
    public PLAYER_MOTION_TYPE MOTION => eDType switch
    {
        TBE_DATA_TYPE.eTDT_MOTION_MOVE => D.motionMoveData.ePMotion,
        TBE_DATA_TYPE.eTDT_MOTION_MOVE_SIM => D.motionMoveSimData.ePMotion,
        TBE_DATA_TYPE.eTDT_THROW => D.throwData.ePMotion,
        TBE_DATA_TYPE.eTDT_TARGET => D.targetData.ePMotion,
        TBE_DATA_TYPE.eTDT_RECV => D.recvData.ePMotion,
        TBE_DATA_TYPE.eTDT_REPOSITION => D.repos.ePMotion,
        TBE_DATA_TYPE.eTDT_SETINFO => D.tbSetInfo.ePMotion,
        _ => PLAYER_MOTION_TYPE.ePMT_NONE,
    };

    /// <summary>The role that the record gives the player, such as covering second base; ePR_NONE if it gives no role.</summary>
    public PROCESS_ROLE TASK => eDType switch
    {
        TBE_DATA_TYPE.eTDT_MOVE => D.moveData.ePRole,
        TBE_DATA_TYPE.eTDT_MOTION_MOVE => D.motionMoveData.ePRole,
        TBE_DATA_TYPE.eTDT_MOTION_MOVE_SIM => D.motionMoveSimData.ePRole,
        TBE_DATA_TYPE.eTDT_BLEND_MOVE => D.blenMove.ePRole,
        _ => PROCESS_ROLE.ePR_NONE,
    };

    /// <summary>Reads, writes or lists every stored field, the payload last.</summary>
    public void Pass(RecordFields fields)
    {
        // The subclass's own fields come first, so whatever PassHead passes shifts the position of
        // the type and payload behind it.
        PassHead(fields);
        // Must come before the payload: when reading, this puts the stored type in place, and
        // PassPayload switches on it to know which values follow.
        eDType = fields.Byte(eDType);
        D = PassPayload(fields);
    }

    /// <summary>Sets the whole payload.</summary>
    public void Carry(TBE_DATA_TYPE type, TBE_DATA data)
    {
        // The type must name the member that is filled in the data, since later reads go by the
        // type alone.
        eDType = type;
        D = data;
    }

    /// <summary>
    /// After this call, MOTION gives the target's ePMotion, while TASK gives ePR_NONE because its
    /// switch has no case for eTDT_TARGET.
    /// </summary>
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

    /// <summary>
    /// Neither MOTION nor TASK has a case for a ball, so both give their NONE value afterwards.
    /// </summary>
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

    /// <summary>
    /// This payload answers both MOTION and TASK, unlike the plain move, which has a role but no
    /// motion.
    /// </summary>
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

    /// <summary>
    /// Supplies a role to TASK; MOTION gives ePMT_NONE.
    /// </summary>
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

    /// <summary>Reads, writes or lists the fields that are stored before the payload.</summary>
    protected abstract void PassHead(RecordFields fields);

    /// <summary>
    /// Passes the values of the member that eDType names and returns the updated payload. Each call
    /// on fields takes the current value and its result is kept, so one body serves reading,
    /// writing and listing. C# evaluates arguments from left to right, so the order of the
    /// arguments below is the stored order.
    /// </summary>
    private TBE_DATA PassPayload(RecordFields fields)
    {
        // Starting from D keeps every value that the chosen case does not pass.
        TBE_DATA data = D;
        // A type without a case passes nothing, and the payload comes back as it was.
        switch (eDType)
        {
            case TBE_DATA_TYPE.eTDT_MOVE:
                var move = data.moveData;
                data.moveData = new(fields.Point(move.v3Start), fields.Point(move.v3End), fields.Byte(move.ePRole));
                break;
            case TBE_DATA_TYPE.eTDT_MOTION_MOVE:
                // All cases share one scope, so each needs its own name for its local variable.
                var run = data.motionMoveData;
                data.motionMoveData = new(
                    fields.Point(run.v3Start), fields.Point(run.v3End), fields.Point(run.v3Target),
                    fields.Byte(run.ePRole), fields.Short(run.ePMotion), fields.Byte(run.eAICommand));
                break;
            case TBE_DATA_TYPE.eTDT_MOTION_MOVE_SIM:
                var chase = data.motionMoveSimData;
                // Same layout as the motion move, except that v3BallPos comes between the target
                // and the role.
                data.motionMoveSimData = new(
                    fields.Point(chase.v3Start), fields.Point(chase.v3End), fields.Point(chase.v3Target),
                    fields.Point(chase.v3BallPos),
                    fields.Byte(chase.ePRole), fields.Short(chase.ePMotion), fields.Byte(chase.eAICommand));
                break;
            case TBE_DATA_TYPE.eTDT_THROW:
                var toss = data.throwData;
                // Stored as byte, short, byte, real, byte: role index, motion, throw type,
                // distance, speed type.
                data.throwData = new(
                    fields.Byte(toss.RoleIndex), fields.Short(toss.ePMotion), fields.Byte(toss.eTType),
                    fields.Real(toss.fDistance), fields.Byte(toss.eBSpeedType));
                break;
            case TBE_DATA_TYPE.eTDT_BALL:
                // The values are stored in the order of these named arguments. Of the extra force, only x is stored.
                var ball = data.ballData;
                // When reading, y and z of the extra force keep the values that D already held,
                // because the with expression replaces only X.
                data.ballData = new(
                    btType: (TMSG_BALL_TTYPE)fields.Byte((int)ball.btType), fLRDegree: fields.Real(ball.fLRDegree),
                    fLHDegree: fields.Real(ball.fLHDegree), fForce: fields.Real(ball.fForce),
                    v3EForce: ball.v3EForce with { X = fields.Real(ball.v3EForce.X) }, v3StartPos: fields.Point(ball.v3StartPos));
                break;
            case TBE_DATA_TYPE.eTDT_TARGET:
                var target = data.targetData;
                data.targetData = new(
                    fields.Byte(target.iTarget), fields.Short(target.ePMotion), fields.Flag(target.bCheck),
                    fields.Point(target.v3Target));
                break;
            case TBE_DATA_TYPE.eTDT_RECV:
                var recv = data.recvData;
                // Here the distance comes before the motion; in a throw it is the other way round.
                data.recvData = new(
                    fields.Byte(recv.RoleIndex), fields.Real(recv.fDistance), fields.Flag(recv.bBasePlayer),
                    fields.Short(recv.ePMotion), fields.Real(recv.fCatchY));
                break;
            case TBE_DATA_TYPE.eTDT_RSTATE:
                data.rState = new(fields.Point(data.rState.v3Start), fields.Byte(data.rState.eRState));
                break;
            case TBE_DATA_TYPE.eTDT_REPOSITION:
                data.repos = new(fields.Short(data.repos.ePMotion), fields.Point(data.repos.v3Pos));
                break;
            case TBE_DATA_TYPE.eTDT_UMPIRE:
                var call = data.umpire;
                // The motion goes through Int here, but through Short in the other payloads that
                // have one. Changing the call would change the stored width and shift both points
                // behind it.
                data.umpire = new(
                    fields.Byte(call.eUType), fields.Int(call.ePMotion), fields.Point(call.v3Start), fields.Point(call.v3End));
                break;
            case TBE_DATA_TYPE.eTDT_BLEND_MOVE:
                var blend = data.blenMove;
                // Six reals follow one another from fDist to fParam. The compiler would accept two
                // of them swapped, and their values would then be exchanged.
                data.blenMove = new(
                    fields.Point(blend.v3Start), fields.Point(blend.v3End), fields.Real(blend.fDist),
                    fields.Real(blend.fStartMin), fields.Real(blend.fStartMax), fields.Real(blend.fEndMin),
                    fields.Real(blend.fEndMax),
                    fields.Real(blend.fParam), fields.Byte(blend.ePRole));
                break;
            case TBE_DATA_TYPE.eTDT_ROUND_MOVE:
                var curve = data.roundMove;
                data.roundMove = new(
                    fields.Point(curve.v3Start), fields.Point(curve.v3End),
                    fields.Real(curve.fDelta1), fields.Real(curve.fDelta2), fields.Flag(curve.bLeft));
                break;
            case TBE_DATA_TYPE.eTDT_TBPARAM:
                var pitch = data.tbParam;
                // The pitch position is passed as two separate reals, X before Y, and rebuilt from
                // the results.
                data.tbParam = new(
                    fields.Int(pitch.BallType), fields.Int(pitch.BallTypeID), fields.Byte(pitch.ePitcherRelease),
                    fields.Real(pitch.fSPMeter), fields.Real(pitch.fBQuality),
                    new(fields.Real(pitch.v2PitchPos.X), fields.Real(pitch.v2PitchPos.Y)));
                break;
            case TBE_DATA_TYPE.eTDT_SETINFO:
                var place = data.tbSetInfo;
                // Begins like a reposition, with motion and position, then adds the forward
                // vector.
                data.tbSetInfo = new(fields.Short(place.ePMotion), fields.Point(place.v3Pos), fields.Point(place.v3Forward));
                break;
        }

        return data;
    }
}
