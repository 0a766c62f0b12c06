namespace Longball.Play;

/// <summary>
/// The man with the ball and the man who gets it, from near by. <c>./scene Throws -10 -12 260 0 1</c> films one play, with its ball,
/// outs and occupied bases, twelve pictures a second; <c>./scene Throws steal 1</c> and <c>./scene Throws pickoff 1</c> need none.
/// </summary>
internal sealed class ThrowsScene : TestScene
{
    private static readonly string[] s_doublePlay = ["-10", "-12", "260", "0", "1"];

    private NinePlayerMatch _match = null!;

    private static Camera Camera => KOV.GAME_CAMERA.MAIN_CAMERA;

    private TBAETeam Side => _match.TPLAY_INFO.DEFENSE_TEAM;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        _match = NinePlayerMatch.Start(10000101, 10000102, 10101);
        Start(Arguments.Length > 0 ? Arguments : s_doublePlay);
        for (int picture = 0; _match.IsLive && picture < 150;)
        {
            if (FindActor() is { } actor)
            {
                Follow(actor);
                Console.WriteLine($"{picture:D3}: {actor.PLAYER_ROLE} {actor.TBA_PLAYER!.CURR_STATUS} {actor.LAST_MOTION} {actor.IsBallAttached}");
                Shot($"throw-{picture++:D3}");
            }

            Frames(5);
        }

        Check("somebody threw", _match.Calls.Exists(call => call.Event == PLAY_EVENT.ePE_DPLAYER_INFO_RECV_PLAYER));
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

    /// <summary>Who has the ball, has just let go of it, or reaches for it.</summary>
    private TBAEPlayer? FindActor()
    {
        var receiver = Side.LAST_RECVPLAYER;
        return KOV.BALL_MANAGER.THROW_BALL is { BActionTime: < 0.3f } ? Side.LAST_THROWPLAYER
            : KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer
                ?? (receiver?.TBA_PLAYER?.CURR_STATUS == TBA_STATUS.eTBA_DEF_RECV ? receiver : null);
    }

    private void Follow(TBAEPlayer player)
    {
        var body = player.GetPosition() with { Y = 1 };
        Camera.Transform.Position = body + new Vector3(3.5f, 1.2f, -5.5f);
        Camera.Transform.LookAt(body);
        Camera.FieldOfView = 45;
        KOV.GAME_CAMERA.ClearCameraType();
        KOV.GAME_CAMERA.LOOK_AT.Enabled = false;
    }
}
