/*
 * Collects and spends what the lobby offers outside the games: free packs, ad rewards, mail, goal
 * rewards, shop packs and the sponsors' gems. The methods that Run calls start in the lobby and
 * end there, even when there is nothing to do. They tap the same controls as a player and then
 * wait for the game's data or a popup to show the result. OpenShop and BuyPack are only steps in
 * between, and leave the shop open.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

// The packs, gifts and mail around the lobby.
internal sealed partial class CareerDayScene
{
    private const int ScoutPack = 41001, GoldPack = 41003, RubyPack = 41006, ClubhouseBag = 42001;

    private void OpenFreePack()
    {
        if (KOV.ITEM_MANAGER.IsFreePackageReady)
        {
            Tap(Control.eBTC_AD_REWARD_FREE_OPEN_PACK);
            OpenPack(TPUI2_GROUP.eT2G_MAIN_NETWORK);
            SettleInLobby();
        }
    }

    /// <summary>Takes the next reward for watching an ad, if it is ready.</summary>
    private void TakeAdReward()
    {
        AdsManager ladder = KOV.ADS.m_ADSManager;
        // A change of this count is the sign that the reward has arrived, so it is read before the
        // first tap.
        int step = ladder.m_AdsRewardViewCount;
        // A remaining cool time of 1 or less counts as over. Only above that does CheckCoolTimeEnd
        // decide.
        if (!ladder.IsViewNextAds() || (ladder.GetAdsRewardCoolTime() > 1 && !ladder.CheckCoolTimeEnd()))
        {
            return;
        }

        Tap(Control.eBTC_OPEN_AD_PACK);
        UntilScreen(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP);
        Tap(Control.eBTC_AD_REWARD_POPUP_REWARD);
        Until("the ad is rewarded", () => ladder.m_AdsRewardViewCount != step && !UI.IsLocked, ServerPatience);
        BackToLobby();
    }

    /// <summary>Collects all gifts that can be collected at once, and then the others one by one.</summary>
    private void ReadMail()
    {
        Tap(Control.eBTC_MAINS_MAILBOX_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_MAILBOX);
        Seconds(0.5f);
        // The value -1 marks the button that collects everything at once; the other receive
        // buttons carry the UID of their letter.
        if (ControlFor(Control.eBTC_MAILBOX_MAIL_RECIVE, -1) is not null)
        {
            Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, -1);
            Until(
                "the mailbox shows the collected gifts",
                () => ControlFor(Control.eBTC_MAILBOX_REWARD_POPUP_CLOSE) is not null,
                ServerPatience);
            Press(Keys.Escape);
        }

        // Takes the letter with the highest UID and asks for the list again on each pass, since a
        // collected letter leaves it. MaxBy gives null for an empty list, which ends the loop.
        while (KOV.MAIL.GetMailDataAll().MaxBy(mail => mail.nMailUID) is { } letter)
        {
            Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, (int)letter.nMailUID);
            // A consumable opens on the pack screen, so waiting for the mailbox's own reward popup
            // would be in vain.
            if (letter.itemType == ITEM_TYPE2.E_CONSUMABLE_ITEM)
            {
                OpenPack(TPUI2_GROUP.eT2G_MAILBOX);
            }
            else
            {
                Until(
                    "the mailbox shows the collected gift",
                    () => ControlFor(Control.eBTC_MAILBOX_REWARD_POPUP_CLOSE) is not null,
                    ServerPatience);
                Press(Keys.Escape);
            }

            // A letter that stayed would still have the highest UID, and the next pass would pick
            // it again.
            Check("a collected letter leaves the mailbox", KOV.MAIL.FindMailData(letter.nMailUID) is null);
        }

        BackToLobby();
    }

    /// <summary>
    /// Collects one reward per visit and opens the section again until none is left. The reward is
    /// recognised by a change in the purse, so it has to be in one of the four currencies held
    /// there.
    /// </summary>
    private void ClaimGoals()
    {
        while (KOV.ACHIEVE.GetAchievementRewardCountAll() > 0)
        {
            Purse before = Purse;
            Tap(Control.eBTC_MAINS_ACHIEVE);
            UntilScreen(TPUI2_GROUP.eT2G_ACHIEVEMENT);
            Seconds(0.5f);
            ScrollAndTap(Control.eBTC_ACHIEVEMENT_SELECT_REWARD);
            Until("the goal's reward arrives", () => Purse != before, ServerPatience);
            Until("the goals take input after a reward", () => !UI.IsLocked);
            BackToLobby();
        }
    }

    /// <summary>
    /// Tries one pack for each currency. Only the gold pack budget holds something back: with 10000
    /// gold and 6000 saved, the scout pack may cost up to 4000.
    /// </summary>
    private void BuyPacks()
    {
        OpenShop();
        BuyPack(Control.eBTC_SHOP_PACKAGE_PRODUCT, GoldPack, Account.CASH);
        BuyPack(Control.eBTC_SHOP_PACKAGE_PRODUCT, RubyPack, Account.m_Ruby);
        BuyPack(Control.eBTC_SHOP_PACKAGE_PRODUCT, ScoutPack, Account.GOLD - SavedGold);
        BuyPack(Control.eBTC_SHOP_PACKAGE_EQUIP_PRODUCT, ClubhouseBag, Account.m_RB);
        BackToLobby();
    }

    private void OpenShop()
    {
        Tap(Control.eBTC_MAINS_SHOP);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        Seconds(0.5f);
    }

    /// <summary>
    /// Expects the shop to be open, and skips a pack that costs more than the budget. A price equal
    /// to the budget is paid.
    /// </summary>
    private void BuyPack(Control tile, int product, long budget)
    {
        if (KOV.TBL.Get<SI2ShopTBL>().GetItem((uint)product)!.m_Price <= budget)
        {
            ScrollAndTap(tile, product);
            Seconds(0.4f);
            Tap(Control.eBTC_SHOP_BUY_PRODUCT);
            OpenPack(TPUI2_GROUP.eT2G_SHOP);
        }
    }

    /// <summary>Asks the sponsors for gems on the first day, and then every Monday.</summary>
    private void AskSponsors()
    {
        // The first day passes whatever its weekday, so a new team does not have to wait for a
        // Monday.
        if (Day > 1 && Clock.Now.DayOfWeek != DayOfWeek.Monday)
        {
            return;
        }

        OpenShop();
        foreach (SISHOP_ITEM sponsor in KOV.TBL.Get<SI2ShopTBL>().GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List)
        {
            ScrollAndTap(Control.eBTC_SHOP_CASH_PRODUCT, (int)sponsor.m_UID);
            // Each answer is a message box over the shop, which has to be closed before the next
            // sponsor can be tapped.
            Until("the sponsor answers", MessageBox.GetActive, ServerPatience);
            Seconds(0.4f);
            Tap(Control.eBTC_POPUP_OK);
        }

        BackToLobby();
    }
}
