/*
 * Fills the shop with invented products, then taps through its shelves and popups, taking pictures
 * and checking what can be bought. Stock replaces the shop's table and OfferToday registers offers
 * under the same ids, both before the screen opens. Messages that the game sends collect in a
 * list, and the scene itself delivers the answer to the one purchase it makes. The later steps
 * read the same stock, and the last one leaves its page standing, so it has to stay last.
 */
using Longball.Game.Screens.Shop;
using Control = Longball.Game.Ui.BTC_TYPE2;
using Kind = Longball.Game.Tables.SHOP_PRODUCT_TYPE2;

namespace Longball.Play;

/// <summary>Fills the shelves that the shop's own table leaves empty, and buys rubies. There is no server.</summary>
internal sealed class ShopShelvesScene : GameScene
{
    /// <summary>
    /// Some ids also start a range: Rubies + 1 is 202, and DailyBat + 0 to DailyBat + 4 are 401 to
    /// 405. A new id must stay clear of these.
    /// </summary>
    private const int EventPack = 101, SoldOutEvent = 102, SeasonPack = 103, Rubies = 201, NoAds = 301, DailyBat = 401;
    private const uint Pitcher = 11309;

    /// <summary>
    /// Keeps messages in the order of sending, so BuyRubies finds the newest one at the end.
    /// </summary>
    private readonly List<object> _sent = [];

