namespace Longball.Content.Figures;

/// <summary>How far a reduced surface may stray, and how long its edges may get, in millimetres.</summary>
public readonly record struct Coarseness(float Tolerance, float LongestEdge, float LeastNormalAgreement);

/// <summary>
/// Reduces a surface by merging points into their neighbours, beginning with those that change its shape least.
/// </summary>
public sealed class SurfaceReducer
{
    private const float Thinnest = .12f;

    private readonly Surface _surface;
    private readonly Coarseness _limits;
    private readonly Func<int, int, bool> _alike;
    private readonly List<int[]>[] _around;
    private readonly Quadric[] _quadrics;
    private readonly int[] _versions;
    private readonly PriorityQueue<(int From, int To, int Version), double> _merges = new();

    private SurfaceReducer(Surface surface, Coarseness limits, Func<int, int, bool> alike)
    {
        _surface = surface;
        _limits = limits;
        _alike = alike;
        _around = [.. surface.Points.Select(_ => new List<int[]>())];
        _quadrics = [.. surface.Points.Select(_ => new Quadric())];
        _versions = new int[_around.Length];
    }

    /// <param name="surface">The surface to reduce. It is not changed.</param>
    /// <param name="limits">How far to reduce it.</param>
    /// <param name="alike">Whether two points, by index, have bone weights so similar that they may merge.</param>
    public static Surface Reduce(Surface surface, Coarseness limits, Func<int, int, bool> alike)
    {
        var reducer = new SurfaceReducer(surface, limits, alike);
        int[][] triangles = [.. surface.Triangles.Chunk(3)];
        reducer.Run(triangles);
        return surface.Keep(triangles.Where(triangle => triangle[0] >= 0).SelectMany(triangle => triangle));
    }

    private void Run(int[][] triangles)
    {
        foreach (int[] triangle in triangles)
        {
            Vector3 cross = _surface.Cross(triangle[0], triangle[1], triangle[2]);
            foreach (int corner in triangle)
            {
                _around[corner].Add(triangle);
                _quadrics[corner].AddPlane(Maths.Normalized(cross), _surface.Points[corner], cross.Length());
            }
        }

        for (int point = 0; point < _around.Length; point++)
        {
            Neighbours(point).ForEach(other => Offer(point, other));
        }

        while (_merges.TryDequeue(out (int From, int To, int Version) merge, out _))
        {
            if (merge.Version == _versions[merge.From] + _versions[merge.To] && CanMerge(merge.From, merge.To))
            {
                Merge(merge.From, merge.To);
            }
        }
    }

    private List<int> Neighbours(int point)
    {
        List<int> found = new(8);
        foreach (int[] triangle in _around[point])
        {
            foreach (int corner in triangle)
            {
                if (corner != point && !found.Contains(corner))
                {
                    found.Add(corner);
                }
            }
        }

        return found;
    }

    private void Offer(int from, int to)
    {
        Vector3 target = _surface.Points[to];
        double error =
            (_quadrics[from].At(target) + _quadrics[to].At(target)) / (_quadrics[from].Area + _quadrics[to].Area + 1e-9);
        if (error < _limits.Tolerance * _limits.Tolerance
            && Vector3.Dot(_surface.Normals[from], _surface.Normals[to]) > _limits.LeastNormalAgreement && _alike(from, to))
        {
            double shortFirst = 1e-4 * Vector3.DistanceSquared(target, _surface.Points[from]);
            _merges.Enqueue((from, to, _versions[from] + _versions[to]), error + shortFirst);
        }
    }

    private bool CanMerge(int from, int to)
    {
        List<int> neighbours = Neighbours(from);
        bool onOpenEdge = neighbours.Count != _around[from].Count;
        if (onOpenEdge || Neighbours(to).Count(neighbours.Contains) != 2)
        {
            return false;
        }

        foreach (int[] triangle in _around[from])
        {
            int at = Array.IndexOf(triangle, from);
            int b = triangle[(at + 1) % 3];
            int c = triangle[(at + 2) % 3];
            if (b == to || c == to)
            {
                continue;
            }

            Vector3 cross = _surface.Cross(to, b, c);
            float longest = MathF.Max(Distance(b, c), MathF.Max(Distance(to, b), Distance(to, c)));
            if (longest > _limits.LongestEdge || cross.Length() < Thinnest * longest * longest
                || Vector3.Dot(Maths.Normalized(cross), Maths.Normalized(_surface.Cross(from, b, c))) < .5f)
            {
                return false;
            }
        }

        return true;
    }

    private float Distance(int a, int b) => Vector3.Distance(_surface.Points[a], _surface.Points[b]);

    private void Merge(int from, int to)
    {
        foreach (int[] triangle in _around[from].ToArray())
        {
            if (triangle.Contains(to))
            {
                Array.ForEach(triangle, corner => _around[corner].Remove(triangle));
                triangle[0] = -1;
            }
            else
            {
                triangle[Array.IndexOf(triangle, from)] = to;
                _around[to].Add(triangle);
            }
        }

        _around[from].Clear();
        _quadrics[to].Add(_quadrics[from]);
        _versions[from]++;
        _versions[to]++;
        foreach (int other in Neighbours(to))
        {
            Offer(to, other);
            Offer(other, to);
        }
    }

    /// <summary>The summed squared distance from a set of planes, weighted by their areas.</summary>
    private sealed class Quadric
    {
        private readonly double[] _terms = new double[16];

        public double Area { get; private set; }

        public void AddPlane(Vector3 normal, Vector3 point, double area)
        {
            double offset = -(((double)normal.X * point.X) + ((double)normal.Y * point.Y) + ((double)normal.Z * point.Z));
            ReadOnlySpan<double> plane = [normal.X, normal.Y, normal.Z, offset];
            for (int i = 0; i < _terms.Length; i++)
            {
                _terms[i] += area * plane[i / 4] * plane[i % 4];
            }

            Area += area;
        }

        public void Add(Quadric other)
        {
            for (int i = 0; i < _terms.Length; i++)
            {
                _terms[i] += other._terms[i];
            }

            Area += other.Area;
        }

        public double At(Vector3 point)
        {
            ReadOnlySpan<double> p = [point.X, point.Y, point.Z, 1];
            double sum = 0;
            for (int i = 0; i < _terms.Length; i++)
            {
                sum += _terms[i] * p[i / 4] * p[i % 4];
            }

            return sum;
        }
    }
}
