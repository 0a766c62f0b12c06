namespace Longball.Game.Tests;

/// <summary>A computed game in which every pitch is checked against the rules of baseball.</summary>
public sealed class WatchedGame
{
    private static readonly HashSet<TBE_MSG> s_runs =
    [
        TBE_MSG.eTMSG_DEF_MOVE, TBE_MSG.eTMSG_DEF_MOTION_MOVE, TBE_MSG.eTMSG_DEF_CATCH_MOTION_MOVE,
        TBE_MSG.eTMSG_DEF_CATCHTRY_MOVE, TBE_MSG.eTMSG_DEF_BLEND_MOVE, TBE_MSG.eTMSG_DEF_BLEND_SPLINE_MOVE,
        TBE_MSG.eTMSG_DEF_SLOW_MOVE, TBE_MSG.eTMSG_DEF_FBMAN_POSITION,
        TBE_MSG.eTMSG_BASE_RUN, TBE_MSG.eTMSG_BASE_SLOW_RUN, TBE_MSG.eTMSG_BATTER_ROUND_RUN, TBE_MSG.eTMSG_BASE_ROUND_RUN,
        TBE_MSG.eTMSG_LEAD_BACK, TBE_MSG.eTMSG_LEAD_SHUFFLE, TBE_MSG.eTMSG_FLYLEAD_RUN,
    ];

    private readonly TBEEngine _engine;
    private readonly int[] _nextBatter = [0, 0];
    private readonly List<TBAEPlayer> _out = [];
    private string? _fault;
    private int _runs;
    private bool _isFoul;

    public WatchedGame(int seed)
    {
        Rng.Seed(seed);
        P12_GLOBAL.PLAYER_RECORD_MANAGER.ClearTodayMatchRecord();
        SimulatedMatch match = SimulatedMatch.Start();
        _engine = match.Engine;
        match.Witness = Judge;
    }

    public TBAEPlayInfo Play => _engine.TPLAY_INFO;

    public TURN_RESULT Result { get; private set; }

    public int Pitches { get; private set; }

    /// <summary>A hash of all messages of the game, as they are stored.</summary>
    public int Fingerprint { get; private set; }

    public bool IsOver => Result == TURN_RESULT.eTR_GAME_END;

    private static IReadOnlyCollection<TBEMessage> Messages => KOV.TBE_RECORDER.RECORDER.PlayMessages;

    /// <summary>Plays a pitch, and describes what went against the rules; null if nothing did.</summary>
    public string? PlayTurn()
    {
        Play.StartNextPitch();
        TBAETeam batting = Play.ATTACK_TEAM;
        TBAERunnerManager runners = batting.ATTACK_RUNNER;
        TBAEPlayer[] men = [.. runners.RUNNER_LIST.OfType<TBAEPlayer>()];
        var (outs, score, order) = (Play.OUT_COUNT, batting.TOTAL_SCORE, batting.BATTING_ORDER);
        if (order != _nextBatter[Play.CURR_INNING % 2])
        {
            return $"batter {order + 1} came up out of turn";
        }

        (_fault, _isFoul) = (null, false);
        _out.Clear();
        Result = _engine.PlayTurn();
        Pitches++;
        Fingerprint = HashCode.Combine(Fingerprint, HashOfTurn());

        if (!runners.IsExistRunner(RUNNER_TYPE.eRT_BATTER))
        {
            _nextBatter[Play.CURR_INNING % 2] = (order + 1) % 9;
        }

        int left = runners.CalcRunnerCountBeforeRun();
        int runs = batting.TOTAL_SCORE - score;
        int accounted = left + Play.OUT_COUNT - outs + runs;
        if (Play.OUT_COUNT >= 3 ? runs != _runs : accounted != men.Length)
        {
            return $"{men.Length} men, {accounted} accounted for, {runs} of them with runs";
        }

        if (_isFoul && !men.Except(_out).SequenceEqual(runners.RUNNER_LIST.OfType<TBAEPlayer>()))
        {
            return "somebody ran on a foul";
        }

        return _fault ?? JudgeCounts() ?? JudgeOrder(men, runners) ?? JudgeMessages() ?? JudgeWays();
    }

    /// <summary>Notes outs and fouls. Checks that a ball is near the fielder who takes it, and at the base for an out.</summary>
    private void Judge(PLAY_EVENT playEvent, object? subject)
    {
        const float reach = 2.8f;
        const float highest = 3.4f;
        int now = KOV.TBE_RECORDER.TIME_LINE;
        switch (playEvent)
        {
            case PLAY_EVENT.ePE_TBE_BASE_OUT or PLAY_EVENT.ePE_TBE_STRIKE_OUT or PLAY_EVENT.ePE_TBE_FLYBALL_CATCH_OUT:
                CountRuns((TBAEPlayer)subject!, playEvent);
                break;
            case PLAY_EVENT.ePE_TBE_HITBALL_IMPACT:
                _isFoul = _engine.CheckHitBallExist() && TBAETeam.CalcFoulBall(_engine.HitBall);
                break;
        }

        switch (playEvent)
        {
            case PLAY_EVENT.ePE_TBE_DESTROY_ALL_ABALL when subject is TBAEPlayer fielder:
                LaunchedBall ball = _engine.CheckThrowBallExist() ? _engine.ThrowBall : _engine.HitBall;
                Vector3 place = ball.GetPosition(MathF.Min(ball.CalcActionTime(now), ball.BLiveTime));
                float away = BBMath.Flat(place - fielder.GetPosition()).Length();
                if (place.Y > highest)
                {
                    _fault ??= $"{fielder.PLAYER_ROLE} took a ball {place.Y:0.0} m above the ground, at {now} ms";
                }

                if (away > reach)
                {
                    _fault ??= $"{fielder.PLAYER_ROLE} took the ball {away:0.0} m away from it, at {now} ms";
                }

                break;
            case PLAY_EVENT.ePE_TBE_BASE_OUT when subject is TBAEPlayer runner:
                BASE_ROLE goal = BASE_ROLE.eBR_1BASE + (runner.RUN_STATE switch
                {
                    RUNNER_STATE.eRRE_OUT_HOME => 3,
                    >= RUNNER_STATE.eRRE_OUT_B_1B => runner.RUN_STATE - RUNNER_STATE.eRRE_OUT_B_1B,
                    _ => runner.RUN_STATE - RUNNER_STATE.eRRE_OUT_T_1B,
                });
                TBAEPlayer[] holders = [.. Play.DEFENSE_TEAM.Fielders.Where(fielder => fielder.IsBallAttached)];
                if (holders.Length != 1 || holders[0].CalcRunnerReachDist(goal) > reach)
                {
                    _fault ??= $"an out at {goal} with {holders.Length} balls, "
                        + $"{holders.FirstOrDefault()?.CalcRunnerReachDist(goal):0.0} m away, at {now} ms";
                }

                break;
        }
    }

