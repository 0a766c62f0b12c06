namespace Longball.Game.Match;

// The umpires, and what they call besides the outs and safes of the runners.
public sealed partial class NinePlayerMatch
{
    /// <summary>Seconds after a play in which its last call is still being shown.</summary>
    private const float CallTime = 1.5f;

    /// <summary>Degrees from the middle of the field. Nobody doubts that a ball further in is fair.</summary>
    private const float NearLine = 35;

    private float? m_UmpiresReturn;

    public UmpireManager UP_MANAGER { get; } = new();

    private void SendUmpires()
    {
        m_UmpiresReturn = null;
        UP_MANAGER.ActiveUmpireRun(TPLAY_INFO.DEFENSE_TEAM);
        if (m_Verdict == DTEAM_RESULT.eDR_CALL_FOUL_BALL)
        {
            UP_MANAGER.UmpireCallFoulBall();
        }
    }

    private void UpdateUmpires()
    {
        if (KOV.FIXED_TIME > m_UmpiresReturn)
        {
            m_UmpiresReturn = null;
            UP_MANAGER.UmpireReturnPosition();
        }

        UP_MANAGER.Update();
        ClearView();
    }

    /// <summary>The umpire behind the plate would stand between the batter and his camera.</summary>
    private void ClearView() => UP_MANAGER.MAIN_UMPIRE.SetActive(
        KOV.GAME_CAMERA.CAMERA_TYPE is not (E_CAMERA_TYPE2.eCT_BATTER_L or E_CAMERA_TYPE2.eCT_BATTER_R));

    /// <summary>They crouch for the pitch.</summary>
    private void ReadyUmpires()
    {
        m_UmpiresReturn = null;
        UP_MANAGER.ClearUmpireStatus();
        UP_MANAGER.ResetPosition();
        UP_MANAGER.PlaySubUmpireAnimation(PLAYER_MOTION.U_ready);
    }

    /// <summary>A ball that comes down near a line is called fair by the umpire who sees along it.</summary>
    private void CallFair(BBHitBall ball)
    {
        if (MathF.Abs(ball.BLRDegree) > NearLine)
        {
            UP_MANAGER.UmpireJudge(
                ball.BLRDegree > 0 ? BASE_ROLE.eBR_1BASE : BASE_ROLE.eBR_2BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_FAIR);
        }
    }

    private void CallVerdict()
    {
        switch (m_Verdict)
        {
            case DTEAM_RESULT.eDR_HOME_RUN:
                UP_MANAGER.UmpireCallHomeRun();
                break;
            case DTEAM_RESULT.eDR_2BASE:
                UP_MANAGER.UmpireCall2Base();
                break;
            default:
                UP_MANAGER.UmpireJudge(BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_FOUL);
                break;
        }
    }

    private void CallUnhitPitch(SI_RESULT call) => UP_MANAGER.UmpireJudge(BASE_ROLE.eBR_HOME_BASE, call switch
    {
        SI_RESULT.eSI_BALL or SI_RESULT.eSI_BASE_ON_BALLS => UMPIRE_JUDGE_TYPE.eUPJT_M_BALL,
        SI_RESULT.eSI_DEAD_BALL => UMPIRE_JUDGE_TYPE.eUPJT_S_HITBYPITCH,
        SI_RESULT.eSI_LOOKING => UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE2,
        _ => UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE1,
    });
}
