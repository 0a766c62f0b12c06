/*
 * Steps a live play frame by frame and returns the first thing that can't happen in a real game,
 * as text for a failure message. The constructor records men, fielders, outs and score, against
 * which the end is compared, so an instance serves a single play. In Watch, new outs are judged
 * first, then runners, ball, movements and crowding while the play is undecided; JudgeEnd balances
 * the books afterwards. The judges share state: JudgeBall notes hits and bounces for JudgeOut,
 * JudgeRunners keeps the touched bases, and JudgeRoom uses the positions that JudgeMoves has just
 * stored.
 */
namespace Longball.Game.Tests;

/// <summary>Reports the first breach of the rules or impossible event in a play. Create it before the hit or the pitch.</summary>
internal sealed class PlayReferee
{
    private const float Reach = 2.6f;
    private const float LongestPlay = 60;

    private const float GloveSize = 0.5f;
    private const float FastestBall = 45;

    // Metres a second: a sprinter's 11, and the extra movement of the hips in a dive.
    private const float TopSpeed = 18;
    /// <summary>
    /// Metres from the plate below which the fence is not checked.
    /// </summary>
    private const float DeepField = 80;

    // Metres by which a player may lean into the wall.
    private const float AtTheWall = 0.5f;

    // Metres and seconds: two players may brush past each other, but not stand in the same spot.
    private const float Body = 0.3f;
    private const float Brush = 0.5f;

    private readonly NinePlayerMatch _match;
    private readonly TBAETeam _batting;
    private readonly TBAETeam _fielding;
    private readonly Man[] _men;
    private readonly TBAEPlayer[] _fielders;
    private readonly Vector3[] _hips;
    /// <summary>
    /// Seconds for which two people have been closer than Body without a break. The indexes follow
    /// Everybody, and only entries with i &gt; j are used.
    /// </summary>
    private readonly float[,] _together;
    private readonly int _outs;
    private readonly int _score;
    /// <summary>
    /// The team result from the last frame in which the play was live; JudgeEnd reads this copy.
    /// </summary>
    private DTEAM_RESULT _verdict;
    private bool _wasHit;
    private bool _bounced;
    private bool _caught;
    /// <summary>
    /// Overwritten by each out, so at the end it tells whether runs count with the last one.
    /// </summary>
    private bool _runsCount = true;
    private TBAEPlayer? _holder;
    private Vector3 _ballPlace;

    public PlayReferee(NinePlayerMatch match)
    {
        _match = match;
        _batting = match.TPLAY_INFO.ATTACK_TEAM;
        _fielding = match.TPLAY_INFO.DEFENSE_TEAM;
        // The base is one less than the runner's slot, so the batter starts from eBR_NONE. The
        // ascending order matters: JudgeRunners compares each man with the one behind him.
        _men = [.. Enumerable.Range(0, (int)RUNNER_TYPE.eRT_MAX)
            .Where(type => _batting.ATTACK_RUNNER.IsExistRunner((RUNNER_TYPE)type))
            .Select(type => new Man(_batting.ATTACK_RUNNER.GetRunner((RUNNER_TYPE)type)!, (BASE_ROLE)(type - 1)))];
        _fielders = [.. _fielding.Fielders];
        _hips = new Vector3[_men.Length + _fielders.Length];
        _together = new float[_hips.Length, _hips.Length];
        (_outs, _score) = (match.TPLAY_INFO.OUT_COUNT, _batting.TOTAL_SCORE);
        // Needs the men and fielders from above. Without it the first frame would be compared with
        // zero positions and reported as a jump.
        RecordHips();
    }

    /// <summary>
    /// The order, runners and then fielders, gives the indexes of _hips and _together, so it must
    /// not change during a play.
    /// </summary>
    private IEnumerable<TBAEPlayer> Everybody => _men.Select(man => man.Player).Concat(_fielders);

