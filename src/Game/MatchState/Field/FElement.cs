namespace Longball.Game.MatchState;

/// <summary>How a fielder can reach a ball. <see cref="TBAETeam.CalcResult"/> holds this for the chosen fielder.</summary>
public record struct FElement()
{
    private const float Never = 1000;

    public TBAEPlayer? tPlayer = null;

    /// <summary>Seconds after the hit or throw. In <see cref="TBAETeam.CalcResult"/>, the time of the hit is added.</summary>
    public float fPlayerReachTime = Never;
    public float fBallReachTime = Never;
    public AI_COMMAND eAICommand = AI_COMMAND.eAC_NONE;

    /// <summary>Where the fielder goes for the ball.</summary>
    public Vector3 v3ResultPos = default;

    /// <summary>Where the ball is when the fielder meets it, if he does.</summary>
    public Vector3 v3BallPos = default;
    public PLAYER_MOTION_TYPE ePMotion = PLAYER_MOTION_TYPE.ePMT_NONE;
    public Vector3 v3HitPos = default;
}
