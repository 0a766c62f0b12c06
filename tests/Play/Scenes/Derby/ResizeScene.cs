using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>The window changes its shape in the middle of a game: the view gets no narrower, and the batter hits.</summary>
internal sealed class ResizeScene : PlateScene
{
    private static readonly (int Width, int Height)[] s_shapes = [(720, 1280), (520, 1400), (1400, 800)];

    protected override void Run()
    {
        StartStage(1, 1);
        float? widthSeen = null;
        foreach ((int width, int height) in s_shapes)
        {
            BatUntil("the pitcher winds up", () => Now == State.eTPS_QRZ7_HDERBY_THROW_START);
            Window.Resize(width, height);
            BatUntil("a pitch is thrown", () => Now is State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW);
            Shot($"resize-{width}x{height}");

            float seen = 1 / Camera.Main!.Projection.M11;
            widthSeen ??= seen;
            Check($"the view at {width} x {height} is not narrower", seen > widthSeen * 0.99f);
            BatUntil("the ball is hit", () => Now == State.eTPS_QRZ7_HDERBY_HIT_PLAY, limit: 5);
        }
    }
}