    /// <summary>Steps the game to the first fault and returns it, or to the end of the play and returns null.</summary>
    public string? Watch(float frame)
    {
        // Whoever holds the ball at the start is noted here, so that he is not taken for a new
        // catcher in the first frame.
        _holder = KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer;
        for (float time = 0; _match.IsLive; time += frame)
        {
            if (time > LongestPlay)
            {
                return "no end";
            }

            // Counted before the step, so that only calls added in this frame are judged.
            int calls = _match.Calls.Count;
            World.Step(frame);
            // The query is lazy, and JudgeOut changes the men's state. FirstOrDefault runs it in
            // the order of the calls, so two outs in one frame are both judged unless the first is
            // a fault.
            string? fault = _match.Calls.Skip(calls)
                .Where(call => call.Event == PLAY_EVENT.ePE_TBA_BASE_OUT)
                .Select(call => JudgeOut(_men.First(man => man.Player == call.Player)))
                .FirstOrDefault(fault => fault is not null);
            _verdict = _match.IsLive ? _fielding.DR_RESULT : _verdict;
            if (_match is { IsLive: true, IsDecided: false })
            {
                // The order matters: JudgeMoves refreshes the positions that JudgeRoom compares.
                fault ??= JudgeRunners() ?? JudgeBall(frame) ?? JudgeMoves(frame) ?? JudgeRoom(frame);
            }

            if (fault is not null)
            {
                return $"{fault} at {time:F2} s";
            }
        }

        return JudgeEnd();
    }

    private static float DistanceTo(BASE_ROLE place, Vector3 from) => BBMath.Flat(from - PlayRules.Of(place)).Length();

    /// <summary>
    /// Returns whether a man is still forced to run to his next base after a hit. A caught fly or an out behind him ends the
    /// force.
    /// </summary>
    private bool IsForced(Man man) => _wasHit && !_caught && man.Touched == man.Start
        && _men.Count(other => other.Start < man.Start && !other.IsOut) == man.Start - BASE_ROLE.eBR_NONE;

    private string? JudgeOut(Man man)
    {
        // For example, the man from first is forced as long as the batter, the one man behind him,
        // is not out; the man from third needs all three behind him.
        bool forced = IsForced(man);
        man.IsOut = true;
        // An out of the batter with a fly catch among the calls is a fly out. It ends the force
        // for the others, and no run counts if it is the last out.
        if (man.Start == BASE_ROLE.eBR_NONE && _match.Calls.Exists(call => call.Event == PLAY_EVENT.ePE_TBA_FLYBALL_CATCH))
        {
            _caught = true;
            _runsCount = false;
            return _bounced ? "a fly out after a bounce" : null;
        }

        // If the last out is a force, such as the batter's at first, no run counts.
        _runsCount = !forced;
        if (_match.IsDecided)
        {
            return null;
        }

        if (KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer is not { } holder)
        {
            return "an out without the ball";
        }

        Vector3 place = holder.GetPosition();
        // The holder must be within reach of the base the man was heading for, or of the man
        // himself for a tag.
        bool atBase = DistanceTo(man.Goal, place) < Reach;
        return atBase || BBMath.Flat(place - man.Player.GetPosition()).Length() < Reach ? null
            : $"{holder.PLAYER_ROLE} puts out the man from {man.Start} from afar";
    }

    private string? JudgeRunners()
    {
        if (_fielding.DR_RESULT == DTEAM_RESULT.eDR_HOME_RUN)
        {
            return null;
        }

        float behind = -1;
        foreach (var man in _men.Where(man => !man.IsOut))
        {
            RUNNER_STATE state = man.Player.RUN_STATE;
            BASE_ROLE last = state.LastBase();
            // A man may gain one base between two frames; a gain of two means that he skipped one.
            if (last > man.Touched + 1)
            {
                return $"the man from {man.Start} missed a base";
            }

            // After a caught fly a man has to come within a metre of his starting base before his
            // last base may lie beyond it.
            if (_caught && !man.HasRetouched)
            {
                man.HasRetouched = DistanceTo(man.Start, man.Player.GetPosition()) < 1;
                if (last > man.Start)
                {
                    return $"the man from {man.Start} did not touch his base after the catch";
                }
            }

            man.Touched = last;
            // The goal is kept when he stops, so JudgeOut still knows the base he last ran to.
            if (state.IsRunning())
            {
                man.Goal = state.Goal();
            }

            float left = state.IsRunning()
                ? Math.Clamp(DistanceTo(state.Goal(), man.Player.GetPosition()) / BBMath.cfBaseDist, 0, 1)
                : 0;
            // Progress counted in bases. Half way from first to second is second minus 0.5; half
            // way back to first is first plus 0.5, which is the same place.
            float way = (int)state.Goal() + (state.IsGoingBack() ? left : -left);
            if (state != RUNNER_STATE.eRRE_HOME && way < behind - 0.05f)
            {
                return $"the man from {man.Start} was passed";
            }

            behind = way;
        }

        return null;
    }

