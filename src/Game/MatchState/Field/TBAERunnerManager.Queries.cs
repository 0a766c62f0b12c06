namespace Longball.Game.MatchState;

// Finds and counts runners. A search that finds none returns null, -1 or false.
public sealed partial class TBAERunnerManager
{
    public TBAEPlayer? GetRunner(RUNNER_TYPE eRType) => RUNNER_LIST.ElementAtOrDefault((int)eRType);

    public TBAEPlayer? GetRunner(SIPLAYER_ROLE eRole) => GetRunner((RUNNER_TYPE)(eRole - SIPLAYER_ROLE.eSR_BATTER));

    public PlayerCard? GetRunnerInfo(RUNNER_TYPE eRType) => GetRunner(eRType)?.PLAYER_CARD;

    public RUNNER_TYPE GetPlayerRunerType(TBAEPlayer player) => (RUNNER_TYPE)Array.IndexOf(RUNNER_LIST, player);

    public bool IsExistRunner(RUNNER_TYPE eRType) => GetRunner(eRType) is not null;

    public bool IsExistRunner() => CalcRunnerCountExceptBatter() > 0;

    public bool IsExistRunner2B3B() => IsExistRunner(RUNNER_TYPE.eRT_2ST_BASE) || IsExistRunner(RUNNER_TYPE.eRT_3ST_BASE);

    /// <summary>The first player, from the batter on, who is in one of these states.</summary>
    public TBAEPlayer? GetExistRunner(params ReadOnlySpan<RUNNER_STATE> states)
    {
        foreach (var player in RUNNER_LIST)
        {
            if (player is not null && states.Contains(player.RUN_STATE))
            {
                return player;
            }
        }

        return null;
    }

    public bool IsExistRunner(params ReadOnlySpan<RUNNER_STATE> states) => GetExistRunner(states) is not null;

    /// <summary>The runner who runs to a base, or back to it.</summary>
    public TBAEPlayer? GetExistRunner(BASE_ROLE eRole) => eRole switch
    {
        BASE_ROLE.eBR_HOME_BASE => GetExistRunner(RUNNER_STATE.eRRE_TO_HOME),
        BASE_ROLE.eBR_NONE or BASE_ROLE.eBR_MAX => null,
        _ => GetExistRunner(RunnerWays.RunningTo(eRole), RunnerWays.GoingBackTo(eRole)),
    };

    /// <summary>The runner who runs to a base or back to it, or stands on it; null for home plate.</summary>
    public TBAEPlayer? GetExistRunnerWithPickOff(BASE_ROLE eRole) =>
        eRole == BASE_ROLE.eBR_HOME_BASE ? null : GetExistStealBaseRunner(eRole);

    /// <summary>The runner who stands on a base.</summary>
    public TBAEPlayer? GetExistReachRunner(BASE_ROLE eRole) =>
        eRole is BASE_ROLE.eBR_NONE or BASE_ROLE.eBR_MAX ? null : GetExistRunner(RunnerWays.StandingOn(eRole));

    /// <summary>The target base of the running player farthest back. The batter counts as behind all runners.</summary>
    public BASE_ROLE FindUnReachBase() =>
        Array.Find(RUNNER_LIST, static player => player?.RUN_STATE.IsRunning() == true)?.RUN_STATE.Goal() ?? BASE_ROLE.eBR_NONE;

    public BASE_ROLE FindBack2BasePlayer() =>
        Array.Find(RUNNER_LIST, static player => player?.RUN_STATE.IsGoingBack() == true)?.RUN_STATE.Goal() ?? BASE_ROLE.eBR_NONE;

    public TBAEPlayer? FindBasePlayerByUID(uint uniqueID) =>
        Array.Find(RUNNER_LIST, player => player?.PLAYER_CARD.m_UniqueID == uniqueID);

    public TBAEPlayer? FindBasePlayerByTBL(uint tblCardID) =>
        Array.Find(RUNNER_LIST, player => player?.PLAYER_CARD.TBL_CARD_ID == tblCardID);

    /// <summary>The runner farthest back, not counting the batter.</summary>
    public TBAEPlayer? GetBatterNextPlayer() =>
        GetRunner(RUNNER_TYPE.eRT_1ST_BASE) ?? GetRunner(RUNNER_TYPE.eRT_2ST_BASE) ?? GetRunner(RUNNER_TYPE.eRT_3ST_BASE);

