/*
 * Checks the curves and plane geometry that the game calculates with, and the components that
 * developers add to a scene. The first two tests call static methods and need no scene. The others
 * build scene objects, advance them with Step or App.Step under chosen keys and pointer moves, and
 * then read the clock, a label or the camera.
 */
using Longball.Game.Tools;

namespace Longball.Game.Tests;

/// <summary>Curves, plane geometry and the developers' tools.</summary>
public sealed class ToolTests : GameTest
{
    [Fact]
    public void CurvesBowToTheirSideAndStayAtTheirEnds()
    {
        B4Spline right = B4Spline.Bowed(Vector3.Zero, new(0, 0, 3), 1, 1, bLeft: false);
        // A cubic Bézier curve whose two inner points lie 1 to the side is 3/8 + 3/8 = 0.75 off in
        // its middle.
        Assert.Equal(0.75f, right.GetPoint(0.5f).X, 1e-4f);
        Assert.Equal(1, right.GetDirection(0.5f).Z, 1e-4f);
        Assert.Equal(-0.75f, B4Spline.Bowed(Vector3.Zero, new(0, 0, 3), 1, 1, bLeft: true).GetPoint(0.5f).X, 1e-4f);
        B4Spline lifted = B4Spline.Lifted(Vector3.Zero, new(0, 10, 0));
        // Positions before 0 and after 1 are held at the ends of the curve.
        Assert.Equal((5, 10), (lifted.GetPoint(-1).Y, lifted.GetPoint(2).Y));
    }

    [Fact]
    public void PlaneGeometryTakesTheShortWayAndCountsTouching()
    {
        // From 350 to 10 the short way is 20 up through 360. The sign of the step is ignored, so
        // -5 gives 355, and a step of 30 stops at the target.
        Assert.Equal((355, 10), (VectorTools.MoveToTargetAngle(350, 10, -5), VectorTools.MoveToTargetAngle(350, 10, 30)));
        Assert.Equal(0.5f, VectorTools.TurnToward_XZ(Vector3.UnitZ, Vector3.UnitX, 30).X, 1e-4f);
        Assert.True(VectorTools.LineSegmentsIntersect(new(0, 0), new(2, 0), new(2, 0), new(2, 5), out _));
        Assert.False(VectorTools.LineSegmentsIntersect(new(0, 0), new(2, 0), new(0, 1), new(2, 1), out _));
        Assert.False(VectorTools.PointInTriangle(new(2, 2), new(0, 0), new(3, 0), new(0, 3)));
    }

    [Fact]
    public void TheDevelopersDriverTakesTimeKeysAndLeavesTheGameClockAlone()
    {
        SceneObject scene = Template.Load("Main")!;
        HPlayManager game = scene.Get<HPlayManager>()!;
        // The driver works on the camera and roots of the loaded game, so the scene has to come
        // first.
        scene.Add(new KOVSceneManager
        {
            m_MainCamera = game.m_MainCamera, m_LowerRoot = game.m_LowerRoot,
            m_UpperRoot = game.m_UpperRoot, m_UpperHighRoot = game.m_UpperHighRoot,
        });
        var label = new SceneObject("FPS", game.m_UpperHighRoot, new RectTransform());
        label.Add<Text>();
        label.Add<FPS>();
        Step(0.5f);
        App.Step(1 / 60f, new() { Struck = Keys.F1 });
        App.Step(1 / 60f, default);
        Assert.Equal((0, 0), (Clock.TimeScale, KOV.FIXED_TIME));
        Assert.StartsWith("60Ufps", label.Get<Text>()!.Value, StringComparison.Ordinal);
    }

    [Fact]
    public void ViewHelpersKeepTheirTargetsInSight()
    {
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.EulerAngles = new(90, 0, 0);
        var far = new SceneObject("Far");
        far.Transform.Position = new(40, 0, 90);
        FovControl framing = camera.Owner.Add(new FovControl { targets = [new("Near"), far] });
        Step(0.1f);
        Assert.InRange(camera.WorldToViewport(far.Transform.Position).Y, 0.5f, 1);

        // Both components steer the same camera, so the first must go before the second is added.
        framing.Remove();
        camera.Owner.Add(new OrbitCamera { Target = new(1, 2, 3) });
        // The huge drag would turn the camera far past the vertical, but the angle stops at 80 and
        // the distance stays 10.
        App.Step(1 / 60f, new() { Held = Keys.RightButton, Pointer = new(0, 5000) });
        Assert.Equal(80, camera.Transform.EulerAngles.X, 0.01f);
        Assert.Equal(10, Vector3.Distance(camera.Transform.Position, new(1, 2, 3)), 0.01f);
        App.Step(1 / 60f, default);
    }
}
