using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Jogs and walks that TBEEngine does not compute, such as those after a dead ball.
public sealed partial class TBE_BOPlayer
{
    // The places to which the player still has to jog.
    private readonly Queue<Vector3> m_Jogs = [];

    /// <summary>Whether the player is on a jog or walk that the engine did not compute, or is about to start one.</summary>
    public bool IsJogging => m_NowMessage.eTMsg is eTMSG_SLOW_RUN or eTMSG_WALK || m_Jogs.Count > 0;

    public void RunnerSlowRun(Vector3 v3TargetPos) => Go(eTMSG_SLOW_RUN, v3TargetPos, ePMT_R_RUN_SLOW);

    public void DefenderSlowRun(Vector3 v3TargetPos) => Go(eTMSG_SLOW_RUN, v3TargetPos, ePMT_DC_RUN_SLOW);

    public void DefenderWalk(Vector3 v3TargetPos) => Go(eTMSG_WALK, v3TargetPos, ePMT_DC_WALK_1);

    /// <summary>Jogs if the distance is greater than this, and walks otherwise.</summary>
    public void DefenderRunnerSlowRun(Vector3 v3TargetPos, float fDist)
    {
        if (Vector3.Distance(PLAYER.GetPosition(), v3TargetPos) > fDist)
        {
            DefenderSlowRun(v3TargetPos);
        }
        else
        {
            DefenderWalk(v3TargetPos);
        }
    }

    /// <summary>Moves the player while <see cref="IsJogging"/>. Call this in every frame, even when no turn is shown.</summary>
    public void PlayerSceneUpdate(float fActionTime)
    {
        bool waits = m_NowMessage.eTMsg == eTMSG_RUNNER_BASE_WIAT && m_Jogs.Count > 0;
        if (m_NowMessage.eTMsg is eTMSG_SLOW_RUN or eTMSG_WALK or eTMSG_RUNNER_OUT_MOTION_PLAY_END)
        {
            PLAYER.MoveStraight(Data, ShareAt(fActionTime));
        }
        else if (!waits)
        {
            return;
        }

        if (ShareAt(fActionTime) < 1)
        {
            return;
        }

        if (m_Jogs.TryDequeue(out Vector3 next))
        {
            RunnerSlowRun(next);
        }
        else
        {
            m_NowMessage.eTMsg = eTMSG_NONE;
            Rest();
        }
    }

    /// <summary>
    /// Has the player jog from base to base, up to the one that he is awarded. Runners who score go on to the dugout. The batter
    /// of a home run stays at home plate.
    /// </summary>
    private void JogTo(RUNNER_STATE given)
    {
        m_Jogs.Clear();
        for (BASE_ROLE next = PLAYER.RUN_STATE.LastBase() + 1; next <= given.Goal(); next++)
        {
            m_Jogs.Enqueue(PlayRules.Of(next));
        }

        PLAYER.RUN_STATE = given;
        if (given == RUNNER_STATE.eRRE_HOME && !PLAYER.IsBatting)
        {
            m_Jogs.Enqueue(PLAYER.PLAYER_TEAM.Dugout);
        }

        Wait(0);
    }

    /// <summary>Has the player jog back to the batter's box or to his last base, for example after a foul.</summary>
    private void JogBack()
    {
        if (IsJogging || PLAYER.PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER)
        {
            return;
        }

        const float there = 2;
        Vector3 place = PLAYER.IsBatting ? PLAYER.BattersBox : PlayRules.Of(PLAYER.RUN_STATE.LastBase());
        ClearMsg();
        if (Vector3.Distance(PLAYER.GetPosition(), place) > there)
        {
            RunnerSlowRun(place);
        }
        else if (PLAYER.LAST_MOTION == ePMT_R_RUN)
        {
            Rest();
        }
    }

    /// <summary>Sends the player to the dugout after a pause.</summary>
    private void LeaveField()
    {
        const float pause = 1.5f;
        m_Jogs.Clear();
        m_Jogs.Enqueue(PLAYER.PLAYER_TEAM.Dugout);
        Wait(pause);
    }

    /// <summary>Has the player wait for this many seconds before he sets off.</summary>
    private void Wait(float seconds)
    {
        m_NowMessage.eTMsg = eTMSG_RUNNER_BASE_WIAT;
        m_NowMessage.tLine = (int)(m_Group.ActionTime * 1000);
        m_NowMessage.fDur = seconds;
    }

    private void Go(TBE_MSG way, Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        OnLeaveShowMessage();
        FollowFigure();
        Vector3 place = PLAYER.GetPosition();
        float distance = Vector3.Distance(place, target);
        Wait(way == eTMSG_WALK ? TBAEPlayer.CalcWalkTime(distance) : TBAEPlayer.CalcSlowRunTime(distance));
        m_NowMessage.eTMsg = way;
        m_NowMessage.Carry(new TBE_MOVE(place, target, PLAYER.PR_ROLE));
        PLAYER.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, false);
        PLAYER.LookAt(target);
        PLAYER.PlayAnimationForceRandom(motion);
    }

    /// <summary>Moves the player to where the last motion has carried his figure, as after running through first base.</summary>
    private void FollowFigure() => PLAYER.SetPosition(BBMath.Flat(PLAYER.GetFootStepPosition()));

    private void Rest()
    {
        if (IsFielder)
        {
            Play(ePMT_DC_WAIT_00_C);
        }
        else if (PLAYER.RUN_STATE == RUNNER_STATE.eRRE_BATTER)
        {
            PLAYER.LookAt(BBMath.Mound);
            PLAYER.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, true);
            Play(ePMT_B_WAIT);
        }
        else
        {
            PLAYER.LookAt(BBMath.Mound);
            Play(PLAYER.IsBatting && PLAYER.RUN_STATE == RUNNER_STATE.eRRE_HOME ? ePMT_R_HOMEIN_1 : ePMT_R_WAIT);
        }
    }
}
