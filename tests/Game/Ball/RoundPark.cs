/*
 * Provides a park made of upright bands centred on home plate, and the distance assertion for
 * vectors. With adds a band and returns the same park, so bands are chained before Hit builds a
 * flight against them. Cast tells a flight what a straight segment strikes: it works out where the
 * segment crosses each circle in the requested layers and returns the nearest crossing, or null.
 */
namespace Longball.Game.Tests;

/// <summary>A park of upright rings round home plate, in which every impact can be worked out by hand.</summary>
internal sealed class RoundPark : BallField
{
    private readonly List<(float Radius, float Bottom, float Top, SCENE_LAYER Layer, MeshType Mesh)> _rings = [];

    /// <summary>A fence 3 m high and 100 m away, with the home-run wall above it.</summary>
    public static RoundPark Fenced => new RoundPark()
        .With(100, 0, 3, SCENE_LAYER.eSL_FENCE, MESH_TYPE.eMT_FENCE)
        .With(100, 3, 150, SCENE_LAYER.eSL_HOMERUN_WALL, MESH_TYPE.eMT_HOMERUN_WALL);

    public RoundPark With(float radius, float bottom, float top, SCENE_LAYER layer, MESH_TYPE type)
    {
        _rings.Add((radius, bottom, top, layer, new MeshType { m_MeshType = type }));
        return this;
    }

    public BBHitBall Hit(float force, float elevation, float direction = 0, float sideForce = 0)
    {
        var ball = new BBHitBall(this)
        {
            BForce = force,
            BLHDegree = elevation,
            BLRDegree = direction,
            BHitPos = new Vector3(0, 0.8f, 0),
            BEForce = new Vector3(sideForce, 0, 0),
        };
        ball.BuildBall();
        return ball;
    }

    public override FieldHit? Cast(Vector3 from, Vector3 to, int layers)
    {
        Vector3 start = BBMath.Flat(from);
        Vector3 way = BBMath.Flat(to - from);
        float middle = -Vector3.Dot(start, way) / way.LengthSquared();
        var hits = new List<FieldHit>();
        foreach (var ring in _rings.Where(ring => (layers & BBMath.MakeLayer(ring.Layer)) != 0))
        {
            // Half the distance between both crossings, as a share of the segment. From the plate
            // to x 200 with radius 100, middle is 0 and half 0.5, so only share 0.5 counts. A line
            // that misses the circle, or a vertical one, gives NaN, which fails the range test
            // below.
            float half = MathF.Sqrt(middle * middle - (start.LengthSquared() - ring.Radius * ring.Radius) / way.LengthSquared());
            foreach (int outwards in new[] { -1, 1 })
            {
                float share = middle + outwards * half;
                Vector3 point = Vector3.Lerp(from, to, share);
                if (share is >= 0 and <= 1 && point.Y >= ring.Bottom && point.Y <= ring.Top)
                {
                    // The normal points against the flight: towards the plate when leaving the
                    // circle, away from it when entering.
                    hits.Add(new FieldHit(ring.Mesh, point, -outwards * BBMath.Flat(point) / ring.Radius));
                }
            }
        }

        return hits.Count == 0 ? null : hits.MinBy(hit => Vector3.Distance(from, hit.Point));
    }
}

internal static class Near
{
    public static void Equal(Vector3 expected, Vector3 actual, float tolerance = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"expected {expected}, found {actual}");
}
