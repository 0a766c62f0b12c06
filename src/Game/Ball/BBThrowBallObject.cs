namespace Longball.Game.Ball;

/// <summary>A thrown ball in the scene. The ball manager owns it.</summary>
public sealed class BBThrowBallObject : FlyingBall
{
    private bool m_bReportHomeRun;
    private bool m_bImpactEnd;

    public BBThrowBall BBall { get; } = new();

    public bool BImpacted { get; private set; }

    protected override LaunchedBall Flight => BBall;

    protected override float LowestShadow => IsDriven ? 0.04f : base.LowestShadow;

    public override void Initialize()
    {
        base.Initialize();
        m_bReportHomeRun = false;
        m_bImpactEnd = false;
        BImpacted = false;
    }

    /// <summary>Builds the throw from the values set on <see cref="BBall"/> and starts it.</summary>
    public void BuildBall(bool bApplyVornStandard, float fRate, BALL_UPDATE_TYPE eUpdateType)
    {
        BBall.BuildBall(bApplyVornStandard, fRate);
        Start(eUpdateType);
    }

    /// <summary>Seconds from the throw until one second after the ball's first arc passes the home-run wall.</summary>
    public float CalcHomeRunTime() => BBall.GetFirstBoudItem().BHomeRunImpactTime + 1;

    protected override void ReportProgress()
    {
        if (!BImpacted && BActionTime >= BBall.GetFirstImpactTime())
        {
            BImpacted = true;
            Raise(PLAY_EVENT.ePE_TBA_BALL_BOUND);
        }
        else if (BImpacted && !m_bImpactEnd && BActionTime >= BBall.GetLastImpactTime())
        {
            m_bImpactEnd = true;
            Raise(PLAY_EVENT.ePE_TBA_BALL_BOUND_END);
        }

        ReportHomeRun();
    }

    protected override void Finish()
    {
        if (!ReportHomeRun())
        {
            ComeToRest();
            Raise(PLAY_EVENT.ePE_TBA_BALL_END);
        }
    }

    private bool ReportHomeRun()
    {
        if (m_bReportHomeRun || !(IsAtWall(BBall.GetBoundItem(0)) || IsAtWall(BBall.GetBoundItem(1))))
        {
            return false;
        }

        m_bReportHomeRun = true;
        Raise(PLAY_EVENT.ePE_TBA_HOMERUN_END);
        return true;
    }

    private bool IsAtWall(BallArc arc) => arc.BOverFence && BActionTime >= arc.BHomeRunImpactTime - 0.1f;
}
