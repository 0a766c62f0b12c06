namespace Longball.Game.MatchState;

public sealed partial class TBDTeam
{
    /// <summary>Builds a team of the tables as it is: nine batters, and the pitchers of its rotation.</summary>
    public void CreateDefaultTeam(uint lineupID)
    {
        MyPlayerTeam = true;
        if (KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(lineupID) is not { } lineup || !AddTableBatters(lineup))
        {
            return;
        }

        foreach ((int rotation, uint cardID) in lineup.m_PitcherList.Index())
        {
            if (AddTablePlayer(cardID, DEF_POSITION.ePDP_PITCHER, rotation) is { } pitcher && rotation == side.m_PitcherRot)
            {
                PutOnMound(pitcher);
            }
        }
    }
}
