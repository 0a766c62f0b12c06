/*
 * Compares the cost of frames in a full field play with those of a derby pitch. The pitch is
 * recorded first, because the first recording becomes the baseline for the later ratios. Then each
 * listed hit is played twice with the bases full, and only the second round is recorded. Each
 * recording adds one row to a table that is printed at the end.
 */
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Measures a frame with nine fielders, a batter and three runners, compared with a derby's pitch. The derby's screen and its two
/// players stay in the picture.
/// </summary>
[ByHand]
internal sealed class FieldSpeedScene : MeasuredScene
{
    private static readonly (string Name, float Elevation, float Direction, float Force)[] s_plays =
        [("grounder", -5, -30, 160), ("fly ball", 40, 10, 260), ("into the gap", 14, 20, 290)];

    private readonly MarkdownTable _table =
        new("Nine players", "Frames", "Update, ms", "Frame, ms", "x pitch", "Allocating", "Update, B", "Draw, B");

    /// <summary>
    /// Median frame time of the first recording, in milliseconds; 0 until then.
    /// </summary>
    private double _pitch;

    protected override void Run()
    {
        StartInLobby();
        OpenMap(1);
        OpenStage(1, 1);
        PlayBall();
        BatUntil("a pitch is thrown", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        Record("derby: pitch", () => Until("the pitch ends", () => Now != State.eTPS_QRZ7_HDERBY_THROW));

        NinePlayerMatch match = NinePlayerMatch.Start(10000101, 10000102, 10101);
        foreach (var (name, elevation, direction, force) in s_plays)
        {
            // The first round only loads clips and sounds.
            for (int round = 0; round < 2; round++)
            {
                // Set again for each round, so that both start from the same full bases, whatever
                // the last play did to the runners.
                match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_2ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
                match.Hit(elevation, direction, force);
                void Play() => Until("the play ends", () => !match.IsLive);
                if (round == 0)
                {
                    Play();
                }
                else
                {
                    Record(name, Play);
                }
            }
        }

        _table.Print();
    }

    private void Record(string what, Action walk)
    {
        List<FrameCost> frames = [];
        Measure(walk, frames.Add);
        double time = Median(frame => frame.Time);
        // Only the first call sets the baseline, so its own ratio is 1.0. With a pitch of 4 ms, a
        // later median of 6 ms gives 1.5.
        _pitch = _pitch > 0 ? _pitch : time;
        _table.Add(
            what, $"{frames.Count}", $"{Median(frame => frame.UpdateTime):0.0}", $"{time:0.0}", $"{time / _pitch:0.0}",
            $"{frames.Count(frame => frame.UpdateBytes + frame.DrawBytes > 0)}",
            $"{frames.Average(frame => frame.UpdateBytes):0}", $"{frames.Average(frame => frame.DrawBytes):0}");

        // Takes the upper middle value: of four frames, the third smallest. It throws if the walk
        // recorded no frame.
        double Median(Func<FrameCost, double> cost) => frames.Select(cost).Order().ElementAt(frames.Count / 2);
    }
}
