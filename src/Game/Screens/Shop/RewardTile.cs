namespace Longball.Game.Screens.Shop;

/// <summary>One thing in the reward popup: a player's cards, an item or an amount of money.</summary>
public sealed class RewardTile : TPUIObject
{
    private const uint GoldText = 1100039;
    private const uint GemsText = 1100040;

    private ClipPlayer m_Clips = null!;
    private Image m_Back = null!;
    private RawImage m_Photo = null!;
    private RawImage m_Item = null!;
    private Image m_Money = null!;
    private Image m_Plate = null!;
    private Text m_Overall = null!;
    private SceneObject m_New = null!;
    private Text m_Name = null!;
    private Text m_Amount = null!;

    public void ShowCard(PlayerCard player, PackageCard drawn)
    {
        Label($"{player.m_CurrentGrade}", player.GetPlayerNameLocalization(), $"x{drawn.Added}");
        m_Photo.SetActive(true);
        m_Photo.Texture = GameUtil.GetPlayerCardPhoto(player);
        m_Plate.SetActive(true);
        m_Plate.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, $"card_ovr_{player.m_CurrentGrade}");
        m_Overall.Value = $"{player.GetOverAll()}";

        // The count is of spares, and the first copy of a player is not one.
        m_New.SetActive(drawn.Level == 1 && drawn.Count < drawn.Added);
    }

    public void ShowItem(SI_ITEM item, int count)
    {
        Label("Item", SI2StringTBL.GetString(item.m_NameStrID), $"x{count}");
        m_Item.SetActive(true);
        m_Item.Texture = Texture.Load($"UIPrefabs/Texture/NewItemIcon/{item.m_IconFileName}");
    }

    public void ShowGold(long amount) => ShowMoney(SHOP_SELL_TYPE.E_GOLD, "Gold", GoldText, amount);

    public void ShowGems(long amount) => ShowMoney(SHOP_SELL_TYPE.E_GEM, "Gem", GemsText, amount);

    public void Reveal() => m_Clips.Play("Reveal");

    protected override void OnBind()
    {
        Bind(out m_Clips, "Card");
        Bind(out m_Back, "Card/Face");
        Bind(out m_Photo, "Card/Face/Photo");
        Bind(out m_Item, "Card/Face/Item");
        Bind(out m_Money, "Card/Face/Money");
        Bind(out m_Plate, "Card/Face/Plate");
        Bind(out m_Overall, "Card/Face/Plate/Text");
        Bind(out m_New, "Card/Face/New");
        Bind(out m_Name, "Card/Face/Name");
        Bind(out m_Amount, "Card/Face/Amount");
    }

    private void ShowMoney(SHOP_SELL_TYPE currency, string back, uint name, long amount)
    {
        Label(back, SI2StringTBL.GetString(name), $"+{amount.Grouped()}");
        m_Money.SetActive(true);
        m_Money.Sprite = GameUtil.GetMoneySprite(currency, price: 0);
    }

    private void Label(string back, string name, string amount)
    {
        m_Back.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, $"FX_Gacha_CardBack_{back}");
        m_Name.Value = name;
        m_Amount.Value = amount;
    }
}
