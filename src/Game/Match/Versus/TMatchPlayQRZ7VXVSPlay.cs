using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

/// <summary>
/// Runs a versus match against another user, whose game runs the same match. The server keeps both in step. The batter's game
/// decides the outcome of each pitch and the next turn; the pitcher's game follows it.
/// </summary>
public sealed partial class TMatchPlayQRZ7VXVSPlay : VersusCycle
{
    /// <summary>Extra seconds before each pitch for the pitching user to choose and aim, outside fever and in it.</summary>
    private const float ChoiceTime = 2;
    private const float FeverChoiceTime = 0.3f;

    /// <summary>
    /// Seconds by which the pitcher's game shows a pitch later, so that the swing arrives before the ball is at the plate.
    /// </summary>
    private const float Lag = 0.5f;

    /// <summary>
    /// Metres from the plate at which a power pitch goes into slow motion. Any earlier, the other user would wait too long.
    /// </summary>
    private const float SlowDistance = 8;

    public TMatchPlayQRZ7VXVSPlay()
    {
        Stages[State.eTPS_QRZ7_HDERBY_BATTER_APP] =
            Stages[State.eTPS_QRZ7_HDERBY_BATTER_APP] with { Next = State.eTPS_QRZ7_HDERBY_BATTER_APP_END };
        Stages[State.eTPS_QRZ7_HDERBY_BATTER_APP_END] = new(() => Client.REQ_BSERVER_VSPLAY_MATCH_AWAY_START());
        Stages[State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL] =
            new(null, State.eTPS_QRZ7_HDERBY_THROW_START_READY, () => UserBats ? 0 : PitcherTime);
        Stages[State.eTPS_QRZ7_HDERBY_THROW_START_READY] = new(OnEnterThrowStartReady);
        Extend(State.eTPS_QRZ7_HDERBY_THROW_START, before: ExpectSwing);
        Stages[State.eTPS_QRZ7_HDERBY_THROW_SLOW] = Stages[State.eTPS_QRZ7_HDERBY_THROW_SLOW] with { Enter = SlowDown };
        Extend(State.eTPS_QRZ7_HDERBY_THROW_END, after: OnPitchOver);
    }

    protected override State ReleasedPitch => State.eTPS_QRZ7_HDERBY_THROW;

    private static NetworkClient Client => KOV.NET_CLIENT;

    private static float PitcherTime => Derby.IsFeverRunning ? FeverChoiceTime : ChoiceTime;

    public override void Destroy()
    {
        base.Destroy();
        m_WaitSign.Hide();
        m_Inbox.Clear();
        if (m_Standing is { } standing)
        {
            // The user has left in the frame in which his win arrived.
            StoreStanding(standing);
            m_Standing = null;
        }

        m_bCalledOff = false;
    }

    public override void OnUpdate(State eState)
    {
        if (eState != State.eTPS_NONE)
        {
            TakeNews(eState);
            FollowSwing();
        }

        m_WaitSign.Update(eState != State.eTPS_NONE && IsHeldUp(eState));
        base.OnUpdate(eState);
        if (IsPowerPitch && Balls.PTHROW_BALL?.GetPosition().Z < SlowDistance)
        {
            Advance(State.eTPS_QRZ7_HDERBY_THROW, State.eTPS_QRZ7_HDERBY_THROW_SLOW);
        }
    }

    /// <summary>Does not repeat the pitch after a long frame, as the other user has already seen it.</summary>
    public override void OnPlayOn()
    {
    }

    /// <summary>While the user pitches, ignores the end of the "play ball" animation: his time to choose is fixed.</summary>
    public override bool OnClick(BTC_TYPE2 eButton) =>
        (eButton == BTC_TYPE2.eBTC_HDERBY_PLAYBALL_ANIMATION_COMPLETE && !UserBats) || base.OnClick(eButton);

    protected override void OnPrepared() => Client.REQ_BSERVER_VSPLAY_LOAD_READY();

    /// <summary>Builds the pitch that the server has sent to both games.</summary>
    protected override void BuildPitch() => Param.CalcThrowVSPlayRecv(PlayInfo);

    protected override void ChooseTurn()
    {
        if (UserBats)
        {
            Log.Info($" 현재이닝 = {PlayInfo.CURR_INNING}");
            State turn = NextTurn();
            StartTurn(turn);
            Client.NOTIFY_BSERVER_MATCH_LOST_RECOVER_STATE(turn, Derby.TOTAL_SCORE);
        }
    }

    /// <summary>Leaves the next turn to <see cref="ChooseTurn"/>, as the batter's game decides it for both games.</summary>
    protected override void OnFeverOver() => Match.PushState(State.eTPS_QRZ7_HDERBY_CHECK_TURN);

    protected override bool BuildHit(Vector3 ball)
    {
        if (!UserBats)
        {
            return m_Swing is D_BSERVER_VSPLAY_MATCH_AHIT;
        }

        bool hit = base.BuildHit(ball);
        if (hit)
        {
            (Vector3 at, Vector3 push) = (Param.HIT_POS, Param.HIT_EFORCE);
            Client.REQ_BSERVER_VSPLAY_MATCH_AHIT(
                new(at.X, at.Y, at.Z, Param.HIT_LHVALUE, Param.HIT_LRVALUE, Param.HIT_POWER, push.X, push.Y, push.Z),
                (byte)PlayInfo.BSWING_MODE);
        }

        return hit;
    }

    protected override void ShowMiss(PLAYER_MOTION_TYPE eMotion)
    {
        if (UserBats)
        {
            Client.REQ_BSERVER_VSPLAY_MATCH_AHUTSWING(
                new(ContactPoint.X, ContactPoint.Y, (int)eMotion, (byte)PlayInfo.BSWING_MODE));
        }
        else if (m_Swing is D_BSERVER_VSPLAY_MATCH_AHUTSWING(var miss) && IsMiss((PLAYER_MOTION_TYPE)miss.Motion))
        {
            eMotion = (PLAYER_MOTION_TYPE)miss.Motion;
        }

        base.ShowMiss(eMotion);
    }

    private static bool IsMiss(PLAYER_MOTION_TYPE eMotion) => eMotion
        is PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS or PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_1
        or PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_2 or PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_3;

    private void OnEnterThrowStartReady()
    {
        NET_THROW_PARAM pitch = Versus.THROW_PARAM;
        Client.REQ_BSERVER_VSPLAY_MATCH_THROW_START(UserBats ? default : ToBlock(
            pitch with { Aim = Pitcher.AdjustPitchPosition(pitch.Release, pitch.Aim) }));
    }

    private void OnPitchOver()
    {
        if (UserBats)
        {
            Client.REQ_BSERVER_VSPLAY_MATCH_THROW_END();
        }
    }

    private static PitchBlock ToBlock(NET_THROW_PARAM pitch) =>
        new(pitch.Aim.X, pitch.Aim.Y, (int)pitch.BallType, pitch.BallTypeID, (byte)pitch.Release);
}
