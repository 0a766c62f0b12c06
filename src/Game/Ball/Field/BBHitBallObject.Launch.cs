namespace Longball.Game.Ball;

// Members for matches that set the launch values and call home runs themselves.
public sealed partial class BBHitBallObject
{
    /// <summary>Starts the ball with the launch values that have been set.</summary>
    public void BuildBall(BALL_UPDATE_TYPE eUpdateType)
    {
        BBall.BuildBall();
        Launch(eUpdateType);
    }

    /// <summary>Keeps the ball from reporting a home run. Call this after the ball is built.</summary>
    public void SetNotHomeRun() => m_eReportHomeRun = EREPORT_HOMERUN.eRH_NONE;

    /// <summary>When a home run can be called: at the ball's first impact, in seconds from the hit.</summary>
    public float CalcHomeRunTime() => GetFirstImpactTime();

    /// <summary>Whether the first impact has been reported.</summary>
    public bool CheckUpdateImpact() => m_bImpacted;
}
