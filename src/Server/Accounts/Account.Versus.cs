namespace Longball.Server;

internal sealed partial class Account
{
    public int Trophies { get; set; }

    /// <summary>Versus wins in a row.</summary>
    public int Streak { get; set; }

    /// <summary>Versus defeats in a row.</summary>
    public int Defeats { get; set; }

    /// <summary>The highest versus league ever reached; it stays open.</summary>
    public ushort TeamLevel { get; set; } = 1;

    /// <summary>A match that he had not finished counted as a defeat, and he does not know it yet.</summary>
    public bool HasUntoldDefeat { get; set; }

    /// <summary>By the week.</summary>
    public Dictionary<int, int> VersusWins { get; set; } = [];

    /// <summary>The computer's team that he met last; the next one is another.</summary>
    public int LastRival { get; set; }

    /// <summary>The versus match that may be entered next.</summary>
    public Fixture? Fixture { get; set; }
}

/// <summary>A versus match that has been asked for and not yet paid.</summary>
/// <param name="HasOpponent">Otherwise somebody may still come.</param>
/// <param name="Boosters">Those that the player brings, for his opponent to see.</param>
/// <param name="MetAt">When the computer's team stood ready.</param>
internal sealed record Fixture(
    int MatchUid, int League, bool HasOpponent = false, bool IsRematch = false, int[]? Boosters = null,
    DateTimeOffset? MetAt = null);
