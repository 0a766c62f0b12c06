namespace Longball.Engine.Tests;

/// <summary>Base of tests with a 720 x 1280 canvas and a simulated mouse.</summary>
public abstract class UiTest : WorldTest
{
    protected SceneObject Root { get; } = Canvas.Create("Canvas").Owner;

    protected static RectTransform RectOf(SceneObject node) => (RectTransform)node.Transform;

    protected static void Point(float x, float y, bool held, float wheel = 0)
        => App.Step(Frame, new InputState { Pointer = new Vector2(x, y), PointerHeld = held, Wheel = wheel });

    protected static void Drag(Vector2 from, Vector2 to, bool release = true)
    {
        for (int i = 0; i <= 10; i++)
        {
            var at = Vector2.Lerp(from, to, i / 10f);
            Point(at.X, at.Y, held: true);
        }

        Point(to.X, to.Y, held: !release);
    }

    protected static void Tap(float x, float y) => Drag(new Vector2(x, y), new Vector2(x, y));

    protected static void Wait(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds / Frame); i++)
        {
            App.Step(Frame, default);
        }
    }

    protected SceneObject Node(Vector4? box = null, SceneObject? parent = null)
    {
        var rect = new RectTransform();
        var node = new SceneObject("Node", parent ?? Root, rect);
        if (box is Vector4 place)
        {
            rect.Box = place;
        }

        return node;
    }
}
