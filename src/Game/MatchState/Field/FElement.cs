namespace Longball.Game.MatchState;

/// <summary>One fielder who can get to a batted ball, and how. A side also keeps the one it chose as such a record.</summary>
public record struct FElement()
{
    private const float Never = 1000;

    public TBAEPlayer? tPlayer = null;

    /// <summary>In seconds from the hit while fielders are compared; of the chosen one, on the game clock.</summary>
    public float fPlayerReachTime = Never;
    public float fBallReachTime = Never;
    public AI_COMMAND eAICommand = AI_COMMAND.eAC_NONE;

    /// <summary>Where he meets the ball.</summary>
    public Vector3 v3ResultPos = default;

    /// <summary>Where the ball is then.</summary>
    public Vector3 v3BallPos = default;
    public PLAYER_MOTION_TYPE ePMotion = PLAYER_MOTION_TYPE.ePMT_NONE;
    public Vector3 v3HitPos = default;
}
