namespace Longball.Game.Players;

// Safe and out calls on a runner, and bases that he is awarded.
public sealed partial class TBAEPlayer
{
    private static TBAEPlayInfo PlayInfo => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    private static TBAERunnerManager Runners => PlayInfo.ATTACK_TEAM.ATTACK_RUNNER;

    /// <summary>Makes a runner leave his base for the next, unless he is going back. False when he is not on the bases.</summary>
    public bool ProcessAdvance()
    {
        if (RUN_STATE is not (>= RUNNER_STATE.eRRE_TO_1B and <= RUNNER_STATE.eRRE_TO_HOME))
        {
            return false;
        }

        BASE_ROLE left = RUN_STATE.LastBase();
        if (!RUN_STATE.IsGoingBack() && left != BASE_ROLE.eBR_NONE)
        {
            Runners.ClearBaseRunner((RUNNER_TYPE)(left + 1));
            RUN_STATE = RunnerWays.RunningTo(left + 1);
        }

        return true;
    }

    /// <param name="eOutType">How the runner is put out.</param>
    /// <param name="eResult">The call on a third strike that the bat did not touch; none for any other out.</param>
    /// <param name="eCatcherRole">The fielder who puts him out; only used in a computed turn.</param>
    public void ProcessOut(
        PLAYER_OUT_TYPE eOutType, SI_RESULT eResult = SI_RESULT.eSI_NONE, SIPLAYER_ROLE eCatcherRole = SIPLAYER_ROLE.eSR_CATCHER)
    {
        ProcessOut_TBO();
        TBA_PLAYER?.ProcessOutMotion();
        PlayInfo.AddOutCount();
        PlayInfo.CalcLastPlayer(this, eOutType, RUN_STATE);
        Runners.NoteOut(this, eOutType);
        if (TBE_PLAYER is { } actions)
        {
            actions.ProcessOut(eOutType, eCatcherRole);
            return;
        }

        // A caught fly always raises the event for first base, even if the batter is already past it.
        bool caught = eOutType == PLAYER_OUT_TYPE.ePOT_FLY_BALL;
        switch (caught ? RUNNER_STATE.eRRE_OUT_BATTER : RUN_STATE)
        {
            case RUNNER_STATE.eRRE_OUT_BATTER or RUNNER_STATE.eRRE_OUT_T_1B or RUNNER_STATE.eRRE_OUT_B_1B:
                Raise(PLAY_EVENT.ePE_UPIRE_1BASE_OUT);
                if (caught)
                {
                    Raise(PLAY_EVENT.ePE_TBA_FLYBALL_CATCH);
                }

                break;
            case RUNNER_STATE.eRRE_OUT_T_2B or RUNNER_STATE.eRRE_OUT_B_2B:
                Raise(PLAY_EVENT.ePE_UPIRE_2BASE_OUT);
                break;
            case RUNNER_STATE.eRRE_OUT_T_3B or RUNNER_STATE.eRRE_OUT_B_3B:
                Raise(PLAY_EVENT.ePE_UPIRE_3BASE_OUT);
                break;
            case RUNNER_STATE.eRRE_OUT_HOME:
                Raise(PLAY_EVENT.ePE_UPIRE_HOME_OUT);
                break;
        }

        if (eResult == SI_RESULT.eSI_NONE)
        {
            P12_GLOBAL.UMPIRE?.UmpireJudge(BaseOfOut(RUN_STATE), UMPIRE_JUDGE_TYPE.eUPJT_S_BASE_OUT);
            Raise(PLAY_EVENT.ePE_TBA_BASE_OUT, this);
        }
    }

    /// <summary>Marks the runner as out and frees his base, without any calls or events.</summary>
    public void ProcessOut_TBO()
    {
        PLAYER_ROLE = SIPLAYER_ROLE.eSR_OUTER;
        Runners.ClearBaseRunner(this);
        RUN_STATE = RUN_STATE.PutOut();
    }

    public void ProcessSafe()
    {
        if (TBE_PLAYER is { } actions)
        {
            actions.ProcessSafe();
            return;
        }

        if (RUN_STATE is RUNNER_STATE.eRRE_1B or RUNNER_STATE.eRRE_2B or RUNNER_STATE.eRRE_3B or RUNNER_STATE.eRRE_HOME)
        {
            P12_GLOBAL.UMPIRE?.UmpireJudge(RUN_STATE.Goal(), UMPIRE_JUDGE_TYPE.eUPJT_S_BASE_SAFE);
        }
        else
        {
            Log.Error($" ProcessSafe, m_eRunnerState = {RUN_STATE}");
        }

        Raise(PLAY_EVENT.ePE_TBA_BASE_SAFE, this);
    }

    /// <summary>Puts the batter out if this fielder has caught a fly. False for any other ball.</summary>
    public bool CalcFlyBallOut()
    {
        if (PLAYER_TEAM.BallResult != BALL_RESULT.eBR_FLY_RESULT)
        {
            return false;
        }

        if (Runners.OnFlyBallJudge(this) && PLAYER_TEAM.DR_RESULT == DTEAM_RESULT.eDR_FOUL_BALL)
        {
            PLAYER_TEAM.DR_RESULT = DTEAM_RESULT.eDR_FOUL_BALL_RETOUCH;
        }

        return true;
    }

    /// <summary>Marks the runner as home after a home run, before he has trotted there.</summary>
    public void ProcessHomeRunAdvance() => Advance(TBE_MSG.eTMSG_NOTIFY_HOMERUN_ADVANCE, RUNNER_STATE.eRRE_HOME);

    /// <summary>Gives the runner the base that he is awarded for a walk or a hit by pitch.</summary>
    public void Process4BallAdvance(RUNNER_STATE eState) => Advance(TBE_MSG.eTMSG_NOTIFY_4BALL_ADVANCE, eState);

    /// <summary>Puts the runner on the base that a ground-rule double gives him.</summary>
    public void Process2BAdvance(RUNNER_STATE eState)
    {
        if (USE_TBE)
        {
            Advance(TBE_MSG.eTMSG_NOTIFY_2BASERUN_ADVANCE, eState);
            return;
        }

        RUN_STATE = eState;
        NCommand = NOTIFY_COMMAND.eNC_NONE;
        R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_NONE;
        SetPosition(PlayRules.Of(eState.Goal()));
        LookAt(Vector3.Zero);
        PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_WAIT);
        ClearAllStatus();
    }

    private void Advance(TBE_MSG notice, RUNNER_STATE given)
    {
        if (TBE_PLAYER is { } actions)
        {
            actions.ProcessAdvance(notice, given);
        }
        else
        {
            RUN_STATE = given;
        }
    }

    private static BASE_ROLE BaseOfOut(RUNNER_STATE state) => state switch
    {
        RUNNER_STATE.eRRE_OUT_T_2B or RUNNER_STATE.eRRE_OUT_B_2B => BASE_ROLE.eBR_2BASE,
        RUNNER_STATE.eRRE_OUT_T_3B or RUNNER_STATE.eRRE_OUT_B_3B => BASE_ROLE.eBR_3BASE,
        RUNNER_STATE.eRRE_OUT_HOME => BASE_ROLE.eBR_HOME_BASE,
        _ => BASE_ROLE.eBR_1BASE,
    };

    private static void Raise(PLAY_EVENT playEvent, object? subject = null) =>
        KOV.TPLAY_MANAGER?.OnPlayEvent(playEvent, subject);
}
