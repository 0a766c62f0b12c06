namespace Longball.Game.Actions;

/// <summary>
/// What a match player asks of whoever carries out his decisions: his action player, or his mind in a turn that is computed.
/// </summary>
public interface IFieldActions
{
    void BaseRunStart();

    /// <summary>Runs from the base that he has touched again after a caught fly.</summary>
    void RetouchStart();

    void LeadReturnStart();

    /// <summary>Whether the next base is worth a try, by where the ball is and what the man ahead of him does.</summary>
    bool CalcAIRunnerAdvance();

    /// <summary>Runs to the base of his state, in a bow when an outfielder has to get the ball.</summary>
    void BaseRunAdvance();

    /// <summary>What he had decided is done.</summary>
    void ClearAdvance();

    /// <summary>Starts the steal he was told to try. False when he was told nothing.</summary>
    bool ActiveStealBase(TBAEPlayer tCurrPitcher);

    /// <summary>Takes another step towards the next base as the pitch is thrown.</summary>
    void RunnerLeadShuffle();

    /// <summary>The first baseman has held the runner, and comes off his base with the pitch.</summary>
    void DEFFBManDefencePosition_Wait();

    /// <summary>Sets off to his job in the play.</summary>
    void DefenderMoveStart();

    void DEFMoveStop();

    /// <summary>Stops him only if he is running to his post.</summary>
    void DefInfielderStop() => DEFMoveStop();

    /// <summary>Another one takes over his base.</summary>
    void DEFChangedRoleAndMoveStop() => DEFMoveStop();

    /// <summary>How long he needs for a distance, with what is left of his reaction.</summary>
    float CalcTimeToMove(float fDist);

    /// <summary>Runs to a point with the ball, or to a base that he takes over.</summary>
    void SendMoveMessage(float fDur, Vector3 v3TargetPos);

    /// <summary>Runs to where the motion picks him up that puts his foot on a base.</summary>
    void SendMotionMoveMessage(Vector3 v3TargetPos, PLAYER_MOTION_TYPE ePMType);

    void MakeRoom(Vector3 target, float seconds);

    void ThrowStartMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion);

    void ThrowWaitMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion, float fWaitTime);

    void InitThrow2Infielder(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePMotionType, THROW_BALL_SPEED_TYPE eTBSpeedType);

    void DefOutFielderThrowReady(TBAEPlayer tPlayer);

    /// <summary>Thinks about his throw again after a while.</summary>
    void DefWaitThrowCalc(float fWaitTime);

    void CatcherStealbaseThrow();

    /// <summary>A team-mate runs towards his base with the ball: he comes to it ready to take a toss.</summary>
    void RecvMovingThrow();

    void BaseTagStart(TBAEPlayer taRunner);

    /// <summary>Nothing is left to do with the ball.</summary>
    void RecvFinActionComplete();
}
