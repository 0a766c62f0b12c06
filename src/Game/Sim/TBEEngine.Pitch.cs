using static Longball.Game.Actions.SI_RESULT;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// The pitch, until it is in the glove or has been hit.
public sealed partial class TBEEngine
{
    private const int Catcher = (int)SIPLAYER_ROLE.eSR_CATCHER;
    private const int OnMound = (int)SIPLAYER_ROLE.eSR_PITCHER;
    private const int AtBat = (int)SIPLAYER_ROLE.eSR_BATTER;

    /// <summary>
    /// Judges a pitch that nobody has hit: ball, strike or hit batter, and the walk or strikeout that may follow.
    /// </summary>
    public void JudgeThrowBall()
    {
        bool isStrike = BBMath.CalcInSideStrikeZone(KOV.TB_PARAM.FIN_POS);
        switch (MD_RESULT)
        {
            case eSI_BASE_ON_BALLS:
                Walk();
                break;
            case eSI_DEAD_BALL:
                Walk();
                Batter?.TBE_PLAYER?.CallHitByPitch();
                break;
            case eSI_HUTSWING:
                CountStrike(eSI_HUTSWING_OUT);
                break;
            case eSI_LOOKING when isStrike:
                MD_RESULT = eSI_STRIKE;
                CountStrike(eSI_LOOKING_OUT);
                break;
            case eSI_LOOKING:
                CountBall();
                break;
        }
    }

    /// <summary>Decides the result of a swing as the ball reaches the bat.</summary>
    public void NotifyHitMsgFromPlayer(int tLine, bool bBunt)
    {
        TPLAY_INFO.BSWING_TYPE = bBunt ? BATTER_SWING_TYPE.eBST_BUNT_SWING : BATTER_SWING_TYPE.eBST_SWING;
        MD_RESULT = m_Source.Swing(this, bBunt) switch
        {
            AIBATTER_RESULT.eABR_FOUL => eSI_FOULBALL,
            AIBATTER_RESULT.eABR_HIT => bBunt ? eSI_BUNT_1B_HIT : eSI_HIT,
            _ => eSI_HUTSWING,
        };
        if (MD_RESULT == eSI_HUTSWING)
        {
            Recorder.Send(eTMSG_NOTIFY_BATTER_ACTION, tLine, AtBat)
                .Carry(new TBE_TARGET { iTarget = (int)(bBunt ? ePMT_B_BUNT_SWINGMISS : ePMT_B_SWING_MISS) });
            ThrowEnd();
        }
        else
        {
            PlayerHit(tLine, bBunt);
        }
    }

    /// <summary>
    /// Starts ordered steals and bunts. If a runner steals on a pitch, infielders cover the bases. If nobody steals on a pitch,
    /// the runners on second and third take another step. If nobody steals on a pick-off, all runners go back.
    /// </summary>
    public void NotifyStealBaseFromPitcher(int tLine)
    {
        bool steals = Runners.ActiveStealBase(Pitcher);
        if (steals && !Defenders.IsPickOff)
        {
            Defenders.BuildStealBaseAction();
            Defenders.BuildMessage(tLine);
        }
        else if (!steals && Defenders.IsPickOff)
        {
            Runners.RunnderLeadReturnByThrowEnd();
            Runners.BuildMessage(tLine);
        }
        else if (!steals)
        {
            Defenders.DefensePrepareByPitcherThrow(Attackers);
            Runners.RunnerLeadSuffle();
        }

        if (MD_RESULT is eSI_HIT_BUNT or eSI_BUNT_SLASH_HIT)
        {
            BatterBuntStart();
            Batter?.TBE_PLAYER?.BuildMessage(tLine);
        }
    }

    private void StartPitch()
    {
        PLAYER_MOTION_TYPE motion = Runners.IsExistRunner() ? ePMT_P_THROW_1 : ePMT_P_THROW_2;
        Pitcher.CalcPitcherThrowPos(motion);
        Recorder.Send(eTMSG_PIT_TBPARAM, Now, OnMound).Carry(KOV.TB_PARAM.BuildTBParam());
        Recorder.Send(eTMSG_PIT_THROW_START, Now, OnMound).Carry(new TBE_TARGET { ePMotion = motion });
        KOV.TB_PARAM.THROW_TIME = Now + Milliseconds(MOTION_CONVERT.GetMotionTime(Pitcher, motion));
        int overPlate = KOV.TB_PARAM.THROW_TIME + Milliseconds(KOV.TB_PARAM.ZTIME);
        switch (MD_RESULT)
        {
            case eSI_HIT:
                Recorder.Send(eTMSG_BAT_HIT_START, overPlate, AtBat);
                break;
            case eSI_HIT_BUNT:
                Recorder.Send(eTMSG_BAT_BUNT_HIT_START, overPlate, AtBat);
                break;
            case eSI_BUNT_SLASH_HIT:
                ChangeStance(eTMSG_BUNT_CANCEL_START, ePMT_B_BUNT_CANCEL);
                break;
            case eSI_SUDDEN_BUNT_HIT:
                ChangeStance(eTMSG_SUDDEN_BUNT_START, ePMT_B_BUNT_START);
                break;
            default:
                ThrowEnd();
                break;
        }
    }

    /// <summary>At the release the batter changes from a bunt to a swing, or shows a surprise bunt.</summary>
    private static void ChangeStance(TBE_MSG kind, PLAYER_MOTION_TYPE motion) =>
        Recorder.Send(kind, KOV.TB_PARAM.THROW_TIME, AtBat)
        .Carry(new TBE_TARGET { iTarget = KOV.TB_PARAM.THROW_TIME, ePMotion = motion });

    private void ThrowEnd() =>
        Recorder.Send(eTMSG_PIT_THROW_END, KOV.TB_PARAM.THROW_TIME + Milliseconds(KOV.TB_PARAM.SPEED), Catcher)
            .Carry(new TBE_TARGET { iTarget = (int)MD_RESULT });

    private static int Milliseconds(float seconds) => (int)(seconds * 1000);

    private void CountBall()
    {
        MD_RESULT = eSI_BALL;
        TPLAY_INFO.AddBallCount();
        if (TPLAY_INFO.BALL_COUNT < 4)
        {
            Batter?.TBE_PLAYER?.CallBall();
            return;
        }

        MD_RESULT = eSI_BASE_ON_BALLS;
        Walk();
    }

    /// <summary>Gives the batter first base, moves forced runners on and cancels any steal.</summary>
    private void Walk()
    {
        DropPlans();
        Runners.IS_ACTIVE_STEALBASE = false;
        Runners.UpdateRunnersFrom4Ball();
    }

    private void CountStrike(SI_RESULT third)
    {
        TPLAY_INFO.AddStrikeCount();
        if (TPLAY_INFO.STRIKE_COUNT < 3)
        {
            Batter?.TBE_PLAYER?.CallStrike();
            return;
        }

        MD_RESULT = third;
        TPLAY_INFO.AddKKKCount();
        Runners.ProcessBatterOut(third);
        if (PLAYER_AI.CheckChangeInning(TPLAY_INFO))
        {
            Runners.MarkAllDead();
            Defenders.DEFInfielerStop();
        }
    }
}
