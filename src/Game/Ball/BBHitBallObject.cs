namespace Longball.Game.Ball;

/// <summary>
/// A batted ball in the scene. The match launches it; from then on it reports its first impact, its home run, the target it
/// meets and its end. The ball manager owns it.
/// </summary>
public sealed partial class BBHitBallObject : FlyingBall
{
    // A home run is reported this many seconds before the ball passes the fence, and again before it lands. If the ball is going
    // to strike a derby target, these reports wait until then.
    private const float ReportLead = 0.1f;
    private const int TailLifeTime = 10;

    // If a fielder goes for the ball, its halo is gone this many seconds before the first impact. Fading takes HaloFade seconds.
    private const float HaloGone = 0.8f;
    private const float HaloFade = 1;

    // The halo's visible radius, as a fraction of the ball's distance from the camera.
    private const float HaloRadius = 0.015f;

    /// <summary>The ring that runs along the ground below a high ball.</summary>
    public Transform? m_LCPosition;

    /// <summary>
    /// Makes a far ball visible until its first impact is reported. After that only a derby ball that the camera follows keeps
    /// its halo: any other halo would distract from the next pitch.
    /// </summary>
    public SceneObject? m_Halo;

    private Vector3 m_v3PitchedFrom;
    private float m_fPitchTime;
    private EREPORT_HOMERUN m_eReportHomeRun = EREPORT_HOMERUN.eRH_START;
    private bool m_bImpacted;
    private bool m_bImpactEnd;
    private bool m_bDerbyImpacted;
    private EffectData? m_HitBallTail;

    public BBHitBall BBall { get; } = new();

    public BBDerbyBall BDerbyBall { get; } = new();

    /// <summary>Whether this ball also looks for derby targets, and hides at the end of its flight.</summary>
    public bool DERBY_UPDATE { get; set; }

    /// <summary>Whether a fielder goes for the ball. The halo then fades early, so as not to hide him.</summary>
    public bool IsAwaited { get; set; }

    /// <summary>Whether <see cref="Forget"/> has been called. The ball then lands without effects or sound.</summary>
    public bool IsForgotten { get; private set; }

    public TPU_BallDistance? BallDistanceUI { get; set; }

    public IMPACT_RESULT DERBY_IMPACT_RESULT => BDerbyBall.B_RESULT;

    protected override LaunchedBall Flight => BBall;

    private TrailRenderer? Trail => Owner.Get<TrailRenderer>();

    public override void Initialize()
    {
        base.Initialize();
        m_eReportHomeRun = EREPORT_HOMERUN.eRH_START;
        m_bImpacted = false;
        m_bImpactEnd = false;
        m_bDerbyImpacted = false;
        m_fPitchTime = 0;
        IsForgotten = false;
        DERBY_UPDATE = false;
        BDerbyBall.Initialize();
        m_LCPosition?.Owner.SetActive(false);
        m_Halo?.SetActive(true);
        RaiseHalo(0);
        IsAwaited = false;
        FadeHalo(1);
    }

    /// <summary>Starts the ball with the launch values of the calculator's last hit.</summary>
    public void BuildBall(TBParameter hit, BALL_UPDATE_TYPE eUpdateType)
    {
        hit.BuildPhysicParameter(BBall);
        Launch(eUpdateType);
    }

    /// <summary>Before the hit, shows the ball flying from a point to the bat for this many seconds.</summary>
    public void ComeIn(Vector3 from, float seconds)
    {
        m_v3PitchedFrom = from;
        m_fPitchTime = seconds;
        BActionTime = -seconds;
        Transform.Position = from;
    }

    /// <summary>Before time 0 the ball is still on its way to the bat.</summary>
    public override Vector3 GetPosition(float fTime) =>
        fTime < 0 ? Vector3.Lerp(BBall.BHitPos, m_v3PitchedFrom, -fTime / m_fPitchTime) : base.GetPosition(fTime);

    /// <summary>The share of the time to the first impact that has passed; 1 after it.</summary>
    public float CalcImpactRate() => GetFirstImpactTime() == 0 ? 0 : Maths.Clamp01(BActionTime / GetFirstImpactTime());

    public float GetRemainLiveTime() => IsActive ? MathF.Max(BLiveTime - BActionTime, 0) : 0;

    /// <summary>The target or board that this ball meets.</summary>
    public MeshType? GetDeryBallImpactMeshTYpe() => DERBY_UPDATE ? BDerbyBall.GetFirstBoudItem().IMPACT_MESH_TYPE : null;

    public bool GetDerbyBallImpactPosition(out Vector3 v3ImpactPos)
    {
        v3ImpactPos = DERBY_UPDATE ? BDerbyBall.GetFirstImpactPosition() : Vector3.Zero;
        return DERBY_UPDATE;
    }

    /// <summary>Lets the ball fly on without halo, ring and tail.</summary>
    public void Forget()
    {
        IsForgotten = true;
        m_Halo?.SetActive(false);
        m_LCPosition?.Owner.SetActive(false);
        ShowTrailRender(false);
        ReleaseEffectTail();
    }

    public void ShowTrailRender(bool bFlag)
    {
        if (Trail is { } trail)
        {
            trail.Clear();
            trail.Enabled = bFlag;
        }
    }

    public bool IsShowTailRender() => Trail is { Enabled: true };

    /// <summary>Uses an effect as the ball's tail. The caller has already put it under the ball's mesh.</summary>
    public void SetEffectTail(EffectData tail)
    {
        ReleaseEffectTail();
        m_HitBallTail = tail;
        tail.m_nLifeTime = TailLifeTime;
        tail.Transform.LocalPosition = Vector3.Zero;
        tail.Transform.LocalScale = Vector3.One;
    }

