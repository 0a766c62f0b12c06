namespace Longball.Game.Scene;

/// <summary>What the crowd has just seen.</summary>
public enum CrowdMoment
{
    BetweenPitches,
    Pitch,
    Hit,
    HomeRun,
    Miss,
}

/// <summary>The share of the fans who are on their feet. It eases from moment to moment, so they get up one by one.</summary>
public sealed class CrowdExcitement
{
    public const float Idle = 0.12f;

    private const float Fever = 0.55f;

    private float _goal = Idle;
    private float _pace;
    private float _held;
    private bool _inFever;
    private CrowdMoment _next;

    public float Level { get; private set; } = Idle;

    /// <summary>A cheer or a groan is played out before anything calmer follows it.</summary>
    public void React(CrowdMoment moment, bool inFever)
    {
        _inFever = inFever;
        if (_held > 0 && moment != CrowdMoment.HomeRun)
        {
            _next = moment;
            return;
        }

        (float level, float seconds, _held) = moment switch
        {
            CrowdMoment.HomeRun => (inFever ? 0.9f : 0.75f, 0.5f, 3f),
            _ when inFever => (Fever, 1, 0),
            CrowdMoment.Pitch => (0.06f, 0.3f, 0),
            CrowdMoment.Hit => (0.3f, 0.4f, 0),
            CrowdMoment.Miss => (0.03f, 0.6f, 1),
            _ => (Idle, 1.5f, 0),
        };
        _goal = level;
        _pace = MathF.Abs(level - Level) / seconds;
        _next = CrowdMoment.BetweenPitches;
    }

    /// <summary>Goes to a level and stays there until the next moment.</summary>
    public void Hold(float level)
    {
        _held = 0;
        _goal = level;
        _pace = 1;
    }

    public void Advance(float seconds)
    {
        Level = Maths.MoveTowards(Level, _goal, _pace * seconds);
        if (_held > 0 && (_held -= seconds) <= 0)
        {
            React(_next, _inFever);
        }
    }
}
