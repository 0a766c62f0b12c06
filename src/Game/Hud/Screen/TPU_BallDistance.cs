namespace Longball.Game.Hud;

/// <summary>The label that follows a batted ball and shows its distance from home plate. Its node is a canvas.</summary>
public sealed class TPU_BallDistance : Component
{
    [TemplateName("label")]
    public BillBallUI m_BillBoard = null!;

    public void ApplyBall(BBHitBallObject ball)
    {
        m_BillBoard.Set(ball);
        Owner.SetActive(true);
    }
}
