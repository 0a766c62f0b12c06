namespace Longball.Game.Ui;

/// <summary>Shows a reward and its amount: money, gear, a package or a player's cards.</summary>
public sealed class RewardCell : Component
{
    public RawImage m_Picture = null!;
    public Image m_Card = null!;
    public Text m_Amount = null!;
    public Text? m_Name;

    /// <summary>Whether an amount of one is shown too, for layouts that would have a gap without it.</summary>
    [TemplateName("countsOne")]
    public bool m_CountsOne;

    public void Show(REWARD_TYPE type, uint value)
    {
        switch (type)
        {
            case REWARD_TYPE.E_GOLD: Show((uint)E_ITEM_ID_TYPE.E_ITEM_ID_GOLD, value); break;
            case REWARD_TYPE.E_GEM: Show((uint)E_ITEM_ID_TYPE.E_ITEM_ID_GEM, value); break;
            case REWARD_TYPE.E_PACKAGE: Show(value, 1); break;
        }
    }

    /// <summary>Shows the reward for a rank of the derby; hides the cell if there is none.</summary>
    public void Show(HDRewardData reward)
    {
        var kind = (SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE)reward.m_ItemID;
        uint value = (uint)reward.m_ItemCount;
        Owner.SetActive(true);
        switch (kind)
        {
            case SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_GEM: Show(REWARD_TYPE.E_GEM, value); break;
            case SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_GOLD: Show(REWARD_TYPE.E_GOLD, value); break;
            case SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_ACE_CARD:
                ShowAce(value);
                break;
            case SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_EQUIP_PACK
                or SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_PITCHER_PACK:
                Show(REWARD_TYPE.E_PACKAGE, value);
                break;
            default: Owner.SetActive(false); break;
        }
    }

    /// <param name="id">An id from the item table, or a player card's.</param>
    public void Show(uint id, uint count)
    {
        SI_ITEM? item = KOV.TBL.Get<SI2ItemTBL>().GetItem(id);
        m_Name?.Value = NameOf(id);
        m_Picture.SetActive(item is not null);
        m_Card.SetActive(item is null);
        if (item is null)
        {
            ShowCard(id);
            m_Amount.Value = $"X{count.Grouped()}";
            return;
        }

        bool isPackage = item.m_Type == ITEM_TYPE2.E_CONSUMABLE_ITEM;
        m_Picture.Texture = HDATA.IF.LoadTexture(
            $"UIPrefabs/Texture/{(isPackage ? "ShopItemIcon" : "NewItemIcon")}/{item.m_IconFileName}");
        m_Amount.Value = isPackage || item.CheckEquipItem()
            ? count > 1 || m_CountsOne ? $"X{count.Grouped()}" : ""
            : $"+{count.Grouped()}";
    }

    private static string NameOf(uint id)
    {
        if (KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL(id) is { } card)
        {
            return card.GetPlayerNameLocalization();
        }

        uint? name = KOV.TBL.Get<SI2ItemTBL>().GetItem(id)?.m_NameStrID
            ?? KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(id)?.m_LocalizationString;
        return name is { } text ? SI2StringTBL.GetString(text) : "";
    }

    private void ShowAce(uint count)
    {
        PlayerCard ace = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!;
        if (ace.IsFinishedAce)
        {
            Show((uint)E_ITEM_ID_TYPE.E_ITEM_ID_RUBY, count * SharedRules.RubiesForNeedlessAceCard);
            return;
        }

        Show(ace.TBL_CARD_ID, count);
        m_Amount.Value = $"+{count}";
        m_Picture.Texture = GameUtil.GetPlayerCardPhoto(ace);
        m_Picture.SetActive(m_Picture.Texture is not null);
        m_Card.SetActive(m_Picture.Texture is null);
    }

    private void ShowCard(uint id)
    {
        const int Superstar = 6;
        int grade = KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL(id)?.CUR_GRADE
            ?? KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(id)?.m_Grade ?? 0;
        m_Card.Sprite = KOV.SPR_MANAGER.GetSprite(
            SPRITE_PACK.eSP_Q7_DEFAULT_A, grade == Superstar ? "ico_card2" : "ico_card");
        m_Card.Color = grade == Superstar ? Color.White : GameUtil.GetOpenPackGradeColor(grade);
    }
}
