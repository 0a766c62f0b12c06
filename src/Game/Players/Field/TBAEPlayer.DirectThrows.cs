namespace Longball.Game.Players;

// Estimates whether a fielder's throw reaches a base, directly or through the relay man, and how long it takes.
public sealed partial class TBAEPlayer
{
    // Metres above the ground at which a throw is released and caught.
    private const float ThrowHeight = 1.5f;

    /// <summary>Whether the fielder's throw from this point reaches a base with at most one bounce.</summary>
    public bool CheckDirectThrow2Base(Vector3 v3CatchPos, BASE_ROLE eBRole) => Carries(v3CatchPos, PlayRules.Of(eBRole));

    /// <summary>As <see cref="CheckDirectThrow2Base"/>, but to a team-mate, from where the fielder stands.</summary>
    public bool CalcThrow2Player(DEFENSE_ROLE eDRole) =>
        Carries(GetPosition(), PLAYER_TEAM.GetDefenceLineup(eDRole).GetPosition());

    /// <summary>Finds how long a direct throw to a base flies. Returns false, and 0, if its last bounce falls short.</summary>
    public bool CheckDirectThrowTime(Vector3 v3CatchPos, BASE_ROLE eBRole, out float fThowTime)
    {
        var (direction, start, angle, force, distance) = Aim(v3CatchPos, PlayRules.Of(eBRole));
        return KOV.BALL_MANAGER.CalcTBallReachTime2(direction, start, angle, force, distance, out fThowTime);
    }

    /// <summary>Finds how long a throw takes, wind-up included. Returns false, and 0 seconds, if it falls short.</summary>
    public bool CalcThrowTime(Vector3 v3StartPos, Vector3 v3TargetPos, out float fThrowTime)
    {
        const float windUp = 0.45f;
        bool reaches = CalcThrowFlight(
            v3StartPos, v3TargetPos, Vector3.Distance(v3StartPos, v3TargetPos), ThrowPower, SteepestThrow, out fThrowTime);
        fThrowTime += reaches ? windUp : 0;
        return reaches;
    }

    /// <summary>
    /// As <see cref="CalcThrowTime"/>, but through the relay man. Returns false, and 0, if he is missing or a throw falls short.
    /// </summary>
    public bool CalcThrowTime2BaseFromOutFielderBeforeCatch(Vector3 v3ThrowPos, BASE_ROLE eBRole, out float fThrowTime) =>
        CalcThrowTime2BaseFromOutFielderBeforeCatch(
            v3ThrowPos, PLAYER_TEAM.BASE_MANAGER.RELEAY_PLAYER?.GetPosition() ?? default, eBRole, out fThrowTime);

    /// <summary>
    /// As <see cref="CalcThrowTime"/>, but through a relay man at this point. For <c>eBR_MAX</c>, times only the throw to him.
    /// </summary>
    public bool CalcThrowTime2BaseFromOutFielderBeforeCatch(
        Vector3 v3ThrowPos, Vector3 v3RelayPos, BASE_ROLE eBRole, out float fThrowTime)
    {
        fThrowTime = 0;
        float toBase = 0;
        if (eBRole == BASE_ROLE.eBR_NONE || PLAYER_TEAM.BASE_MANAGER.RELEAY_PLAYER is not { } relay
            || !CalcThrowTime(v3ThrowPos, v3RelayPos, out float toRelay)
            || (eBRole < BASE_ROLE.eBR_MAX && !relay.CalcThrowTime(v3RelayPos, PlayRules.Of(eBRole), out toBase)))
        {
            return false;
        }

        fThrowTime = toRelay + toBase;
        return true;
    }

    private bool Carries(Vector3 place, Vector3 goal)
    {
        var (direction, start, angle, force, distance) = Aim(place, goal);
        return KOV.BALL_MANAGER.CalcBBallReachDist(direction, start, angle, force, distance);
    }

    private (Vector3 Direction, Vector3 Start, float Angle, float Force, float Distance) Aim(Vector3 place, Vector3 goal)
    {
        var start = place with { Y = ThrowHeight };
        float force = BBMath.ConvertForce(ThrowPower);
        float angle = BBMath.CalcThrowAngle(start, goal with { Y = ThrowHeight }, force, SteepestThrow);
        return (BBMath.Flat(goal - start).Normalized(), start, angle, force, Vector3.Distance(start, goal));
    }
}
