namespace Longball.Game.Screens.Shop;

/// <summary>One thing in the reward popup: a player's cards, an item or an amount of money.</summary>
public sealed class RewardTile : CardTile
{
    public ClipPlayer m_Clips = null!;
    public SceneObject m_Player = null!;
    public SceneObject m_New = null!;
    public RawImage m_Item = null!;
    public Image m_Money = null!;
    public Text m_Amount = null!;

    public void ShowCard(PlayerCard player, PackageCard drawn)
    {
        ShowCard(player);
        m_Player.SetActive(true);
        m_Amount.Value = $"x{drawn.Added}";

        // The count is of spares, and the first copy of a player is not one.
        m_New.SetActive(drawn.Level == 1 && drawn.Count < drawn.Added);
    }

    public void ShowItem(SI_ITEM item, int count)
    {
        Label("Item", new TextId(item.m_NameStrID), $"x{count}");
        m_Item.SetActive(true);
        m_Item.Texture = HDATA.IF.LoadTexture($"UIPrefabs/Texture/NewItemIcon/{item.m_IconFileName}");
    }

    public void ShowGold(long amount) => ShowMoney(SHOP_SELL_TYPE.E_GOLD, "Gold", Texts.Gold, amount);

    public void ShowGems(long amount) => ShowMoney(SHOP_SELL_TYPE.E_GEM, "Gem", Texts.Gems, amount);

    public void Reveal() => m_Clips.Play("Reveal");

    private void ShowMoney(SHOP_SELL_TYPE currency, string back, TextId name, long amount)
    {
        Label(back, name, $"+{amount.Grouped()}");
        m_Money.SetActive(true);
        m_Money.Sprite = GameUtil.GetMoneySprite(currency, price: 0);
    }

    private void Label(string back, TextId name, string amount)
    {
        m_ImgGradeBG?.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_GACHA, $"FX_Gacha_CardBack_{back}");
        m_TextPlayerName?.Value = name;
        m_Amount.Value = amount;
    }
}
