using static Longball.Game.Core.PLAY_EVENT;
using static Longball.Game.Sim.UMPIRE_JUDGE_TYPE;

namespace Longball.Game.Sim;

// The umpires during a play, and their calls in the playback of a computed turn.
public sealed partial class UmpireManager
{
    /// <summary>Seconds that the umpires wait after a play, so that the last call can be seen.</summary>
    private const float CallTime = 1.5f;

    /// <summary>Degrees from the middle of the field. A ball further inside is fair without a call.</summary>
    private const float NearLine = 35;

    private float? m_ReturnTime;

    // Prevents a second call: batter and catcher may both report the same pitch.
    private bool m_bPitchCalled;

    /// <summary>Puts all umpires at their posts, ready for the pitch.</summary>
    public void PreparePitch()
    {
        m_ReturnTime = null;
        m_bPitchCalled = false;
        ClearUmpireStatus();
        ResetPosition();
        MAIN_UMPIRE.PlayAnimationForce(PLAYER_MOTION.CU_ready);
        PlaySubUmpireAnimation(PLAYER_MOTION.U_ready);
    }

    /// <summary>After a fair hit, sends base umpires to where they will see the play. On a foul they stay.</summary>
    public void OnHit(TBAETeam DTEAM)
    {
        m_ReturnTime = null;
        ActiveUmpireRun(DTEAM);
        if (DTEAM.DR_RESULT == DTEAM_RESULT.eDR_FOUL_BALL)
        {
            UmpireCallFoulBall();
        }
    }

    /// <summary>When the play is over, sends the umpires back to their posts after <see cref="CallTime"/> seconds.</summary>
    public void EndPlay() => m_ReturnTime = KOV.FIXED_TIME + CallTime;

    /// <summary>If the ball was hit near a foul line, the umpire at first (right) or second base (left) calls it fair.</summary>
    public void CallFairBall(BBHitBall ball)
    {
        if (MathF.Abs(ball.BLRDegree) > NearLine)
        {
            UmpireJudge(ball.BLRDegree > 0 ? BASE_ROLE.eBR_1BASE : BASE_ROLE.eBR_2BASE, eUPJT_S_FAIR);
        }
    }

    /// <summary>
    /// Makes the calls for a computed turn while it is shown, except those at the bases, which the runners request.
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

    /// <summary>Hides the plate umpire while the batter's camera is used, since he would stand in its way.</summary>
    public void ClearView() => MAIN_UMPIRE.SetActive(
        KOV.GAME_CAMERA.CAMERA_TYPE is not (E_CAMERA_TYPE2.eCT_BATTER_L or E_CAMERA_TYPE2.eCT_BATTER_R));

    /// <summary>Switches to the pitcher's camera, which shows the plate umpire's call.</summary>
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
