namespace Longball.Content.Figures;

/// <summary>Meshes a solid: puts one point in every grid cell that its surface crosses, then spaces the points evenly.</summary>
public sealed class SolidMesher
{
    private const int Block = 4;
    private const int EveningRounds = 3;

    private static readonly Vector3[] s_tetrahedron = [new(1, -1, -1), new(-1, -1, 1), new(-1, 1, -1), new(1, 1, 1)];

    private readonly Field _solid;
    private readonly Vector3 _origin;
    private readonly float _cell;
    private readonly int[] _size;
    private readonly int[] _stride;
    private readonly float[] _samples;
    private readonly Dictionary<int, int> _pointOfCell = [];
    private readonly List<int[]> _quads = [];
    private readonly Surface _surface = new();

    private SolidMesher(Field solid, Vector3 min, Vector3 max, float cell)
    {
        _solid = solid;
        _cell = cell;
        _origin = min;
        _size = [.. Enumerable.Range(0, 3).Select(axis => (int)((max[axis] - min[axis]) / cell) + 2)];
        _stride = [1, _size[0], _size[0] * _size[1]];
        _samples = new float[_stride[2] * _size[2]];
    }

    public static Surface Mesh(Field solid, Vector3 min, Vector3 max, float cell)
    {
        var mesher = new SolidMesher(solid, min, max, cell);
        mesher.Sample();
        mesher._surface.Parts = mesher.CountParts();
        mesher.Connect();
        mesher.Even();
        return mesher._surface;
    }

    private float At(Vector3 p) => (float)_solid(p.X, p.Y, p.Z);

    private int Along(int index, int axis) => index / _stride[axis] % _size[axis];

    private Vector3 Corner(int index) => _origin + (_cell * new Vector3(Along(index, 0), Along(index, 1), Along(index, 2)));

    // Far from the surface only the sign matters, so one sample serves a whole block of corners.
    private void Sample()
    {
        Dictionary<Vector3, float> blocks = [];
        for (int index = 0; index < _samples.Length; index++)
        {
            var block = new Vector3(Along(index, 0) / Block, Along(index, 1) / Block, Along(index, 2) / Block);
            if (!blocks.TryGetValue(block, out float rough))
            {
                rough = At(_origin + (_cell * ((block * Block) + new Vector3((Block - 1) / 2f))));
                blocks[block] = rough;
            }

            _samples[index] = MathF.Abs(rough) > 2 * Block * _cell ? rough : At(Corner(index));
        }
    }

    // Computes the Euler characteristic of the grid inside the solid: the number of separate parts, less the holes through them.
    private int CountParts()
    {
        int parts = 0;
        for (int index = 0; index < _samples.Length; index++)
        {
            for (int axes = 0; axes < 8 && _samples[index] < 0; axes++)
            {
                if (IsFilled(index, axes))
                {
                    parts += int.IsEvenInteger(int.PopCount(axes)) ? 1 : -1;
                }
            }
        }

        return parts;
    }

    // Whether a corner, edge, face or cell of the grid lies inside the solid. That part of the grid extends from the corner with
    // this index along the axes whose bits are set.
    private bool IsFilled(int index, int axes)
    {
        if (axes == 0)
        {
            return _samples[index] < 0;
        }

        int axis = int.TrailingZeroCount(axes);
        int others = axes & (axes - 1);
        return Along(index, axis) < _size[axis] - 1 && IsFilled(index, others) && IsFilled(index + _stride[axis], others);
    }

    private void Connect()
    {
        for (int index = 0; index < _samples.Length; index++)
        {
            for (int axis = 0; axis < 3; axis++)
            {
                int second = (axis + 1) % 3;
                int third = (axis + 2) % 3;
                int next = index + _stride[axis];
                if (next >= _samples.Length || _samples[index] < 0 == _samples[next] < 0
                    || Along(index, axis) == _size[axis] - 1 || OnRim(index, second) || OnRim(index, third))
                {
                    continue;
                }

                Vector3 crossing =
                    Vector3.Lerp(Corner(index), Corner(next), _samples[index] / (_samples[index] - _samples[next]));
                int[] cells = [index - _stride[second] - _stride[third], index - _stride[third], index, index - _stride[second]];
                int[] quad = [.. cells.Select(around => PointOf(around, crossing))];
                if (_samples[index] >= 0)
                {
                    Array.Reverse(quad);
                }

                _quads.Add(quad);
            }
        }
    }

    private bool OnRim(int index, int axis) => Along(index, axis) == 0 || Along(index, axis) == _size[axis] - 1;

    private int PointOf(int cellIndex, Vector3 crossing)
    {
        if (!_pointOfCell.TryGetValue(cellIndex, out int point))
        {
            Vector3 middle = Corner(cellIndex) + new Vector3(_cell / 2);
            point = _surface.Add(Vector3.Lerp(crossing, middle, .7f), default);
            _pointOfCell[cellIndex] = point;
        }

        return point;
    }

    private void Even()
    {
        List<Vector3> points = _surface.Points;
        for (int round = 0; round < EveningRounds; round++)
        {
            var sums = new Vector4[points.Count];
            foreach (int[] quad in _quads)
            {
                for (int i = 0; i < 4; i++)
                {
                    sums[quad[i]] += new Vector4(points[quad[(i + 1) % 4]] + points[quad[(i + 3) % 4]], 2);
                }
            }

            for (int i = 0; i < points.Count; i++)
            {
                points[i] = Drop(Vector3.Lerp(points[i], sums[i].AsVector3() / sums[i].W, .6f));
            }
        }

        for (int i = 0; i < points.Count; i++)
        {
            points[i] = Drop(points[i]);
            _surface.Normals[i] = Maths.Normalized(Slope(points[i], MathF.Max(.35f * _cell, 1.8f), out _));
        }

        _quads.ForEach(quad => _surface.AddQuad(quad[0], quad[1], quad[2], quad[3]));
    }

    private Vector3 Drop(Vector3 point)
    {
        Vector3 slope = Slope(point, _cell / 8, out float height);
        Vector3 move = slope * height / MathF.Max(slope.LengthSquared(), .05f);
        return point - (move * MathF.Min(1, _cell / MathF.Max(move.Length(), 1e-6f)));
    }

    private Vector3 Slope(Vector3 point, float reach, out float height)
    {
        Vector3 sum = default;
        height = 0;
        foreach (Vector3 corner in s_tetrahedron)
        {
            float value = At(point + (corner * reach));
            sum += corner * value;
            height += value / 4;
        }

        return sum / (4 * reach);
    }
}
