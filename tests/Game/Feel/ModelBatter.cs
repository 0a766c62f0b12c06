namespace Longball.Game.Tests;

/// <summary>A person at the mouse, as numbers. He follows the ball's marker with the bat and lets go at the crossing.</summary>
/// <param name="Timing">Spread of his release, in seconds.</param>
/// <param name="Hand">Spread of his hand, in metres.</param>
/// <param name="Lag">Seconds by which he trails a moving marker.</param>
/// <param name="Foresight">The share of the marker's remaining way that he foresees.</param>
/// <param name="Passes">The share of pitches that he lets go by.</param>
public sealed record ModelBatter(string Name, float Timing, float Hand, float Lag, float Foresight, float Passes)
{
    /// <summary>His last look at the marker lies this many seconds before he lets go.</summary>
    private const float LastLook = 0.1f;

    public static ModelBatter[] All { get; } =
    [
        new("beginner", Timing: 0.048f, Hand: 0.045f, Lag: 0.068f, Foresight: 0.25f, Passes: 0.03f),
        new("regular", Timing: 0.032f, Hand: 0.030f, Lag: 0.050f, Foresight: 0.55f, Passes: 0.01f),
        new("expert", Timing: 0.018f, Hand: 0.018f, Lag: 0.033f, Foresight: 0.80f, Passes: 0),
    ];

    /// <summary>When he lets go and where the bat is then; null when he does not swing.</summary>
    public (float Time, Vector2 Bat)? SwingAt(Func<float, Vector2> markerAt, float crossing)
    {
        if (Rng.Range(0f, 1f) < Passes)
        {
            return null;
        }

        float look = crossing - LastLook;
        Vector2 speed = (markerAt(look) - markerAt(look - Lag)) / Lag;
        Vector2 aim = Vector2.Lerp(markerAt(look), markerAt(crossing), Foresight);
        Vector2 slip = new Vector2(Normal(), Normal()) * Hand + new Vector2(Normal(), Normal()) * speed * Lag;
        return (crossing + Normal() * Timing, aim + slip);
    }

    private static float Normal() => MathF.Sqrt(-2 * MathF.Log(Rng.Range(1e-6f, 1f))) * MathF.Cos(Rng.Range(0f, MathF.Tau));
}
