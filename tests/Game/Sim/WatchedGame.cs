using System.Runtime.InteropServices;

namespace Longball.Game.Tests;

/// <summary>A computed game of nine innings in which every pitch is held against the rules of baseball.</summary>
public sealed class WatchedGame
{
    private readonly TBEEngine m_Engine;
    private readonly int[] m_NextBatter = [0, 0];

    public WatchedGame(int seed)
    {
        Rng.Seed(seed);
        P12_GLOBAL.PLAYER_RECORD_MANAGER.ClearTodayMatchRecord();
        m_Engine = SimulatedMatch.Start(new ModelPitches()).Engine;
    }

    public TBAEPlayInfo Play => m_Engine.TPLAY_INFO;

    public TURN_RESULT Result { get; private set; }

    public int Pitches { get; private set; }

    /// <summary>Of all messages of the game, with their payloads.</summary>
    public int Fingerprint { get; private set; }

    public bool IsOver => Result == TURN_RESULT.eTR_GAME_END;

    private static IReadOnlyCollection<TBEMessage> Messages => KOV.TBE_RECORDER.RECORDER.PlayMessages;

    /// <summary>Plays a pitch, and answers what went against the rules; null when nothing did.</summary>
    public string? PlayTurn()
    {
        Play.StartNextPitch();
        TBAETeam batting = Play.ATTACK_TEAM;
        TBAERunnerManager runners = batting.ATTACK_RUNNER;
        TBAEPlayer[] men = [.. runners.RUNNER_LIST.OfType<TBAEPlayer>()];
        var (outs, score, order) = (Play.OUT_COUNT, batting.TOTAL_SCORE, batting.BATTING_ORDER);
        if (order != m_NextBatter[Play.CURR_INNING % 2])
        {
            return $"batter {order + 1} came up out of turn";
        }

        Result = m_Engine.PlayTurn();
        Pitches++;
        foreach (TBEMessage message in Messages)
        {
            Fingerprint = HashCode.Combine(Fingerprint, message.tLine, message.eTMsg, message.RoleIndex, message.fDur, HashOf(message.D));
        }

        if (!runners.IsExistRunner(RUNNER_TYPE.eRT_BATTER))
        {
            m_NextBatter[Play.CURR_INNING % 2] = (order + 1) % 9;
        }

        int left = runners.CalcRunnerCountBeforeRun();
        int accounted = left + Play.OUT_COUNT - outs + batting.TOTAL_SCORE - score;
        bool runsMayBeLost = Play.OUT_COUNT >= 3;
        if (runsMayBeLost ? accounted > men.Length : accounted != men.Length)
        {
            return $"{men.Length} men, {accounted} accounted for";
        }

        return JudgeCounts() ?? JudgeOrder(men, runners) ?? JudgeMessages();
    }

    private static int HashOf(TBE_DATA payload)
    {
        var hash = new HashCode();
        hash.AddBytes(MemoryMarshal.AsBytes(new ReadOnlySpan<TBE_DATA>(in payload)));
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
