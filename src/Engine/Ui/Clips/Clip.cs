namespace Longball.Engine;

/// <summary>A named animation of a <see cref="ClipPlayer"/>.</summary>
public sealed class Clip
{
    public string Name { get; set; } = "";

    public bool Loop { get; set; }

    /// <summary>The clip that follows. Without one the last pose stays.</summary>
    public string? Next { get; set; }

    /// <summary>The parameter that starts this clip: "fever", "!fever" or "state=2".</summary>
    public ClipCondition? When { get; set; }

    /// <summary>Seconds; unless set, up to the last key or event.</summary>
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

/// <summary>A moment of a clip at which the game is told.</summary>
public sealed class ClipEvent
{
    /// <summary>Seconds.</summary>
    public float At { get; set; }

    /// <summary>Reported through <see cref="ClipPlayer.Raised"/>, or handed to the method of <see cref="Call"/>.</summary>
    public string Name { get; set; } = "";

    /// <summary>A public method, without parameters or with one text, of a component on the clip player's node.</summary>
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
