namespace Longball.Game.Ball;

/// <summary>
/// A ball's whole way, worked out at the moment it leaves the bat or the hand: up to four arcs, then up to two rolls. Set the
/// launch values, build, then ask; times are seconds from the launch. One path is reused for ball after ball.
/// </summary>
public abstract class BallPath<TArc, TRoll>
    where TArc : BallArc
    where TRoll : BallRoll
{
    private readonly BBBallItem[] m_Segments;
    private readonly Vector3 m_v3Outside;

    /// <summary>The last argument is the position reported for times outside the path.</summary>
    protected BallPath(BallField field, Func<BallField, TArc> newArc, Func<BallField, TRoll> newRoll, Vector3 outside)
    {
        Field = field;
        Arcs = [.. Enumerable.Repeat(field, BBMath.ciBallImpactCount).Select(newArc)];
        Rolls = [.. Enumerable.Repeat(field, BBMath.ciBallRollCount).Select(newRoll)];
        m_Segments = [.. Arcs, .. Rolls];
        m_v3Outside = outside;
    }

    public BallField Field { get; }

    public float BForce { get; set; }

    public float BLHDegree { get; set; }

    public float BLRDegree { get; set; }

    public Vector3 BHitPos { get; set; }

    public Vector3 BEForce { get; set; }

    /// <summary>When the ball comes to rest.</summary>
    public float BLiveTime { get; protected set; }

    protected TArc[] Arcs { get; }

    protected TRoll[] Rolls { get; }

    /// <summary>Clears the launch values and the live time; the segments stay until the next build.</summary>
    public void Initialize()
    {
        BForce = 0;
        BLHDegree = 0;
        BLRDegree = 0;
        BHitPos = Vector3.Zero;
        BEForce = Vector3.Zero;
        BLiveTime = 0;
    }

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

    public Vector3 GetPosition(float fTime) => GetCurrentBallItem(fTime)?.CalcGlobalPosition(fTime) ?? m_v3Outside;

    public Vector3 GetLastPosition() => GetPosition(BLiveTime);

    public TArc GetBoundItem(int index) => Arcs[index];

    public TRoll GetRollItem(int index) => Rolls[index];

    public TArc GetFirstBoudItem() => Arcs[0];

    public Vector3 GetImpactPosition(int index) => Arcs[index].BImpactPosition;

    public float GetImpactTime(int index) => Arcs[index].BImpactTime;

    public Vector3 GetFirstImpactPosition() => GetImpactPosition(0);

    public float GetFirstImpactTime() => GetImpactTime(0);

    public Vector3 GetLastImpactPosition() => Array.FindLast(Arcs, arc => arc.BActive)?.BImpactPosition ?? Vector3.Zero;

    /// <summary>The end of the last possible arc: 0 for a path that uses fewer.</summary>
    public float GetLastImpactTime() => Arcs[^1].BImpactTime;

    public float GetFirstMaxBoudPosition() => Arcs[0].GetMaxHeight();

    public Vector3 GetFirstReachYPosition(float fY, out float fTime) => Arcs[0].CalcRateReachYPosition(fY, out fTime);

    /// <summary>The first arc that has not ended by then; −1 when all have.</summary>
    public bool CalcBoundIndex(float fTime, out int Index)
    {
        Index = 0;
        while (Index < Arcs.Length && Arcs[Index].BImpactTime < fTime)
        {
            Index++;
        }
        bool found = Index < Arcs.Length;
        Index = found ? Index : -1;
        return found;
    }

    /// <summary>When the ball has covered a distance along the ground; 0 when it stops short.</summary>
    public float GetReachTime(float fDist)
    {
        foreach (var segment in m_Segments)
        {
            float length = segment.CalcImpactDistance();
            if (segment.BActive && fDist <= length)
            {
                return segment.BStartTime + segment.CalcReachTime(fDist);
            }
            fDist -= length;
        }
        return 0;
    }

    public Vector3 GetPositionFromDistance(float fDist) => GetPosition(GetReachTime(fDist));

    /// <summary>Over the wall on the fly, or off the top of the fence.</summary>
    public bool CheckHomeRun() => Arcs[0].BOverFence || (Arcs[0].BImpactPosition.Y > 0.5f && Arcs[1].BOverFence);

    /// <summary>Over the wall off the ground.</summary>
    public bool Check2BaseRun() => !Arcs[0].BOverFence && Arcs[0].BImpactPosition.Y <= 0.2f && Arcs[1].BOverFence;
}
