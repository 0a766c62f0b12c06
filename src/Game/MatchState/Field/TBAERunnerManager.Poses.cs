namespace Longball.Game.MatchState;

// Motions of the batting side, and where its players look.
public sealed partial class TBAERunnerManager
{
    /// <summary>Starts the runners' motions for a shot that shows them.</summary>
    public void StartRunnerViewAnimation()
    {
        GetRunner(RUNNER_TYPE.eRT_3ST_BASE)?.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_WAIT);
        GetRunner(RUNNER_TYPE.eRT_2ST_BASE)?.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_LEAD);
        GetRunner(RUNNER_TYPE.eRT_1ST_BASE)?.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_LEAD);
    }

    public void AllATKPlayerStopAnimation() => ForAll(static player => player.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_WAIT));

    /// <summary>Lets batter and runners slow down to a jog after a foul.</summary>
    public void AllATKPlayerFoulAnimation() => ForAll(static player => player.FoulSlowRun());

    /// <summary>Makes batter and runners watch the pitch.</summary>
    public void AllATKPlayerPThrowballIK() => LookAtBall(KOV.BALL_MANAGER.PTHROW_BALL?.GetBaseObject());

    /// <summary>Makes batter and runners watch the batted ball for a moment.</summary>
    public void AllATKPlayerHitballIK()
    {
        const float seconds = 2;
        LookAtBall(KOV.BALL_MANAGER.HIT_BALL?.GetBaseObject());
        ForAll(static player => player.POBJECT?.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_DISABLE, seconds));
    }

    public void AllATKPlayerStopIK() => ForAll(static player => player.StopIK());

    /// <summary>Lets batter and runners rest while the fielding side changes a player.</summary>
    public void ActionDefenderChangeRunnerWait()
    {
        GetRunner(RUNNER_TYPE.eRT_BATTER)?.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_STEPBACK);
        ForRunners(static runner =>
        {
            runner.SetPosition(PlayRules.Of(runner.RUN_STATE.LastBase()));
            runner.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_WAIT);
        });
    }

    public void RunnerClearAllStatus()
    {
        GetRunner(RUNNER_TYPE.eRT_BATTER)?.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, false);
        ClearActionStatus();
    }

    /// <summary>Sends the batting side off the field after an inning, including players who are out or home.</summary>
    public void RunnerReturn2Dugout(Vector3 v3TargetPos)
    {
        RunnerClearAllStatus();
        foreach (var player in RUNNER_LIST)
        {
            player?.RunnerReturn2Dugout(v3TargetPos);
        }

        foreach (var player in m_DeadPlayerList)
        {
            player.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, false);
            player.TBA_PLAYER?.ClearReplay();
            player.RunnerReturn2Dugout(v3TargetPos);
        }
    }

    /// <summary>For a cut scene: puts all runners at one point.</summary>
    public void RunnerResetDugoutPosition(Vector3 v3Pos)
    {
        foreach (var runner in OnBases)
        {
            runner?.RunnerSetPosition(v3Pos, PLAYER_MOTION_TYPE.ePMT_R_WAIT);
        }
    }

    /// <summary>Returns the runner nearest to first base, after setting his role to <c>eSR_DUGOUT_PLAYER</c>.</summary>
    public TBAEPlayer? GetPlayerNearBaseRunner4Dugout()
    {
        TBAEPlayer? runner = GetBatterNextPlayer();
        runner?.PLAYER_ROLE = SIPLAYER_ROLE.eSR_DUGOUT_PLAYER;
        return runner;
    }

    private void LookAtBall(SceneObject? ball)
    {
        foreach (var player in RUNNER_LIST)
        {
            if (ball is not null)
            {
                player?.SetPlayerLookIK(ball.Transform, bHead: true);
            }
        }
    }

    /// <summary>Prepares batter and runners for a recording.</summary>
    public void RunnerPrepare4Replay() => ForAll(static player => player.TBA_PLAYER?.Prepare4Replay());

    /// <summary>Ends the actions of the batter and the runners at the end of a recording.</summary>
    public void RunnerClearReplay() => ForAll(static player => player.ClearAllStatus());
}
