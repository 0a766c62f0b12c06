namespace Longball.Content.Figures;

/// <summary>Finds the surface of a solid: one point in every grid cell that it crosses, then evened out along it.</summary>
public sealed class SolidMesher
{
    private const int Block = 4;
    private const int EveningRounds = 3;

    private static readonly Vector3[] Tetrahedron = [new(1, -1, -1), new(-1, -1, 1), new(-1, 1, -1), new(1, 1, 1)];

    private readonly Field solid;
    private readonly Vector3 origin;
    private readonly float cell;
    private readonly int[] size;
    private readonly int[] stride;
    private readonly float[] samples;
    private readonly Dictionary<int, int> pointOfCell = [];
    private readonly List<int[]> quads = [];
    private readonly Surface surface = new();

    private SolidMesher(Field solid, Vector3 min, Vector3 max, float cell)
    {
        this.solid = solid;
        this.cell = cell;
        origin = min;
        size = [.. Enumerable.Range(0, 3).Select(axis => (int)((max[axis] - min[axis]) / cell) + 2)];
        stride = [1, size[0], size[0] * size[1]];
        samples = new float[stride[2] * size[2]];
    }

    public static Surface Mesh(Field solid, Vector3 min, Vector3 max, float cell)
    {
        var mesher = new SolidMesher(solid, min, max, cell);
        mesher.Sample();
        mesher.Connect();
        mesher.Even();
        return mesher.surface;
    }

    private float At(Vector3 p) => (float)solid(p.X, p.Y, p.Z);

    private int Along(int index, int axis) => index / stride[axis] % size[axis];

    private Vector3 Corner(int index) => origin + (cell * new Vector3(Along(index, 0), Along(index, 1), Along(index, 2)));

    // Far from the surface only the sign matters, so one sample serves a whole block of corners.
    private void Sample()
    {
        Dictionary<Vector3, float> blocks = [];
        for (int index = 0; index < samples.Length; index++)
        {
            var block = new Vector3(Along(index, 0) / Block, Along(index, 1) / Block, Along(index, 2) / Block);
            if (!blocks.TryGetValue(block, out float rough))
            {
                blocks[block] = rough = At(origin + (cell * ((block * Block) + new Vector3((Block - 1) / 2f))));
            }

            samples[index] = MathF.Abs(rough) > 2 * Block * cell ? rough : At(Corner(index));
        }
    }

    private void Connect()
    {
        for (int index = 0; index < samples.Length; index++)
        {
            for (int axis = 0; axis < 3; axis++)
            {
                (int second, int third) = ((axis + 1) % 3, (axis + 2) % 3);
                int next = index + stride[axis];
                if (next >= samples.Length || samples[index] < 0 == samples[next] < 0
                    || Along(index, axis) == size[axis] - 1 || OnRim(index, second) || OnRim(index, third))
                {
                    continue;
                }

                Vector3 crossing = Vector3.Lerp(Corner(index), Corner(next), samples[index] / (samples[index] - samples[next]));
                int[] cells = [index - stride[second] - stride[third], index - stride[third], index, index - stride[second]];
                int[] quad = [.. cells.Select(around => PointOf(around, crossing))];
                if (samples[index] >= 0)
                {
                    Array.Reverse(quad);
                }

                quads.Add(quad);
            }
        }
    }

    private bool OnRim(int index, int axis) => Along(index, axis) == 0 || Along(index, axis) == size[axis] - 1;

    private int PointOf(int cellIndex, Vector3 crossing)
    {
        if (!pointOfCell.TryGetValue(cellIndex, out int point))
        {
            pointOfCell[cellIndex] = point = surface.Add(Vector3.Lerp(crossing, Corner(cellIndex) + new Vector3(cell / 2), .7f), default);
        }

        return point;
    }

    private void Even()
    {
        List<Vector3> points = surface.Points;
        for (int round = 0; round < EveningRounds; round++)
        {
            var sums = new Vector4[points.Count];
            foreach (int[] quad in quads)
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
            surface.Normals[i] = Maths.Normalized(Slope(points[i], MathF.Max(.35f * cell, 1.8f), out _));
        }

        quads.ForEach(quad => surface.AddQuad(quad[0], quad[1], quad[2], quad[3]));
    }

    private Vector3 Drop(Vector3 point)
    {
        Vector3 slope = Slope(point, cell / 8, out float height);
        Vector3 move = slope * height / MathF.Max(slope.LengthSquared(), .05f);
        return point - (move * MathF.Min(1, cell / MathF.Max(move.Length(), 1e-6f)));
    }

    private Vector3 Slope(Vector3 point, float reach, out float height)
    {
        Vector3 sum = default;
        height = 0;
        foreach (Vector3 corner in Tetrahedron)
        {
            float value = At(point + (corner * reach));
            sum += corner * value;
            height += value / 4;
        }

        return sum / (4 * reach);
    }
}
