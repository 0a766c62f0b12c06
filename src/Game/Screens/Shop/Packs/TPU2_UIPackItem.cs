namespace Longball.Game.Screens.Shop;

/// <summary>The large card in place of the pack, for showing the contents one at a time.</summary>
public sealed class TPU2_UIPackItem : PackTile
{
    [At("TextInfo")] private readonly SceneObject m_TextInfo = null!;
    [At("TextInfo/Name")] private readonly Text m_GradeName = null!;
    [At("TextInfo/Count")] private readonly Text m_Count = null!;
    [At("TextInfo/Position")] private readonly Image m_Position = null!;
    [At("TextInfo/Stat")] private readonly Image m_StatIcon = null!;

    public void ActiveCardTextInfo(bool bActive) => m_TextInfo.SetActive(bActive);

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
        m_Count.Value = $"X{entry.m_AddCount.Grouped()}";
        string position = GameUtil.GetDefensePositionName_Eng(card.m_BaseInfo.m_MainPosition);
        m_Position.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, $"FX_Gacha_Card_Position_{position}");
        m_StatIcon.Sprite = KOV.SPR_MANAGER.GetSprite(
            SPRITE_PACK.eSP_Q7_FIXED_A, GameUtil.GetPlayerSkillIconName(card.m_BaseInfo.m_IconStat));
    }
}