    protected override void Run()
    {
        HPlayManager.Boot();
        NetworkClient.Intercept = _sent.Add;
        // The rubies cost 100 gems, so the answer in BuyRubies leaves 400. Starting with a
        // different amount lets that check notice the change.
        Account.CASH = 500;
        Stock(
            Product(EventPack, Kind.E_EVENT, 7103, 480, row => (row.m_TimerType, row.m_Discount) = (1, 30)),
            Product(SoldOutEvent, Kind.E_EVENT, 7104, 1200, row => row.m_LimitValue = 1),
            Product(
                SeasonPack, Kind.E_SS_PACKAGE, 7106, 900,
                row => (row.m_MoneyType, row.m_Price2) = (SHOP_SELL_TYPE.E_CASH, 4.99f)),
            Product(Rubies, Kind.E_RUBY, 45001, 100, row => row.m_ItemCount = 300),
            Product(Rubies + 1, Kind.E_RUBY, 45002, 1000, row => (row.m_ItemCount, row.m_Discount) = (3500, 10)),
            Product(NoAds, Kind.E_ADS_REMOVE, 7401, 0, row => row.m_MoneyType = SHOP_SELL_TYPE.E_FREE),
            Product(DailyBat, Kind.E_DAILY, 7301, 40), Product(DailyBat + 1, Kind.E_DAILY, 7301, 90),
            Product(DailyBat + 2, Kind.E_DAILY, 7301, 20, row => row.m_LimitValue = 1),
            Product(DailyBat + 3, Kind.E_DAILY, 7301, 60), Product(DailyBat + 4, Kind.E_DAILY, 7301, 60));
        OfferToday();

        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_SHOP);
        Seconds(1.2f);
        Shot("shelves-events");
        Tap(Control.eBTC_SHOP_PACKAGE_INFO_SHOW_RATE, 7103);
        Seconds(0.4f);
        Shot("shelves-inside");
        Check(
            "the popup shows the pack's contents and offers no purchase",
            Shows("Panel/Odds") && ControlFor(Control.eBTC_SHOP_BUY_PRODUCT) is null);
        Press(Keys.Escape);
        Check("an empty shelf leaves no gap", !Shows("UIGroupShop_PackageGroup2") && !Shows("UIGroupShop_GoldGroup2"));
        Drag(new Vector2(360, 1130), new Vector2(360, 100), frames: 40);
        Seconds(1.5f);
        Shot("shelves-rubies");
        // Row 102 allows one purchase and OfferToday has recorded one. The tile must still exist:
        // a missing control would throw here instead of failing the check.
        Check(
            "a product that is sold out cannot be bought",
            !ControlFor(Control.eBTC_SHOP_CASH_PRODUCT, SoldOutEvent)!.Get<Button>()!.Interactable);
        BuyRubies();
        LookIntoPackages();
        SellOut();
        ShowOtherPages();
    }

    /// <summary>
    /// The item's id also determines name, description and icon: item 7103 gets the text ids
    /// 1000007103 and 1100007103.
    /// </summary>
    private static SISHOP_ITEM Product(uint id, Kind kind, uint item, uint price, Action<SISHOP_ITEM>? edit = null)
    {
        var row = new SISHOP_ITEM
        {
            m_UID = id,
            m_Type = kind,
            m_ItemUID = item,
            m_ItemCount = 1,
            m_MoneyType = SHOP_SELL_TYPE.E_GEM,
            m_Price = price,
            m_Visible = 1,
            m_NameStringID = 1_000_000_000 + item,
            m_DescStringID = 1_100_000_000 + item,
            m_IconID = item,
        };
        // Runs after the defaults are set, so an edit can override them, as the season pack does
        // with its currency.
        edit?.Invoke(row);
        return row;
    }

    /// <summary>Replaces the shop's own products by these.</summary>
    private void Stock(params SISHOP_ITEM[] products)
    {
        // The rows are written as table bytes and read back by the table's own Load, so they take
        // the path of loaded data.
        var writer = new TextColumnWriter();
        Array.ForEach(products, product => writer.Write(product));
        var shop = new SI2ShopTBL();
        Check("the products load", shop.Load("products", writer.ToBytes()));
        // The list is built from the current manager's tables before the assignment replaces that
        // manager. The new shop table is added at the end.
        KOV.TBL = TBLManager2.Of([.. TableCatalogue.Entries.Select(entry => KOV.TBL.GetTable(entry.Index)!), shop]);
    }

    private static void OfferToday()
    {
        // Offer number i belongs to shop row 401 + i, so the order here follows the five daily
        // rows given to Stock. Row 403 becomes sold out through the purchase recorded below, 404
        // is locked, and 405 gets an offer of zeros.
        HShopProductManager shop = KOV.SHOP;
        (int Type, uint Id, uint Count)[] offers = [(0, Pitcher, 3), (2, 24000002, 1), (1, 7102, 2), (2, 22000002, 1), (0, 0, 0)];
        for (int i = 0; i < offers.Length; i++)
        {
            shop.InsertProduct(new()
            {
                m_ShopID = (uint)(DailyBat + i),
                m_ShopType = Kind.E_DAILY,
                m_ProductType = offers[i].Type,
                m_ProductID = offers[i].Id,
                m_Count = offers[i].Count,
                m_bLocked = i == 3,
            });
        }

        shop.SetExpireTime(Kind.E_DAILY, 30_000);
        shop.SetExpireTime(Kind.E_EVENT, 200_000);
        shop.InsertProduct(new() { m_ShopID = SoldOutEvent, m_ShopType = Kind.E_EVENT });
        // One recorded purchase reaches the m_LimitValue of 1 that Stock gave this row; the same
        // holds for row 403 below.
        shop.InsertBuyProduct(SoldOutEvent, 1);
        shop.InsertBuyProduct(DailyBat + 2, 1);
    }

    private void BuyRubies()
    {
        Tap(Control.eBTC_SHOP_RUBY_PRODUCT, Rubies);
        Seconds(0.4f);
        Shot("shelves-ruby-offer");
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        Check(
            "the game sends the purchase of rubies and blocks input",
            _sent[^1] is R_EXCHANGE_CASHTORUBY { ShopId: Rubies } && UI.IsLocked);
        // Plays the server's part. The 400 gems are 500 less the price of 100 and arrive in
        // Account.CASH; the 300 rubies are the row's m_ItemCount.
        NetworkClient.Deliver(new A_EXCHANGE_CASHTORUBY(0, Gems: 400, Rubies: 300));
        Check(
            "rubies and gems change as the server says",
            (Account.CASH, Account.m_Ruby) == (400, 300) && MessageBox.Message == Texts.RubiesBought.Format(300));
        Tap(Control.eBTC_POPUP_OK);

        SceneObject tile = ControlFor(Control.eBTC_SHOP_RUBY_PRODUCT, Rubies)!;
        // Fills the tile again from the same row, now as a doubled offer. The row's 300 already
        // includes the gift, so the tile splits it into 150 + 150.
        tile.Get<ShopItemSlot>()!.FillData_Shop(KOV.TBL.Get<SI2ShopTBL>().GetItem(Rubies)!, bUseDouble: true);
        Check("half of the doubled rubies are shown as a gift", tile.Require<Text>("Count").Value == "150 +150");
    }

    /// <summary>Opens the shop's popup for a package that is not for sale, and for one that waits in a slot.</summary>
    private void LookIntoPackages()
    {
        TPU2_PackageEquipBuyPopup popup = UI.CURR_UI!.Open(new TPU2_PackageEquipBuyPopup());
        popup.FillDataWithItemUID(KOV.TBL.Get<SI2ItemTBL>().GetItem(7301)!);
        Check("a package that is not for sale has no button to buy it", ControlFor(Control.eBTC_SHOP_BUY_PRODUCT) is null);
        // Reuses the open popup, now for a slot whose countdown has 3600 of 7200 seconds left and
        // whose full price is 30 gems. The exact half would be 15, while the label is expected to
        // read 16.
        popup.FillData(new PACKAGE_SLOT_ITEM
        {
            m_ItemID = 7301, m_State = PACKAGE_SLOT_STATE.E_UNLOCK_START, m_RemainSec = 3600, m_StartTime = Clock.RealTime,
            m_Tbl_TimeSec = 7200, m_Tbl_OpenGem = 30,
        });
        Check("half the time costs half the gems", TextAt("UseGemBtn/Price/Text") == "16" && popup.ENABLE_BUY);
        popup.Close();
    }

    private void SellOut()
    {
        // Builds a separate copy of the event shelf, so the purchase answers can be handed to it
        // directly without touching the shop's open screen.
        var events = new TPU_SHOP_EVENT_GROUP();
        events.SetUIObject(Template.Load(LayoutAttribute.Of(events.GetType())!, UI.HIGH_UI_ROOT)!);
        // Counts active slots only, because a slot that is switched off can remain among the
        // children.
        int SlotsInUse() => events.Root.GetAllInChildren<ShopEventSlot>().Count(slot => slot.Owner.ActiveSelf);
        events.ANS_SHOP_PACKAGE_PURCHASE(EventPack);
        // Taken after the first answer, so the 3 shows that EventPack, which has no limit set,
        // kept its slot. Only the second answer, for a row at its limit, brings the count to 2.
        int before = SlotsInUse();
        events.ANS_SHOP_PACKAGE_PURCHASE(SoldOutEvent);
        Check("only a product that is sold out leaves the shelf", (before, SlotsInUse()) == (3, 2));
        events.Root.Destroy();
    }

    /// <summary>Two more shelves, which are not part of the shop's screen.</summary>
    private void ShowOtherPages()
    {
        SceneObject page = Template.Load("Pieces/Backdrop", UI.HIGH_UI_ROOT)!;
        var seasonPacks = new TPU_SHOP_SS_PACKAGE_GROUP();
        var worldBoosts = new TPU_SHOP_WORLD_BUFF_GROUP();
        foreach ((int i, ShopPage shelf) in new ShopPage[] { seasonPacks, worldBoosts }.Index())
        {
            shelf.SetUIObject(Template.Load(LayoutAttribute.Of(shelf.GetType())!, page)!);
            // The shelves sit at heights 250 and -250, evenly around their anchor.
            var place = (RectTransform)shelf.Root.Transform;
            (place.Width, place.AnchoredPosition) = (680, new(0, 250 - 500 * i));
        }

        // These rows go straight to the shelves and are not in the table that Stock loaded, so
        // their ids 1 to 3 serve only here.
        seasonPacks.FillData([Product(1, Kind.E_SS_PACKAGE, 7104, 900), Product(2, Kind.E_SS_PACKAGE, 7106, 900)]);
        worldBoosts.FillData([.. Enumerable.Range(2001, 3).Select(item => Product(3, Kind.E_NATION_BUFF, (uint)item, 4000))]);
        Seconds(0.2f);
        Shot("shelves-others");
    }
}
