namespace Longball.Game.Tests;

/// <summary>The stick that moves the bat, and the advice after a swing.</summary>
public sealed class BattingTests : GameTest
{
    private readonly List<(ZONESTICK_TYPE Type, Vector2 Value)> _sent = [];

    [Theory]
    [InlineData(ZONESTICK_CALLBACK_TYPE.eZSCT_POS_VALUE, 50, -50, 0.2f, -0.125f)]
    [InlineData(ZONESTICK_CALLBACK_TYPE.eZSCT_POS_VALUE, -900, 900, -0.4f, 0.5f)]
    [InlineData(ZONESTICK_CALLBACK_TYPE.eZSCT_INDEX_VALUE, 50, -50, 75, 37)]
    public void ADragIsMeasuredFromWhereItBeganAndEndsAtTheEdgeOfTheBase(
        ZONESTICK_CALLBACK_TYPE mode, float right, float up, float x, float y)
    {
        ScreenStick stick = MakeStick();
        stick.CALLBACK_TYPE = mode;
        stick.OnPointerDown(At(120, 30));
        stick.OnDrag(At(120 + right, 30 + up));
        Assert.Equal([(ZONESTICK_TYPE.eZST_ACTION_BAT_POS, new Vector2(x, y))], _sent);
    }

    [Fact]
    public void ALockedStickDoesNotSwingAndAClickSwingsAtTheLastAim()
    {
        ScreenStick stick = MakeStick();
        stick.OnPointerDown(At(0, 0));
        stick.OnDrag(At(100, 0));
        _sent.Clear();
        stick.m_bLock = true;
        stick.OnPointerUp(At(100, 0));
        Assert.Empty(_sent);

        stick.m_bLock = false;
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
    public void TheAdviceNamesTheCause(BATTER_SWING_JUDGMENT timing, float ballZ, float x, float y, SwingAdvice advice) =>
        Assert.Equal(advice, SwingVerdict.Of(timing, ballZ, new Vector2(x, y), sweetSpot: 0.056f));

    private static PointerEvent At(float x, float y) => new(new Vector2(x, y), default, default);

    private static RectTransform Part(SceneObject area, Vector2 size) =>
        (RectTransform)new SceneObject("Part", area, new RectTransform { AnchorMax = Vector2.Zero, SizeDelta = size }).Transform;

    private ScreenStick MakeStick()
    {
        SceneObject area = Canvas.Create("Stick").Owner;
        ScreenStick stick = area.Add<ScreenStick>();
        stick.m_JoyStick = Part(area, Vector2.Zero);
        stick.m_BackGround = Part(area, new Vector2(200, 400));
        stick.m_v2MatchingSize = new Vector2(0.4f, 0.5f);
        stick.m_eUpStickType = ZONESTICK_TYPE.eZST_ACTION_BAT_UP;
        stick.m_StickEventHandler = new Listener(_sent);
        return stick;
    }

    private sealed class Listener(List<(ZONESTICK_TYPE, Vector2)> sent) : VornBehaviourExt
    {
        public override void OnStickChange(ZONESTICK_TYPE iStickType, Vector2 v2Pos) => sent.Add((iStickType, v2Pos));
    }
}
