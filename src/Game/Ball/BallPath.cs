namespace Longball.Game.Ball;

/// <summary>
/// A ball's whole path, computed in advance: up to four arcs, then up to two rolls. Times are seconds from the launch. One path
/// is reused for ball after ball.
/// </summary>
public abstract partial class BallPath<TArc, TRoll> : LaunchedBall
    where TArc : BallArc
    where TRoll : BallRoll
{
    private readonly BBBallItem[] m_Segments;
    private readonly Vector3 m_v3Outside;

    /// <param name="outside">The position to return for times outside the path.</param>
    protected BallPath(BallField field, Func<BallField, TArc> newArc, Func<BallField, TRoll> newRoll, Vector3 outside)
    {
        Field = field;
        Arcs = [.. Enumerable.Repeat(field, BBMath.ciBallImpactCount).Select(newArc)];
        Rolls = [.. Enumerable.Repeat(field, BBMath.ciBallRollCount).Select(newRoll)];
        m_Segments = [.. Arcs, .. Rolls];
        m_v3Outside = outside;
    }

    public BallField Field { get; }

    protected TArc[] Arcs { get; }

    protected TRoll[] Rolls { get; }

    public void BallItemInitialize()
    {
        BLiveTime = 0;
        foreach (var segment in m_Segments)
        {
            segment.Initialize();
        }
    }

    public BBBallItem? GetCurrentBallItem(float fTime)
    {
        foreach (var segment in m_Segments)
        {
            if (segment.CheckRange(fTime))
            {
                return segment;
            }
        }

        return null;
    }

    public bool IsBouncing(float fTime) => GetCurrentBallItem(fTime) is BallArc;

    public bool IsRolling(float fTime) => GetCurrentBallItem(fTime) is BallRoll;

    public override Vector3 GetPosition(float fTime) => GetCurrentBallItem(fTime)?.CalcGlobalPosition(fTime) ?? m_v3Outside;

    public TArc GetBoundItem(int index) => Arcs[index];

    public TRoll GetRollItem(int index) => Rolls[index];

    public TArc GetFirstBoudItem() => Arcs[0];

    public Vector3 GetImpactPosition(int index) => Arcs[index].BImpactPosition;

    public float GetImpactTime(int index) => Arcs[index].BImpactTime;

    public override Vector3 GetFirstImpactPosition() => GetImpactPosition(0);

    public override float GetFirstImpactTime() => GetImpactTime(0);

    public Vector3 GetLastImpactPosition() => Array.FindLast(Arcs, arc => arc.BActive)?.BImpactPosition ?? Vector3.Zero;

    /// <summary>When the fourth and last arc ends; 0 if there are fewer.</summary>
    public float GetLastImpactTime() => Arcs[^1].BImpactTime;

    /// <summary>Whether the ball is fair and passes the home-run wall, directly or off the fence, before it lands.</summary>
    public bool CheckHomeRun() => !BBMath.IsFoulGround(Arcs[0].BImpactPosition)
        && (Arcs[0].BOverFence || (Arcs[0].BImpactPosition.Y > 0.5f && Arcs[1].BOverFence));

    /// <summary>Whether the first bounce takes the ball past the home-run wall: a ground-rule double if it is fair.</summary>
    public bool Check2BaseRun() => !Arcs[0].BOverFence && Arcs[0].BImpactPosition.Y <= 0.2f && Arcs[1].BOverFence;
}
