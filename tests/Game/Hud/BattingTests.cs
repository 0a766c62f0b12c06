namespace Longball.Game.Tests;

/// <summary>The sticks that aim the bat or the pitch, and the advice after a swing.</summary>
public sealed class BattingTests : GameTest
{
    private readonly List<(ZONESTICK_TYPE Type, Vector2 Value)> _sent = [];
    private readonly List<bool> _pressed = [];

    [Theory]
    [InlineData(ZONESTICK_CALLBACK_TYPE.eZSCT_POS_VALUE, 50, -50, 0.2f, -0.125f)]
    [InlineData(ZONESTICK_CALLBACK_TYPE.eZSCT_POS_VALUE, -900, 900, -0.4f, 0.5f)]
    [InlineData(ZONESTICK_CALLBACK_TYPE.eZSCT_INDEX_VALUE, 50, -50, 75, 37)]
    public void ADragIsMeasuredFromItsStartAndClampedToTheSticksBase(
        ZONESTICK_CALLBACK_TYPE mode, float right, float up, float x, float y)
    {
        ScreenStick stick = MakeStick();
        stick.CALLBACK_TYPE = mode;
        stick.OnPointerDown(At(120, 30));
        stick.OnDrag(At(120 + right, 30 + up));
        Assert.Equal([(ZONESTICK_TYPE.eZST_ACTION_BAT_POS, new Vector2(x, y))], _sent);
    }

    [Fact]
    public void ALockedStickDoesNotSwing()
    {
        ScreenStick stick = MakeStick();
        stick.m_bLock = true;
        stick.OnPointerDown(At(0, 0));
        stick.OnPointerUp(At(0, 0));
        Assert.Empty(_sent);
    }

    [Fact]
    public void AClickSwingsAtTheLastAim()
    {
        ScreenStick stick = MakeStick();
        stick.OnPointerDown(At(0, 0));
        stick.OnDrag(At(100, 0));
        _sent.Clear();
        stick.OnPointerDown(At(-70, 40));
        stick.OnPointerUp(At(-70, 40));
        Assert.Equal([(ZONESTICK_TYPE.eZST_ACTION_BAT_UP, new Vector2(0.4f, 0))], _sent);
    }

    [Theory]
    [InlineData(BATTER_SWING_JUDGMENT.eBSJ_LATE, -1.5f, 0, 0, SwingAdvice.Late)]
    [InlineData(BATTER_SWING_JUDGMENT.eBSJ_GOOD, 1.5f, 0.04f, 0.01f, SwingAdvice.Sweet)]
    [InlineData(BATTER_SWING_JUDGMENT.eBSJ_GOOD, 1.5f, 0, 0.06f, SwingAdvice.Early)]
    [InlineData(BATTER_SWING_JUDGMENT.eBSJ_GOOD, 1.5f, 0, -0.06f, SwingAdvice.AimLower)]
    [InlineData(BATTER_SWING_JUDGMENT.eBSJ_GOOD, 0, 0.06f, 0.05f, SwingAdvice.AimHigher)]
    public void SwingAdviceNamesTheMainFault(BATTER_SWING_JUDGMENT timing, float ballZ, float x, float y, SwingAdvice advice) =>
        Assert.Equal(advice, SwingVerdict.Of(timing, ballZ, new Vector2(x, y), sweetSpot: 0.056f));

    [Fact]
    public void AZoneStickReportsItsPositionWhileHeldAndZeroOnRelease()
    {
        ZoneStick stick = Place(new ZoneStick { m_bConverX = true, m_eStickType = ZONESTICK_TYPE.eZST_ACTION_THROW_POS });
        stick.OnPointerDown(At(0, 0));
        stick.OnBeginDrag(At(0, 0));
        stick.OnDrag(At(50, 300));
        _sent.Clear();
        World.Step(Clock.FixedDelta);
        Assert.Equal([(ZONESTICK_TYPE.eZST_ACTION_THROW_POS, new Vector2(-0.2f, 0.5f))], _sent);
        Assert.Equal(new Vector2(50, 100), stick.m_JoyStick.AnchoredPosition);

        stick.OnEndDrag(At(50, 300));
        stick.OnPointerUp(At(50, 300));
        World.Step(0.001f);
        World.Step(0.001f);
        Assert.Equal([(ZONESTICK_TYPE.eZST_ACTION_THROW_POS, Vector2.Zero)], _sent[1..]);
        stick.m_bDontCallEvent = true;
        stick.OnPointerDown(At(0, 0));
        Assert.Equal([true, false], _pressed);
    }

    [Fact]
    public void TouchesFarFromAHitSticksCentreAreClamped()
    {
        HitStick stick = Place(new HitStick { m_eStickType = ZONESTICK_TYPE.eZST_ACTION_BAT_POS });
        stick.OnPointerDown(At(0, 0));
        stick.OnPointerDown(At(50, -80));
        Assert.Equal([new Vector2(0.5f), new Vector2(1, 0)], _sent.Select(sent => sent.Value));
    }

    [Fact]
    public void AHitStickWithEventsOffMovesItsKnobButSendsNothing()
    {
        Text words = Canvas.Create("Words").Owner.Add<Text>();
        HitStick stick = Place(new HitStick { m_eStickType = ZONESTICK_TYPE.eZST_ACTION_BAT_POS, m_Debug = words });
        stick.m_bDontCallEvent = true;
        stick.OnPointerDown(At(10, 10));
        Assert.Empty(_sent);
        Assert.Equal("0.600, 0.600", words.Value);
        Assert.Equal(new Vector2(10, 10), stick.m_JoyStick.AnchoredPosition);
    }

    private static PointerEvent At(float x, float y) => new(new Vector2(x, y), default, default);

    private static RectTransform Part(SceneObject area, Vector2 size) =>
        (RectTransform)new SceneObject("Part", area, new RectTransform { Size = size }).Transform;

    private T Place<T>(T stick) where T : TouchStick
    {
        SceneObject area = Part(Canvas.Create("Stick").Owner, new Vector2(200)).Owner;
        stick.m_JoyStick = Part(area, Vector2.Zero);
        stick.m_v2MatchingSize = new Vector2(0.4f, 0.5f);
        stick.m_StickEventHandler = new Listener(_sent, _pressed);
        return area.Add(stick);
    }

    private ScreenStick MakeStick()
    {
        ScreenStick stick = Place(new ScreenStick { m_eUpStickType = ZONESTICK_TYPE.eZST_ACTION_BAT_UP });
        stick.m_BackGround = Part(stick.Owner, new Vector2(200, 400));
        return stick;
    }

    private sealed class Listener(List<(ZONESTICK_TYPE, Vector2)> sent, List<bool> pressed) : VornBehaviourExt
    {
        public override void OnStickChange(ZONESTICK_TYPE iStickType, Vector2 v2Pos) => sent.Add((iStickType, v2Pos));

        public override void OnStickDownUPChange(ZONESTICK_TYPE iStickType, bool bDown) => pressed.Add(bDown);
    }
}
