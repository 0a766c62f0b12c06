using System.Diagnostics;

namespace Longball.Play;

/// <summary>
/// Base of all scenes, which show or play a part of the game. A scene runs in its own process, in a real window, with a clock
/// that advances frame by frame and seeded random numbers. Any unexpected error in the log makes it fail.
/// </summary>
internal abstract class TestScene
{
    private readonly List<LogEntry> _errors = [];
    private InputState _input;

    public string Name => NameOf(GetType());

    /// <summary>Whether a person is watching: every frame is then drawn, in real time.</summary>
    public bool IsWatched { get; set; }

    /// <summary>Words after the scene's name on the command line.</summary>
    public string[] Arguments { get; set; } = [];

    protected float FrameLength { get; set; } = 1 / 60f;

    public static string NameOf(Type scene) =>
        scene.Name.EndsWith("Scene", StringComparison.Ordinal) ? scene.Name[..^5] : scene.Name;

    public void Play()
    {
        Log.Written += Listen;
        Rng.Seed(1);
        try
        {
            Run();
            FailOnErrors();
        }
        catch
        {
            Shot($"failed-{Name}");
            throw;
        }
    }

    /// <summary>Closes what the scene has open, so that the data folder can be deleted.</summary>
    public virtual void End()
    {
    }

    protected abstract void Run();

    protected virtual void PlayFrame(in InputState input) => App.Step(FrameLength, input);

    protected void Frames(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            long start = Stopwatch.GetTimestamp();
            PlayFrame(_input);
            _input = _input with { Struck = Keys.None, Text = null, Wheel = 0 };
            if (IsWatched)
            {
                App.Draw();
                Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, FrameLength - Stopwatch.GetElapsedTime(start).TotalSeconds)));
            }
        }
    }

    /// <summary>Lets an animation run. To wait for something, use <see cref="Until"/>.</summary>
    protected void Seconds(float seconds) => Frames((int)MathF.Ceiling(seconds / FrameLength));

    /// <summary>
    /// Plays frames until the condition holds. <paramref name="limit"/> is in seconds of the scene's clock, which runs far ahead
    /// of the server's threads on a busy machine. Without a limit it gives up after thirty seconds by both this clock and a real
    /// one.
    /// </summary>
    protected void Until(string what, Func<bool> condition, float? limit = null)
    {
        const float patience = 30;
        long start = Stopwatch.GetTimestamp();
        for (double end = Clock.ClipTime + (limit ?? patience); !condition(); Frames())
        {
            Check(
                $"{what} within {limit ?? patience} s",
                Clock.ClipTime < end || (limit is null && Stopwatch.GetElapsedTime(start).TotalSeconds < patience));

            // Gives the server's threads some time, as the frames here take almost none.
            Thread.Sleep(TimeSpan.FromMilliseconds(1));
        }
    }

    protected void Check(string what, bool holds)
    {
        FailOnErrors();
        if (!holds)
        {
            throw new SceneFailedException($"expected: {what}");
        }
    }

    /// <summary>Saves the screen as artifacts/pictures/NAME.png.</summary>
    protected static void Shot(string name)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Assets.Home, "artifacts", "pictures")).FullName;
        App.Draw(Path.Combine(folder, name + ".png"));
    }

    /// <summary>Loads a picture that <see cref="Shot"/> has saved.</summary>
    protected static Texture PictureOf(string name) =>
        Texture.FromPng(File.ReadAllBytes(Path.Combine(Assets.Home, "artifacts", "pictures", name + ".png")))!;

    /// <summary>A folder for the data of another player or server.</summary>
    protected static string FolderOf(string name) => Directory.CreateDirectory(Path.Combine(App.DataFolder, name)).FullName;

    /// <summary>A new card of the player who has this id in the tables.</summary>
    protected static PlayerCard Card(uint id)
    {
        var card = new PlayerCard();
        card.Initialize(id);
        return card;
    }

    /// <summary>Gives the user's team the uniform, helmet, shoes and glove of a new team.</summary>
    protected static void DressTeam() => Longball.Game.Tools.SampleTeam.Dress();

    /// <summary>Moves the pointer to a window pixel, its button held or not, and plays a frame.</summary>
    protected void Point(Vector2 pixel, bool held)
    {
        _input.Pointer = pixel;
        _input.PointerHeld = held;
        Frames();
    }

    /// <summary>Where the mouse was left, in window pixels.</summary>
    protected Vector2 PointerAt => _input.Pointer;

    protected void Tap(Vector2 pixel) => Drag(pixel, pixel, frames: 2);

    protected void Drag(Vector2 from, Vector2 to, int frames = 12)
    {
        Point(from, held: false);
        for (int i = 0; i <= frames; i++)
        {
            Point(Vector2.Lerp(from, to, (float)i / frames), held: true);
        }

        Point(to, held: false);
    }

    /// <summary>Drags with a button other than the left one.</summary>
    protected void Drag(Keys button, Vector2 by)
    {
        _input.Held = button;
        Frames();
        _input.Pointer += by;
        Frames();
        _input.Held = Keys.None;
        Frames();
    }

    protected void Press(Keys key)
    {
        _input.Held = key;
        _input.Struck = key;
        Frames();
        _input.Held = Keys.None;
        Frames();
    }

    protected void Hold(Keys key, float seconds)
    {
        _input.Held = key;
        Seconds(seconds);
        _input.Held = Keys.None;
        Frames();
    }

    /// <summary>Switches to another window, or back. The left mouse button then counts as released.</summary>
    protected void TurnAway(bool away)
    {
        _input.Away = away;
        _input.PointerHeld = false;
        Frames();
    }

    protected void Type(string text)
    {
        _input.Text = text;
        Frames();
    }

    /// <summary>Ignores the errors logged so far, for a scene that provokes them.</summary>
    protected void ForgetErrors()
    {
        lock (_errors)
        {
            _errors.Clear();
        }
    }

    private void Listen(LogEntry entry)
    {
        lock (_errors)
        {
            if (entry.Level == LogLevel.Error)
            {
                _errors.Add(entry);
            }
            else
            {
                Console.WriteLine(entry);
            }
        }
    }

    private void FailOnErrors()
    {
        lock (_errors)
        {
            if (_errors.Count > 0)
            {
                throw new SceneFailedException(string.Join('\n', _errors.DistinctBy(error => error.Message).Take(12)));
            }
        }
    }
}

/// <summary>A scene did not go as written.</summary>
public sealed class SceneFailedException(string message) : Exception(message);

/// <summary>Marks a scene that only runs when it is named, not when ./test runs all scenes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ByHandAttribute : Attribute;

/// <summary>Marks a long scene, which ./test starts before the short ones.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LongAttribute : Attribute;

/// <summary>Marks a scene whose window needs the keyboard focus: ./test runs one of them at a time.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class KeyboardAttribute : Attribute;
