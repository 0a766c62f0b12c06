namespace Longball.Game.Tests;

/// <summary>Watches one play to its end, and says what was not baseball. Begin it before the ball is hit or pitched.</summary>
internal sealed class PlayReferee
{
    private const float Reach = 2.6f;
    private const float LongestPlay = 60;

    private const float GloveSize = 0.5f;
    private const float FastestBall = 45;

    // A sprinter's 11 m/s, and what hips sway on top of it in a dive.
    private const float TopSpeed = 18;
    private const float DeepField = 80;

    // Who leans on the wall is not through it.
    private const float AtTheWall = 0.5f;

    // Two men may brush past each other, but not stand in one place. In metres and seconds.
    private const float Body = 0.3f;
    private const float Brush = 0.5f;

    private readonly NinePlayerMatch m_Match;
    private readonly TBAETeam m_Batting;
    private readonly TBAETeam m_Fielding;
    private readonly Man[] m_Men;
    private readonly TBAEPlayer[] m_Fielders;
    private readonly Vector3[] m_Hips;
    private readonly float[,] m_Together;
    private readonly int m_Outs;
    private readonly int m_Score;
    private DTEAM_RESULT m_Verdict;
    private bool m_WasHit;
    private bool m_Bounced;
    private bool m_Caught;
    private bool m_RunsCount = true;
    private TBAEPlayer? m_Holder;
    private Vector3 m_BallPlace;

    public PlayReferee(NinePlayerMatch match)
    {
        m_Match = match;
        m_Batting = match.TPLAY_INFO.ATTACK_TEAM;
        m_Fielding = match.TPLAY_INFO.DEFENSE_TEAM;
        m_Men = [.. Enumerable.Range(0, (int)RUNNER_TYPE.eRT_MAX)
            .Where(type => m_Batting.ATTACK_RUNNER.IsExistRunner((RUNNER_TYPE)type))
            .Select(type => new Man(m_Batting.ATTACK_RUNNER.GetRunner((RUNNER_TYPE)type)!, (BASE_ROLE)(type - 1)))];
        m_Fielders = [.. m_Fielding.Fielders];
        m_Hips = new Vector3[m_Men.Length + m_Fielders.Length];
        m_Together = new float[m_Hips.Length, m_Hips.Length];
        (m_Outs, m_Score) = (match.TPLAY_INFO.OUT_COUNT, m_Batting.TOTAL_SCORE);
        NoteHips();
    }

    private IEnumerable<TBAEPlayer> Everybody => m_Men.Select(man => man.Player).Concat(m_Fielders);

