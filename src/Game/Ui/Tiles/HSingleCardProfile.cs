namespace Longball.Game.Ui;

/// <summary>The pitcher who defends a stage.</summary>
public class HSingleCardProfile : CardTile
{
    /// <summary>A stage's own pitcher, with the uniform and the overall that he has on that stage.</summary>
    public void SetSinglePitcherInfo(uint uiTeamID, PlayerCard pCard)
    {
        SI_SINGLE_TEAM? team = KOV.TBL.Get<SI2SingleTeamTBL>().GetTeam(uiTeamID);
        ShowCard(pCard, team is null ? null : GameUtil.GetTeamNo(team.m_EmblemID));
        if (KOV.TBL.Get<SI2SinglePlayerTBL>().GetTeamPlayer(uiTeamID)?.GetPlayer(pCard.TBL_CARD_ID) is { } listed)
        {
            ShowOverall(listed.m_PitcherOverall);
        }
    }

    public void SetMyPitcherInfo(PlayerCard pCard) => ShowCard(pCard);

    /// <summary>Shows, and answers, the pitcher in that place of another user's rotation.</summary>
    public PlayerCard? SetBattleTeamPitcherInfo(VEXIL_TEAM_INFO info, byte btSLot)
    {
        PlayerCard? card = info.FindPitcherCard(btSLot);
        if (card is not null)
        {
            info.BuildProfile();
            ShowCard(card);
        }

        return card;
    }
}

/// <summary>The pitcher of a stage that is still shut. Its layout greys it and leaves out the overall.</summary>
public sealed class HSingleCardDisableProfile : HSingleCardProfile
{
    public void SetSinglePitcherInfo(PlayerCard pCard) => ShowCard(pCard);
}
