namespace Longball.Game.MatchState;

// Restores a team from a saved state, and prepares its fielders for a recording.
public sealed partial class TBAETeam
{
    /// <summary>Restores the score, the place in the batting order and the list of used substitutes.</summary>
    public void Load(TBAETeamSave saved, int score, int battingOrder)
    {
        TOTAL_SCORE = score;
        BATTING_ORDER = battingOrder;
        BattingOrderStatus = BATTING_ORDER_STATUS.eBOS_NEXT_BATTER;
        for (int inning = 0; inning < TBAETeamSave.MostInnings; inning++)
        {
            TEAM_DATA.SetInningScore(inning, saved.m_ScoreInfo[inning]);
        }

        m_ChangedSubPlayerList.Clear();
        m_ChangedSubPlayerList.AddRange(saved.m_ChangedSubPlayerInfo.Where(card => card > 0).Select(card => (uint)card));
    }

    public void CopyPlayInfo(TBAETeam team) => BATTING_ORDER = team.BATTING_ORDER;

    /// <summary>Brings a player of the batting order to the plate or onto a base.</summary>
    public void BringOn(TBAEPlayer player, RUNNER_TYPE place, TBAETeam fieldingTeam)
    {
        if (place == RUNNER_TYPE.eRT_BATTER)
        {
            BringToPlate(player, fieldingTeam);
        }
        else
        {
            player.PLAYER_ROLE = SIPLAYER_ROLE.eSR_BATTER + (int)place;
            BringToBase(player, fieldingTeam.PITCHER_HAND);
        }
    }

    /// <summary>Records the fielders' positions and motions at the start of a recording.</summary>
    public void DefensePrepare4Replay() =>
        Array.ForEach(m_DefenderLineupList, static player => player.TBA_PLAYER?.Prepare4Replay());

    /// <summary>Ends the fielders' actions, and records their positions and motions at the end of a recording.</summary>
    public void DefenseClearReplay() => Array.ForEach(m_DefenderLineupList, static player => player.TBA_PLAYER?.ClearReplay());
}
