namespace Longball.Game.Tests;

/// <summary>The easing, timing and reports of tweens.</summary>
public sealed class TweenTests : GameTest
{
    private readonly SceneObject _node = new("Panel", null, new RectTransform());

    [Theory]
    [InlineData(VGUITweener.Method.BounceIn, false, 0.2f, 0.30274f)]
    [InlineData(VGUITweener.Method.BounceOut, false, 0.8f, 0.69726f)]
    [InlineData(VGUITweener.Method.EaseIn, true, 0.5f, 0.085786f)]
    [InlineData(VGUITweener.Method.EaseOut, true, 0.5f, 0.914214f)]
    [InlineData(VGUITweener.Method.EaseInOut, true, 0.25f, 0.016506f)]
    public void Easing(VGUITweener.Method method, bool steeper, float factor, float expected)
    {
        var tween = new VGUITweenEventActive { method = method, steeperCurves = steeper };
        tween.Sample(factor, false);
        Assert.Equal(expected, tween.cValue, 1e-4f);
    }

    [Fact]
    public void PingPongTurnsRoundAfterItsDelayWhileTimeStandsStill()
    {
        Clock.TimeScale = 0;
        var tween = _node.Add(new VGUITweenEventActive { style = VGUITweener.Style.PingPong, duration = 2, delay = 1 });
        Step(3.5f);
        Assert.Equal(0.75f, tween.cValue, 0.02f);
        Assert.Equal(VGUITweener.Direction.Reverse, tween.direction);
    }

    [Fact]
    public void ATweenRunsToAPlaceOfItsObjectAndBack()
    {
        var rect = (RectTransform)_node.Transform;
        var tween = _node.Add(new VGUITweenRTPosition { duration = 0.2f, Enabled = false });
        int ends = 0;
        void Count() => ends++;
        tween.SetStartToCurrentValue();
        rect.AnchoredPosition = new(40, 8);
        tween.SetEndToCurrentValue();
        tween.SetCurrentValueToStart();
        Assert.Equal(Vector2.Zero, rect.AnchoredPosition);

        tween.AddOnFinished(Count);
        tween.PlayForward();
        Step(0.3f);
        Assert.Equal(new Vector2(40, 8), rect.AnchoredPosition);
        tween.RemoveOnFinished(Count);
        tween.PlayReverse();
        Step(0.3f);
        Assert.Equal((Vector2.Zero, 1), (rect.AnchoredPosition, ends));
        tween.SetCurrentValueToEnd();
        Assert.Equal(40, rect.AnchoredPosition.X);
    }

    [Fact]
    public void AFadeHidesItsObjectAndReportsOnceEachRun()
    {
        var tween = _node.Add(new VGUITweenCanvasGroupAlphaActive { from = 1, to = 0, duration = 0.2f });
        List<string> heard = [];
        tween.AddOnFinished(() => heard.Add("always"));
        tween.AddOnFinished(() => heard.Add("once"), oneShot: true);
        tween.ActiveStatus = ACTIVE_STATUS.eAS_DEACTIVE;
        Step(1);
        Assert.Equal((false, false, 0), (_node.ActiveSelf, tween.Enabled, tween.value));

        tween.ActiveStatus = ACTIVE_STATUS.eAS_ACTIVE;
        tween.PlayFromBeginning();
        Step(1);
        Assert.True(_node.ActiveSelf);
        Assert.Equal(["always", "once", "always"], heard);
    }
}