    private string? JudgeBall(float frame)
    {
        var balls = KOV.BALL_MANAGER;
        TBAEPlayer? holder = balls.ATTACH_BALL?.AttachedPlayer;
        int count = (balls.HIT_BALL is null ? 0 : 1) + (balls.PTHROW_BALL is null ? 0 : 1) + (balls.THROW_BALL is null ? 0 : 1)
            + (holder is null ? 0 : 1);
        // The ball must exist exactly once: hit, pitched, thrown or held. After a home run it may
        // be gone.
        if (count != 1)
        {
            return _fielding.DR_RESULT == DTEAM_RESULT.eDR_HOME_RUN && count == 0 ? null : $"{count} balls";
        }

        _wasHit |= balls.HIT_BALL is not null;
        // Once set, the flag stays, even when the hit ball has been replaced by a held one.
        _bounced |= balls.HIT_BALL is { } batted && batted.BActionTime > batted.BBall.GetFirstImpactTime();
        Vector3 place = balls.GetBallObject()!.GetBaseObject()!.Transform.Position;
        Vector3 before = _ballPlace;
        _ballPlace = place;
        if (!float.IsFinite(place.LengthSquared()))
        {
            return "the ball is nowhere";
        }

        // Applies to a fresh catch, when nobody held the ball a frame earlier. At 60 frames a
        // second the limit is 0.5 + 45 / 60 = 1.25 m.
        if (holder is not null && _holder is null && Vector3.Distance(before, place) > GloveSize + (FastestBall * frame))
        {
            return $"{holder.PLAYER_ROLE} was {Vector3.Distance(before, place):F1} m from the ball";
        }

        if (balls.THROW_BALL is not null && _fielding.LAST_RECVPLAYER == _fielding.LAST_THROWPLAYER)
        {
            return $"{_fielding.LAST_THROWPLAYER?.PLAYER_ROLE} throws to himself";
        }

        _holder = holder;
        return null;
    }

    private string? JudgeMoves(float frame)
    {
        int i = 0;
        foreach (var player in Everybody)
        {
            Vector3 hips = HipsOf(player);
            float step = BBMath.Flat(hips - _hips[i]).Length();
            _hips[i++] = hips;
            // Written as a negation so that a position that is not a number fails too. At 60
            // frames a second the limit is 0.32 m.
            if (!(step < TopSpeed * frame + 0.02f))
            {
                return $"{player.PLAYER_ROLE} jumps {step:F2} m in {player.TBA_PLAYER?.CURR_STATUS} {player.LAST_MOTION}";
            }

            // The point is drawn half a metre towards the plate before the line to it is tested
            // against the fence, which allows a lean into the wall.
            if (hips.Length() > DeepField
                && PLAYER_AI.CalcFenceInterSection(Vector3.Zero, hips - (AtTheWall * hips.Normalized())))
            {
                return $"{player.PLAYER_ROLE} runs through the fence";
            }
        }

        return null;
    }

