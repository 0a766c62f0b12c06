namespace Longball.Game.Screens.Team;

/// <summary>Everything about a card, to look at. Any screen may open it, for the user's cards and for others.</summary>
public sealed class TPU2_PlayerDetailViewPopup() : CardPopup(new TPU2_DetailViewPopupStat(), "Jq_Sample/New/Team/CardView")
{
    private readonly TPU2_DetailViewPopupBaseInfo m_BaseInfo = new();
    private readonly TPU2_PotentialGroupView_Popup m_PotentialView = new();

    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        m_BaseInfo.FillData(card);
    }

    protected override void OpenTalents() => Open(m_PotentialView).FillData(m_CurPlayerCard);

    protected override void OnBind()
    {
        base.OnBind();
        Attach(m_BaseInfo, "Panel/BaseInfoGroup");
    }
}

/// <summary>Only a card's numbers and talents.</summary>
public sealed class TPU2_PlayerDetailViewMinPopup()
    : CardPopup(new TPU2_DetailViewPopupStat(), "Jq_Sample/New/Team/CardViewMin")
{
    private readonly TPU2_PotentialGroupView_Popup m_PotentialView = new();

    protected override bool InvitesToLearn => true;

    protected override void OpenTalents() => Open(m_PotentialView).FillData(m_CurPlayerCard);
}
