/*
 * Opens a free pack, a bought one, a season's reward, a letter and a gift for stars, one after the
 * other in a single session. Prosper comes after the free pack and writes into the saved game what
 * the later steps use up, so it must run before them. Steps start a pack by its button or, through
 * OpenFrom, by a direct request. OpenPack then plays it up to the list of contents, and the caller
 * closes that list and waits for the screen it came from.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;
using Source = Longball.Game.Inventory.OPEN_PACKAGE_REQ_TYPE;

namespace Longball.Play;

/// <summary>Packs of five origins are opened against the server, and each leads back to where it came from.</summary>
internal sealed class PacksScene : TourScene
{
    private const int StarPack = 41004;

    private static int CardsHeld => KOV.PLAYERCARD_MANAGER.ALL_CARD_COUNT;

    protected override void Run()
    {
        StartInLobby();
        Seconds(1);
        OpenFreePack();
        Prosper();
        BuyStarPack();
        CollectSeasonReward();
        OpenLetter();
        CollectStarGift();
    }

    private void OpenFreePack()
    {
        int cards = CardsHeld;
        uint gold = Account.GOLD;
        Tap(Control.eBTC_AD_REWARD_FREE_OPEN_PACK);
        OpenPack("free");
        Check("the free pack's players and gold have arrived", CardsHeld > cards && Account.GOLD > gold);
        Tap(Control.eBTC_OPEN_PACK_CLOSE);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check("the next free pack is not ready at once", !KOV.ITEM_MANAGER.IsFreePackageReady);
        // The notice may come later than the lobby, so this waits for it.
        Until("a notice is scheduled for the next free pack", () => new DesktopNotices().Count == 1, ServerPatience);
    }

    /// <summary>
    /// Adds to the saved game: gems, spare cards of the user's own player, a letter, last week's derby and the first stars.
    /// </summary>
    private void Prosper()
    {
        // Day 0 is a Monday, so the division numbers weeks that begin on Mondays. Day 738900 lies
        // in week 105557, and last week is 105556.
        int lastWeek = DateOnly.FromDateTime(Clock.Now).DayNumber / 7 - 1;
        Grant("Wallet.Gems", "1500");
        Grant("Cards[0].Spares", "4");
        Grant("Mails[#]", """{"Uid":9001,"Type":18,"Title":"904017","ItemId":7411,"Count":1,"Detail":0}""");
        Grant($"Seasons.\"{lastWeek}\"", """{"BestScore":163480,"Games":1}""");
        for (int stage = 1; stage <= 4; stage++)
        {
            Grant($"Stages.\"{SI2SingleStageTBL.KeyOf(1, stage)}\"", """{"BestScore":900000,"Stars":"AQEB"}""");
        }

        // The grants change only the saved game. Signing in again brings them into the running
        // client.
        SignInAgain();
        Check("the bar shows that the user's player can level up", Shows("MenuGroup/Menu0/LevelUp"));
    }

    private void BuyStarPack()
    {
        const int Price = 1200;
        uint gems = Account.CASH;
        Tap(Control.eBTC_MAINS_SHOP);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        Tap(Control.eBTC_SHOP_PACKAGE_PRODUCT, StarPack);
        Seconds(0.4f);
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        OpenPack("star");
        // The pack may hand out gems itself, so the balance is not simply the old one less the
        // price. The pack must contain a gem entry for this to work.
        uint gift = KOV.ITEM_MANAGER.m_OpenedPackItemList.Find(entry => entry.m_Type == ITEM_TYPE2.E_GEM)!.m_AddCount;
        Check("the gems change by the price and by the gift that is shown", Account.CASH == gems - Price + gift);
        Check("the news about the Legend waits while the pack is open", !Shows("Broadcast") && KOV.NOTICE.REMAIN_COUNT > 0);
        Tap(Control.eBTC_OPEN_PACK_CLOSE);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);

        // Asks for the same pack again without going through the shop's buttons, so that the
        // refusal has to come from the server. Of the 1500 gems granted, 1200 are spent, and what
        // is left with the gift must stay below the price.
        OpenFrom(Source.E_SHOP, StarPack);
        Until("the server refuses the purchase", MessageBox.GetActive, ServerPatience);
        Check(
            "without enough gems nothing is bought or paid",
            MessageBox.Message == Texts.CannotPay && Account.CASH == gems - Price + gift);
        Tap(Control.eBTC_POPUP_OK);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void CollectSeasonReward()
    {
        uint gems = Account.CASH;
        // Needs the derby result that Prosper entered for last week. No id is required for this
        // origin, hence the 0.
        OpenFrom(Source.E_VEXIL_REWARD, 0);
        OpenPack("season");
        Check("the season's reward is paid", Account.CASH > gems && KOV.DERBY_MANAGER.HRDERBY_PREV_RECV_REWARD == 1);
        Tap(Control.eBTC_OPEN_PACK_CLOSE);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void OpenLetter()
    {
        // 9001 is the Uid of the letter that Prosper put into the mailbox.
        OpenFrom(Source.E_MAILDATA, 9001);
        OpenPack("letter");
        Check("an opened letter leaves the mailbox", KOV.MAIL.FindMailData(9001) is null);
        Tap(Control.eBTC_OPEN_PACK_CLOSE);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void CollectStarGift()
    {
        // The stars that Prosper gave to the first four stages of map 1 make its first gift, index
        // 0, ready to collect.
        OpenMap(1);
        Tap(Control.eBTC_SINGLE_GROUP_STAR_REWARD_POPUP_OPEN);
        Seconds(0.4f);
        Tap(Control.eBTC_SINGLE_GROUP_STAR_REWARD_RECV);
        OpenPack("stars");
        Tap(Control.eBTC_OPEN_PACK_CLOSE);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Check(
            "the map returns and its gift is marked as taken",
            IsMapShowing && Tour.Gifts(1)[0] == SINGLE_LEVEL_REWARD.E_REWARD_TYPE.eRT_RECV_COMPLETE);
        Seconds(0.5f);
        Shot("packs-back-on-map");
    }

    private static void OpenFrom(Source source, int id)
    {
        // What the id means depends on the source: a product for the shop, a letter's Uid for the
        // mailbox. The request must be queued before the event that opens the pack screen.
        KOV.ITEM_MANAGER.AddOpenPackage(source, wireNumber: 0, useGem: false, (uint)id);
        UI.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
    }

    /// <summary>Opens a pack, from the sealed pack to the list of its contents.</summary>
    private void OpenPack(string name)
    {
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Seconds(0.5f);
        Shot($"packs-{name}-sealed");
        Tap(Control.eBTC_OPEN_PACK_CLICK);
        Until("the pack has been revealed", () => !UI.IsLocked);
        // Not every pack stops at a best player's card. If this one does, Escape must hide the
        // scene within a frame, and three seconds later its object must be gone altogether.
        if (UI.BackButton == Control.eBTC_OPEN_PACK_MAIN_CARD_CLOSE)
        {
            Seconds(1);
            Shot($"packs-{name}-player");
            Press(Keys.Escape);
            Frames();
            Check("Escape ends the scene of the best player", !Shows("Timeline_TradePlayer1"));
        }

        Seconds(3);
        Shot($"packs-{name}-list");
        Check("nothing of the cut scene is left", World.Find("Timeline_TradePlayer1") is null);
    }
}
