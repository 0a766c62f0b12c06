namespace Longball.Game.MatchState;

// A match whose turns are computed ahead, on a copy of its state.
public sealed partial class TBAEPlayInfo
{
    public bool USE_TBE => AWAY_TEAM.USE_TBE;

    /// <summary>Returns a copy of the match that shares its cards. Release it when it is no longer needed.</summary>
    public TBAEPlayInfo Copy(bool UseTBE)
    {
        var copy = new TBAEPlayInfo(MATCH_INFO, AWAY_TEAM.Copy(UseTBE), HOME_TEAM.Copy(UseTBE));
        copy.SetCurrInning(CURR_INNING);
        m_BallCountList.CopyTo(copy.m_BallCountList, 0);
        copy.BSWING_TYPE = BSWING_TYPE;
        copy.BSWING_MODE = BSWING_MODE;
        return copy;
    }

    /// <summary>Prepares a copied match for play: creates the players' bodies, and puts both sides on the field.</summary>
    public void InitializeFromCopyedInfo()
    {
        InitializeInning();
        ATTACK_TEAM.ATTACK_RUNNER.RebuildBatterAndRunner(DEFENSE_TEAM, bCreateBatter: true);
    }

    /// <summary>Passes a message to the player it is for.</summary>
    public void ProcessMessage(TBEMessage tMsg)
    {
        if (tMsg.RoleIndex >= (int)SIPLAYER_ROLE.eSR_BATTER)
        {
            ATTACK_TEAM.ATTACK_RUNNER.ProcessMessage(tMsg);
        }
        else if (tMsg.RoleIndex != TBEMessage.Nobody)
        {
            DEFENSE_TEAM.ProcessMessage(tMsg);
        }
    }

    /// <summary>Makes all players on the field start their planned actions.</summary>
    public void BuildMessage(int tLine)
    {
        DEFENSE_TEAM.BuildMessage(tLine);
        ATTACK_TEAM.ATTACK_RUNNER.BuildMessage(tLine);
    }

    /// <summary>Moves all players to their positions at this time of the computed turn.</summary>
    public void UpdateAllPositions(int timeLine)
    {
        DEFENSE_TEAM.UpdateAllDefenceTBEUserPosition(timeLine);
        ATTACK_TEAM.ATTACK_RUNNER.UpdateAllUserPosition(timeLine);
    }
}
