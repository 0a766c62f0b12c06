using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// Buys from every shelf against the server. The player must pay the price shown, and be told why when he cannot.
/// </summary>
internal sealed class ShopScene : PlayScene
{
    private const int RookiePack = 41002, StarPack = 41004, ClubhouseBag = 42001, SlugFest = 43001, CleanHits = 43002;
    private const int WeeklySponsor = 45001, ThirtyStarSponsor = 45003, PocketOfGold = 46001, SoldOutNight = 46003;

    protected override void Run()
    {
        StartInLobby();
        Grant("Wallet.Gold", "5000");
        Grant("Wallet.Gems", "700");
        Grant("Wallet.RankBalls", "20");
        SignInAgain();
        Tap(Control.eBTC_MAINS_SHOP);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        BuyPack();
        BuyOnCredit();
        BuyGearPack();
        StartBoost();
        AskSponsors();
        BuyGold();
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check(
            "the sponsor's letter is in the mailbox",
            KOV.MAIL.GetMailDataAll().Count(mail => mail.eMailType == E_MAIL_TYPE.eMT_SHOP) == 1);

        KOV.SHOP.m_ScrollPosType = 1;
        Tap(Control.eBTC_MAINS_SHOP);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        Check("the shop can open at the gold shelf", Canvas.PixelOf(ControlFor(Control.eBTC_SHOP_GOLD_PRODUCT)!).Y < 1148);
    }

    private void BuyPack()
    {
        Seconds(0.5f);
        Shot("shop");
        Tap(Control.eBTC_SHOP_PACKAGE_PRODUCT, StarPack);
        Refuse("shop-pack-too-dear", Texts.NeedGems);

        uint gems = Account.CASH;
        Tap(Control.eBTC_SHOP_PACKAGE_PRODUCT, RookiePack);
        Seconds(0.4f);
        Shot("shop-pack");
        BuyOffer();
        Check("the pack costs the price that was shown", Account.CASH == gems - 120);
    }

    /// <summary>Tries to buy with gems that the game shows, but that the player does not have on the server.</summary>
    private void BuyOnCredit()
    {
        uint gems = Account.CASH;
        Account.CASH = 5000;
        Tap(Control.eBTC_SHOP_PACKAGE_PRODUCT, StarPack);
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        Until("the server refuses the purchase", MessageBox.GetActive, ServerPatience);
        Check("the message says that the price cannot be paid", MessageBox.Message == Texts.CannotPay);
        Tap(Control.eBTC_POPUP_OK);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        Account.CASH = gems;
    }

    private void BuyGearPack()
    {
        int things = KOV.ITEM_MANAGER.ALL_ITEM_COUNT;
        Scroll(560);
        Tap(Control.eBTC_SHOP_PACKAGE_EQUIP_PRODUCT, ClubhouseBag);
        Seconds(0.4f);
        Shot("shop-gear-pack");
        BuyOffer();
        Check(
            "the bag costs twenty rank balls and has three pieces of gear",
            Account.m_RB == 0 && KOV.ITEM_MANAGER.ALL_ITEM_COUNT == things + 3);
        Tap(Control.eBTC_SHOP_PACKAGE_EQUIP_PRODUCT, ClubhouseBag);
        Refuse("shop-gear-pack-too-dear", Texts.NeedRankBalls);
    }

