namespace Longball.Engine.Tests;

/// <summary>The timing, events and parameters of clips.</summary>
public sealed class ClipPlayerTests : UiTest
{
    private readonly ClipPlayer _player = new() { StartClip = "In" };
    private readonly List<string> _heard = [];

    public ClipPlayerTests()
    {
        _player.Clips.Add(new Clip
        {
            Name = "In",
            Next = "Idle",
            Tracks = { new Track { Move = new NumberCurve("0: 100 0; 0.5: 0 0") } },
            Events = { new ClipEvent { Name = "begin" }, new ClipEvent { At = 0.5f, Name = "end" } },
        });
        _player.Clips.Add(new Clip
        {
            Name = "Idle", Loop = true, Length = 1,
            Events = { new ClipEvent { At = 0.2f, Name = "tick" } },
        });
        _player.Clips.Add(new Clip { Name = "Hot", When = ClipCondition.Parse("fever"), Length = 1 });
        _player.Clips.Add(new Clip { Name = "Calm", When = ClipCondition.Parse("!fever") });
        _player.Raised += _heard.Add;
        Node(new(30, 0, 10, 10)).Add(_player);
    }

    [Fact]
    public void UnscaledClipsRaiseEachEventOncePerLoopInAPausedGame()
    {
        Clock.TimeScale = 0;
        Wait(0.25f);
        _player.Play("In");
        Wait(2);
        Assert.Equal(["begin", "begin", "end", "tick", "tick"], _heard);
    }

    [Fact]
    public void RestartingAClipDoesNotShiftItsNode()
    {
        Assert.Equal(130, RectOf(_player.Owner).MarginLeft);
        Wait(0.25f);
        _player.Play("In");
        Wait(2);
        Assert.Equal(30, RectOf(_player.Owner).MarginLeft, 0.01f);
    }

    [Fact]
    public void AClipThatHasLoopedForDaysKeepsItsPace()
    {
        _player.Play("Idle", normalizedTime: 500_000);
        Wait(3);
        Assert.Equal(["tick", "tick", "tick"], _heard);
    }

    [Fact]
    public void AParameterCanStartItsClipWhenItChangesAndWhenTheNodeIsShown()
    {
        _player.SetBool("fever", true);
        Wait(2);
        _player.SetBool("fever", true);
        Assert.Equal(("Hot", false), (_player.Current, _player.IsPlaying));
        Assert.Equal(2, _player.NormalizedTime, 0.05f);

        _player.SetActive(false);
        _player.SetActive(true);
        Assert.Equal(("Hot", true), (_player.Current, _player.IsPlaying));

        _player.SetBool("fever", false);
        Assert.Equal("Calm", _player.Current);
    }

    [Theory]
    [InlineData("")]
    [InlineData("1: 0; 0.5: 1")]
    [InlineData("0: 1 2 3 4")]
    public void ABadCurveIsRefused(string text) => Assert.Throws<FormatException>(() => new NumberCurve(text));
}
