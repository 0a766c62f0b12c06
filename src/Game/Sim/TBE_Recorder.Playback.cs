namespace Longball.Game.Sim;

// The playback of the computed turn.
public sealed partial class TBE_Recorder
{
    public TBEPlayer PLAYER { get; } = new();

    /// <summary>Whether the playback has reached the end of the turn.</summary>
    public bool IS_PLAYED { get; set; }

    /// <summary>Pauses the playback and its figures.</summary>
    public bool PAUSE
    {
        get;
        set
        {
            field = value;
            PLAYER.PauseAllPlayer(value);
        }
    }

    public void PlayStart()
    {
        IS_PLAYED = false;
        PLAYER.ActionTime = 0;
        PLAYER.IsActive = true;
    }

    /// <summary>Moves the playback to the hit.</summary>
    public void AdjustActionTime2Hit() => SkipTo(TBE_MSG.eTMSG_HITBALL_CREATE);

    /// <summary>Moves the playback to the catch of the pitch on which a runner steals.</summary>
    public void AdjustActionTime2StealBase() => SkipTo(TBE_MSG.eTMSG_NOTIFY_ACTIVE_STEALBASE);

    /// <summary>Advances the playback by one frame of this many seconds.</summary>
    public void Update(float fDeltaTime)
    {
        if (!PLAYER.IsActive || PAUSE)
        {
            return;
        }

        PLAYER.ActionTime += fDeltaTime;
        while (RECORDER.PopFromList((int)(PLAYER.ActionTime * 1000)) is { } message)
        {
            bool last = RECORDER.PlayMessages.Count == 0;
            IS_PLAYED |= message.eTMsg == TBE_MSG.eTMSG_TURN_END || last;
            PLAYER.ShowMessage(message);
            TBERecorder.PushToCache(message);
            if (last)
            {
                P12_GLOBAL.UMPIRE?.EndPlay();
            }
        }

        PLAYER.UpdatePlayer();
        Advance(KOV.BALL_MANAGER.HIT_BALL, fDeltaTime);
        Advance(KOV.BALL_MANAGER.THROW_BALL, fDeltaTime);
        if (KOV.BALL_MANAGER.PTHROW_BALL is { UPDATE_TYPE: BALL_UPDATE_TYPE.e_BUT_TBEPLAYER } pitch)
        {
            pitch.ForceUpdate(fDeltaTime);
        }

        P12_GLOBAL.UMPIRE?.Update();
    }

    private static void Advance(FlyingBall? ball, float seconds)
    {
        if (ball is { UPDATE_TYPE: BALL_UPDATE_TYPE.e_BUT_TBEPLAYER })
        {
            ball.ForceUpdate(seconds);
        }
    }

    private void SkipTo(TBE_MSG kind) => PLAYER.ActionTime = RECORDER.FindMessageTimeLine(kind) * 0.001f;
}