    public void ReleaseEffectTail()
    {
        m_HitBallTail?.EffectBackup();
        m_HitBallTail = null;
    }

    protected override void ReportProgress()
    {
        if (BActionTime < 0)
        {
            return;
        }

        ReportContact();
        ReportBounces();
        bool targetAhead = DERBY_IMPACT_RESULT == IMPACT_RESULT.eIR_IMPACT_DERBY_OBJECT && !m_bDerbyImpacted;
        if (!targetAhead)
        {
            ReportHomeRun();
        }

        ReportTarget();
    }

    protected override void Finish()
    {
        ReportContact();
        ReportTarget();
        bool reported = ReportHomeRun();
        if (!reported)
        {
            ComeToRest();
            Raise(PLAY_EVENT.ePE_TBA_BALL_END, this);
        }

        if (!DERBY_UPDATE)
        {
            return;
        }

        IsActive = false;
        Owner.SetActive(false);
        ShowTrailRender(false);
        ReleaseEffectTail();
        if (reported)
        {
            KOV.BALL_MANAGER.AddtBackupDerbyHitBall(this);
        }
        else
        {
            Raise(PLAY_EVENT.ePE_TBA_DERBY_BALL_DELETE, this);
        }
    }

    protected override void PlaceMarks(Vector3 ball)
    {
        base.PlaceMarks(ball);
        if (IsForgotten)
        {
            return;
        }

        if (m_bImpacted && m_Halo is not null)
        {
            m_Halo.SetActive(DERBY_UPDATE && KOV.GAME_CAMERA.CheckPossibleClear(Owner));
            LiftHalo(ball);
        }

        if (IsAwaited)
        {
            FadeHalo((GetFirstImpactTime() - BActionTime - HaloGone) / HaloFade);
        }

        if (m_LCPosition is null)
        {
            return;
        }

        float size = BBMath.Lerp(0.1f, 7, Math.Clamp(ball.Y / 30, 0, 1));
        m_LCPosition.Owner.SetActive(ball is { Z: > 20, Y: > 2.5f });
        m_LCPosition.Position = ball with { Y = MarkHeight };
        m_LCPosition.LocalScale = new Vector3(size, 1, size);
    }

    /// <summary>Raises the halo of a low ball, or the grass would hide its lower half.</summary>
    private void LiftHalo(Vector3 ball)
    {
        float radius = HaloRadius * Vector3.Distance(ball, KOV.GAME_CAMERA.MAIN_TRANSFORM.Position);
        RaiseHalo(MathF.Max(radius - ball.Y, 0));
    }

    private void RaiseHalo(float height) =>
        m_Halo?.Transform.LocalPosition = m_Halo.Transform.LocalPosition with { Y = height };

    private void FadeHalo(float alpha) =>
        m_Halo?.Get<SpriteRenderer>()?.Color = Color.White with { A = Math.Clamp(alpha, 0, 1) };

    private void Launch(BALL_UPDATE_TYPE eUpdateType)
    {
        if (DERBY_UPDATE)
        {
            BDerbyBall.BuildBall(BBall);
        }

        // A landed ball that bounces over the fence passes the home-run wall too, but is only a double.
        m_eReportHomeRun = BBall.CheckHomeRun() ? EREPORT_HOMERUN.eRH_START : EREPORT_HOMERUN.eRH_NONE;
        Start(eUpdateType);
    }

    private void ReportContact()
    {
        if (m_fPitchTime > 0)
        {
            m_fPitchTime = 0;
            Raise(PLAY_EVENT.ePE_TBA_BALL_STRUCK, this);
        }
    }

    private void ReportBounces()
    {
        if (!m_bImpacted && BActionTime < (BBall.GetFirstBoudItem().VanishTime ?? GetFirstImpactTime()))
        {
            Raise(PLAY_EVENT.ePE_TBA_BALL_FLYING, this);
        }
        else if (!m_bImpacted)
        {
            m_bImpacted = true;
            ShowTrailRender(false);
            Raise(PLAY_EVENT.ePE_TBA_NEW_BALL_BOUND, this);
        }
        else if (!m_bImpactEnd && BActionTime >= BBall.GetLastImpactTime())
        {
            m_bImpactEnd = true;
            Raise(PLAY_EVENT.ePE_TBA_BALL_BOUND_END, this);
        }
    }

    private bool ReportHomeRun()
    {
        var arc = BBall.GetBoundItem(BBall.GetFirstBoudItem().BOverFence ? 0 : 1);
        switch (m_eReportHomeRun)
        {
            case EREPORT_HOMERUN.eRH_START when BActionTime >= arc.BHomeRunImpactTime - ReportLead:
                m_eReportHomeRun = EREPORT_HOMERUN.eRH_WALL_IMPACT;
                Raise(PLAY_EVENT.ePE_TBA_HOMERUN_START, this);
                return true;
            case EREPORT_HOMERUN.eRH_WALL_IMPACT when BActionTime >= arc.BImpactTime - ReportLead:
                m_eReportHomeRun = EREPORT_HOMERUN.eRH_LAST_IMPACT;
                Raise(PLAY_EVENT.ePE_TBA_HOMERUN_END);
                return true;
            default:
                return false;
        }
    }

    private void ReportTarget()
    {
        if (m_bDerbyImpacted || GetDeryBallImpactMeshTYpe() is null || MathF.Min(BActionTime, BLiveTime) < BDerbyBall.BLiveTime)
        {
            return;
        }

        m_bDerbyImpacted = true;
        bool board = DERBY_IMPACT_RESULT == IMPACT_RESULT.eIR_IMPACT_ESCRREN_OBJECT;
        Raise(board ? PLAY_EVENT.ePE_TBA_ESCRREN_IMPACT : PLAY_EVENT.ePE_TBA_DERBYBALL_IMPACT, this);
    }
}
