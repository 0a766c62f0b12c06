namespace Longball.Game.Ui;

/// <summary>The full tile of a card, with the number of duplicates collected for its next level.</summary>
public class PlayerCardItem : CardTile
{
    private static readonly Color s_gathering = Color.Hex(0x4A69BC);
    private static readonly Color s_enough = Color.Hex(0x2B9C62);

    public SceneObject? m_ObjUpgradeGroup;
    public SceneObject? m_ObjMaxLevelGroup;
    public SceneObject? m_ObjFullCardCountGroup;
    public Image? m_ImgAbilityGrade;
    public Slider? m_SliderLevelValue;
    public Text? m_TextHaveCardCount;

    public void Initialize(PlayerCard pCard)
    {
        ShowCard(pCard);
        ShowAbility(pCard.m_BaseInfo.m_AbilityGrade);
        ShowUpgrade(pCard);
    }

    private void ShowAbility(int ability)
    {
        m_ImgAbilityGrade?.Owner.SetActive(ability is 1 or 2);
        m_ImgAbilityGrade?.Sprite = Badge(ability == 1 ? "badge_silver" : "badge_gold");
    }

    private void ShowUpgrade(PlayerCard card)
    {
        bool grows = card.m_CurrentLevel < card.Upgrades.GetMaxLevel();
        int needed = grows ? card.GetLevelUpCardCount() : 0;
        m_ObjMaxLevelGroup?.SetActive(!grows);
        m_ObjFullCardCountGroup?.SetActive(grows && !card.IsPossibleCardGet(0));
        m_ObjUpgradeGroup?.SetActive(card.IsUpgrade());
        m_SliderLevelValue?.Value = needed > 0 ? Math.Min((float)card.m_Count / needed, 1) : 0;
        m_SliderLevelValue?.Fill?.Color = card.IsUpgrade() ? s_enough : s_gathering;
        m_TextHaveCardCount?.Value = $"{GameUtil.ConvertCardCount(card.m_Count)}/{needed}";
    }
}
