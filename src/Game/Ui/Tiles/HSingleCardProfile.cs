namespace Longball.Game.Ui;

/// <summary>A pitcher: the one who defends a stage, or one of a user's rotation.</summary>
public class HSingleCardProfile : CardTile
{
    /// <summary>
    /// Shows a stage's pitcher with the uniform and overall rating that he has there. With team 0, shows a pitcher of the user.
    /// </summary>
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

    /// <summary>Shows and returns the pitcher in a slot of another user's rotation; null for an empty slot.</summary>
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

/// <summary>The pitcher of a stage that is still locked. Its layout shows him in grey and without the overall rating.</summary>
public sealed class HSingleCardDisableProfile : HSingleCardProfile
{
    public void SetSinglePitcherInfo(PlayerCard pCard) => ShowCard(pCard);
}
