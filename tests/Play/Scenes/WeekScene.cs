/*
 * Lives through eight days by moving the calendar that the game's clock reads. The first day earns
 * money from goals, ads and letters. The loop then takes the gifts of days 2 to 8, partly after a
 * new login and partly with the game left open over the change of day. The helpers hand over to
 * one another in the lobby, and money is compared by value around each step. At the end, money and
 * goals must be the same after another sign-in.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Plays eight days. The server's rewards must arrive, and be paid only once.</summary>
internal sealed class WeekScene : PlayScene
{
    /// <summary>
    /// The same object is given to Clock.Calendar, so raising Skipped here moves the time for the
    /// game as well.
    /// </summary>
    private readonly GameCalendar _calendar = new();

    /// <summary>
    /// A fresh tuple at each use. Checks copy an earlier one using "with" and change only the
    /// expected members, so an unexpected change in another currency fails them too.
    /// </summary>
    private static (uint Gold, uint Gems, uint Rubies, uint RankBalls, uint Tickets) Money =>
        (Account.GOLD, Account.CASH, Account.m_Ruby, Account.m_RB, Account.PLAY_TICKET);

    /// <summary>
    /// Gives "none" if the badge is not found, which equals no number, so a wait for a count simply
    /// goes on.
    /// </summary>
    private static string MailBadge => World.Find("BtnMailbox/Img_Notice/Text")?.Get<Text>()!.Value ?? "none";

    /// <summary>
    /// Sorted by UID, so that another order after a login makes no difference. Goal 2 at count 5
    /// and goal 1 at count 7 give "1:7 2:5".
    /// </summary>
    private static string Goals => string.Join(' ', KOV.ACHIEVE.ACHIEVEMENT_LIST
        .OrderBy(goal => goal.m_UID).Select(goal => $"{goal.m_UID}:{goal.m_NowCount}"));

    protected override void Run()
    {
        Clock.Calendar = _calendar;
        StartInLobby();
        PlayDerby();
        ClaimGoal();
        WatchSevenAds();
        ReadLettersOfEveryKind();
        // Seven passes cover each weekday once, so there is exactly one Saturday and one Monday,
        // whatever day the scene starts on.
        for (int day = 2; day <= 8; day++)
        {
            // Answers still under way could add letters, so the count is taken only after they
            // have arrived and before the day changes.
            UntilAllDataArrived();
            int letters = KOV.MAIL.GetMailDataCount();
            _calendar.Skipped += TimeSpan.FromDays(1);
            DayOfWeek today = _calendar.GetUtcNow().DayOfWeek;
            // On these days the game has to notice the new day by itself; on the others it logs in
            // again. If day 1 is a Wednesday, days 4 (Saturday), 6 (Monday) and 8 are left
            // running.
            bool isLeftRunning = day == 8 || today is DayOfWeek.Saturday or DayOfWeek.Monday;
            if (!isLeftRunning)
            {
                UI.ReLoginProcess(bAccountClear: true);
            }

            TakeGifts(day, today == DayOfWeek.Monday ? 2 : 1);
            if (today == DayOfWeek.Saturday)
            {
                Until("the league's boost arrives", () => KOV.BUFF.GetNationBuff() is not null, ServerPatience);
            }

            if (today == DayOfWeek.Monday)
            {
                OpenMondayLetter();
            }

            if (day == 8)
            {
                // Counts from the number of letters taken before the calendar moved.
                Until("the badge counts the new day's two letters", () => MailBadge == $"{letters + 2}", ServerPatience);
                Tap(Control.eBTC_OPEN_AD_PACK);
                UntilScreen(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP);
                // The counter stood at its last step after the first day's ads, so 0 shows that
                // the new day has reset it.
                Check(
                    "the ad rewards begin again on the new day",
                    Shows("InBox/AdsBtn") && KOV.ADS.m_ADSManager.m_AdsRewardViewCount == 0);
                BackToLobby();
            }
        }

        TakeAllLetters();
        ReviewGame();

        // Both are stored before the sign-in, because the properties read whatever the game holds
        // at the moment.
        var money = Money;
        string goals = Goals;
        SignInAgain();
        Check($"the server has saved the money: {money}, not {Money}", Money == money);
        Check($"the server has saved the goals: {goals}, not {Goals}", Goals == goals);
    }

    /// <summary>Adds home runs to the saved game, and a score for this week's derby.</summary>
    private void PlayDerby()
    {
        // Enough home runs for the two goal steps that ClaimGoal collects, but not for the third.
        Grant("Tallies.E_A_HOMERUN", "55");
        // The season's key is a count of whole weeks. Day number 0 is a Monday, so the division by
        // 7 steps up on Mondays: days 7 to 13 all give 1.
        Grant($"Seasons.\"{DateOnly.FromDateTime(Clock.Now).DayNumber / 7}\"", """{"BestScore":163480,"Games":1}""");
        SignInAgain();
    }

    private void ClaimGoal()
    {
        uint gems = Account.CASH;
        Tap(Control.eBTC_MAINS_ACHIEVE);
        UntilScreen(TPUI2_GROUP.eT2G_ACHIEVEMENT);
        Shot("goals");
        Tap(Control.eBTC_ACHIEVEMENT_SELECT_REWARD);
        // Any rise will do here, while the second step below waits for the exact total of both.
        // Starting with 100 gems, the first wait ends above 100 and the second only at 125.
        Until("the goal's reward arrives", () => Account.CASH > gems, ServerPatience);
        Seconds(1.2f);
        Shot("goals-taken");
        Tap(Control.eBTC_ACHIEVEMENT_SELECT_REWARD);
        Until("the reward of the goal's second step arrives", () => Account.CASH == gems + 10 + 15, ServerPatience);
        // The button is also missing for reasons of timing, so its absence counts only while the
        // interface is unlocked.
        Until(
            "the goal's third step is not completed yet",
            () => ControlFor(Control.eBTC_ACHIEVEMENT_SELECT_REWARD) is null && !UI.IsLocked);
        Shot("goals-next");

        Check("there is no tab for honours without any", ControlFor(Control.eBTC_HONOR_PAGE) is null);
        BackToLobby();
        // Puts honours straight into the game's data, without the server. The goals were closed
        // before and are opened again after, so that the screen is built with them. The second
        // entry has nothing but its UID, which shows the page with an almost empty row.
        KOV.ACHIEVE.InsertHonorRankData(new()
        {
            m_UID = 1, m_TopRankerName = "Thunder Bay", m_TopRankerRecord = 1284, m_TopRankerCountryCode = 36, m_TeamIconNo = 3,
            m_MyRank = 12, m_MyRecord = 57,
        });
        KOV.ACHIEVE.InsertHonorRankData(new() { m_UID = 2 });
        Tap(Control.eBTC_MAINS_ACHIEVE);
        UntilScreen(TPUI2_GROUP.eT2G_ACHIEVEMENT);
        Tap(Control.eBTC_HONOR_PAGE);
        Seconds(0.3f);
        Shot("honours");
        BackToLobby();
    }

    private void WatchSevenAds()
    {
        var money = Money;
        Tap(Control.eBTC_OPEN_AD_PACK);
        UntilScreen(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP);
        Shot("ads");
        for (int step = 1; step <= SI_ADS_REWARD_DATA.Steps; step++)
        {
            Tap(Control.eBTC_AD_REWARD_POPUP_REWARD);
            // Waits for the lock to go as well as for the count, so that the next tap meets an
            // interface that accepts it.
            Until("the ad is rewarded", () => KOV.ADS.m_ADSManager.m_AdsRewardViewCount == step && !UI.IsLocked, ServerPatience);
            if (step == 3)
            {
                Seconds(0.5f);
                Shot("ads-wait");
            }
        }

        Seconds(1);
        Shot("ads-done");
        // The seven rewards together are 2000 gold and 9 gems. Rubies, rank balls and tickets must
        // not have moved.
        Check("seven ads have paid what they showed", Money == money with { Gold = money.Gold + 2000, Gems = money.Gems + 9 });
        BackToLobby();
    }

    private void ReadLettersOfEveryKind()
    {
        string[] letters =
        [
            """{"Uid":9001,"Type":6,"Title":"","ItemId":1,"Count":60,"Detail":45001}""",
            """{"Uid":9002,"Type":18,"Title":"904003,904018","ItemId":3,"Count":1200,"Detail":0}""",
            """{"Uid":9003,"Type":18,"Title":"927005,904016,1008","ItemId":5,"Count":1,"Detail":0}""",
            """{"Uid":9004,"Type":28,"Title":"","ItemId":21000101,"Count":1,"Detail":0}""",
            """{"Uid":9005,"Type":18,"Title":"904003,904017","ItemId":7411,"Count":1,"Detail":0}""",
        ];
        foreach (string letter in letters)
        {
            // The path ends in [#], which appends to the list, so the five letters stand side by
            // side. The sign-in afterwards loads them into the game.
            Grant("Mails[#]", letter);
        }

        SignInAgain();

        var money = Money;
        int things = KOV.ITEM_MANAGER.ALL_ITEM_COUNT;
        Tap(Control.eBTC_MAINS_MAILBOX_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_MAILBOX);
        Shot("mailbox");
        // The first four letters show their gift in a popup. Letter 9005 holds a pack, which opens
        // on a screen of its own and is therefore handled separately below.
        for (int letter = 9001; letter <= 9004; letter++)
        {
            Take(letter);
        }

        // The four letters bring 60 gems, 1200 rubies, one ticket and one item. Rubies are
        // compared with 1200 itself, not with a rise, so the account must have had none.
        Check("each gift has arrived once", KOV.ITEM_MANAGER.ALL_ITEM_COUNT == things + 1
            && Money == money with { Gems = money.Gems + 60, Rubies = 1200, Tickets = money.Tickets + 1 });
        Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, 9005);
        OpenPack(TPUI2_GROUP.eT2G_MAILBOX);
        Check("no letter is left", KOV.MAIL.GetMailDataCount() == 0);
        Seconds(0.3f);
        Shot("mailbox-empty");
        BackToLobby();
    }

    private void Take(int letter)
    {
        // Taps twice, since the second tap must pay nothing.
        Vector2 button = Canvas.PixelOf(ControlFor(Control.eBTC_MAILBOX_MAIL_RECIVE, letter)!);
        // The position was worked out once, before the first tap, so the second tap hits the same
        // spot even if the button has gone by then.
        Tap(button);
        Tap(button);
        Until("the letter's gift shows", () => ControlFor(Control.eBTC_MAILBOX_REWARD_POPUP_CLOSE) is not null, ServerPatience);
        Seconds(0.4f);
        Shot($"mailbox-prize-{letter - 9000}");
        Press(Keys.Escape);
        Check("a collected letter leaves the mailbox", KOV.MAIL.FindMailData((uint)letter) is null);
    }

    /// <summary>
    /// Takes the daily stamp and, on Mondays, last season's reward. They open by themselves, in the order in which the server's
    /// answers arrive.
    /// </summary>
    private void TakeGifts(int day, int count)
    {
        // Each pass takes whichever gift is open, so the order of arrival does not matter, only
        // the number of gifts.
        for (int taken = 0; taken < count; taken++)
        {
            Until(
                "the attendance boards or last season's reward open",
                () => IsCurrent(TPUI2_GROUP.eT2G_ATTENDANCE) || ControlFor(Control.eBTC_VEXIL_RANK_REWARD_RECV) is not null,
                ServerPatience);
            if (IsCurrent(TPUI2_GROUP.eT2G_ATTENDANCE))
            {
                StampToday(day);
            }
            else
            {
                Tap(Control.eBTC_VEXIL_RANK_REWARD_RECV);
                OpenPack(TPUI2_GROUP.eT2G_MAIN_NETWORK);
            }
        }
    }

    /// <summary>Takes the daily stamp from the attendance boards. A team gets its first stamp on its second day.</summary>
    private void StampToday(int day)
    {
        // The stamp's animation is pictured on one day only; on the others the scene goes straight
        // on to the gift.
        if (day == 4)
        {
            Until("the day is stamped", () => Shows("StampAnim"));
            Seconds(0.25f);
            Shot("daily-stamp");
        }

        Until("the attendance gift appears", () => ControlFor(Control.eBTC_ATTENDANCE_REWARD_POPUP_CLOSE) is not null);
        Seconds(0.4f);
        if (day is 4 or 7)
        {
            Shot($"daily-prize-{day}");
        }

        // This Escape closes the gift and leaves the boards open for the picture and the count;
        // the one below closes the boards.
        Press(Keys.Escape);
        Seconds(0.4f);
        Shot("daily");
        // One stamp less than days, as the first day gives none: day 2 has 1 and day 8 has 7.
        Check($"the account has {day - 1} stamps", Account.m_AccAttendance_Count == day - 1);
        Press(Keys.Escape);
        Until("the lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK));
    }

    /// <summary>Opens the letter that comes with last season's reward.</summary>
    private void OpenMondayLetter()
    {
        const uint MondayLetter = 7401;
        // The letter must be in the data and the badge must agree with the number of letters, so
        // that the count taken next is settled.
        Until(
            "the badge counts the Monday Letter",
            () => KOV.MAIL.GetMailDataAll().Any(mail => mail.nItemUID == MondayLetter)
                && MailBadge == $"{KOV.MAIL.GetMailDataCount()}",
            ServerPatience);

        int letters = KOV.MAIL.GetMailDataCount();
        uint rankBalls = Account.m_RB;
        Tap(Control.eBTC_MAINS_MAILBOX_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_MAILBOX);
        Shot("mailbox-monday");
        // The control is told apart by mail UID. The highest one is taken for the Monday Letter,
        // which must therefore be the newest; with another letter the rank balls below would not
        // rise.
        Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, (int)KOV.MAIL.GetMailDataAll().Max(mail => mail.nMailUID));
        OpenPack(TPUI2_GROUP.eT2G_MAILBOX);
        Check("the Monday Letter brings rank balls", Account.m_RB > rankBalls && KOV.MAIL.GetMailDataCount() == letters - 1);
        BackToLobby();
    }

    private void TakeAllLetters()
    {
        Tap(Control.eBTC_MAINS_MAILBOX_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_MAILBOX);
        Shot("mailbox-week");
        // The argument -1 stands in place of a mail UID and takes the letters together. Packages
        // stay behind, as each of them has to be opened by itself.
        Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, -1);
        Until("the letters' gifts show", () => ControlFor(Control.eBTC_MAILBOX_REWARD_POPUP_CLOSE) is not null, ServerPatience);
        Seconds(0.4f);
        Shot("mailbox-prizes");
        Press(Keys.Escape);
        Check("only packages are left", !KOV.MAIL.GetRecvAllDataType());
        Shot("mailbox-packages");
        BackToLobby();
    }

    private void ReviewGame()
    {
        // Raises the event directly instead of tapping a control to reach the review screen.
        UI.PushUIEvent(UI2_EVENT.eUE_MAIN_2_REVIEW);
        UntilScreen(TPUI2_GROUP.eT2G_REVIEW);
        Shot("review");
        Tap(Control.eBTC_REVIEW_OK);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check("the player is not asked for a review again", !Account.IsMarketViewOpen());
    }

    private void BackToLobby()
    {
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }
}
