namespace Longball.Game.Screens.Shop;

/// <summary>The large card in place of the pack, for showing the contents one at a time.</summary>
public sealed class TPU2_UIPackItem : PackTile
{
    private SceneObject m_TextInfo = null!;
    private Text m_GradeName = null!;
    private Text m_Count = null!;
    private Image m_Position = null!;
    private Image m_StatIcon = null!;

    public void ActiveCardTextInfo(bool bActive) => m_TextInfo.SetActive(bActive);

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_TextInfo, "TextInfo");
        Bind(out m_GradeName, "TextInfo/Name");
        Bind(out m_Count, "TextInfo/Count");
        Bind(out m_Position, "TextInfo/Position");
        Bind(out m_StatIcon, "TextInfo/Stat");
    }

    protected override void ShowThing(PACK_ITEM_DATA entry)
    {
        base.ShowThing(entry);
        ActiveCardTextInfo(false);
    }

    protected override void ShowCard(PACK_ITEM_DATA entry, PlayerCard card)
    {
        base.ShowCard(entry, card);
        ActiveCardTextInfo(entry.m_AddCount != 0);
        m_GradeName.Value = GameUtil.GetGradeName(card.CUR_GRADE);
        m_Count.Value = $"x{entry.m_AddCount}";
        string position = GameUtil.GetDefensePositionName_Eng(card.m_BaseInfo.m_MainPosition);
        m_Position.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, $"FX_Gacha_Card_Position_{position}");
        m_StatIcon.Sprite = KOV.SPR_MANAGER.GetSprite(
            SPRITE_PACK.eSP_Q7_FIXED_A, GameUtil.GetPlayerSkillIconName(card.m_BaseInfo.m_IconStat));
    }
}
