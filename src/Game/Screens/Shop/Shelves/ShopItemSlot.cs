namespace Longball.Game.Screens.Shop;

/// <summary>The usual tile: a row of the shop table, or one of today's offers.</summary>
public sealed class ShopItemSlot : ShopSlot
{
    public Text? m_Count;

    /// <summary>
    /// These and the fields below are set only for daily offers. Such an offer may be missing, sold out or locked in this
    /// league, and it may be a player's card in place of an item.
    /// </summary>
    public SceneObject? m_EmptyGroup, m_BuyResult, m_LockGroup;
    public Text? m_LeagueLv;
    public PlayerCardItem? m_Card;

    /// <param name="bUseDouble">Whether to show the amount as two halves, like "50 +50".</param>
    public void FillData_Shop(SISHOP_ITEM product, bool bUseDouble = false)
    {
        Show(product);
        m_Count?.Value = bUseDouble
            ? $"{(product.m_ItemCount / 2).Grouped()} +{(product.m_ItemCount / 2).Grouped()}"
            : product.m_ItemCount.Grouped();
    }

    /// <param name="leagueLv">Index of the league that unlocks the offer, from 0.</param>
    public void FillData_Daily(HSpecialShopProduct product, int leagueLv)
    {
        SISHOP_ITEM? row = KOV.TBL.Get<SI2ShopTBL>().GetItem(product.m_ShopID);
        PlayerCard? card = product.IsCard
            ? KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL(product.m_ProductID)
                ?? KOV.SHOP.BuildDaiyProductPlayer(product.m_ProductID)
            : null;
        SI_ITEM? item = product.IsCard ? null : KOV.TBL.Get<SI2ItemTBL>().GetItem(product.m_ProductID);
        bool isEmpty = row is null || (card is null && item is null);
        m_EmptyGroup?.SetActive(isEmpty);
        SetForSale(!isEmpty && !product.m_bLocked && !KOV.SHOP.IsLimitShopItem(product.m_ShopID));
        if (isEmpty)
        {
            return;
        }

        Show(row!);
        product.m_bMaxLimit = KOV.SHOP.IsLimitShopItem(product.m_ShopID);
        m_Price.Owner.SetActive(!product.m_bMaxLimit);
        m_BuyResult?.SetActive(product.m_bMaxLimit);
        m_LockGroup?.SetActive(product.m_bLocked);
        m_LeagueLv?.Value = Texts.Leagues[leagueLv];
        m_Count?.Value = product.m_Count > 1 ? $"X{product.m_Count}" : "";
        m_Icon?.SetActive(item is not null);
        m_Card?.SetActive(card is not null);
        if (card is not null)
        {
            m_Card?.Initialize(card);
            m_ItemName?.Value = card.GetPlayerNameLocalization();
        }
        else if (item is not null)
        {
            m_Icon?.Texture = product.m_ProductType == 1
                ? GameUtil.GetShopPicture(item.m_IconFileName)
                : GameUtil.GetItemPicture(item.m_IconFileName);
            m_ItemName?.Value = SI2StringTBL.GetString(item.m_NameStrID);
        }
    }
}
