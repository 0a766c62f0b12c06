namespace Longball.Content.Maps;

/// <summary>
/// The shape of a prop's part. A lamp is a shining box, a light a shining ball, and a gem a post with few sides.
/// </summary>
public enum PartShape
{
    Box,
    Post,
    Gem,
    Roof,
    Ball,
    Lamp,
    Light,
}

/// <summary>One convex piece of a prop. Its <paramref name="Faces"/> are polygons; a ball or a light has none.</summary>
public sealed record PropPart(SheetRow Row, PartShape Shape, Vector3 Centre, Vector3 Size, Vector3[][] Faces)
{
    public string Color => Row["color"];

    public bool Shines => Shape is PartShape.Lamp or PartShape.Light;
}

/// <summary>A tree, a house or anything else that stands on a map, built from a few simple solids.</summary>
public sealed class Prop
{
    public Prop(IEnumerable<SheetRow> rows)
    {
        Parts = [.. rows.SelectMany(PartsOf)];
        Radius = Parts.Max(part => MathF.Abs(part.Centre.X) + part.Size.X / 2);
        Height = Parts.Max(part => part.Centre.Y + part.Size.Y / 2);
    }

    public PropPart[] Parts { get; }

    public float Radius { get; }

    public float Height { get; }

    private static IEnumerable<PropPart> PartsOf(SheetRow row)
    {
        var shape = row.Choice<PartShape>("shape");
        var size = new Vector3(Numbers(row, "size", 3));
        float[] lean = Numbers(row, "lean", 2);
        float[] step = Numbers(row, "step", 5);
        Vector3[][] faces = FacesOf(shape, size, row["top"].Length > 0 ? row.Number<float>("top") : 1);
        for (int copy = 0; copy < Math.Max(1, Numbers(row, "copies", 1)[0]); copy++)
        {
            Vector3 foot = new Vector3(Numbers(row, "at", 3)) + new Vector3(step) * copy;
            Quaternion turn = Maths.Euler(0, lean[1] + step[4] * copy, lean[0] + step[3] * copy);
            Vector3 Place(Vector3 corner) => foot + turn.Rotate(corner);
            yield return new(
                row, shape, Place(new(0, size.Y / 2, 0)), size, [.. faces.Select(face => face.Select(Place).ToArray())]);
        }
    }

    private static float[] Numbers(SheetRow row, string column, int count) => row.Numbers<float>(column) switch
    {
        [] => new float[count],
        var numbers when numbers.Length == count => numbers,
        _ => throw row.Fail($"{column} needs {count} numbers"),
    };

    private static Vector3[][] FacesOf(PartShape shape, Vector3 size, float top)
    {
        Vector3[] outline = shape switch
        {
            PartShape.Ball or PartShape.Light => [],
            PartShape.Post => Ring(24),
            PartShape.Gem => Ring(7),
            _ => [new(-0.5f, 0, -0.5f), new(0.5f, 0, -0.5f), new(0.5f, 0, 0.5f), new(-0.5f, 0, 0.5f)],
        };
        Vector3 narrowing = shape == PartShape.Roof ? new(1, 1, 0) : new(top);
        Vector3[] low = [.. outline.Select(corner => corner * size)];
        Vector3[] high = [.. low.Select(corner => (corner * narrowing) with { Y = size.Y })];
        int Next(int i) => (i + 1) % low.Length;
        Vector3[] Side(Vector3 corner, int i) => [corner, low[Next(i)], high[Next(i)], high[i]];
        return low.Length == 0 ? [] : [low, .. low.Select(Side), high];
    }

    private static Vector3[] Ring(int corners) =>
        [.. Enumerable.Range(0, corners).Select(i => Maths.Euler(0, i * 360f / corners, 0).Rotate(new(0.5f, 0, 0)))];
}