    private string? JudgeRoom(float frame)
    {
        for (int i = 0; i < _hips.Length; i++)
        {
            for (int j = 0; j < i; j++)
            {
                bool apart = BBMath.Flat(_hips[i] - _hips[j]).Length() > Body;
                // Moving apart for a single frame resets the time.
                _together[i, j] = apart ? 0 : _together[i, j] + frame;
                if (_together[i, j] > Brush)
                {
                    return $"{Everybody.ElementAt(i).PLAYER_ROLE} stands in {Everybody.ElementAt(j).PLAYER_ROLE}";
                }
            }
        }

        return null;
    }

    private string? JudgeEnd()
    {
        var info = _match.TPLAY_INFO;
        bool over = _batting != info.ATTACK_TEAM || info.OUT_COUNT == 3;
        int runs = _batting.TOTAL_SCORE - _score;
        // After a change of sides OUT_COUNT may belong to the next half-inning, so the outs are
        // then counted from the men.
        int outs = over ? _men.Count(man => man.IsOut) : info.OUT_COUNT - _outs;
        if (over)
        {
            int home = _runsCount ? _men.Count(man => man.Touched == BASE_ROLE.eBR_HOME_BASE) : 0;
            return _outs + outs != 3 ? $"{_outs} and {outs} outs end the inning"
                : runs != home ? $"{runs} runs for {home} on the third out"
                : null;
        }

        if (_verdict is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE or DTEAM_RESULT.eDR_CALL_FOUL_BALL
            && _men.FirstOrDefault(man => !man.IsOut && PlaceOf(man) != AwardedPlace(man)) is { } wrong)
        {
            return $"after {_verdict} the man from {wrong.Start} is at {PlaceOf(wrong)}";
        }

        // Men who were not there at the start, such as the next batter, are left out. Each
        // original man must be on base, out or home: a batter on first and a man home from third
        // give 1 + 0 + 1 = 2.
        var left = _batting.ATTACK_RUNNER.RUNNER_LIST.OfType<TBAEPlayer>().Where(man => _men.Any(was => was.Player == man))
            .ToArray();
        return left.Length + outs + runs == _men.Length ? null
            : $"{_men.Length} men: {left.Length} on the bases, {outs} out, {runs} home";
    }

    /// <summary>The base where a man is at the next pitch; home plate if he has left the field.</summary>
    private BASE_ROLE PlaceOf(Man man)
    {
        int slot = Array.IndexOf(_batting.ATTACK_RUNNER.RUNNER_LIST, man.Player);
        return slot < 0 ? BASE_ROLE.eBR_HOME_BASE : (BASE_ROLE)(slot - 1);
    }

    /// <summary>
    /// A double moves everybody two bases, but no further than home, so the man from third stops
    /// there. After a foul all stay where they started.
    /// </summary>
    private BASE_ROLE AwardedPlace(Man man) => _verdict switch
    {
        DTEAM_RESULT.eDR_HOME_RUN => BASE_ROLE.eBR_HOME_BASE,
        DTEAM_RESULT.eDR_2BASE => (BASE_ROLE)Math.Min((int)man.Start + 2, (int)BASE_ROLE.eBR_HOME_BASE),
        _ => man.Start,
    };

    private void RecordHips()
    {
        int i = 0;
        foreach (var player in Everybody)
        {
            _hips[i++] = HipsOf(player);
        }
    }

    /// <summary>
    /// Uses the game position if the player's object is not a TBAE3DObject.
    /// </summary>
    private static Vector3 HipsOf(TBAEPlayer player) =>
        (player.POBJECT as TBAE3DObject)?.GetDummyPosition(DUMMY_TYPE.eDT_FOOTSTEP, bLeft: false) ?? player.GetPosition();

    /// <summary>A player of the batting side, and the base from which he started.</summary>
    private sealed class Man(TBAEPlayer player, BASE_ROLE start)
    {
        public TBAEPlayer Player { get; } = player;

        public BASE_ROLE Start { get; } = start;

        public BASE_ROLE Touched { get; set; } = start;

        /// <summary>
        /// Starts as the next base, so an out can be judged even before he has run.
        /// </summary>
        public BASE_ROLE Goal { get; set; } = start + 1;

        public bool HasRetouched { get; set; }

        public bool IsOut { get; set; }
    }
}
