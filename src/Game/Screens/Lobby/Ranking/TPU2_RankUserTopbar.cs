namespace Longball.Game.Screens.Lobby;

/// <summary>Whose team it is, in place of the user's own strip.</summary>
public sealed class TPU2_RankUserTopbar : TPUIObject
{
    private Text m_TeamName = null!;
    private HPlayerProfile m_PlayerProfile = null!;

    public void FillData(VEXIL_TEAM_INFO team)
    {
        m_TeamName.Value = team.m_TeamName;
        m_PlayerProfile.SetBattleTeamInfo(team);
    }

    protected override void OnBind()
    {
        Bind(out m_TeamName, "Root/MyTeam/Text_Name");
        Bind(out m_PlayerProfile, "Root/MyTeam/PlayerProfile");
    }
}
