namespace Longball.Game.Ball;

/// <summary>A ball in the scene that plays back a finished path, with its shadow below it.</summary>
public abstract partial class FlyingBall : GameStepComponent, BObject
{
    /// <summary>Height at which shadows and marks are drawn.</summary>
    protected const float MarkHeight = 0.3f;

    public Transform? BShadow;

    public bool IsActive { get; protected set; }

    /// <summary>Seconds since the launch.</summary>
    public float BActionTime { get; protected set; }

    public BALL_UPDATE_TYPE UPDATE_TYPE { get; protected set; }

    public float BLiveTime => Flight.BLiveTime;

    /// <summary>The path that the ball plays back.</summary>
    protected abstract LaunchedBall Flight { get; }

    /// <summary>A ball that is lower than this has no shadow.</summary>
    protected virtual float LowestShadow => MarkHeight;

    public virtual Vector3 GetPosition(float fTime) => Flight.GetPosition(fTime);

    public Vector3 GetPosition() => GetPosition(MathF.Min(BActionTime, BLiveTime));

    public Vector3 GetFirstImpactPosition() => Flight.GetFirstImpactPosition();

    public float GetFirstImpactTime() => Flight.GetFirstImpactTime();

    public SceneObject GetBaseObject() => Owner;

    public virtual void Initialize()
    {
        IsActive = false;
        BActionTime = 0;
        UPDATE_TYPE = BALL_UPDATE_TYPE.e_BUT_NORMAL;
        Transform.LocalScale = Vector3.One;
        Flight.Initialize();
    }

    public void ForceUpdate(float fDelta)
    {
        if (BallUpdate(fDelta))
        {
            PlaceMarks(Transform.Position);
        }
    }

    /// <summary>Moves the ball, but not its shadow and marks. Returns false if it was inactive or has just been hidden.</summary>
    public bool BallUpdate(float fDelta)
    {
        if (!IsActive)
        {
            return false;
        }

        BActionTime += fDelta;
        if (BActionTime <= BLiveTime)
        {
            Transform.Position = GetPosition() + BBMath.cfBallImpactY * Vector3.UnitY;
            ReportProgress();
        }
        else
        {
            Finish();
        }

        return Owner.ActiveSelf;
    }

    protected override void GameStep()
    {
        if (!IsDriven)
        {
            ForceUpdate(KOV.UPDATE_TIME);
        }
    }

    /// <summary>Raises the play events that have fallen due while the ball moves.</summary>
    protected abstract void ReportProgress();

    /// <summary>Runs in every update after the path's end, until the ball stops being active.</summary>
    protected abstract void Finish();

    /// <summary>Starts the ball on the path that has just been built.</summary>
    protected void Start(BALL_UPDATE_TYPE eUpdateType)
    {
        UPDATE_TYPE = eUpdateType;
        SetActive(true);
        Transform.Position = Flight.BHitPos;
    }

    protected void ComeToRest()
    {
        IsActive = false;
        Transform.Position = GetPosition();
    }

    protected virtual void PlaceMarks(Vector3 ball)
    {
        if (BShadow is null)
        {
            return;
        }

        float size = BBMath.Lerp(1, 3, MathF.Min(ball.Y / 8, 1));
        BShadow.Position = ball with { Y = ball.Y < LowestShadow ? -1 : MarkHeight };
        BShadow.LocalScale = new Vector3(size, 1, size);
    }

    protected static void Raise(PLAY_EVENT playEvent, object? parameter = null) =>
        KOV.TPLAY_MANAGER?.OnPlayEvent(playEvent, parameter);
}