    /// <summary>Steps the game to the end of the play. Answers the first fault, or null.</summary>
    public string? Watch(float frame)
    {
        m_Holder = KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer;
        for (float time = 0; m_Match.IsLive; time += frame)
        {
            if (time > LongestPlay)
            {
                return "no end";
            }

            int calls = m_Match.Calls.Count;
            World.Step(frame);
            string? fault = m_Match.Calls.Skip(calls)
                .Where(call => call.Event == PLAY_EVENT.ePE_TBA_BASE_OUT)
                .Select(call => JudgeOut(m_Men.First(man => man.Player == call.Player)))
                .FirstOrDefault(fault => fault is not null);
            m_Verdict = m_Match.IsLive ? m_Fielding.DR_RESULT : m_Verdict;
            if (m_Match is { IsLive: true, IsDecided: false })
            {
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
    /// The batter, and whoever has to make room for him: nobody behind him is out, and no base behind him was free.
    /// </summary>
    private bool IsForced(Man man) => m_WasHit && !m_Caught && man.Touched == man.Start
        && m_Men.Count(other => other.Start < man.Start && !other.IsOut) == man.Start - BASE_ROLE.eBR_NONE;

    private string? JudgeOut(Man man)
    {
        bool forced = IsForced(man);
        man.IsOut = true;
        if (man.Start == BASE_ROLE.eBR_NONE && m_Match.Calls.Exists(call => call.Event == PLAY_EVENT.ePE_TBA_FLYBALL_CATCH))
        {
            m_Caught = true;
            m_RunsCount = false;
            return m_Bounced ? "a fly out after a bounce" : null;
        }

        m_RunsCount = !forced;
        if (m_Match.IsDecided)
        {
            return null;
        }

        if (KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer is not { } holder)
        {
            return "an out without the ball";
        }

        Vector3 place = holder.GetPosition();
        bool atBase = DistanceTo(man.Goal, place) < Reach;
        return atBase || BBMath.Flat(place - man.Player.GetPosition()).Length() < Reach ? null
            : $"{holder.PLAYER_ROLE} puts out the man from {man.Start} from afar";
    }

    private string? JudgeRunners()
    {
        if (m_Fielding.DR_RESULT == DTEAM_RESULT.eDR_HOME_RUN)
        {
            return null;
        }

        float behind = -1;
        foreach (var man in m_Men.Where(man => !man.IsOut))
        {
            RUNNER_STATE state = man.Player.RUN_STATE;
            BASE_ROLE last = state.LastBase();
            if (last > man.Touched + 1)
            {
                return $"the man from {man.Start} missed a base";
            }

            if (m_Caught && !man.HasRetouched)
            {
                man.HasRetouched = DistanceTo(man.Start, man.Player.GetPosition()) < 1;
                if (last > man.Start)
                {
                    return $"the man from {man.Start} did not touch his base after the catch";
                }
            }

            man.Touched = last;
            if (state.IsRunning())
            {
                man.Goal = state.Goal();
            }

            float left = state.IsRunning()
                ? Math.Clamp(DistanceTo(state.Goal(), man.Player.GetPosition()) / BBMath.cfBaseDist, 0, 1)
                : 0;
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
        if (count != 1)
        {
            return m_Fielding.DR_RESULT == DTEAM_RESULT.eDR_HOME_RUN && count == 0 ? null : $"{count} balls";
        }

        m_WasHit |= balls.HIT_BALL is not null;
        m_Bounced |= balls.HIT_BALL is { } batted && batted.BActionTime > batted.BBall.GetFirstImpactTime();
        Vector3 place = balls.GetBallObject()!.GetBaseObject()!.Transform.Position;
        Vector3 before = m_BallPlace;
        m_BallPlace = place;
        if (!float.IsFinite(place.LengthSquared()))
        {
            return "the ball is nowhere";
        }

        if (holder is not null && m_Holder is null && Vector3.Distance(before, place) > GloveSize + (FastestBall * frame))
        {
            return $"{holder.PLAYER_ROLE} was {Vector3.Distance(before, place):F1} m from the ball";
        }

        if (balls.THROW_BALL is not null && m_Fielding.LAST_RECVPLAYER == m_Fielding.LAST_THROWPLAYER)
        {
            return $"{m_Fielding.LAST_THROWPLAYER?.PLAYER_ROLE} throws to himself";
        }

        m_Holder = holder;
        return null;
    }

    private string? JudgeMoves(float frame)
    {
        int i = 0;
        foreach (var player in Everybody)
        {
            Vector3 hips = HipsOf(player);
            float step = BBMath.Flat(hips - m_Hips[i]).Length();
            m_Hips[i++] = hips;
            if (!(step < TopSpeed * frame + 0.02f))
            {
                return $"{player.PLAYER_ROLE} jumps {step:F2} m in {player.TBA_PLAYER?.CURR_STATUS} {player.LAST_MOTION}";
            }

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
        for (int i = 0; i < m_Hips.Length; i++)
        {
            for (int j = 0; j < i; j++)
            {
                bool apart = BBMath.Flat(m_Hips[i] - m_Hips[j]).Length() > Body;
                m_Together[i, j] = apart ? 0 : m_Together[i, j] + frame;
                if (m_Together[i, j] > Brush)
                {
                    return $"{Everybody.ElementAt(i).PLAYER_ROLE} stands in {Everybody.ElementAt(j).PLAYER_ROLE}";
                }
            }
        }

        return null;
    }

    private string? JudgeEnd()
    {
        var info = m_Match.TPLAY_INFO;
        bool over = m_Batting != info.ATTACK_TEAM || info.OUT_COUNT == 3;
        int runs = m_Batting.TOTAL_SCORE - m_Score;
        int outs = over ? m_Men.Count(man => man.IsOut) : info.OUT_COUNT - m_Outs;
        if (over)
        {
            return m_Outs + outs != 3
                ? $"{m_Outs} and {outs} outs end the inning"
                : runs > 0 && !m_RunsCount ? "a run on the third out" : null;
        }

        if (m_Verdict is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE or DTEAM_RESULT.eDR_CALL_FOUL_BALL
            && m_Men.FirstOrDefault(man => !man.IsOut && PlaceOf(man) != AwardedPlace(man)) is { } wrong)
        {
            return $"after {m_Verdict} the man from {wrong.Start} is at {PlaceOf(wrong)}";
        }

        var left = m_Batting.ATTACK_RUNNER.RUNNER_LIST.OfType<TBAEPlayer>().Where(man => m_Men.Any(was => was.Player == man))
            .ToArray();
        return left.Length + outs + runs == m_Men.Length ? null
            : $"{m_Men.Length} men: {left.Length} on the bases, {outs} out, {runs} home";
    }

    /// <summary>Where the next pitch finds him. Who is home has left the field.</summary>
    private BASE_ROLE PlaceOf(Man man)
    {
        int slot = Array.IndexOf(m_Batting.ATTACK_RUNNER.RUNNER_LIST, man.Player);
        return slot < 0 ? BASE_ROLE.eBR_HOME_BASE : (BASE_ROLE)(slot - 1);
    }

    private BASE_ROLE AwardedPlace(Man man) => m_Verdict switch
    {
        DTEAM_RESULT.eDR_HOME_RUN => BASE_ROLE.eBR_HOME_BASE,
        DTEAM_RESULT.eDR_2BASE => (BASE_ROLE)Math.Min((int)man.Start + 2, (int)BASE_ROLE.eBR_HOME_BASE),
        _ => man.Start,
    };

    private void NoteHips()
    {
        int i = 0;
        foreach (var player in Everybody)
        {
            m_Hips[i++] = HipsOf(player);
        }
    }

    private static Vector3 HipsOf(TBAEPlayer player) =>
        (player.POBJECT as TBAE3DObject)?.GetDummyPosition(DUMMY_TYPE.eDT_FOOTSTEP, bLeft: false) ?? player.GetPosition();

    /// <summary>Somebody of the batting side, and the base from which he started.</summary>
    private sealed class Man(TBAEPlayer player, BASE_ROLE start)
    {
        public TBAEPlayer Player { get; } = player;

        public BASE_ROLE Start { get; } = start;

        public BASE_ROLE Touched { get; set; } = start;

        public BASE_ROLE Goal { get; set; } = start + 1;

        public bool HasRetouched { get; set; }

        public bool IsOut { get; set; }
    }
}
