namespace Longball.Game.Ball;

// Queries for fielders and the simulation, which the playback of a path does not need.
public abstract partial class BallPath<TArc, TRoll>
{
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

    /// <summary>When the last arc of the path ends; 0 if the path has no arc.</summary>
    public float GetBouncingTime() => Array.FindLast(Arcs, static arc => arc.BActive)?.BImpactTime ?? 0;

    public Vector3 GetPositionFromDistance(float fDist) => GetPosition(GetReachTime(fDist));

    public Vector3 GetFirstReachYPosition(float fY, out float fTime) => Arcs[0].CalcRateReachYPosition(fY, out fTime);

    public float GetFirstMaxBoudPosition() => Arcs[0].GetMaxHeight();

    /// <summary>The first arc that does not end before this time; −1 if there is none.</summary>
    public bool CalcBoundIndex(float fTime, out int Index) => FindUnended(Arcs, fTime, out Index);

    /// <summary>The first roll that does not end before this time; −1 if there is none.</summary>
    public bool CalcRollIndex(float fTime, out int Index) => FindUnended(Rolls, fTime, out Index);

    /// <summary>Finds the first arc that passes the home-run wall; false if there is none.</summary>
    public bool CheckOverFence(out int index)
    {
        index = Math.Max(Array.FindIndex(Arcs, arc => arc.BOverFence), 0);
        return Arcs[index].BOverFence;
    }

    /// <summary>The first recorded impact of a thrown ball on the fence, a net or the stands. Batted balls record none.</summary>
    public bool CalcFenseImpactPosition(out Vector3 v3ImpactPos)
    {
        var stopped = Array.Find(m_Segments, segment => segment.BImpactFense);
        v3ImpactPos = stopped?.BImpactPosition ?? Vector3.Zero;
        return stopped is not null;
    }

    private static bool FindUnended(BBBallItem[] segments, float time, out int index)
    {
        for (index = 0; index < segments.Length; index++)
        {
            if (segments[index].BActive && segments[index].BImpactTime >= time)
            {
                return true;
            }
        }

        index = -1;
        return false;
    }
}
