namespace Longball.Play;

/// <summary>
/// Plays one ball of nine against nine, stores and reloads the play, and replays it with the swing in slow motion.
/// <c>./scene Replay -10 -12 260 0 1</c> sets the ball's elevation, direction and force, the outs and the occupied bases. With a
/// role such as <c>eSR_SSMAN</c> as the sixth argument, the camera follows that player closely.
/// </summary>
internal sealed class ReplayScene : TestScene
{
    private const uint Team = 1;

    private static readonly string[] s_doublePlay = ["-10", "-12", "260", "0", "1"];

    private NinePlayerMatch _match = null!;
    private SIPLAYER_ROLE? _followed;

    private static Camera Camera => KOV.GAME_CAMERA.MAIN_CAMERA;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        _match = NinePlayerMatch.Start(10000101, 10000102, 10101);
        string[] play = Arguments.Length > 0 ? Arguments : s_doublePlay;
        _followed = play.Length > 5 ? Enum.Parse<SIPLAYER_ROLE>(play[5]) : null;
        _match.SetSituation(
            play.Length > 3 ? int.Parse(play[3]) : 0,
            [.. (play.Length > 4 ? play[4] : "").Select(letter => (RUNNER_TYPE)(letter - '0'))]);
        _match.Record();
        _match.Pitch(float.Parse(play[0]), float.Parse(play[1]), float.Parse(play[2]));
        Film("replay-live", () => _match.Recorded is null);

        Store(_match.Recorded!);
        Check("the stored play can be shown", _match.StartReplay(Load()));
        Film("replay", () => _match.IsReplaying);
    }

    private void Store(RecordedPlay play)
    {
        KOV.DB_MANAGER.OpenDataBase(Team);
        KOV.DB_MANAGER.ClearAllReplayData();
        KOV.DB_MANAGER.InsertReplayData(Team, (int)SI_RESULT.eSI_HIT, (int)_match.Result, play.PlayInfo, play.TBAM);
    }

    private RecordedPlay Load()
    {
        _match.Replayer.BuildReplayFromDB(Team);
        var (start, actions) = KOV.DB_MANAGER.QueryReplayData(_match.Replayer.FindReplayDataWithTurnResult(_match.Result))!.Value;
        return new(start, actions);
    }

    /// <summary>Takes four pictures a second if the camera follows a player, otherwise one, until the play is over.</summary>
    private void Film(string name, Func<bool> runs)
    {
        for (int picture = 1; runs() && picture < 160; picture++)
        {
            Follow();
            Shot($"{name}-{picture:D3}");
            Seconds(_followed is null ? 1 : 0.25f);
        }

        Check($"{name} ends", !runs());
    }

    private void Follow()
    {
        if (_followed is { } role && _match.TPLAY_INFO.GetPlayer(role) is { } player)
        {
            Vector3 body = player.GetPosition() with { Y = 1 };
            KOV.GAME_CAMERA.ClearCameraType();
            KOV.GAME_CAMERA.LOOK_AT.Enabled = false;
            Camera.Transform.Position = body + new Vector3(3, 1, -5);
            Camera.Transform.LookAt(body);
            Camera.FieldOfView = 45;
        }
    }
}
