namespace Longball.Game.Screens.Team;

/// <summary>All details of a card, read-only.</summary>
[Layout("Jq_Sample/New/Team/CardView")]
public sealed class TPU2_PlayerDetailViewPopup : CardPopup
{
    [At("Panel/BaseInfoGroup")] private readonly TPU2_DetailViewPopupBaseInfo m_BaseInfo = new();
    private readonly TPU2_PotentialGroupView_Popup m_PotentialView = new();

    [field: At("Panel/StatGroup")] protected override TPU2_DetailViewPopupStat StatInfo { get; } = new();

    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        m_BaseInfo.FillData(card);
    }

    protected override void OpenTalents() => Open(m_PotentialView).FillData(m_CurPlayerCard);
}
