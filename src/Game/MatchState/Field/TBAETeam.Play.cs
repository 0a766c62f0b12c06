namespace Longball.Game.MatchState;

// A team's state in the play in progress.
public sealed partial class TBAETeam
{
    private const uint StandardFormation = 100001;

    /// <summary>The batter and the runners, while this side bats.</summary>
    public TBAERunnerManager ATTACK_RUNNER { get; }

    /// <summary>The fielders who cover the bases, while this side fields.</summary>
    public TBAEBasePlayerManager BASE_MANAGER { get; } = new();

    public uint FORMATION { get; private set; } = StandardFormation;

    public BALL_RESULT BallResult { get; set; }

    public DTEAM_RESULT DR_RESULT { get; set; }

    /// <summary>Whether the hit is a home run or a ground-rule double. The chosen fielder then only follows the ball.</summary>
    public bool IsBallLost => DR_RESULT is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE;

    public CATCH_RANGE_TYPE CATCH_RTYPE { get; set; }

    public E_PICK_OFF_TYPE PICKOFF_TYPE { get; set; }

    public bool IsPickOff => PICKOFF_TYPE != E_PICK_OFF_TYPE.ePOT_NONE;

    public DEFENCE_THROW_EVENT DTHROW_EVENT { get; set; }

    public ATTACK_RUNNER_EVENT ARUN_EVENT { get; set; }

    /// <summary>The receiver of the last or next throw. In a playback, also the fielder who catches the batted ball.</summary>
    public TBAEPlayer? LAST_RECVPLAYER { get; set; }

    public TBAEPlayer? LAST_THROWPLAYER { get; set; }

    /// <summary>Unused. Meant for the fielder who ends a play.</summary>
    public TBAEPlayer? TURN_END_PALYER { get; set; }

    /// <summary>The fielder chosen for the batted ball, and how he gets it.</summary>
    public FElement CalcResult { get; set; } = new();

    public TBAEPlayer? CatchPlayer => CalcResult.tPlayer;

    /// <summary>Where the chosen fielder goes for the ball.</summary>
    public Vector3 CatchPosition => CalcResult.v3ResultPos;

    public Vector3 HitPos => CalcResult.v3HitPos;

    public AI_COMMAND AICOMMAND => CalcResult.eAICommand;

    /// <summary>Where the ball is when the chosen fielder meets it, if he does.</summary>
    public Vector3 BALL_CATCH_POS => CalcResult.v3BallPos;

    public float BALL_CATCH_Y => CalcResult.v3BallPos.Y;

    /// <summary>The value of <see cref="NOW"/> when the chosen fielder can reach <see cref="CatchPosition"/>.</summary>
    public float PLAYER_REACHTIME => CalcResult.fPlayerReachTime;

    /// <summary>The value of <see cref="NOW"/> when the ball reaches <see cref="CatchPosition"/>, if it does.</summary>
    public float BallCatchTime => AICOMMAND is AI_COMMAND.eAC_NONE or AI_COMMAND.eAC_POSITION_TRACE
        ? CalcResult.fPlayerReachTime
        : CalcResult.fBallReachTime;

    public void SetFlyBallCatchResult() => BallResult = BALL_RESULT.eBR_FLY_CATCH_RESULT;

    public void ClearResult()
    {
        DTHROW_EVENT = DEFENCE_THROW_EVENT.eDTE_NONE;
        DR_RESULT = DTEAM_RESULT.eDR_NORMAL;
        BallResult = BALL_RESULT.eBR_NONE;
        LAST_RECVPLAYER = null;
        LAST_THROWPLAYER = null;
        TURN_END_PALYER = null;
        CalcResult = new();
        BASE_MANAGER.ClearBasePlayer();
    }

    /// <summary>Clears the last play's result, and sets the formation for the next play.</summary>
    public void PrepareDefence(uint formation)
    {
        ClearResult();
        FORMATION = formation;
    }

    /// <summary>Clears results of the last play, and the state of this team's runners or fielders.</summary>
    public void ClearPrevData()
    {
        BallResult = BALL_RESULT.eBR_NONE;
        CATCH_RTYPE = CATCH_RANGE_TYPE.eCRT_NONE;
        DR_RESULT = DTEAM_RESULT.eDR_NORMAL;
        PICKOFF_TYPE = E_PICK_OFF_TYPE.ePOT_NONE;
        if (IS_ATTACK_TEAM)
        {
            ATTACK_RUNNER.ClearPrevData();
            return;
        }

        BASE_MANAGER.ClearBasePlayer();
        Array.ForEach(m_DefenderLineupList, static fielder => fielder.ClearPrevActionData());
    }
}
