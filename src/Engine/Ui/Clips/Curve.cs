namespace Longball.Engine;

/// <summary>How a value approaches a key.</summary>
public enum Ease
{
    Linear,
    In,
    Out,
    Smooth,

    /// <summary>Overshoots a little and settles.</summary>
    Back,

    /// <summary>Holds the previous key's value, then jumps.</summary>
    Step,
}

/// <summary>A value over time, written as "seconds: value [ease]" with semicolons between: "0: 1.4; 0.2: 1 out".</summary>
public abstract class Curve<T>
{
    private readonly (float Time, T Value, Ease Ease)[] _keys;

    protected Curve(string text, Func<string, T> parse)
    {
        string[] keys = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        _keys = [.. keys.Select(key => ReadKey(key, parse))];
        if (_keys.Length == 0 || _keys.Zip(_keys.Skip(1)).Any(pair => pair.Second.Time < pair.First.Time))
        {
            throw new FormatException($"'{text}' needs keys in the order of their times");
        }
    }

    public float Length => _keys[^1].Time;

    public T At(float time)
    {
        int next = KeyAfter(time);
        if (next == 0 || next == _keys.Length)
        {
            return _keys[Math.Max(next - 1, 0)].Value;
        }

        float share = Maths.InverseLerp(_keys[next - 1].Time, _keys[next].Time, time);
        return Blend(_keys[next - 1].Value, _keys[next].Value, Eased(_keys[next].Ease, share));
    }

    /// <summary>Returns the seconds from the latest key to the given time.</summary>
    protected float AgeAt(float time) => time - _keys[Math.Max(KeyAfter(time) - 1, 0)].Time;

    protected virtual T Blend(T from, T to, float share) => from;

    private int KeyAfter(float time)
    {
        int next = 0;
        while (next < _keys.Length && _keys[next].Time <= time)
        {
            next++;
        }

        return next;
    }

    private static float Eased(Ease ease, float t) => ease switch
    {
        Ease.In => t * t,
        Ease.Out => 1 - (1 - t) * (1 - t),
        Ease.Smooth => Maths.SmoothStep(t),
        Ease.Back => 1 + (t - 1) * (t - 1) * (2.7f * (t - 1) + 1.7f),
        Ease.Step => 0,
        _ => t,
    };

    private static (float, T, Ease) ReadKey(string key, Func<string, T> parse)
    {
        // A single value without a time applies throughout.
        int colon = key.IndexOf(':', StringComparison.Ordinal);
        float time = colon < 0 ? 0 : Fmt.Float(key.AsSpan(0, colon));
        string value = key[(colon + 1)..].Trim();
        int blank = value.LastIndexOf(' ');
        return blank > 0 && char.IsAsciiLetter(value[blank + 1])
            ? (time, parse(value[..blank]), Enum.Parse<Ease>(value[(blank + 1)..], ignoreCase: true))
            : (time, parse(value), Ease.Linear);
    }
}

/// <summary>A vector over time. In a key, one number sets x, y and z alike; two numbers set x and y, and z is 0.</summary>
public sealed class NumberCurve(string text) : Curve<Vector3>(text, ReadNumbers)
{
    public static NumberCurve Parse(string text) => new(text);

    protected override Vector3 Blend(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);

    private static Vector3 ReadNumbers(string text) => Fmt.Floats(text) switch
    {
        [float all] => new Vector3(all),
        [float x, float y] => new Vector3(x, y, 0),
        [float x, float y, float z] => new Vector3(x, y, z),
        _ => throw new FormatException($"'{text}' is not one, two or three numbers"),
    };
}

/// <summary>A colour over time.</summary>
public sealed class ColorCurve(string text) : Curve<Color>(text, Color.Parse)
{
    public static ColorCurve Parse(string text) => new(text);

    protected override Color Blend(Color from, Color to, float share) => Color.Lerp(from, to, share);
}

/// <summary>True and false over time.</summary>
public sealed class FlagCurve(string text) : Curve<bool>(text, bool.Parse)
{
    public static FlagCurve Parse(string text) => new(text);
}

/// <summary>A flip-book of sprites.</summary>
public sealed class SpriteCurve(string text) : Curve<Sprite?>(text, Sprite.Parse)
{
    public static SpriteCurve Parse(string text) => new(text);
}

/// <summary>
/// The motions of a figure. Each starts at its key and follows the clip's time: scrubbing the clip scrubs the figure.
/// </summary>
public sealed class MotionCurve(string text) : Curve<string>(text, name => name)
{
    public static MotionCurve Parse(string text) => new(text);

    public void Pose(Animator figure, float time) => figure.Pose(At(time), AgeAt(time));
}
