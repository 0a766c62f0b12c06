namespace Longball.Game.Hud;

/// <summary>
/// While a pitch flies, slides the ball's marker to where it will cross the plate, and closes the batter's ring on it.
/// </summary>
public sealed class BatterAimController
{
    private float m_fBatterSlide;
    private float m_fPitcherSlide;

    public void Initialize()
    {
        m_fBatterSlide = PlayRules.Of(SI_RULE_DEFINE.eSRD_BATTER_AIM_SCALE);
        m_fPitcherSlide = PlayRules.Of(SI_RULE_DEFINE.eSRD_PITCHER_AIM_SCALE);
    }

    /// <summary>Returns the marker's position for a user who bats, while the pitched ball is at the given point.</summary>
    public Vector3 MarkerFor(Vector3 ball) => MarkerFor(ball, m_fBatterSlide);

    public void UpdateBatter(BBPithcerThrowBall ball)
    {
        if (ball.BACTIVE && KOV.PITCH_TRACK is { } track)
        {
            MoveMarker(track, ball, m_fBatterSlide);
            track.ForceUpdateBatterAim(
                HasCrossed(ball.GetPosition()) ? 0 : MathF.Max(0, 1 - ball.CUR_TIME / KOV.TB_PARAM.ZTIME));
        }
    }

    /// <summary>Moves the ball's marker while the user pitches. Does not change the ring.</summary>
    public void UpdatePitcher(BBPithcerThrowBall ball)
    {
        if (ball.BACTIVE && KOV.PITCH_TRACK is { } track)
        {
            track.SetActive(E_SZONE_OBJECT.PitcherBallPos, true);
            MoveMarker(track, ball, m_fPitcherSlide);
        }
    }

    private static bool HasCrossed(Vector3 ball) => ball.Z < KOV.TB_PARAM.FIN_POS.Z;

    private static Vector3 MarkerFor(Vector3 ball, float slide) =>
        Vector3.Lerp(KOV.TB_PARAM.FIN_POS, ball, HasCrossed(ball) ? 0 : slide);

    private static void MoveMarker(PitchTrack track, BBPithcerThrowBall ball, float slide)
    {
        Vector3 marker = MarkerFor(ball.GetPosition(), slide);
        track.UpdateAimImage(KOV.TB_PARAM.CheckHitRange(ball) ? AIM_IMAGE.eAI_BATTER_HIT : AIM_IMAGE.eAI_BATTER);
        track.SetObjectPosition(E_SZONE_OBJECT.PitcherBallPos, marker with { Z = 0 });
        KOV.OBJ_MANAGER.SetObjectPosition(GOB.IKPicker, marker with { Z = BBMath.cfCatcherIKZ });
    }
}
