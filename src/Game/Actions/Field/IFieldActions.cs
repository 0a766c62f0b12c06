namespace Longball.Game.Actions;

/// <summary>
/// Carries out a match player's decisions: <c>TBAE_BBPlayer</c> in a live match, <c>TBE_BBPlayer</c> in a computed turn.
/// </summary>
public interface IFieldActions
{
    void BaseRunStart();

    /// <summary>Starts the run of a runner who has touched his base again after a caught fly.</summary>
    void RetouchStart();

    void LeadReturnStart();

    /// <summary>Whether the runner should try for the next base, judging by the ball and the runner ahead.</summary>
    bool CalcAIRunnerAdvance();

    /// <summary>Runs to the next base, or back to the previous one.</summary>
    void BaseRunAdvance();

    /// <summary>Clears the runner's decision to advance to the next base.</summary>
    void ClearAdvance();

    /// <summary>Starts the steal that the runner was ordered to try. False if he has no such order.</summary>
    bool ActiveStealBase(TBAEPlayer tCurrPitcher);

    /// <summary>Moves the runner another step towards the next base as the pitch is thrown.</summary>
    void RunnerLeadShuffle();

    /// <summary>Sends the first baseman, who has held the runner, off his base as the pitch is thrown.</summary>
    void DEFFBManDefencePosition_Wait();

    /// <summary>Starts the fielder's job in the play.</summary>
    void DefenderMoveStart();

    void DEFMoveStop();

    /// <summary>Stops a fielder if he is on a run that may be interrupted.</summary>
    void DefInfielderStop() => DEFMoveStop();

    /// <summary>Stops a fielder because another one takes over his base.</summary>
    void DEFChangedRoleAndMoveStop() => DEFMoveStop();

    /// <summary>Seconds that the fielder needs for a distance, including what is left of his reaction time.</summary>
    float CalcTimeToMove(float fDist);

    /// <summary>Runs to a point, to carry the ball there or to take over a base.</summary>
    void SendMoveMessage(float fDur, Vector3 v3TargetPos);

    /// <summary>Runs up to a base, and then steps onto it with this motion.</summary>
    void SendMotionMoveMessage(Vector3 v3TargetPos, PLAYER_MOTION_TYPE ePMType);

    void MakeRoom(Vector3 target, float seconds);

    void ThrowStartMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion);

    void ThrowWaitMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion, float fWaitTime);

    void InitThrow2Infielder(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePMotionType, THROW_BALL_SPEED_TYPE eTBSpeedType);

    void DefOutFielderThrowReady(TBAEPlayer tPlayer);

    /// <summary>Makes the fielder decide about his throw again after a while.</summary>
    void DefWaitThrowCalc(float fWaitTime);

    void CatcherStealbaseThrow();

    /// <summary>Sends the fielder to his base, ready for a toss from a team-mate who runs towards it with the ball.</summary>
    void RecvMovingThrow();

    void BaseTagStart(TBAEPlayer taRunner);

    /// <summary>Ends the fielder's part in the play, when nothing is left to do with the ball.</summary>
    void RecvFinActionComplete();
}