    /// <summary>Notes an out, and how many runs count if this out ends the inning.</summary>
    private void CountRuns(TBAEPlayer man, PLAY_EVENT call)
    {
        TBAERunnerManager runners = Play.ATTACK_TEAM.ATTACK_RUNNER;
        RUNNER_TYPE start = runners.GetPlayerRunerType(man);
        int pushing = runners.RUNNER_LIST[..(int)start].Count(other =>
            other is { RUN_STATE: not RUNNER_STATE.eRRE_BATTER } && !_out.Contains(other));
        bool forced = call == PLAY_EVENT.ePE_TBE_FLYBALL_CATCH_OUT || man.RUN_STATE switch
        {
            RUNNER_STATE.eRRE_OUT_BATTER or RUNNER_STATE.eRRE_OUT_T_1B => true,
            RUNNER_STATE.eRRE_OUT_T_2B => start == RUNNER_TYPE.eRT_1ST_BASE && pushing == 1,
            RUNNER_STATE.eRRE_OUT_T_3B => start == RUNNER_TYPE.eRT_2ST_BASE && pushing == 2,
            _ => false,
        };
        _runs = forced ? 0 : runners.CountRunnerState(RUNNER_STATE.eRRE_HOME);
        _out.Add(man);
    }

    /// <summary>Checks that nobody runs too fast or through the fence, and that a runner goes on from where he is.</summary>
    private string? JudgeWays()
    {
        const float fastest = 9;
        const float step = 2;
        Dictionary<int, (TBEMessage Run, int Until)> ways = [];
        foreach (TBEMessage message in Messages.Where(static message => !message.IsNotice))
        {
            bool moved = ways.TryGetValue(message.RoleIndex, out var last);
            if (!s_runs.Contains(message.eTMsg))
            {
                ways[message.RoleIndex] = last with { Until = Math.Min(last.Until, message.tLine) };
                continue;
            }

            var (start, end, _) = message.D.moveData;
            float jump = moved && last.Run is not null
                ? Vector3.Distance(start, PlaceAt(last.Run, Math.Min(last.Until, message.tLine)))
                : 0;
            ways[message.RoleIndex] = (message, int.MaxValue);
            string? fault = Vector3.Distance(start, end) > fastest * message.fDur + 0.1f ? "flies"
                : message.RoleIndex >= (int)SIPLAYER_ROLE.eSR_BATTER && jump > step ? $"jumps {jump:0.0} m"
                : _engine.HitBall.Field.CastAtFence(Vector3.Zero, BBMath.Flat(end)) is not null ? "leaves the field"
                : null;
            if (fault is not null)
            {
                return $"{(SIPLAYER_ROLE)message.RoleIndex} {fault} at {message.tLine} ms";
            }
        }

        return null;
    }

    private static Vector3 PlaceAt(TBEMessage run, int time)
    {
        var (start, end, _) = run.D.moveData;
        return Vector3.Lerp(start, end, run.fDur > 0 ? Math.Clamp((time - run.tLine) * 0.001f / run.fDur, 0, 1) : 1);
    }

    /// <summary>Hashes the stored form, since in memory the gaps between the fields of a payload are undefined.</summary>
    private static int HashOfTurn()
    {
        using var stored = new MemoryStream();
        KOV.TBE_RECORDER.RECORDER.SaveMsg(stored);
        var hash = new HashCode();
        hash.AddBytes(stored.ToArray());
        return hash.ToHashCode();
    }

    private string? JudgeCounts() => Play switch
    {
        { OUT_COUNT: > 3 } => "more than three outs",
        { STRIKE_COUNT: > 2 } or { BALL_COUNT: > 3 } when Play.ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner(RUNNER_TYPE.eRT_BATTER) =>
            $"{Play.STRIKE_COUNT} strikes and {Play.BALL_COUNT} balls, and still at bat",
        _ => null,
    };

    private static string? JudgeOrder(TBAEPlayer[] men, TBAERunnerManager runners)
    {
        int last = -1;
        foreach (TBAEPlayer man in men)
        {
            int place = (int)runners.GetPlayerRunerType(man);
            if (place >= 0 && place <= last)
            {
                return "a runner has passed the man ahead";
            }

            last = Math.Max(place, last);
        }

        return null;
    }

    private static string? JudgeMessages()
    {
        int ends = Messages.Count(static message => message.eTMsg == TBE_MSG.eTMSG_TURN_END);
        int pending = KOV.TBE_RECORDER.RECORDER.PendingCount;
        return ends == 1 && pending == 0 ? null : $"the turn ended {ends} times, and {pending} messages are left";
    }
}
