/*
 * Implements the match's hooks for posing, sending and stopping the fielders by passing each on to
 * the team now in defense.
 */
namespace Longball.Game.Match;

// What the match asks of the fielding side.
public sealed partial class NinePlayerMatch
{
    partial void PoseFielders()
    {
        TPLAY_INFO.DEFENSE_TEAM.DefensePrepare(TPLAY_INFO.ATTACK_TEAM, bMyTeamAttack: false);
        TPLAY_INFO.DEFENSE_TEAM.PitcherReady(TPLAY_INFO.ATTACK_TEAM);
    }

    partial void SendFielders(BBHitBall ball)
    {
        TPLAY_INFO.DEFENSE_TEAM.BuildCatchPlayer(ball);
        TPLAY_INFO.DEFENSE_TEAM.BuildDefenceAction(ball);
    }

    partial void StopFielders()
    {
        // Reads the verdict, which must therefore be set before the fielders are stopped.
        if (m_Verdict == DTEAM_RESULT.eDR_CALL_FOUL_BALL)
        {
            TPLAY_INFO.DEFENSE_TEAM.ExecuteDefenceTeamFoulballAction();
        }
        else
        {
            TPLAY_INFO.DEFENSE_TEAM.DEFOutFielderStop(null);
        }
    }
}