    public int CountRunnerState(RUNNER_STATE state) => Count(player => player.RUN_STATE == state);

    /// <summary>The number of players who are running, the batter included.</summary>
    public int CalcRuunerCount() => Count(static player => !IsOut(player) && player.RUN_STATE.IsRunning());

    public int CalcLiveRunnerCount() => Count(static player => !IsOut(player));

    public int CalcRunnerCountBeforeRun() => Count(static _ => true);

    public int CalcRunnerCountExceptBatter() => CalcRunnerCountBeforeRun() - (IsExistRunner(RUNNER_TYPE.eRT_BATTER) ? 1 : 0);

    public RUNNER_EXIST_TYPE CalcRunnerExistType()
    {
        bool first = IsExistRunner(RUNNER_TYPE.eRT_1ST_BASE);
        bool second = IsExistRunner(RUNNER_TYPE.eRT_2ST_BASE);
        return (first, second, IsExistRunner(RUNNER_TYPE.eRT_3ST_BASE)) switch
        {
            (true, false, false) => RUNNER_EXIST_TYPE.eRET_RUNNER_1B,
            (false, true, false) => RUNNER_EXIST_TYPE.eRET_RUNNER_2B,
            (false, false, true) => RUNNER_EXIST_TYPE.eRET_RUNNER_3B,
            (true, false, true) => RUNNER_EXIST_TYPE.eRET_RUNNER_1B_3B,
            (true, true, false) => RUNNER_EXIST_TYPE.eRET_RUNNER_1B_2B,
            (false, true, true) => RUNNER_EXIST_TYPE.eRET_RUNNER_2B_3B,
            (true, true, true) => RUNNER_EXIST_TYPE.eRET_RUNNER_1B_2B_3B,
            _ => RUNNER_EXIST_TYPE.eRET_NONE,
        };
    }

    /// <summary>Whether a runner is forced to leave his base when the ball is hit.</summary>
    public bool IsForceOutRunner(RUNNER_TYPE eRType) => eRType switch
    {
        RUNNER_TYPE.eRT_2ST_BASE => IsExistRunner(RUNNER_TYPE.eRT_1ST_BASE),
        RUNNER_TYPE.eRT_3ST_BASE => IsExistRunner(RUNNER_TYPE.eRT_1ST_BASE) && IsExistRunner(RUNNER_TYPE.eRT_2ST_BASE),
        _ => true,
    };

    /// <summary>
    /// As <see cref="IsForceOutRunner"/>; for the batter, whether the runner from first base has been put out at second.
    /// </summary>
    public bool IsForceOutRunnerWithTurnEnd(RUNNER_TYPE eRType) => eRType == RUNNER_TYPE.eRT_BATTER
        ? GetRunner(RUNNER_TYPE.eRT_1ST_BASE) is { RUN_STATE: RUNNER_STATE.eRRE_OUT_T_2B or RUNNER_STATE.eRRE_OUT_B_2B }
        : IsForceOutRunner(eRType);

    /// <summary>
    /// Whether a runner can be forced out at a base. This needs a runner on, or on his way to, each base from first to that one.
    /// </summary>
    public bool CalcforceOutBase(BASE_ROLE eRole)
    {
        for (var place = BASE_ROLE.eBR_1BASE; place <= eRole && place < BASE_ROLE.eBR_MAX; place++)
        {
            if (!IsExistRunner(RunnerWays.RunningTo(place), RunnerWays.StandingOn(place)))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whether the runner from this base has reached a later one, or is on his way there.</summary>
    public bool HasAdvanced(RUNNER_TYPE eRType) =>
        GetRunner(eRType) is { } runner && !IsOut(runner) && runner.RUN_STATE.Goal() > BaseOf(eRType);

    private static bool IsOut(TBAEPlayer player) => player.PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER;

    private int Count(Func<TBAEPlayer, bool> counts)
    {
        int found = 0;
        foreach (var player in RUNNER_LIST)
        {
            found += player is not null && counts(player) ? 1 : 0;
        }

        return found;
    }
}
