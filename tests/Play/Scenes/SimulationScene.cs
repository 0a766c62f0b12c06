using static Longball.Game.Core.PLAY_EVENT;

namespace Longball.Play;

/// <summary>
/// Computes a steal and half an inning, and plays them back with figures. Takes pictures of events such as outs and runs.
/// <c>./scene Simulation -10 -12 260</c> shows only one ball with that elevation, direction and force, and saves four pictures a
/// second. <c>Steal</c>, <c>PickOff</c>, <c>Bunt</c>, <c>Slash</c> or <c>Walk</c> can replace these three numbers. More arguments
/// can follow: <c>eSR_SSMAN</c> makes the camera follow the shortstop, and <c>13</c> puts runners on first and third. Without a
/// runner, <c>Steal</c> shows only a pitch.
/// </summary>
internal sealed class SimulationScene : TestScene
{
    private const float CallHeld = 0.7f;
    private const float LongestPause = 4;

    private const int MostPictures = 60;

    private readonly List<(double Time, string Name)> _calls = [];
    private readonly HashSet<Umpire> _callers = [];
    private SimulatedMatch _match = null!;
    private SIPLAYER_ROLE? _followed;
    private int _pictures;

    private static Camera Camera => KOV.GAME_CAMERA.MAIN_CAMERA;

    private static TBE_Recorder Playback => KOV.TBE_RECORDER;

    private static bool IsOver => Playback.RECORDER.PlayMessages.Count == 0;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        if (Arguments.Length > 0)
        {
            FilmPlay();
            return;
        }

