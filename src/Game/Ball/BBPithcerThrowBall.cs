namespace Longball.Game.Ball;

/// <summary>The pitched ball in the scene: it follows the curve of a pitch. The ball manager owns it.</summary>
public sealed class BBPithcerThrowBall : GameStepComponent, BObject
{
    private const float ShadowHeight = 0.04f;
    private const float ShadowAtRelease = 0.3f;
    private const float ShadowAtArrival = 0.2f;

    public Transform? BShadow;

    /// <summary>The trail of a pitch released GOOD or PERFECT.</summary>
    public SceneObject? m_Dust;

    private BBSpline? m_Spline;
    private float m_fEndRate;

    public bool BACTIVE { get; private set; }

    /// <summary>Seconds since the release; 0 again once the pitch is over.</summary>
    public float CUR_TIME { get; private set; }

    /// <summary>The flight time in seconds.</summary>
    public float SecPerMeter { get; private set; }

    public BALL_UPDATE_TYPE UPDATE_TYPE { get; private set; }

    /// <summary>Starts the pitch that the calculator has just built.</summary>
    public void Initialize(TBParameter tbParam, BALL_UPDATE_TYPE eUpdateType) =>
        Start(tbParam.SPLINE, tbParam.BALL_DATA?.m_fEndRate ?? 1, tbParam.SPEED, eUpdateType);

    /// <summary>Starts a pitch from the given ball data, which need not be in the table.</summary>
    public void Initialize(
        SIBallData ballData, BALL_UPDATE_TYPE eUpdateType, Vector3 v3StartPos, Vector3 v3ReleasePos, Quaternion Rot,
        float fBallQuality, float fSecMeter)
    {
        BBSpline spline = BBMath.BuildRealSpline(KOV.TBL.Get<SI2SplineTBL>(), v3ReleasePos, ballData, fBallQuality);
        spline.StartPos = v3StartPos;
        spline.Rotate = Rot;
        Start(spline, ballData.m_fEndRate, fSecMeter, eUpdateType);
    }

    /// <summary>Draws the whole curve of the pitch.</summary>
    public void Retrive4LineRender(LineRenderer drawLine)
    {
        if (m_Spline is { } spline)
        {
            drawLine.Points = [.. spline.BuildVertexList()];
        }
    }

    public void Clear()
    {
        m_Spline = null;
        SecPerMeter = 0;
        Stop();
    }

    /// <summary>Advances the pitch. Returns false when it is over.</summary>
    public bool ForceUpdate(float fDeltaTime)
    {
        CUR_TIME += fDeltaTime;
        if (BACTIVE && CUR_TIME < SecPerMeter)
        {
            Place();
        }
        else
        {
            Stop();
        }

        return BACTIVE;
    }

    /// <summary>Continues the pitch from this many seconds after its release, even if it was over.</summary>
    public void GoTo(float fTime)
    {
        CUR_TIME = MathF.Max(0, fTime);
        BACTIVE = CUR_TIME < SecPerMeter;
        Place();
    }

    public Vector3 GetPosition(float fTime) => m_Spline?.FindPosition(ShareOfFlight(fTime) * m_fEndRate) ?? Vector3.Zero;

    public Vector3 GetPosition() => GetPosition(CUR_TIME);

    public float GetPitchRate() => ShareOfFlight(CUR_TIME);

    public SceneObject GetBaseObject() => Owner;

    public void SetDustState(PITCHER_RELEASE ePitcher) =>
        m_Dust?.SetActive(ePitcher is PITCHER_RELEASE.ePR_GOOD or PITCHER_RELEASE.ePR_PERFECT);

    protected override void GameStep()
    {
        if (UPDATE_TYPE == BALL_UPDATE_TYPE.e_BUT_NORMAL)
        {
            ForceUpdate(KOV.UPDATE_TIME);
        }
    }

    private void Start(BBSpline? spline, float endRate, float seconds, BALL_UPDATE_TYPE eUpdateType)
    {
        m_Spline = spline;
        m_fEndRate = endRate;
        SecPerMeter = seconds;
        UPDATE_TYPE = eUpdateType;
        CUR_TIME = 0;
        BACTIVE = true;
        Place();
    }

    private float ShareOfFlight(float time) => SecPerMeter > 0 ? time / SecPerMeter : 0;

    private void Stop()
    {
        BACTIVE = false;
        CUR_TIME = 0;
    }

    private void Place()
    {
        var position = GetPosition();
        Transform.Position = position;
        if (BShadow is not null)
        {
            BShadow.Position = position with { Y = position.Y < ShadowHeight ? -1 : ShadowHeight };
            BShadow.LocalScale = new Vector3(BBMath.Lerp(ShadowAtRelease, ShadowAtArrival, GetPitchRate()));
        }
    }
}
