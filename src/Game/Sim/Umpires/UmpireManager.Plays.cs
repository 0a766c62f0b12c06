using static Longball.Game.Core.PLAY_EVENT;
using static Longball.Game.Sim.UMPIRE_JUDGE_TYPE;

namespace Longball.Game.Sim;

// One play from the pitch to the way back, and the calls of a computed turn as it is shown.
public sealed partial class UmpireManager
{
    /// <summary>Seconds after a play in which its last call is still being seen.</summary>
    private const float CallTime = 1.5f;

    /// <summary>Degrees from the middle of the field. Nobody doubts that a ball further in is fair.</summary>
    private const float NearLine = 35;

    private float? m_ReturnTime;

    // The batter and the catcher may both bring the same call.
    private bool m_bPitchCalled;

    /// <summary>Everybody is at his post and crouches for the pitch.</summary>
    public void PreparePitch()
    {
        m_ReturnTime = null;
        m_bPitchCalled = false;
        ClearUmpireStatus();
        ResetPosition();
        MAIN_UMPIRE.PlayAnimationForce(PLAYER_MOTION.CU_ready);
        PlaySubUmpireAnimation(PLAYER_MOTION.U_ready);
    }

    /// <summary>They run to where they will see the play, or look after a foul.</summary>
    public void OnHit(TBAETeam DTEAM)
    {
        m_ReturnTime = null;
        ActiveUmpireRun(DTEAM);
        if (DTEAM.DR_RESULT == DTEAM_RESULT.eDR_FOUL_BALL)
        {
            UmpireCallFoulBall();
        }
    }

    /// <summary>The play is over. When its last call has been seen, everybody goes back to his post.</summary>
    public void EndPlay() => m_ReturnTime = KOV.FIXED_TIME + CallTime;

    /// <summary>A ball that comes down near a line is called fair by the umpire who sees along it.</summary>
    public void CallFairBall(BBHitBall ball)
    {
        if (MathF.Abs(ball.BLRDegree) > NearLine)
        {
            UmpireJudge(ball.BLRDegree > 0 ? BASE_ROLE.eBR_1BASE : BASE_ROLE.eBR_2BASE, eUPJT_S_FAIR);
        }
    }

    /// <summary>
    /// Answers what happens in a computed turn while it is shown. Its players bring the calls at the bases themselves.
    /// </summary>
    public void OnPlayEvent(PLAY_EVENT ePlayEvent, TBAEPlayInfo tPlayInfo)
    {
        switch (ePlayEvent)
        {
            case ePE_TBO_PITCHER_THROW_START:
                PreparePitch();
                break;
            case >= ePE_TBO_STRIKE and <= ePE_TBO_HIT_BY_PITCH when !m_bPitchCalled:
                m_bPitchCalled = true;
                ShowPlate();
                CallPitch(ePlayEvent, tPlayInfo);
                break;
            case ePE_TBO_HITBALL_CREATE:
                OnHit(tPlayInfo.DEFENSE_TEAM);
                break;
            case ePE_TBA_NEW_BALL_BOUND
                when tPlayInfo.DEFENSE_TEAM.DR_RESULT is DTEAM_RESULT.eDR_NORMAL or DTEAM_RESULT.eDR_2BASE:
                CallFairBall(KOV.BALL_MANAGER.HIT_BALL!.BBall);
                break;
            case ePE_TBO_FOUL_BALL:
                ShowPlate();
                UmpireJudge(BASE_ROLE.eBR_HOME_BASE, eUPJT_M_FOUL);
                break;
            case ePE_TBO_HOMERUN:
                UmpireCallHomeRun();
                break;
            case ePE_TBO_2BASE_RUN:
                UmpireCall2Base();
                break;
        }
    }

    private void CallPitch(PLAY_EVENT verdict, TBAEPlayInfo tPlayInfo)
    {
        if (verdict == ePE_TBO_STRIKE_OUT)
        {
            UmpireJudeStrikeOut(tPlayInfo);
            return;
        }

        UmpireJudge(BASE_ROLE.eBR_HOME_BASE, verdict switch
        {
            ePE_TBO_STRIKE => eUPJT_M_STRIKE1,
            ePE_TBO_HIT_BY_PITCH => eUPJT_S_HITBYPITCH,
            _ => eUPJT_M_BALL,
        });
    }

    /// <summary>The umpire behind the plate would stand between the batter and his camera.</summary>
    public void ClearView() => MAIN_UMPIRE.SetActive(
        KOV.GAME_CAMERA.CAMERA_TYPE is not (E_CAMERA_TYPE2.eCT_BATTER_L or E_CAMERA_TYPE2.eCT_BATTER_R));

    /// <summary>So what he calls is seen from the mound.</summary>
    private static void ShowPlate()
    {
        if (KOV.GAME_CAMERA.CAMERA_TYPE != E_CAMERA_TYPE2.eCT_PITCHER)
        {
            KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_PITCHER);
        }
    }

    private void ReturnAfterPlay()
    {
        if (KOV.FIXED_TIME > m_ReturnTime)
        {
            m_ReturnTime = null;
            UmpireReturnPosition();
        }
    }
}
