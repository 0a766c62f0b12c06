namespace Longball.Game.Players;

/// <summary>
/// Reads a runner's state. For each base but home the states come in threes: running to it, going back to it, and standing on it.
/// </summary>
public static class RunnerWays
{
    /// <summary>The base that a runner stands on, runs to or goes back to; for the batter, first base.</summary>
    public static BASE_ROLE Goal(this RUNNER_STATE state) => state switch
    {
        RUNNER_STATE.eRRE_BATTER => BASE_ROLE.eBR_1BASE,
        >= RUNNER_STATE.eRRE_TO_1B and < RUNNER_STATE.eRRE_TO_HOME =>
            (BASE_ROLE)((state - RUNNER_STATE.eRRE_TO_1B) / 3),
        RUNNER_STATE.eRRE_TO_HOME or RUNNER_STATE.eRRE_HOME or RUNNER_STATE.eRRE_HOME_GET_POINT => BASE_ROLE.eBR_HOME_BASE,
        _ => BASE_ROLE.eBR_NONE,
    };

    /// <summary>The base after the one that a runner stands on or runs to; none after home, or while he goes back.</summary>
    public static BASE_ROLE NextBase(this RUNNER_STATE state) =>
        state is >= RUNNER_STATE.eRRE_TO_1B and <= RUNNER_STATE.eRRE_3B && !state.IsGoingBack()
            ? state.Goal() + 1
            : BASE_ROLE.eBR_NONE;

    /// <summary>The base that a runner touched last; none before first base.</summary>
    public static BASE_ROLE LastBase(this RUNNER_STATE state) => state.IsForward() || state == RUNNER_STATE.eRRE_BATTER
        ? state.Goal() - 1
        : state.Goal();

    public static bool IsForward(this RUNNER_STATE state) => state
        is RUNNER_STATE.eRRE_TO_1B or RUNNER_STATE.eRRE_TO_2B or RUNNER_STATE.eRRE_TO_3B or RUNNER_STATE.eRRE_TO_HOME;

    public static bool IsGoingBack(this RUNNER_STATE state) => state
        is RUNNER_STATE.eRRE_BACK_TO_1B or RUNNER_STATE.eRRE_BACK_TO_2B or RUNNER_STATE.eRRE_BACK_TO_3B;

    public static bool IsRunning(this RUNNER_STATE state) => state.IsForward() || state.IsGoingBack();

    public static RUNNER_STATE RunningTo(BASE_ROLE goal) => RUNNER_STATE.eRRE_TO_1B + 3 * (int)goal;

    public static RUNNER_STATE GoingBackTo(BASE_ROLE goal) => RUNNER_STATE.eRRE_BACK_TO_1B + 3 * (int)goal;

    public static RUNNER_STATE StandingOn(BASE_ROLE place) =>
        place == BASE_ROLE.eBR_HOME_BASE ? RUNNER_STATE.eRRE_HOME : RUNNER_STATE.eRRE_1B + 3 * (int)place;

    /// <summary>
    /// How many steps a lead is longer than the shortest one; −1 for no lead. A lead is named eRLD_F after a step away from the
    /// base, and eRLD_B after a step back.
    /// </summary>
    public static int Steps(this RUNNER_LEAD_DIST lead) => lead switch
    {
        >= RUNNER_LEAD_DIST.eRLD_B_NONE and <= RUNNER_LEAD_DIST.eRLD_F_3ST => (int)lead,
        RUNNER_LEAD_DIST.eRLD_B_2ST => 2,
        RUNNER_LEAD_DIST.eRLD_B_1ST => 1,
        _ => -1,
    };

    /// <summary>The state of a runner who is put out. One who is already out keeps his state.</summary>
    public static RUNNER_STATE PutOut(this RUNNER_STATE state) => state switch
    {
        RUNNER_STATE.eRRE_BATTER => RUNNER_STATE.eRRE_OUT_BATTER,
        RUNNER_STATE.eRRE_TO_HOME or RUNNER_STATE.eRRE_HOME => RUNNER_STATE.eRRE_OUT_HOME,
        >= RUNNER_STATE.eRRE_TO_1B and < RUNNER_STATE.eRRE_TO_HOME =>
            (state.IsGoingBack() ? RUNNER_STATE.eRRE_OUT_B_1B : RUNNER_STATE.eRRE_OUT_T_1B) + (int)state.Goal(),
        _ => state,
    };
}
