namespace Longball.Simulation;

// The camera's views, and the reactions of the crowd.
public sealed partial class NinePlayerMatch
{
    /// <summary>A ball hit more than this many degrees to the left or right gets the camera view of that side.</summary>
    private const float SideAngle = 15;

    private void UpdateLOD()
    {
        for (var role = DEFENSE_ROLE.eDR_CATCHER; role <= DEFENSE_ROLE.eDR_RFMAN; role++)
        {
            TPLAY_INFO.DEFENSE_TEAM.GetDefenceLineup(role).UpdateLOD();
        }

        Runners.UpdateLOD();
    }

    private void ShowBatter()
    {
        KOV.GAME_CAMERA.ActiveCamera(TPLAY_INFO.ATTACK_TEAM.CURR_BATTER is { PLAYER_CARD.IS_LEFTHITTER: true }
            ? E_CAMERA_TYPE2.eCT_BATTER_L
            : E_CAMERA_TYPE2.eCT_BATTER_R);
        UP_MANAGER.ClearView();
    }

    /// <summary>Follows a batted ball and the fielder who goes for it.</summary>
    public static void ShowPlay(BBHitBall ball, TBAEPlayer? catcher)
    {
        KOV.BALL_MANAGER.HIT_BALL!.IsAwaited = catcher is not null && !BBMath.CheckHomeRun(ball);
        KOV.GAME_CAMERA.ProcessNextPlayCameraWitPram(
            ball.BLRDegree switch
            {
                < -SideAngle => E_CAMERA_TYPE2.eCT_BATTER_R_HIT_L,
                > SideAngle => E_CAMERA_TYPE2.eCT_BATTER_R_HIT_R,
                _ => E_CAMERA_TYPE2.eCT_BATTER_R_HIT_H,
            },
            CAMERA_ACTION.eCA_INSTANCE,
            catcher,
            ball);
    }

    /// <summary>Follows the batter from base to base after a home run.</summary>
    private static void ShowTrot(TBAEPlayer batter, BASE_ROLE goal)
    {
        KOV.GAME_CAMERA.ActiveCamera(goal switch
        {
            BASE_ROLE.eBR_3BASE => E_CAMERA_TYPE2.eCT_BATTER_HOMERUNADV_2B_3B,
            BASE_ROLE.eBR_HOME_BASE => E_CAMERA_TYPE2.eCT_BATTER_HOMERUNADV_3B_HOME,
            _ => E_CAMERA_TYPE2.eCT_BATTER_HOMERUNADV_1B_2B,
        });
        if (batter.GetBaseObject()?.FindDeep("Bip001 Pelvis") is { } hips)
        {
            KOV.GAME_CAMERA.LOOK_AT.Watch(hips, holdHeight: true);
        }
    }

    private static void CelebrateHomeRun()
    {
        KOV.CROWD_MANAGER?.React(CrowdMoment.HomeRun);
        SoundManager.Instance.PlayCrowdReaction(AUDIO_CLIP.cheer_People4);
        KOV.EFFECT.OnHomerunEffect(KOV.BALL_MANAGER.HIT_BALL!.GetPosition());
    }

    /// <summary>
    /// Settles the crowd after the play. The crowd applauds a run or the end of an inning, but not after a home run or the last
    /// play of the game.
    /// </summary>
    private void Applaud()
    {
        KOV.CROWD_MANAGER?.React(CrowdMoment.BetweenPitches);
        if (!m_IsTrotting && Result is TURN_RESULT.eTR_GET_POINT or TURN_RESULT.eTR_CHANGE_INNING)
        {
            SoundManager.Instance.PlayCrowdReaction(AUDIO_CLIP.eff_crowd_clap);
        }
    }
}
