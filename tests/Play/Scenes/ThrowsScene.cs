namespace Longball.Play;

/// <summary>
/// The players who throw and receive the ball, from close by. <c>./scene Throws -10 -12 260 0 1</c> films one play, with its
/// ball, outs and occupied bases, in twelve pictures a second. <c>./scene Throws steal 1</c> and <c>./scene Throws pickoff 1</c>
/// film plays without a batted ball.
/// </summary>
internal sealed class ThrowsScene : TestScene
{
    private const int PicturesOnSheet = 32;

    private static readonly string[] s_doublePlay = ["-10", "-12", "260", "0", "1"];

    private NinePlayerMatch _match = null!;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        _match = NinePlayerMatch.Start(10000101, 10000102, 10101);
        Start(Arguments.Length > 0 ? Arguments : s_doublePlay);
        var film = new PlayFilm(_match, interval: 1 / 12f);
        for (int sheet = 1; _match.IsLive; Frames())
        {
            if (film.Watch() is { } actor)
            {
                Console.WriteLine(
                    $"{sheet}.{film.Length}: {actor.PLAYER_ROLE} {actor.TBA_PLAYER!.CURR_STATUS} {actor.LAST_MOTION}");
            }

            if (film.Length == PicturesOnSheet)
            {
                film.Save($"throws-{sheet++}");
            }
        }

        if (film.Length > 0)
        {
            film.Save("throws-end");
        }

        Check("a fielder throws the ball", _match.Calls.Exists(call => call.Event == PLAY_EVENT.ePE_DPLAYER_INFO_RECV_PLAYER));
    }

    private void Start(string[] play)
    {
        if (play is [var what and ("steal" or "pickoff"), var runner])
        {
            var thief = Enum.Parse<RUNNER_TYPE>(runner);
            _match.SetSituation(0, thief);
            if (what == "steal")
            {
                _match.Steal(thief);
            }
            else
            {
                _match.PickOff((BASE_ROLE)(thief - 1));
            }

            return;
        }

        string bases = play.Length > 4 ? play[4] : "";
        _match.SetSituation(play.Length > 3 ? int.Parse(play[3]) : 0, [.. bases.Select(letter => (RUNNER_TYPE)(letter - '0'))]);
        _match.Hit(float.Parse(play[0]), float.Parse(play[1]), float.Parse(play[2]));
    }
}
