namespace Longball.Game.Screens.Stage;

/// <summary>Sells a booster, in one of three amounts.</summary>
/// <param name="bought">Called with the booster's item id after the purchase.</param>
/// <param name="onBattleServer">Whether to buy from the battle server instead of the game server.</param>
[Layout("_NR/UI/Prefabs/UIGroup/StageInfo/BuyBooster")]
[Offers(BTC_TYPE2.eBTC_BOOSTER_ITEM_BUY)]
public sealed class TPU2_PopupBoosterItemBuy(Action<int> bought, bool onBattleServer)
    : Popup(BTC_TYPE2.eBTC_BOOSTER_ITEM_BUY_CLOSE)
{
    private const string Box = "MMUnchange/InBox";
    private const int Amounts = 3;

    /// <summary>The shop lists the smallest amount of every booster, then the middle one of each, then the largest.</summary>
    private const int FirstShopID = 51001, ShopIDStep = 3;

    /// <summary>Seconds that the booster shines before it is bought.</summary>
    private readonly Interval m_Shine = new(2);

    [At($"{Box}/BoosterGroup/Amount{{1..3}}/Text")] private readonly Text[] m_Amounts = [];
    [At($"{Box}/BoosterGroup/Amount{{1..3}}/Chosen")] private readonly SceneObject[] m_Chosen = [];
    [At(Box)] private readonly ClipPlayer m_BuyBoosterAnimator = null!;
    [At($"{Box}/BoosterGroup/Booster/Text")] private readonly Text m_Name = null!;
    [At($"{Box}/BoosterGroup/ItemDescText")] private readonly Text m_Description = null!;
    [At($"{Box}/BtnBuy/Price/Text")] private readonly Text m_Price = null!;
    [At($"{Box}/BoosterGroup/Booster/Ico")] private readonly Image m_Icon = null!;
    [At($"{Box}/BtnBuy/Price/Icon")] private readonly Image m_Currency = null!;
    [At($"{Box}/BtnBuy")] private readonly Image m_BuyPlate = null!;
    [At($"{Box}/BtnCancel")] private readonly SceneObject m_CloseButton = null!;
    private int m_Booster;
    private int m_selectShopID = -1;

    /// <summary>Which of the three amounts is selected, from 1 to 3. It stays selected for the next purchase.</summary>
    private int m_Amount = 1;
    private bool m_IsShining;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    /// <summary>The shop's product for the selected amount.</summary>
    private SISHOP_ITEM? Offer => OfferOf(m_selectShopID);

    public void FillData(int index)
    {
        m_Booster = index;
        m_selectShopID = -1;
        enumBoosterItemID booster = enumBoosterItemID.power_up + index;
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem((uint)booster) is not { } item)
        {
            Log.Error($"아이템테이블에 부스터 아이템이 없습니다. item_id = {(int)booster}");
            return;
        }

        m_Icon.Sprite = POPUP_BOOST_ITEM.IconOf(booster);
        m_Name.Value = SI2StringTBL.GetString(item.m_NameStrID);
        m_Description.Value = SI2StringTBL.GetString(item.m_DescStrID);
        for (int amount = 1; amount <= Amounts; amount++)
        {
            ShowAmount(amount);
        }

        Change(m_Amount);
    }

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_BOOSTER_ITEM_BUY)
        {
            return false;
        }

        BuyBooster();
        return true;
    }

    public override bool OnClick(BTC_TYPE2 iButton, int iValue)
    {
        if (iButton != BTC_TYPE2.eBTC_BOOSTER_ITEM_BUY_CHANGE)
        {
            return false;
        }

        Change(iValue);
        return true;
    }

    /// <summary>Cancels a purchase that has not been sent to the server yet.</summary>
    public override void Release() => StopShining();

    protected override void OnUpdate()
    {
        if (m_IsShining && m_Shine.Tick(out _))
        {
            StopShining();
            Order();
        }
    }

    private void BuyBooster()
    {
        if (Offer is not { } offer)
        {
            MessageBox.ShowPopup(Texts.BoosterNotForSale);
        }
        else if (!GameUtil.CheckMoney(offer.m_MoneyType, offer.m_Price))
        {
            MessageBox.ShowPopup(GameUtil.GetShortageText(offer.m_MoneyType));
        }
        else
        {
            KOV.UI_MANAGER.SetUILock(true);
            SetBuying(true);
            m_Shine.Restart();
            m_IsShining = true;
        }
    }

    private void StopShining()
    {
        if (m_IsShining)
        {
            m_IsShining = false;
            KOV.UI_MANAGER.SetUILock(false);
        }
    }

    private void Order()
    {
        if (onBattleServer)
        {
            KOV.BOOSTER.REQ_BSERVER_BOOSTER_ITEM_BUY(this, m_selectShopID, OnBought, _ => SetBuying(false));
        }
        else
        {
            KOV.BOOSTER.REQ_BOOSTER_ITEM_BUY(this, m_selectShopID, OnBought, _ => SetBuying(false));
        }
    }

    private void OnBought(BoosterPurchase purchase)
    {
        Close();
        bought(purchase.ItemId);
    }

    /// <summary>Selects the first, second or third amount.</summary>
    private void Change(int amount)
    {
        m_Amount = amount;
        m_selectShopID = ShopIDOf(amount);
        for (int i = 0; i < Amounts; i++)
        {
            m_Chosen[i].SetActive(i + 1 == amount);
        }

        if (Offer is { } offer)
        {
            bool payable = GameUtil.CheckMoney(offer.m_MoneyType, offer.m_Price);
            m_BuyPlate.Color = SI2HexToColorTBL.GetColor(payable ? "FF5E31" : "D7D7D7FF");
            m_Currency.Sprite = GameUtil.GetMoneySprite(offer.m_MoneyType, offer.m_Price);
            m_Price.Value = $"{offer.m_Price}";
        }
    }

    /// <summary>Starts or stops the purchase animation, during which the close button is hidden.</summary>
    private void SetBuying(bool buying)
    {
        m_CloseButton.SetActive(!buying);
        m_BuyBoosterAnimator.Play(buying ? "FX_Buy" : "Idle");
    }

    private static SISHOP_ITEM? OfferOf(int shopID) =>
        KOV.TBL.Get<SI2ShopTBL>().GetShopItem(SHOP_PRODUCT_TYPE2.E_BOOSTER, (uint)shopID);

    private int ShopIDOf(int amount) => FirstShopID + m_Booster + (amount - 1) * ShopIDStep;

    private void ShowAmount(int amount)
    {
        if (OfferOf(ShopIDOf(amount)) is { } offer)
        {
            m_Amounts[amount - 1].Value = $"{offer.m_ItemCount}";
        }
        else
        {
            Log.Error($"상점테이블에 부스터 아이템이 없습니다. shop_id{amount} = {ShopIDOf(amount)}");
        }
    }
}
