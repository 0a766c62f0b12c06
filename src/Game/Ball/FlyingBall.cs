namespace Longball.Game.Ball;

/// <summary>A ball in the scene that plays back a finished path, with its shadow below it.</summary>
public abstract class FlyingBall : Component, BObject
{
    /// <summary>Shadows and marks are laid out at this height; a ball that is lower has no shadow.</summary>
    protected const float MarkHeight = 0.3f;

    public Transform? BShadow;

    public bool IsActive { get; protected set; }

    /// <summary>Seconds since the launch.</summary>
    public float BActionTime { get; protected set; }

    public BALL_UPDATE_TYPE UPDATE_TYPE { get; protected set; }

    public abstract float BLiveTime { get; }

    public abstract Vector3 GetPosition(float fTime);

    public Vector3 GetPosition() => GetPosition(MathF.Min(BActionTime, BLiveTime));

    public SceneObject GetBaseObject() => Owner;

    public virtual void Initialize()
    {
        IsActive = false;
        BActionTime = 0;
        UPDATE_TYPE = BALL_UPDATE_TYPE.e_BUT_NORMAL;
        Transform.LocalScale = Vector3.One;
    }

    public void ForceUpdate(float fDelta)
    {
        if (!IsActive)
        {
            return;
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
        PlaceMarks(Transform.Position);
    }

    protected override void Update()
    {
        if (UPDATE_TYPE is not (BALL_UPDATE_TYPE.e_BUT_OUTSIDE or BALL_UPDATE_TYPE.e_BUT_TBEPLAYER))
        {
            ForceUpdate(KOV.UPDATE_TIME);
        }
    }

    /// <summary>Raises the play events that have fallen due while the ball moves.</summary>
    protected abstract void ReportProgress();

    /// <summary>Runs in every update after the path's end, until the ball stops being active.</summary>
    protected abstract void Finish();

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
        BShadow.Position = ball with { Y = ball.Y < MarkHeight ? -1 : MarkHeight };
        BShadow.LocalScale = new Vector3(size, 1, size);
    }

    protected static void Raise(PLAY_EVENT playEvent, object? parameter = null) =>
        KOV.TPLAY_MANAGER?.OnPlayEvent(playEvent, parameter);
}
