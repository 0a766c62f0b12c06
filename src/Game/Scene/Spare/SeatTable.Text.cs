namespace Longball.Game.Scene;

/// <summary>Marks a seat, for stands that are laid out by hand.</summary>
public sealed class CrowdData : Component
{
    [TemplateName("group")]
    public CROWD_POSTYPE Index;

    /// <summary>Chooses what the fan on the seat waves; -1 for anything.</summary>
    [TemplateName("model")]
    public short crowdIndex = -1;
}

// The text form that people edit: one line for each group's box, then one for each seat. The boxes may be left out.
public sealed partial record SeatTable
{
    private const int FieldsOfBox = 6;

    /// <summary>Makes a table of the seats that are marked below a node.</summary>
    /// <param name="group">The node.</param>
    /// <param name="modelOf">Returns the seat's model for the model number of a marker.</param>
    public static SeatTable FromMarkers(SceneObject group, Func<int, int> modelOf) => new(
        [.. group.GetAllInChildren<CrowdData>().Select(marker => new AUDData(
            marker.Index,
            modelOf(marker.crowdIndex),
            marker.Transform.Position,
            marker.Transform.EulerAngles))]);

    /// <summary>Returns null if a line is damaged, or if only some of the seat groups have a box.</summary>
    public static SeatTable? ReadText(string text)
    {
        try
        {
            string[] rows = text.Replace(TextColumnReader.Separator, ' ').Split('\n', StringSplitOptions.RemoveEmptyEntries);
            float[][] lines = Array.ConvertAll(rows, Fmt.Floats);
            AUDData[] seats = [.. lines.SkipWhile(line => line.Length == FieldsOfBox).Select(line => new AUDData(
                (CROWD_POSTYPE)line[0], (int)line[1], new(line.AsSpan(2, 3)), new(line.AsSpan(5, 3))))];
            Bounds[] boxes = [.. lines.TakeWhile(line => line.Length == FieldsOfBox).Select(line => new Bounds(
                new(line.AsSpan(0, 3)), new(line.AsSpan(3, 3))))];
            return boxes.Length == GroupCount ? new(boxes, seats) : boxes.Length == 0 ? new(seats) : null;
        }
        catch (Exception damage) when (damage is FormatException or ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            return null;
        }
    }

    public string ToText(bool withBoxes = true)
    {
        IEnumerable<float[]> boxes = Groups.Select(box => (float[])[.. Numbers(box.Min), .. Numbers(box.Max)]);
        IEnumerable<float[]> seats = Seats.Select(seat =>
            (float[])[(int)seat.groupIndex, seat.crowdIndex, .. Numbers(seat.Position), .. Numbers(seat.Rotation)]);
        return string.Concat((withBoxes ? boxes.Concat(seats) : seats).Select(line =>
            string.Join(TextColumnReader.Separator, line.Select(number => number.Text())) + '\n'));
    }

    private static float[] Numbers(Vector3 vector) => [vector.X, vector.Y, vector.Z];
}
