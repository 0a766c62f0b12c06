namespace Longball.Game.Sim;

/// <summary>
/// One timed instruction or notice of the turn simulation, for one player or about the ball. Pooled: messages in the pool are
/// blank.
/// </summary>
public sealed class TBEMessage : TimedRecord
{
    /// <summary>The role index of messages that are for no player.</summary>
    public const int Nobody = -1;

    /// <summary>Milliseconds since the turn began.</summary>
    public int tLine;

    /// <summary>How long the action takes, in seconds.</summary>
    public float fDur;

    public TBE_MSG eTMsg;

    /// <summary>The role that the addressed player had when the turn began.</summary>
    public int RoleIndex;

    /// <summary>The sending player's <c>NCommand</c> when the action was sent.</summary>
    public NOTIFY_COMMAND eNotify;

    /// <summary>The millisecond at which the action ends.</summary>
    public int End => After(fDur);

    public bool IsNotice => eTMsg >= TBE_MSG.eTMSG_NOTIFY_RUNNER_OUT;

    /// <summary>Returns the time this many seconds after the message, in milliseconds since the turn began.</summary>
    public int After(float seconds) => tLine + (int)(seconds * 1000);

    public void Copy(TBEMessage other)
    {
        (tLine, fDur, eTMsg) = (other.tLine, other.fDur, other.eTMsg);
        (RoleIndex, eNotify) = (other.RoleIndex, other.eNotify);
        Carry(other.eDType, other.D);
    }

    public override void OnReturned()
    {
        (tLine, fDur, eTMsg) = (0, 0, TBE_MSG.eTMSG_NONE);
        (RoleIndex, eNotify) = (0, NOTIFY_COMMAND.eNC_NONE);
        Carry(TBE_DATA_TYPE.eTDT_NONE, default);
    }

    protected override void PassHead(RecordFields fields)
    {
        tLine = fields.Short(tLine);
        fDur = fields.Real(fDur);
        eTMsg = fields.Short(eTMsg);
        RoleIndex = fields.Byte(RoleIndex);
        eNotify = fields.Byte(eNotify);
    }
}
