namespace Longball.Game.Ball;

/// <summary>Shows a derby path as a ball of its own. The ball stays where its path ends.</summary>
public sealed class BBDerbyBallObject : FlyingBall
{
    public BBDerbyBall BBall { get; } = new();

    protected override LaunchedBall Flight => BBall;

    /// <summary>Starts the ball with the launch values that have been set.</summary>
    public void BuildBall(BALL_UPDATE_TYPE eUpdateType)
    {
        BBall.BuildBall();
        Start(eUpdateType);
    }

    protected override void ReportProgress()
    {
    }

    protected override void Finish()
    {
    }
}
