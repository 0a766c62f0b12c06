namespace Longball.Game.Scene;

/// <summary>
/// The ground plan of a park: 48 sectors of wall, with a corner at each foul pole, and what lies behind every sector. Both the
/// visible park and its colliders are made from it.
/// </summary>
public sealed class ParkPlan
{
    public const int SectorCount = 48;

    /// <summary>Number of sectors between the centre sector and each foul pole.</summary>
    public const int FairSectors = 10;

    /// <summary>Outline of the mound as pairs of radius and height, from its edge to its middle.</summary>
    public static readonly Vector2[] MoundOutline = [new(2.85f, 0), new(0.95f, 0.25f), new(0, 0.25f)];

    public static readonly Vector3 MoundCenter = new(0, 0, 18);
    public static readonly Vector2 BoardHalfSize = new(13.5f, 5.9f);

    private readonly float[] m_Fence;

    public ParkPlan(ParkSheet sheet)
    {
        m_Fence = sheet["fence"].Numbers;
        List<Vector3> right = HalfCorners(1);
        List<Vector3> left = HalfCorners(-1);
        Vector3[] corners = [left[0], .. right, .. left.Skip(1).Reverse()];
        Vector3 Corner(int i) => corners[(i + SectorCount) % SectorCount];
        Vector3 Outward(int i) => Vector3.Cross(Corner(i + 1) - Corner(i - 1), Vector3.UnitY).Normalized();
        Sectors = [.. Enumerable.Range(0, SectorCount)
            .Select(k => new Sector(k, Corner(k), Corner(k + 1), Outward(k), Outward(k + 1), sheet))];
    }

    /// <summary>In order from centre field past first base; sector 24 lies behind home.</summary>
    public Sector[] Sectors { get; }

    public Vector3 BoardCenter => new(0, 17.5f, FenceDistance(0) + 18.5f);

    /// <summary>The point at a distance from home; 0 degrees is centre field, 45 the first-base line.</summary>
    public static Vector3 Toward(float degrees, float distance) => Maths.Euler(0, degrees, 0).Rotate(Vector3.UnitZ * distance);

    public float FenceDistance(float degrees)
    {
        float place = (degrees + 45) / 15;
        int span = Math.Clamp((int)place, 0, m_Fence.Length - 2);
        Vector3 At(int i) => new(m_Fence[Math.Clamp(span + i, 0, m_Fence.Length - 1)]);
        return CatmullRom(At(-1), At(0), At(1), At(2), place - span).X;
    }

    private static Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        Maths.Bezier(b, b + (c - a) / 6, c - (d - b) / 6, c, t);

    /// <summary>The point at a share of a path's length.</summary>
    private static Vector3 Along(List<Vector3> path, float share)
    {
        float left = share * path.Zip(path.Skip(1), Vector3.Distance).Sum();
        for (int i = 1; i < path.Count; i++)
        {
            float step = Vector3.Distance(path[i - 1], path[i]);
            if (left < step)
            {
                return Vector3.Lerp(path[i - 1], path[i], left / step);
            }

            left -= step;
        }

        return path[^1];
    }

    /// <summary>Returns the wall's 24 corners on one side, from centre field to behind home.</summary>
    private List<Vector3> HalfCorners(int side)
    {
        const int FoulCorners = SectorCount / 2 - FairSectors - 1;
        const int StepsPerSpan = 12;
        List<Vector3> fair = [.. Enumerable.Range(0, 46).Select(degree => Toward(degree * side, FenceDistance(degree * side)))];
        float pole = FenceDistance(45 * side);
        Vector3 BesideLine(float along, float outside) => Toward(45 * side, along) + Toward(135 * side, outside);
        Vector3[] guides =
        [
            fair[30], fair[45], BesideLine(0.857f * pole, 4.5f), BesideLine(0.612f * pole, 9.5f), BesideLine(30, 14),
            BesideLine(8, 17), new(8.5f * side, 0, -17.2f), new(0, 0, -19.5f), new(-8.5f * side, 0, -17.2f),
        ];
        List<Vector3> foul = [];
        for (int step = 0; step < (guides.Length - 3) * StepsPerSpan; step++)
        {
            (int span, int part) = Math.DivRem(step, StepsPerSpan);
            foul.Add(CatmullRom(guides[span], guides[span + 1], guides[span + 2], guides[span + 3], (float)part / StepsPerSpan));
        }

        foul.Add(guides[^2]);
        return
        [
            .. Enumerable.Range(0, FairSectors + 1).Select(i => Along(fair, (i + 0.5f) / (FairSectors + 0.5f))),
            .. Enumerable.Range(1, FoulCorners).Select(i => Along(foul, i / (FoulCorners + 0.5f))),
        ];
    }
}