    private void StartBoost()
    {
        uint gold = Account.GOLD;
        Tap(Control.eBTC_SHOP_NATION_BUFF_PRODUCT, SlugFest);
        Seconds(0.4f);
        Shot("shop-boost");
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        Until(
            "the bought boost shows",
            () => ControlFor(Control.eBTC_SHOP_BUFF_BUY_POPUP_CLOSE) is not null && !UI.IsLocked,
            ServerPatience);
        Seconds(1);
        Shot("shop-boost-on");
        Check("the boost costs the price that was shown", Account.GOLD == gold - 2000);
        Press(Keys.Escape);
        Until("the other boosts are locked", () => Shows("Slot3/Locked"), ServerPatience);
        Shot("shop-boosts-locked");
        Tap(Control.eBTC_SHOP_NATION_BUFF_PRODUCT, CleanHits);
        Seconds(0.4f);
        Shot("shop-boost-waits");
        Check("a locked boost cannot be bought", !Shows("UseGemBtn"));
        Press(Keys.Escape);

        KOV.BUFF.ClearList();
        Seconds(0.1f);
        Tap(Control.eBTC_SHOP_NATION_BUFF_PRODUCT, CleanHits);
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        Until("the server refuses the purchase", () => Shows("Panel/BtnOK"), ServerPatience);
        Seconds(0.4f);
        Shot("shop-boost-refused");
        Check("a refused boost costs nothing", Account.GOLD == gold - 2000);
        Press(Keys.Escape);
        Until("the boosts are locked again after the refusal", () => Shows("Slot3/Locked"), ServerPatience);
    }

    private void AskSponsors()
    {
        Scroll(700);
        Shot("shop-middle");
        string[] answers =
        [
            Ask(WeeklySponsor, "shop-sponsor-paid"), Ask(WeeklySponsor, "shop-sponsor-waits"),
            Ask(ThirtyStarSponsor, "shop-sponsor-stars"),
        ];
        Check("the weekly sponsor pays gems by letter", answers[0] == Texts.SponsorPaid.Format(60));
        Check("the weekly sponsor pays only once a week", answers[1] == Texts.SponsorHasPaid.Format("Every Monday"));
        Check("the sponsor asks for stars first", answers[2].EndsWith("30 stars"));
        Shot("shop-sponsors");
    }

    private void BuyGold()
    {
        (uint gold, uint gems) = (Account.GOLD, Account.CASH);
        Scroll(900);
        Shot("shop-end");
        Tap(Control.eBTC_SHOP_GOLD_PRODUCT, SoldOutNight);
        Refuse("shop-gold-too-dear", Texts.NeedGems);
        Tap(Control.eBTC_SHOP_GOLD_PRODUCT, PocketOfGold);
        Seconds(0.4f);
        Shot("shop-gold");
        Vector2 button = Canvas.PixelOf(ControlFor(Control.eBTC_SHOP_BUY_PRODUCT)!);
        Tap(button);
        Tap(button);
        Until("a message confirms the bought gold", MessageBox.GetActive, ServerPatience);
        Seconds(0.4f);
        Shot("shop-gold-bought");
        Check("a double tap pays once", (Account.GOLD, Account.CASH) == (gold + 2500, gems - 50));
        Tap(Control.eBTC_POPUP_OK);
    }

    private string Ask(int sponsor, string picture)
    {
        Tap(Control.eBTC_SHOP_CASH_PRODUCT, sponsor);
        Until("the sponsor answers", MessageBox.GetActive, ServerPatience);
        Seconds(0.4f);
        Shot(picture);
        string answer = MessageBox.Message;
        Tap(Control.eBTC_POPUP_OK);
        return answer;
    }

    /// <summary>Tries to buy the open offer, which must be refused for this reason.</summary>
    private void Refuse(string picture, string reason)
    {
        Seconds(0.4f);
        Shot(picture);
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        Check(reason, MessageBox.GetActive() && MessageBox.Message == reason);
        Tap(Control.eBTC_POPUP_OK);
        Press(Keys.Escape);
        Check(
            "the shop is open again without the offer",
            IsCurrent(TPUI2_GROUP.eT2G_SHOP) && ControlFor(Control.eBTC_SHOP_BUY_PRODUCT) is null);
    }

    /// <summary>Buys the pack on offer, opens it and comes back.</summary>
    private void BuyOffer()
    {
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        OpenPack(source: TPUI2_GROUP.eT2G_SHOP);
    }

    private void Scroll(float distance)
    {
        Drag(new Vector2(360, 1130), new Vector2(360, 1130 - distance), frames: 40);
        Seconds(1.5f);
    }
}
