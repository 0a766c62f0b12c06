namespace Longball.Game.Tests;

/// <summary>The easing, timing and callbacks of tweens.</summary>
public sealed class TweenTests : GameTest
{
    private readonly SceneObject _node = new("Panel", null, new RectTransform());

    [Theory]
    [InlineData(VGUITweener.Method.BounceIn, false, 0.2f, 0.30274f)]
    [InlineData(VGUITweener.Method.BounceOut, false, 0.8f, 0.69726f)]
    [InlineData(VGUITweener.Method.EaseIn, true, 0.5f, 0.085786f)]
    [InlineData(VGUITweener.Method.EaseOut, true, 0.5f, 0.914214f)]
    [InlineData(VGUITweener.Method.EaseInOut, true, 0.25f, 0.016506f)]
    public void EasingMethodsFollowTheirCurves(VGUITweener.Method method, bool steeper, float factor, float expected)
    {
        var tween = new VGUITweenEventActive { method = method, steeperCurves = steeper };
        tween.Sample(factor, false);
        Assert.Equal(expected, tween.cValue, 1e-4f);
    }

    [Fact]
    public void APingPongTweenWaitsAndReversesEvenWhileTheGameIsPaused()
    {
        Clock.TimeScale = 0;
        var tween = _node.Add(new VGUITweenEventActive { style = VGUITweener.Style.PingPong, duration = 2, delay = 1 });
        Step(3.5f);
        Assert.Equal(0.75f, tween.cValue, 0.02f);
        Assert.Equal(VGUITweener.Direction.Reverse, tween.direction);
    }

    [Fact]
    public void ATweenMovesItsObjectForwardAndBack()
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
        tween.Toggle();
        Step(0.1f);
        Assert.InRange(rect.AnchoredPosition.X, 10, 30);
    }

    [Fact]
    public void ATweenStartedWithATargetRunsFromTheCurrentValue()
    {
        Color half = Color.Hex(0x3366CC) with { A = 0.5f };
        Image picture = _node.Add(new Image { Color = Color.Black });
        VGUITweenColor.Begin(_node, 0.2f, half);
        VGUITweenCanvasGroupAlpha.Begin(_node, 0.2f, half);
        VGUITweenPosition.Begin(_node, 0.2f, new(8, -4, 2), worldSpace: true);
        VGUITweenRTRotation.Begin(_node, 0.2f, new(0, 0, 90));
        VGUITweenScale.Begin(_node, 0.2f, new(3));
        Step(0.1f);
        Assert.InRange(picture.Color.B, 0.2f, 0.6f);
        Assert.InRange(_node.Transform.LocalScale.Z, 1.5f, 2.5f);
        Step(0.2f);
        Assert.Equal((half, 0.5f), (picture.Color, _node.Get<CanvasGroup>()!.Alpha));
        Assert.Equal((new Vector3(8, -4, 2), new Vector3(3)), (_node.Transform.Position, _node.Transform.LocalScale));
        Assert.Equal(90, _node.Transform.LocalEulerAngles.Z, 0.01f);

        // Without a duration the target is set at once.
        Assert.False(VGUITweenAlpha.Begin(_node, 0, half with { A = 0.25f }).Enabled);
        VGUITweenRTScale.Begin(_node, 0, new(2, 1));
        VGUITweenRTPosition.Begin(_node, 0, new(5, 6, 7));
        Assert.Equal((0.25f, new Vector3(2, 1, 0)), (picture.Alpha, _node.Transform.LocalScale));
        Assert.Equal(new Vector2(5, 6), ((RectTransform)_node.Transform).AnchoredPosition);
    }

    [Fact]
    public void AFadeCanHideItsObjectAndCallsBackAtItsEnd()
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
