namespace Longball.Game.Ui;

/// <summary>The pitcher who defends a stage. A map has ten of them, so they take turns at the photo studio.</summary>
public class HSingleCardProfile : CardTile
{
    private PlayerCard? m_Waiting;

    /// <summary>A stage's own pitcher, with the overall that he has on that stage.</summary>
    public void SetSinglePitcherInfo(uint uiTeamID, PlayerCard pCard)
    {
        ShowCard(pCard);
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
            ShowCard(card);
        }

        return card;
    }

    protected override void ShowPhoto(PlayerCard card)
    {
        m_Waiting = KOV.CUST_SYSTEM.IsBusy ? card : null;
        m_RImgPhoto?.Texture = m_Waiting is null ? GameUtil.GetPlayerCardPhoto(card) : null;
    }

    protected override void Update()
    {
        if (m_Waiting is not null)
        {
            ShowPhoto(m_Waiting);
        }
    }
}

/// <summary>The pitcher of a stage that is still shut. Its layout greys it and leaves out the overall.</summary>
public sealed class HSingleCardDisableProfile : HSingleCardProfile
{
    public void SetSinglePitcherInfo(PlayerCard pCard) => ShowCard(pCard);
}
