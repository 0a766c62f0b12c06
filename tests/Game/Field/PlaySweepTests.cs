namespace Longball.Game.Tests;

/// <summary>Many plays, each held against the rules of baseball. A failure names its case for <c>./scene NinePlayers</c>.</summary>
public sealed class PlaySweepTests : NinePlayerTest
{
    private const float Frame = 1 / 60f;
    private const float LongestPlay = 60;

    private readonly Random m_Random = new(7);

    private TBAERunnerManager Runners => Info.ATTACK_TEAM.ATTACK_RUNNER;

    [Fact]
    public void EveryPlayEndsByTheRules()
    {
        for (int i = 0; i < 150; i++)
        {
            if (Match.Result == TURN_RESULT.eTR_GAME_END)
            {
                StartMatch();
            }

            int outs = m_Random.Next(3);
            string bases = string.Concat("123".Where(_ => m_Random.Next(2) == 0));
            var (elevation, direction, force) = (m_Random.Next(-15, 55), m_Random.Next(-50, 51), m_Random.Next(100, 420));
            Match.SetSituation(outs, [.. bases.Select(letter => (RUNNER_TYPE)(letter - '0'))]);
            Match.Hit(elevation, direction, force);

            string? fault = Play(outs, bases.Length + 1);
            Assert.True(fault is null, $"{fault}: ./scene NinePlayers {elevation} {direction} {force} {outs} {bases}");
            Assert.Empty(Errors);
        }
    }

    /// <summary>Answers what went against the rules.</summary>
    private string? Play(int outs, int men)
    {
        TBAEPlayer[] runners = [.. Runners.RUNNER_LIST.OfType<TBAEPlayer>()];
        var touched = new BASE_ROLE[runners.Length];
        for (int i = 0; i < runners.Length; i++)
        {
            touched[i] = runners[i].RUN_STATE.LastBase();
        }

        int score = Info.ATTACK_TEAM.TOTAL_SCORE;
        TBAETeam batting = Info.ATTACK_TEAM;
        for (float time = 0; Match.IsLive; time += Frame)
        {
            if (time > LongestPlay)
            {
                return "no end";
            }

            for (int i = 0; i < runners.Length; i++)
            {
                if (runners[i].PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER || Info.DEFENSE_TEAM.DR_RESULT == DTEAM_RESULT.eDR_HOME_RUN)
                {
                    continue;
                }

                BASE_ROLE last = runners[i].RUN_STATE.LastBase();
                if (last > touched[i] + 1)
                {
                    return $"{runners[i].PLAYER_ROLE} missed a base";
                }

                touched[i] = last;
                if (i > 0 && last != BASE_ROLE.eBR_HOME_BASE && touched[i - 1] > last)
                {
                    return $"{runners[i - 1].PLAYER_ROLE} passed the man ahead";
                }
            }

            Vector3? thrown = KOV.BALL_MANAGER.THROW_BALL?.GetPosition();
            int calls = Match.Calls.Count;
            World.Step(Frame);
            if (Match.IsLive && JudgeHolder(thrown, Match.Calls.Skip(calls)) is { } fault)
            {
                return fault;
            }
        }

        bool over = Match.Result is TURN_RESULT.eTR_CHANGE_INNING or TURN_RESULT.eTR_GAME_END || batting != Info.ATTACK_TEAM;
        int left = batting.ATTACK_RUNNER.CalcRunnerCountExceptBatter() + (Match.Result == TURN_RESULT.eTR_NEXT_BALL ? 1 : 0);
        int accounted = left + Info.OUT_COUNT - outs + batting.TOTAL_SCORE - score;
        return over || accounted == men ? null : $"{men} men, {accounted} accounted for";
    }

    /// <summary>A throw ends in the glove of a man who stands at his base, if he covers one; and nobody is out without the ball.</summary>
    private static string? JudgeHolder(Vector3? thrown, IEnumerable<(PLAY_EVENT Event, TBAEPlayer? Player)> calls)
    {
        // A hard throw flies half a metre in a frame.
        const float jump = 1;
        const float step = 2;
        BBAttachBall? held = KOV.BALL_MANAGER.ATTACH_BALL;
        if (thrown is { } ball && held?.AttachedPlayer is { } holder
            && (Vector3.Distance(ball, held.Transform.Position) > jump
                || (holder.IsBasePlayer && holder.CalcRunnerReachDist(holder.BaseRole) > step)))
        {
            return $"{holder.PLAYER_ROLE} was not there for the throw";
        }

        return held is null && calls.Any(call => call.Event == PLAY_EVENT.ePE_TBA_BASE_OUT) ? "an out without the ball" : null;
    }
}
