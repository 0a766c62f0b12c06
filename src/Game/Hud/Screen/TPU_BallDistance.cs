namespace Longball.Game.Hud;

/// <summary>The label that rides below a batted ball and counts its distance from home plate. Its node is a canvas.</summary>
public sealed class TPU_BallDistance : Component
{
    /// <summary>What is kept over the ball.</summary>
    [TemplateName("label")]
    public RectTransform m_Label = null!;

    [TemplateName("count")]
    public DistanceText m_Count = null!;

    /// <summary>Metres that the ball must have flown before the label shows; until then it would cover the batter.</summary>
    [TemplateName("from")]
    public float m_fBallShowDist = 12;

    private BBHitBallObject m_HIT_BALL = null!;

    /// <summary>After the camera has turned and shaken.</summary>
    public override int UpdateOrder => 1000;

    public void ApplyBall(BBHitBallObject ball)
    {
        m_HIT_BALL = ball;
        m_Label.Owner.SetActive(false);
        Owner.SetActive(true);
    }

    protected override void LateUpdate()
    {
        Vector3 ball = m_HIT_BALL.Transform.Position;
        Vector3 seen = KOV.GAME_CAMERA.MAIN_CAMERA.WorldToViewport(ball);
        float metres = (ball with { Y = 0 }).Length();
        m_Label.Owner.SetActive(seen.Z > 0 && metres > m_fBallShowDist);
        m_Label.LocalPosition = new Vector3(Canvas.Of(Owner)!.ViewportToCanvas(seen.AsVector2()), 0);
        m_Count.Show(metres);
    }
}
