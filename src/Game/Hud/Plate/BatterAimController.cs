namespace Longball.Game.Hud;

/// <summary>While a pitch flies, slides the ball's marker to where it will cross the plate and closes the ring on it.</summary>
public sealed class BatterAimController
{
    private const float GloveDepth = -1.4f;

    private float m_fSlide;

    public void Initialize() => m_fSlide = KOV.TBL.Get<SI2RuleDefineTBL>().GetData(SI_RULE_DEFINE.eSRD_BATTER_AIM_SCALE);

    /// <summary>Where the marker stands while the ball of the current pitch is at this point.</summary>
    public Vector3 MarkerFor(Vector3 ball) => Vector3.Lerp(KOV.TB_PARAM.FIN_POS, ball, HasCrossed(ball) ? 0 : m_fSlide);

    public void UpdateBatter(BBPithcerThrowBall ball)
    {
        if (!ball.BACTIVE || KOV.PITCH_TRACK is not { } track)
        {
            return;
        }

        Vector3 position = ball.GetPosition();
        Vector3 marker = MarkerFor(position);
        track.UpdateAimImage(KOV.TB_PARAM.CheckHitRange(ball) ? AIM_IMAGE.eAI_BATTER_HIT : AIM_IMAGE.eAI_BATTER);
        track.SetObjectPosition(E_SZONE_OBJECT.PitcherBallPos, marker with { Z = 0 });
        track.ForceUpdateBatterAim(HasCrossed(position) ? 0 : MathF.Max(0, 1 - ball.CUR_TIME / KOV.TB_PARAM.ZTIME));
        KOV.OBJ_MANAGER.SetObjectPosition(GOB.IKPicker, marker with { Z = GloveDepth });
    }

    private static bool HasCrossed(Vector3 ball) => ball.Z < KOV.TB_PARAM.FIN_POS.Z;
}
