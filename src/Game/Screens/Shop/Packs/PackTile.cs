/*
 * Fills one tile with an entry from a pack, choosing between a player card and an item card by the
 * entry's type. Money takes its name and picture from a fixed table, while other things are looked
 * up in the item table. A card with surplus copies also shows the panel with the rubies paid for
 * them. Subclasses extend ShowCard and ShowThing; the result tile does so to remember that it
 * holds a card, which later decides its sound and what a click sends.
 */
namespace Longball.Game.Screens.Shop;

/// <summary>An entry from a pack: a player's cards, an item, money, or cards that were exchanged for rubies.</summary>
public abstract class PackTile : TPUIObject
{
    /// <summary>
    /// Types listed here never reach the item table. Gems and rubies share a card back, so only the
    /// icon and name tell them apart.
    /// </summary>
    private static readonly Dictionary<ITEM_TYPE2, (TextId Name, uint Icon, string Back)> s_money = new()
    {
        [ITEM_TYPE2.E_GOLD] = (Texts.Gold, 40000002, "Gold"),
        [ITEM_TYPE2.E_GEM] = (Texts.Gems, 40000001, "Gem"),
        [ITEM_TYPE2.E_RUBY] = (Texts.Rubies, 40000003, "Gem"),
        [ITEM_TYPE2.E_RANK_BALL] = (Texts.RankBalls, 40000004, "Rankball"),
    };

    /// <summary>
    /// Bound to the same object as the next field: this one switches it on and off, the other fills
    /// it in.
    /// </summary>
    [At("Card/Face/PlayerCard")] private readonly SceneObject m_PlayerCard = null!;
    [At("Card/Face/PlayerCard")] private readonly PlayerCardItem m_Card = null!;
    [At("Card/Face/PlayerCard/New")] private readonly SceneObject m_NewCard = null!;
    [At("Card/Face/PlayerCard/Amount/Text")] private readonly Text m_CardAmount = null!;

    [At("Card/Face/ItemCard")] private readonly SceneObject m_ItemCard = null!;
    [At("Card/Face/ItemCard")] private readonly Image m_ItemBack = null!;
    [At("Card/Face/ItemCard/Icon")] private readonly RawImage m_ItemIcon = null!;
    [At("Card/Face/ItemCard/New")] private readonly SceneObject m_NewItem = null!;
    [At("Card/Face/ItemCard/Name")] private readonly Text m_ItemName = null!;
    [At("Card/Face/ItemCard/Amount")] private readonly Text m_ItemAmount = null!;

    [At("Card/Face/ExchangeCard")] private readonly SceneObject m_ExchangeCard = null!;
    [At("Card/Face/ExchangeCard/{Frame,Cards}")] private readonly Image[] m_ExchangeGrade = [];
    [At("Card/Face/ExchangeCard/Over")] private readonly Text m_OverCount = null!;
    [At("Card/Face/ExchangeCard/Rubies")] private readonly Text m_RubyAmount = null!;

    /// <summary>Shows an entry. A card is shown as the user now owns it.</summary>
    public void FillData(PACK_ITEM_DATA entry)
    {
        bool isCard = entry.m_Type == ITEM_TYPE2.E_PLAYERCARD_PACK;
        m_ItemCard.SetActive(!isCard);
        m_PlayerCard.SetActive(isCard);
        m_ExchangeCard.SetActive(isCard && entry.m_OverCount > 0);
        if (!isCard)
        {
            ShowThing(entry);
        }
        else if (KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL(entry.m_ItemID) is { } card)
        {
            ShowCard(entry, card);
            FillData_ExChangedData(entry, card);
        }
    }

    protected virtual void ShowThing(PACK_ITEM_DATA entry)
    {
        if (s_money.TryGetValue(entry.m_Type, out var money))
        {
            ShowThing(money.Name, money.Icon, money.Back, $"+{entry.m_AddCount.Grouped()}");
        }
        else if (KOV.TBL.Get<SI2ItemTBL>().GetItem(entry.m_ItemID) is { } item)
        {
            ShowThing(new TextId(item.m_NameStrID), item.m_IconFileName, "Item", $"+{entry.m_AddCount.Grouped()}");
            // Things from the item table are marked as new without looking at m_NewItem, unlike
            // cards. The money branch leaves the mark alone.
            m_NewItem.SetActive(true);
        }
    }

    protected virtual void ShowCard(PACK_ITEM_DATA entry, PlayerCard card)
    {
        m_Card.Initialize(card);
        m_Card.m_ObjUpgradeGroup?.SetActive(false);
        m_NewCard.SetActive(entry.m_NewItem);
        m_CardAmount.Value = $"X{entry.m_AddCount.Grouped()}";
    }

    private void ShowThing(string name, uint icon, string back, string amount)
    {
        m_ItemBack.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, $"FX_Gacha_CardBack_{back}");
        m_ItemIcon.Texture = GameUtil.GetItemPicture(icon);
        m_ItemName.Value = name;
        m_ItemAmount.Value = amount;
    }

    private void FillData_ExChangedData(PACK_ITEM_DATA entry, PlayerCard card)
    {
        // This runs even when there is no surplus. The panel is hidden then, so its "+0" is not
        // seen.
        Color grade = GameUtil.GetOpenPackGradeColor(card.CUR_GRADE);
        Array.ForEach(m_ExchangeGrade, image => image.Color = grade);
        m_OverCount.Value = $"+{entry.m_OverCount.Grouped()}";
        // The cost table counts grades from zero, so grade 3 reads row 2. The cast makes the
        // product a long, so that many copies at a high cost do not overflow an int. At a cost of
        // 5, 30 surplus copies give 150 rubies.
        long rubies = entry.m_OverCount * (long)KOV.TBL.Get<SI2GradeUPBatterTBL>().GetEmitCost(card.CUR_GRADE - 1);
        m_RubyAmount.Value = $"+{rubies.Grouped()}";
    }
}

/// <summary>A tile of the result list. A click on a card opens its details.</summary>
[Layout("_NR/UI/Prefabs/Unit/PackTile")]
public sealed class TPU2_UIPackResultItem : PackTile
{
    [At("Card/Face/Button")] private readonly BTClickEvent2 m_Button = null!;
    [At("Card")] private readonly ClipPlayer m_Clips = null!;
    [At("Card/Flash")] private readonly Image m_Flash = null!;
    /// <summary>
    /// Set only by ShowCard, so it stays false for items, money and unknown cards. FillData must
    /// therefore run before Reveal for the right sound.
    /// </summary>
    private bool m_IsCard;

    public void Reveal()
    {
        m_Clips.Play("Reveal");
        SoundManager.Instance.PlayEffect(m_IsCard ? AUDIO_CLIP.eff_gacha2_cardFlip : AUDIO_CLIP.eff_rewarditem_select);
    }

    /// <summary>
    /// Zero stands for no card. Binding comes before filling, so ShowCard can replace it with the
    /// card's id.
    /// </summary>
    protected override void OnBind() => m_Button.SetValue(0);

    protected override void ShowCard(PACK_ITEM_DATA entry, PlayerCard card)
    {
        base.ShowCard(entry, card);
        m_IsCard = true;
        m_Flash.Color = GameUtil.GetOpenPackGradeColor(card.CUR_GRADE);
        m_Button.SetValue((int)card.TBL_CARD_ID);
    }
}