        ShowSteal();
        PlayInning();
        LeaveField();
    }

    private void FilmPlay()
    {
        float[] ball = [.. Arguments.TakeWhile(static word => float.TryParse(word, out _)).Take(3).Select(float.Parse)];
        string[] words = Arguments[ball.Length..];
        _match = SimulatedMatch.Start((ball, words) switch
        {
            ([var elevation, var direction, var force], _) => new ScriptedHit(elevation, direction, force),
            (_, [nameof(OrderedPlay.Steal), ..]) => OrderedPlay.Steal,
            (_, [nameof(OrderedPlay.PickOff), ..]) => OrderedPlay.PickOff,
            (_, [nameof(PlannedBunt.Bunt), ..]) => PlannedBunt.Bunt,
            (_, [nameof(PlannedBunt.Slash), ..]) => PlannedBunt.Slash,
            _ => OrderedPlay.Walk,
        });
        _followed = words.Where(static word => word.StartsWith("eSR_", StringComparison.Ordinal))
            .Select(static word => (SIPLAYER_ROLE?)Enum.Parse<SIPLAYER_ROLE>(word)).FirstOrDefault();
        _match.SetSituation(outs: 0, words.LastOrDefault(static word => char.IsDigit(word[0])) ?? "");
        _match.Engine.PlayTurn();
        Film();
    }

    private void PlayInning()
    {
        Rng.Seed(3);
        _match = SimulatedMatch.Start();
        _match.Witness = Direct;
        TURN_RESULT result;
        do
        {
            _match.EndShow();
            result = _match.Engine.PlayTurn();
            Show();
        }
        while (result != TURN_RESULT.eTR_CHANGE_INNING);
    }

    /// <summary>Sends the fielders off the field at the change of sides.</summary>
    private void LeaveField()
    {
        _match.LeaveField();
        LookFromAbove();
        for (float time = 0; time < LongestPause; time += FrameLength)
        {
            Playback.PLAYER.PlayerSceneUpdate();
            Frames();
        }

        Shot("simulation-end");
    }

    /// <summary>Shows a steal with a slide and a tag, as the inning may have none.</summary>
    private void ShowSteal()
    {
        _match = SimulatedMatch.Start(OrderedPlay.Steal);
        _match.Witness = Direct;
        _match.SetSituation(outs: 0, "1");
        _match.Engine.PlayTurn();
        Show();
        KOV.TMATCH_MANAGER.DestoryCurrMatch();
    }

    /// <summary>Shows one frame of the play, or of the players' movements after it.</summary>
    private void PlayOn()
    {
        Playback.Update(FrameLength);
        Frames();
    }

    private void StartTurn()
    {
        var start = new TBAEPlayInfoSave();
        start.BuildSaveData(_match.Engine.CAPTURE_PLAY_INFO!);
        Check("the turn can be shown", _match.Play(start));
    }

    private void Show()
    {
        StartTurn();
        double end = double.MaxValue;
        while (Clock.ClipTime < end)
        {
            PlayOn();
            if (_calls.Count > 0 && Clock.ClipTime >= _calls[0].Time)
            {
                TakePicture(_calls[0].Name);
                _calls.RemoveAt(0);
            }

            if (IsOver && _calls.Count == 0)
            {
                end = Math.Min(end, Clock.ClipTime + (Playback.PLAYER.IsJogging ? LongestPause : 1));
            }
        }
    }

    private void TakePicture(string name)
    {
        if (!IsWatched && _pictures < MostPictures)
        {
            Shot($"simulation-{++_pictures:D2}-{name}");
        }
    }

    /// <summary>
    /// Directs the camera: shows a pitch from behind the mound, follows a batted ball, and shows the umpire who calls a runner
    /// out or safe.
    /// </summary>
    private void Direct(PLAY_EVENT playEvent, object? subject)
    {
        switch (playEvent)
        {
            case ePE_TBO_PITCHER_THROW_START:
                _callers.Clear();
                KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_PITCHER);
                break;
            case ePE_TBO_HITBALL_CREATE:
                NinePlayerMatch.ShowPlay(KOV.BALL_MANAGER.HIT_BALL!.BBall, _match.Shown!.DEFENSE_TEAM.CatchPlayer);
                break;
            case ePE_TBO_BASE_SAFE or ePE_TBO_BASE_OUT when FindCaller() is { } umpire:
                // Shows the calling umpire from the stands behind the plate, through a telephoto lens.
                Vector3 place = PlayRules.Of(umpire == _match.UP_MANAGER!.MAIN_UMPIRE
                    ? BASE_ROLE.eBR_HOME_BASE
                    : (BASE_ROLE)(umpire.UMPIRE_TYPE - UMPIRE_TYPE.eUPT_1B));
                Look(new(0, 12, -28), Vector3.Lerp(place, umpire.GetPosition(), 0.4f) with { Y = 1 }, 13);
                break;
        }

        if (playEvent is >= ePE_TBO_BASE_SAFE and <= ePE_TBO_HOME_IN or ePE_TBO_HOMERUN or ePE_TBO_2BASE_RUN)
        {
            _calls.Add((Clock.ClipTime + CallHeld, $"{playEvent}"["ePE_TBO_".Length..].ToLowerInvariant()));
        }
    }

    /// <summary>The umpire who has just called a runner out or safe.</summary>
    private Umpire? FindCaller() => Enumerable.Range(0, (int)UMPIRE_TYPE.eUPT_MAX)
        .Select(type => _match.UP_MANAGER![(UMPIRE_TYPE)type])
        .FirstOrDefault(umpire => umpire.LAST_MOTION is PLAYER_MOTION.U_call_out_1 or PLAYER_MOTION.U_call_safe_1
            && _callers.Add(umpire));

    private static void LookFromAbove() => Look(new(0, 26, -24), new(0, 1, 22), 55);

    private static void Look(Vector3 from, Vector3 at, float angle)
    {
        KOV.GAME_CAMERA.ClearCameraType();
        KOV.GAME_CAMERA.LOOK_AT.Enabled = false;
        Camera.Transform.Position = from;
        Camera.Transform.LookAt(at);
        Camera.FieldOfView = angle;
    }

    private void Film()
    {
        const int pace = 15;
        StartTurn();
        for (int frame = 0, last = int.MaxValue; frame < last; frame++)
        {
            PlayOn();
            last = IsOver && !Playback.PLAYER.IsJogging ? Math.Min(last, frame + 6 * pace) : int.MaxValue;
            Aim();
            if (!IsWatched && frame % pace == 0)
            {
                Shot($"simulation-{frame / pace:D3}");
            }
        }

        _match.EndShow();
    }

    private void Aim()
    {
        if (_followed is { } role)
        {
            Vector3 place = _match.Shown!.GetPlayer(role)?.GetPosition() ?? default;
            Look(place + new Vector3(3, 2, -5), place with { Y = 1 }, 45);
        }
        else
        {
            LookFromAbove();
        }
    }
}
