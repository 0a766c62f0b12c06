namespace Longball.Game.Screens.Lobby;

/// <summary>The 3D figure of another team's own player or of one of its pitchers.</summary>
public sealed class RivalModel : CardModel
{
    private VEXIL_TEAM_INFO m_Team = new();
    private PlayerCard m_AcePlayerCard2 = new();

    protected override PlayerCard LookCard => m_AcePlayerCard2;

    protected override string RestMotion => IsAce ? BattingWait : WithGlove;

    public void ShowTeam(VEXIL_TEAM_INFO team, PlayerCard ace)
    {
        m_Team = team;
        m_AcePlayerCard2 = ace;
        ShowCard(ace);
    }

    /// <summary>Shows the team's own player, whom the pages for gear and look are about.</summary>
    public void ShowAce()
    {
        if (!IsAce)
        {
            ShowCard(m_AcePlayerCard2);
        }
    }

    public override void ShowCard(PlayerCard card)
    {
        m_ePlayerBuildType = card.IS_ACE_PLAYER
            ? E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT
            : E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE;
        RefreshModel(card, bSaveAnimation: false);
    }

    protected override void Build(PlayerCard card) => m_Holder.RefreshModel(m_Team, card, null, m_ePlayerBuildType);
}
