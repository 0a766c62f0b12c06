namespace Longball.Simulation;

// How the match directs the fielding side.
public sealed partial class NinePlayerMatch
{
    /// <summary>The fielders take their stance for the pitch.</summary>
    private void PoseFielders()
    {
        TPLAY_INFO.DEFENSE_TEAM.DefensePrepare(TPLAY_INFO.ATTACK_TEAM, bMyTeamAttack: false);
        TPLAY_INFO.DEFENSE_TEAM.PitcherReady(TPLAY_INFO.ATTACK_TEAM);
    }

    /// <summary>The fielding side chooses who goes for the ball, and gives the others their tasks.</summary>
    private void SendFielders(BBHitBall ball)
    {
        TPLAY_INFO.DEFENSE_TEAM.BuildCatchPlayer(ball);
        TPLAY_INFO.DEFENSE_TEAM.BuildDefenceAction(ball);
    }

    /// <summary>Stops running fielders after a foul, and otherwise only the outfielders.</summary>
    private void StopFielders()
    {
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
