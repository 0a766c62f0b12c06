namespace Longball.Engine;

/// <summary>A named animation of a <see cref="ClipPlayer"/>.</summary>
public sealed class Clip
{
    public string Name { get; set; } = "";

    public bool Loop { get; set; }

    /// <summary>The clip to play after this one. Without one the last pose stays.</summary>
    public string? Next { get; set; }

    /// <summary>The condition that starts this clip: "fever", "!fever" or "state=2".</summary>
    public ClipCondition? When { get; set; }

    /// <summary>In seconds. Unless set, the clip ends with its last key or event.</summary>
    public float Length
    {
        get
        {
            if (field <= 0)
            {
                field = MathF.Max(LastMoment, Maths.Epsilon);
            }

            return field;
        }
        set;
    }

    public List<Track> Tracks { get; } = [];

    public List<ClipEvent> Events { get; } = [];

    private float LastMoment => Tracks.Select(track => track.Length).Concat(Events.Select(e => e.At)).DefaultIfEmpty().Max();
}

/// <summary>An event that a clip raises at a set time.</summary>
public sealed class ClipEvent
{
    /// <summary>Seconds from the start of the clip.</summary>
    public float At { get; set; }

    /// <summary>The argument for <see cref="ClipPlayer.Raised"/>, or for the method that <see cref="Call"/> names.</summary>
    public string Name { get; set; } = "";

    /// <summary>
    /// The name of a public method of a component on the clip player's node. The method has no parameter, or one string.
    /// </summary>
    public string? Call { get; set; }
}

/// <summary>A parameter and the value it must have. Flags count as 0 and 1.</summary>
public sealed record ClipCondition(string Parameter, int Value)
{
    public static ClipCondition Parse(string text) => text.Split('=', StringSplitOptions.TrimEntries) switch
    {
        [string name, string value] => new ClipCondition(name, Fmt.Int(value)),
        [['!', .. string name]] => new ClipCondition(name, 0),
        [string name] => new ClipCondition(name, 1),
        _ => throw new FormatException($"'{text}' is not 'flag', '!flag' or 'number=2'"),
    };
}
