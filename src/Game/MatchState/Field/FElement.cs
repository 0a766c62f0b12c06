namespace Longball.Game.MatchState;

/// <summary>How one fielder can get to a batted ball. A team also keeps the record of the fielder it has chosen.</summary>
public record struct FElement()
{
    private const float Never = 1000;

    public TBAEPlayer? tPlayer = null;

    /// <summary>Seconds from the hit while fielders are compared; game time in the record of the chosen one.</summary>
    public float fPlayerReachTime = Never;
    public float fBallReachTime = Never;
    public AI_COMMAND eAICommand = AI_COMMAND.eAC_NONE;

    /// <summary>Where the fielder meets the ball.</summary>
    public Vector3 v3ResultPos = default;

    /// <summary>Where the ball is when he meets it.</summary>
    public Vector3 v3BallPos = default;
    public PLAYER_MOTION_TYPE ePMotion = PLAYER_MOTION_TYPE.ePMT_NONE;
    public Vector3 v3HitPos = default;
}
