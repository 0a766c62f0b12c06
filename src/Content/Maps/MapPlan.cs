namespace Longball.Content.Maps;

/// <summary>A point on a road or in water, and how far the road or water extends to each side.</summary>
public readonly record struct Reach(Vector2 Centre, float Radius);

/// <summary>The contents of one area's map. Positions are layout units from the top left corner, without the margin.</summary>
public sealed class MapPlan
{
    public const int Height = 1640;
    public const int Column = 720;

    /// <summary>By how much the picture is wider than <see cref="Column"/> on each side, to fill wide windows.</summary>
    public const int Margin = 280;
    public const float RoadRadius = 25;
    public const float ParkRadius = 190;

    /// <summary>Factor by which the slanted view shortens the ground.</summary>
    public const float Squash = 0.72f;

    public static readonly Vector2 HomePlate = new(360, 335);

    private const float SampleGap = 4;

    private readonly SheetRow _row;

    private MapPlan(SheetRow row, List<SheetRow> scenery, Dictionary<string, Prop> props)
    {
        _row = row;
        Area = row.Number<int>("area");
        Props = props;
        Scenery = scenery.FindAll(entry => entry.Number<int>("area") == Area);

        Vector3[] route = Points("route", row["route"]);
        Stages = [.. route.Skip(1).Select(point => point.AsVector2())];
        int stages = Area == 0 ? 1 : Pitcher.PerClub;
        if (Stages.Length != stages)
        {
            throw row.Fail($"column route: the entry and {stages} stages are needed, not {Stages.Length}");
        }

        Road = Smooth([.. route, new(HomePlate + new Vector2(0, 85), RoadRadius), new(HomePlate, RoadRadius)]);
        string[] bodies = row["water"].Split(';', StringSplitOptions.RemoveEmptyEntries);
        Water = [.. bodies.SelectMany(body => Smooth(Points("water", body)))];
    }

    public int Area { get; }

    public Vector2[] Stages { get; }

    public Reach[] Road { get; }

    public Reach[] Water { get; }

    public List<SheetRow> Scenery { get; }

    public Dictionary<string, Prop> Props { get; }

    /// <summary>The first colour of one of the area's palettes.</summary>
    public Color this[string palette] => ColorOf(palette, 0);

    public static List<MapPlan> LoadAll()
    {
        var scenery = Sheet.Load("Maps/Scenery");
        var props = Sheet.Load("Maps/Props").GroupBy(row => row["prop"]).ToDictionary(rows => rows.Key, rows => new Prop(rows));
        return Read(Sheet.Load("Maps/Areas"), scenery, props);
    }

    public static List<MapPlan> Read(List<SheetRow> areas, List<SheetRow> scenery, Dictionary<string, Prop> props) =>
        areas.ConvertAll(row => new MapPlan(row, scenery, props));

    /// <summary>How far a point is from the edge of a road or of water; below zero inside it.</summary>
    public static float Gap(Reach[] band, Vector2 point)
    {
        float gap = float.MaxValue;
        foreach (Reach reach in band)
        {
            gap = MathF.Min(gap, Vector2.Distance(reach.Centre, point) - reach.Radius);
        }

        return gap;
    }

    /// <summary>One of a palette's colours, chosen by <paramref name="variant"/>.</summary>
    public Color ColorOf(string palette, int variant) => _row.Words(palette) is { Length: > 0 } colors
        ? _row.Read(palette, colors[variant % colors.Length], Color.Parse)
        : throw _row.Fail($"column {palette} needs a colour");

    /// <summary>The colour of a part. Its row gives one of the area's palettes or a fixed colour.</summary>
    public Color ColorOf(PropPart part, int variant) =>
        _row[part.Color].Length > 0 ? ColorOf(part.Color, variant) : part.Row.Color("color");

    private static Reach[] Smooth(Vector3[] points)
    {
        List<Reach> samples = [];
        for (int i = 0; i + 1 < points.Length; i++)
        {
            Vector3 from = points[i];
            Vector3 to = points[i + 1];
            Vector3 leaving = from + (to - points[Math.Max(i - 1, 0)]) / 5;
            Vector3 arriving = to - (points[Math.Min(i + 2, points.Length - 1)] - from) / 5;
            int steps = (int)(Vector3.Distance(from, to) / SampleGap) + 1;
            for (int step = 0; step < steps; step++)
            {
                Vector3 sample = Maths.Bezier(from, leaving, arriving, to, (float)step / steps);
                samples.Add(new(sample.AsVector2(), sample.Z));
            }
        }

        return [.. samples];
    }

    private Vector3[] Points(string column, string text) =>
    [
        .. text.Split('|').Select(point => _row.Read(column, point, Fmt.Floats) switch
        {
            [var x, var y] => new Vector3(x, y, RoadRadius),
            [var x, var y, var radius] => new Vector3(x, y, radius),
            _ => throw _row.Fail($"'{point}' is not a point: x y, and for water a radius"),
        }),
    ];
}
