namespace Longball.Game.Screens.Shop;

/// <summary>A thing out of a pack: a player's cards, an item, money, or cards that were exchanged for rubies.</summary>
public abstract class PackTile : TPUIObject
{
    private static readonly Dictionary<ITEM_TYPE2, (TextId Name, uint Icon, string Back)> s_money = new()
    {
        [ITEM_TYPE2.E_GOLD] = (Texts.Gold, 40000002, "Gold"),
        [ITEM_TYPE2.E_GEM] = (Texts.Gems, 40000001, "Gem"),
        [ITEM_TYPE2.E_RUBY] = (Texts.Rubies, 40000003, "Gem"),
        [ITEM_TYPE2.E_RANK_BALL] = (Texts.RankBalls, 40000004, "Rankball"),
    };

    private SceneObject m_PlayerCard = null!;
    private PlayerCardItem m_Card = null!;
    private SceneObject m_NewCard = null!;
    private Text m_CardAmount = null!;

    private SceneObject m_ItemCard = null!;
    private Image m_ItemBack = null!;
    private RawImage m_ItemIcon = null!;
    private SceneObject m_NewItem = null!;
    private Text m_ItemName = null!;
    private Text m_ItemAmount = null!;

    private SceneObject m_ExchangeCard = null!;
    private readonly Image[] m_ExchangeGrade = new Image[2];
    private Text m_OverCount = null!;
    private Text m_RubyAmount = null!;

    /// <summary>Of a card, the player whom the user holds by now.</summary>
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
            ShowThing(new TextId(item.m_NameStrID), item.m_IconFileName, "Item", $"+{entry.m_AddCount}");
            m_NewItem.SetActive(true);
        }
    }

    protected virtual void ShowCard(PACK_ITEM_DATA entry, PlayerCard card)
    {
        m_Card.Initialize(card);
        m_Card.m_ObjUpgradeGroup?.SetActive(false);
        m_NewCard.SetActive(entry.m_NewItem);
        m_CardAmount.Value = $"x{entry.m_AddCount}";
    }

    protected override void OnBind()
    {
        Bind(out m_PlayerCard, "Card/Face/PlayerCard");
        Bind(out m_Card, "Card/Face/PlayerCard");
        Bind(out m_NewCard, "Card/Face/PlayerCard/New");
        Bind(out m_CardAmount, "Card/Face/PlayerCard/Amount/Text");
        Bind(out m_ItemCard, "Card/Face/ItemCard");
        Bind(out m_ItemBack, "Card/Face/ItemCard");
        Bind(out m_ItemIcon, "Card/Face/ItemCard/Icon");
        Bind(out m_NewItem, "Card/Face/ItemCard/New");
        Bind(out m_ItemName, "Card/Face/ItemCard/Name");
        Bind(out m_ItemAmount, "Card/Face/ItemCard/Amount");
        Bind(out m_ExchangeCard, "Card/Face/ExchangeCard");
        Bind(out m_ExchangeGrade[0], "Card/Face/ExchangeCard/Frame");
        Bind(out m_ExchangeGrade[1], "Card/Face/ExchangeCard/Cards");
        Bind(out m_OverCount, "Card/Face/ExchangeCard/Over");
        Bind(out m_RubyAmount, "Card/Face/ExchangeCard/Rubies");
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
        Color grade = GameUtil.GetOpenPackGradeColor(card.CUR_GRADE);
        Array.ForEach(m_ExchangeGrade, image => image.Color = grade);
        m_OverCount.Value = $"+{entry.m_OverCount}";
        long rubies = entry.m_OverCount * (long)KOV.TBL.Get<SI2GradeUPBatterTBL>().GetEmitCost(card.CUR_GRADE - 1);
        m_RubyAmount.Value = $"+{rubies}";
    }
}

/// <summary>A tile of the result list. A card's opens its details.</summary>
public sealed class TPU2_UIPackResultItem : PackTile
{
    private BTClickEvent2 m_Button = null!;
    private ClipPlayer m_Clips = null!;
    private Image m_Flash = null!;
    private bool m_IsCard;

    public void Reveal()
    {
        m_Clips.Play("Reveal");
        SoundManager.Instance.PlayEffect(m_IsCard ? AUDIO_CLIP.eff_gacha2_cardFlip : AUDIO_CLIP.eff_rewarditem_select);
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_Button, "Card/Face/Button");
        Bind(out m_Clips, "Card");
        Bind(out m_Flash, "Card/Flash");
        m_Button.SetValue(0);
    }

    protected override void ShowCard(PACK_ITEM_DATA entry, PlayerCard card)
    {
        base.ShowCard(entry, card);
        m_IsCard = true;
        m_Flash.Color = GameUtil.GetOpenPackGradeColor(card.CUR_GRADE);
        m_Button.SetValue((int)card.TBL_CARD_ID);
    }
}
