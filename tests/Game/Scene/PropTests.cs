/*
 * Puts one component at a time on a scene node, sets its public fields, advances the game by known
 * times and compares the result with values worked out from speed, wait and size. Step runs the
 * clock for the given seconds, while World.Step makes a single short update where time doesn't
 * matter. The times are chosen to land inside a phase and not on its border, so changing a speed
 * or wait means recalculating them.
 */
namespace Longball.Game.Tests;

/// <summary>Small parts of a scene, such as birds, signs and timers.</summary>
public sealed class PropTests : GameTest
{
    /// <summary>
    /// xUnit creates a new instance for each test, so no component is carried over from another
    /// test.
    /// </summary>
    private readonly SceneObject _node = new("Prop");

    [Fact]
    public void ABirdFliesItsRouteAndRestsBeforeTheNextRound()
    {
        Vector3[] way = [new(0, 1, 6), new(6, 1, 6)];
        _node.Add(new BirdAI { m_vStartPos = Vector3.UnitY, m_vPosList = way, m_fMoveSpeed = 5, m_fWaitTime = 2 });
        Step(1, frame: 1 / 30f);
        // At speed 5 the bird is 5 along the first leg after 1 s; the tolerance of 0.2 allows for
        // one frame, 5 / 30 = 0.17.
        Near.Equal(new Vector3(0, 1, 5), _node.Transform.Position, 0.2f);
        Near.Equal(Vector3.UnitZ, _node.Transform.Forward);

        // The route is 12 long and takes at most 2.4 s, so the bird rests at 3 s. The wait of 2 s
        // still holds at 4 s and is over at 5.5 s.
        Step(2);
        Vector3 resting = _node.Transform.Position;
        Assert.InRange(Vector3.Distance(resting, new(6, 1, 6)), 0, 1.01f);
        Step(1);
        Assert.Equal(resting, _node.Transform.Position);
        Step(1.5f);
        Assert.NotEqual(resting, _node.Transform.Position);
    }

    [Fact]
    public void AScrollingSignShowsRowAfterRowAndThenStartsAgain()
    {
        _node.Add(new MeshRenderer { Mesh = Shapes.Quad });
        ScrollUV sign = _node.Add(new ScrollUV { m_ItemCount = 4, m_fScrollWait = 1, m_fScrollSpeed = 1 });
        // Half a second lands in the middle of the first wait, when the offset matches the row
        // exactly.
        Step(0.5f);
        HashSet<int> seen = [];
        for (int i = 0; i < 4; i++)
        {
            seen.Add(sign.m_currItem);
            Assert.Equal(sign.m_currItem / 4f, Offset(), 0.001f);
            Step(1);
            // In mid-scroll m_currItem is already ahead of the picture, by less than one row of 1
            // / 4 = 0.25.
            Assert.InRange((sign.m_currItem / 4f) - Offset(), 0.01f, 0.24f);
            Step(1.05f);
        }

        Assert.Equal(4, seen.Count);

        float Offset() => _node.Get<MeshRenderer>()!.Material.TextureOffset.Y;
    }

    [Fact]
    public void ATurningObjectMakesOneQuarterTurnAfterAnother()
    {
        CRotater turner = _node.Add(new CRotater { m_fTargetTime = 1 });
        Step(1);
        Assert.Equal(0, _node.Transform.EulerAngles.Y, 0.01f);
        // Until this call the turner stands still; -1 makes it turn towards negative angles.
        turner.SetActive(true, -1);
        Step(0.5f);
        Assert.Equal(-45, Maths.DeltaAngle(0, _node.Transform.EulerAngles.Y), 3f);
        Step(1.5f);
        // Two quarter turns in 2 s give -180, which is the same angle as 180, so the sign is
        // dropped.
        Assert.Equal(180, MathF.Abs(Maths.DeltaAngle(0, _node.Transform.EulerAngles.Y)), 6f);
    }

    [Fact]
    public void ALineCanBeBentIntoAClosedEllipse()
    {
        LineRenderer line = _node.Add<LineRenderer>();
        _node.Add(new LineCircle { segments = 4, xradius = 2, yradius = 1, fWidth = 0.5f });
        World.Step(0.01f);

        Assert.Equal((5, 0.5f, false), (line.Points.Count, line.EndWidth, line.WorldSpace));
        Near.Equal(line.Points[0], line.Points[4]);
        // This equals (2 sin 110°, cos 110°), which fits a start at 20° and one step of 360 / 4 =
        // 90°.
        Near.Equal(new Vector3(2 * MathF.Cos(20 * Maths.DegToRad), -MathF.Sin(20 * Maths.DegToRad), 0), line.Points[1]);
    }

    [Fact]
    public void ABillboardFacesTheCameraAndGrowsWithItsDistance()
    {
        Camera camera = new SceneObject("Eye").Add(new Camera { FieldOfView = 60 });
        camera.Transform.Position = new Vector3(0, 0, -100);
        camera.Transform.EulerAngles = new Vector3(10, 20, 0);
        _node.Add(new BillBoardScale { m_fDistance_XRatio = 1, m_Growth = 2 });
        World.Step(0.01f);

        // The camera is tilted, so this holds only if the billboard copies its direction instead
        // of turning to its position.
        Near.Equal(camera.Transform.Forward, _node.Transform.Forward);
        Assert.Equal(3, _node.Transform.LocalScale.X, 0.01f);
        Assert.Equal(0.5f, _node.Transform.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void ARealTimerRunsOnWhileTheGameIsPaused()
    {
        var timer = new RealTimer { ACTIVE = true, TIME = 5 };
        Clock.TimeScale = 0;
        Step(2);
        Clock.TimeScale = 1;
        // The 2 s are added to the 5 already set, although the game clock stood still.
        Assert.Equal((true, 7), (timer.ACTIVE, MathF.Round(timer.TIME)));
        timer.ACTIVE = false;
        Assert.Equal((false, 0), (timer.ACTIVE, timer.TIME));
    }

    [Fact]
    public void AnEmoticonAlternatesBetweenTwoPicturesAndCanBeCopied()
    {
        KOV.SPR_MANAGER = SpriteManager.LoadAll();
        SpriteAni first = Emote();
        first.ReSet("emo_cry_1", "emo_cry_2");
        SpriteAni second = Emote();
        second.CopyEmoticon(first);
        Sprite? start = second.m_Image!.Sprite;
        Assert.NotNull(start);
        // A picture lasts about 0.1 s: one change has happened by 0.12 s and a second by 0.22 s.
        Step(0.12f);
        Assert.Same(first.m_SprList[1], second.m_Image.Sprite);
        Step(0.1f);
        Assert.Same(start, second.m_Image.Sprite);

        static SpriteAni Emote()
        {
            SceneObject node = Canvas.Create("Emote").Owner;
            node.Add<Image>();
            return node.Add<SpriteAni>();
        }
    }
}
