using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Films ten different hits frame by frame from just before the swing, and the slow replay of long ones. With the argument
/// <c>fever</c>, begins with the first fever.
/// </summary>
[ByHand]
internal sealed class HitsScene : PlateScene
{
    private const int Width = 170;
    private const int Height = 290;

    /// <summary>Seconds before the pitch arrives at which a film begins.</summary>
    private const float Lead = 0.04f;

    private static readonly (string Name, Vector2 Offset)[] s_hits =
    [
        ("homer", default), ("fly", new(0.01f, 0.045f)), ("pop", new(0, 0.09f)), ("drive", new(0.03f, -0.02f)),
        ("liner", new(0, -0.05f)), ("foul-right", new(0.17f, 0.03f)), ("foul-left", new(-0.17f, 0)),
        ("left", new(-0.06f, 0.01f)), ("right", new(0.06f, 0.02f)), ("grounder", new(-0.02f, -0.11f)),
    ];

    protected override void Run()
    {
        StartStage(1, 1);
        if (Arguments.Contains("fever"))
        {
            BatUntil("fever begins", () => Derby.IsFeverRunning, limit: 200);
        }

        foreach ((string name, Vector2 offset) in s_hits)
        {
            Batter.Offset = offset;
            BatUntil("the ball is near the plate", () => KOV.BALL_MANAGER.PTHROW_BALL?.CUR_TIME > KOV.TB_PARAM.ZTIME - Lead);
            Film(name, frames: 20);
            BatUntil(
                "the hit is repeated, or the next pitch or the result follows",
                () => Now is State.eTPS_QRZ7_HDERBY_HIT_PLAY or State.eTPS_QRZ7_HDERBY_BATTING_READY
                    or State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END);
            if (Now == State.eTPS_QRZ7_HDERBY_HIT_PLAY)
            {
                Film($"{name}-again", frames: 40);
            }
            else if (Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END)
            {
                return;
            }
        }
    }

    private void Film(string name, int frames)
    {
        var sheet = new PictureSheet();
        for (int i = 0; i < frames; i++)
        {
            sheet.Take(KOV.GAME_CAMERA.MAIN_CAMERA, Width, Height);
            Batter.Frame();
        }

        sheet.Save($"hit-{name}", columns: 10);
    }
}
