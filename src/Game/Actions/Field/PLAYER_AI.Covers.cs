namespace Longball.Game.Actions;

// Where a fielder stands while he covers a base.
public static partial class PLAYER_AI
{
    /// <summary>
    /// The point where the fielder waits: a step off the base and out of the runner's way, usually on the side from which the
    /// ball comes. The motion in which he takes a throw puts his foot on the base.
    /// </summary>
    public static Vector3 BesideBase(BASE_ROLE place, TBAETeam team)
    {
        const float roomForRunner = 0.5f;
        const float inTheWay = 0.75f;
        bool deep = team.CatchPlayer is { IS_INFIELDER: false };
        Vector3 spot = PlayRules.Of(place);
        if (team.DR_RESULT == DTEAM_RESULT.eDR_HOME_RUN)
        {
            // After a home run only the runners need the bases: fielders stand inside the diamond, the catcher behind the plate.
            const float clear = 1.8f;
            return BBMath.CalcTVectorAdjustDistance(spot, BBMath.Mound, place == BASE_ROLE.eBR_HOME_BASE ? -clear : clear);
        }

        Vector3 runner = (PlayRules.Of(FindRunnersSide(place, team)) - spot).Normalized();
        Vector3 side = (BBMath.Flat(team.CatchPlayer is null ? BBMath.Mound : team.CatchPosition) - spot).Normalized();
        bool roundsFirst = deep && place == BASE_ROLE.eBR_1BASE;
        if (roundsFirst || Vector3.Dot(side, runner) > inTheWay)
        {
            side = (BBMath.Mound - spot).Normalized();
        }

        // Leaves more room when an outfielder gets the ball, as runners then swing wide, and at home, where a runner who has
        // scored stands for a moment.
        float aside = roundsFirst ? 0.95f : deep || place == BASE_ROLE.eBR_HOME_BASE ? 0.75f : 0.55f;
        return spot + (aside * (side - (roomForRunner * runner)).Normalized());
    }

    /// <summary>Returns the neighbouring base on whose side the fielder leaves room for the runner.</summary>
    private static BASE_ROLE FindRunnersSide(BASE_ROLE place, TBAETeam team)
    {
        bool atFirst = place == BASE_ROLE.eBR_1BASE;
        bool infielderCatches = team.CatchPlayer is { IS_INFIELDER: true };
        bool flies = team.AICOMMAND is >= AI_COMMAND.eAC_MID_FLY_CATCH_STAND and <= AI_COMMAND.eAC_FLY_CATCH_RUN;
        if (infielderCatches && flies && place is (BASE_ROLE.eBR_2BASE or BASE_ROLE.eBR_3BASE)
            && team.BASE_MANAGER.GetBasePlayer(place) is { } fielder)
        {
            return fielder.CalcRunnerReachDist(place + 1) > fielder.CalcRunnerReachDist(place - 1) ? place + 1 : place - 1;
        }

        bool towardsNext = team.DR_RESULT is >= DTEAM_RESULT.eDR_PICK_OFF_1B and <= DTEAM_RESULT.eDR_PICK_OFF_3B
            || (atFirst && !infielderCatches);
        return towardsNext ? place + 1 : atFirst ? BASE_ROLE.eBR_HOME_BASE : place - 1;
    }
}
