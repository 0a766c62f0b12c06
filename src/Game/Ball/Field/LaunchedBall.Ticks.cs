namespace Longball.Game.Ball;

// Members for the turn simulation, which counts time in milliseconds from the start of a turn.
public abstract partial class LaunchedBall
{
    /// <summary>The tick at which the ball was launched.</summary>
    public int CREATE_TIME_4SIMUL { get; set; }

    public BBALL_STATUS BSTATUS { get; set; }

    /// <summary>The horizontal direction of the launch, as a rotation. The setter ignores the rotation's tilt.</summary>
    public Quaternion BRotate
    {
        get => BBMath.Yaw(BLRDegree);
        set => BLRDegree = BBMath.XZAngle360(Vector3.Zero, Vector3.Transform(Vector3.UnitZ, value));
    }

    /// <summary>Seconds from the launch to a tick.</summary>
    public float CalcActionTime(int tLine) => (tLine - CREATE_TIME_4SIMUL) * 0.001f;

    public Vector3 GetPositionAtTick(int tLine) => GetPosition(CalcActionTime(tLine));
}
