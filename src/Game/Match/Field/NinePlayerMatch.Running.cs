/*
 * Implements the match's hooks for a batted ball, its first bounce and the stopping of play by
 * passing them to the runners.
 */
namespace Longball.Game.Match;

// What the match asks of batter and runners.
public sealed partial class NinePlayerMatch
{
    partial void SendRunners(BBHitBall ball)
    {
        Runners.RunnerLeadResetPosition();
        Runners.BuildAction(ball, TPLAY_INFO.DEFENSE_TEAM.BallResult);
        Runners.BuildActionStatus();
        Runners.AllATKPlayerHitballIK();
    }

    partial void OnFirstBound() => Runners.OnBallFirstBound();

    partial void StopRunners() => Runners.AllATKPlayerFoulAnimation();
}
