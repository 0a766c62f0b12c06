/*
 * Supplies the stat view and the talent popup that its base class CardPopup asks for.
 */
namespace Longball.Game.Screens.Team;

/// <summary>Shows only a card's stats and talents.</summary>
[Layout("Jq_Sample/New/Team/CardViewMin")]
public sealed class TPU2_PlayerDetailViewMinPopup : CardPopup
{
    private readonly TPU2_PotentialGroupView_Popup m_PotentialView = new();

    [field: At("Panel/StatGroup")] protected override TPU2_DetailViewPopupStat StatInfo { get; } = new();

    protected override bool ShowsOpenSlots => true;

    /// <summary>
    /// Opens the popup first, then fills it with the card currently shown.
    /// </summary>
    protected override void OpenTalents() => Open(m_PotentialView).FillData(m_CurPlayerCard);
}
