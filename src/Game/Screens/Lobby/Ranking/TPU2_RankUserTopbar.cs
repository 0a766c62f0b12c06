namespace Longball.Game.Screens.Lobby;

/// <summary>The name and picture of the viewed team, in place of the user's own top bar.</summary>
public sealed class TPU2_RankUserTopbar : TPUIObject
{
    [At("Root/MyTeam/Text_Name")] private readonly Text m_TeamName = null!;
    [At("Root/MyTeam/PlayerProfile")] private readonly HPlayerProfile m_PlayerProfile = null!;

    public void FillData(VEXIL_TEAM_INFO team)
    {
        m_TeamName.Value = team.m_TeamName;
        m_PlayerProfile.SetBattleTeamInfo(team);
    }
}
