using Longball.Game.Screens.Lobby;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>Gifts from letters, goals, ads and attendance: what they add to the account, and what the screens show.</summary>
public sealed class GiftTests : DerbyTest
{
    private const uint Gems = 1;
    private const uint ScoutPack = 7101;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    private static int Letters => KOV.MAIL.GetMailDataCount();

    [Fact]
    public void ALetterShowsOnlyTheAddedCopiesOfAPlayer()
    {
        PlayerCard held = KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0)!;
        OpenMailbox(held.TBL_CARD_ID);
        Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, 1);
        NetworkClient.Deliver(new A_MAIL_RECV_PLAYER_CARD
        {
            CardUid = (int)held.m_UniqueID, CardTableId = (int)held.TBL_CARD_ID, Count = (short)(held.m_Count + 3), Level = 1,
        });

        Assert.Equal("X3", World.Find("Prizes/Two/0/Amount")!.Get<Text>()!.Value);
        Assert.Equal(0, Letters);
    }

    [Fact]
    public void ALetterThatCannotBeTakenTellsWhyAndStays()
    {
        OpenMailbox(Gems);
        Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, 1);
        NetworkClient.Deliver(new A_MAIL_RECV(MailResult.StorageFull, 0));

        Assert.Equal(Texts.StorageFull, KOV.UI_GLOBAL.POPUP.Message);
        Assert.Equal((1, false), (Letters, KOV.UI_MANAGER.IsLocked));
    }

    [Fact]
    public void AnUnknownCurrencyInALetterIsReportedToTheServer()
    {
        const uint unknown = 999;
        OpenMailbox(unknown);
        Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, 1);
        NetworkClient.Deliver(new A_MAIL_RECV_CASH_AND_GOLD { AddedGems = 5, MailUid = 1, Gems = 105 });

        Assert.EndsWith("itemUID = 999", Sent.OfType<N_CLIENT_EXCEPTION_LOG>().Single().CallStack.Text, StringComparison.Ordinal);
        Assert.NotNull(World.Find("Panel/Prizes"));
        Assert.Null(World.Find("Prizes/Two/0"));
        Assert.Equal((105u, 0), (Account.CASH, Letters));
    }

    [Fact]
    public void TakeAllShowsTheSumOfAllGiftsThatCouldBeTaken()
    {
        OpenMailbox(Gems, ScoutPack, Gems, Gems);
        KOV.UI_MANAGER.OnClick(Control.eBTC_MAILBOX_MAIL_RECIVE);
        NetworkClient.Deliver(new A_MAIL_RECV_CASH_AND_GOLD { ReceiveAll = 1, AddedGems = 5, MailUid = 1, Gems = 105 });
        NetworkClient.Deliver(new A_MAIL_RECV(MailResult.StorageFull, 1));
        NetworkClient.Deliver(new A_MAIL_RECV_CASH_AND_GOLD { ReceiveAll = 1, AddedGems = 5, MailUid = 4, Gems = 110 });
        Step(0.1f);

        Assert.Equal([2u, 3u], KOV.MAIL.GetMailDataAll().Select(mail => mail.nMailUID));
        Assert.Equal((110u, false), (Account.CASH, KOV.UI_MANAGER.IsLocked));
        Assert.Equal("+10", World.Find("Prizes/Two/0/Amount")!.Get<Text>()!.Value);
        Assert.Null(World.Find("Prizes/Two/1"));
        Assert.Equal(Texts.PacksStay, World.Find("Panel/Note")!.Get<Text>()!.Value);
    }

    [Fact]
    public void AClaimedGoalCountsForItsCategoryAndIsReplacedByTheNext()
    {
        SI_ACHIEVEMENT_INFO heading = KOV.TBL.Get<SI2AchievementTBL>().Rows.First(row => row.IsMainSlot);
        SI_ACHIEVEMENT_INFO step = KOV.TBL.Get<SI2AchievementTBL>().Rows
            .First(row => row.m_Category == heading.m_Category && row.m_NextUID != 0);
        KOV.ACHIEVE.InsertAchievement(new AchievementBlock((int)heading.m_UID, 0, Goal: 1, Received: false));
        KOV.ACHIEVE.InsertAchievement(new AchievementBlock((int)step.m_UID, 1, Goal: 1, Received: false));
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_ACHIEVEMENT);
        Step(0.5f);
        Tap(Control.eBTC_ACHIEVEMENT_SELECT_REWARD, 1);
        NetworkClient.Deliver(new A_ACHIEVEMENT_REWARD(0, 0, 0, 0, (int)step.m_UID, (int)step.m_NextUID, Count: 1, Goal: 3));

        HAchievementData next = KOV.ACHIEVE.FindAchievement(step.m_NextUID)!;
        Assert.Null(KOV.ACHIEVE.FindAchievement(step.m_UID));
        Assert.Equal((1, 3, false), (next.m_NowCount, next.m_GoalCount, next.IsComplete));
        Assert.True(KOV.ACHIEVE.FindAchievement(heading.m_UID)!.IsComplete);
        Assert.Equal(0, KOV.ACHIEVE.GetAchievementRewardCountAll());
    }

    [Fact]
    public void AfterOpeningAGoalsPackageTheNextGoalIsShown()
    {
        SI_ACHIEVEMENT_INFO goal = KOV.TBL.Get<SI2AchievementTBL>().Rows.First(row => row.m_NextUID != 0);
        (goal.m_RewardType, goal.m_RewardValue) = (REWARD_TYPE.E_PACKAGE, ScoutPack);
        KOV.ACHIEVE.InsertAchievement(new AchievementBlock((int)goal.m_UID, 1, Goal: 1, Received: false));
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_ACHIEVEMENT);
        Step(0.5f);
        Tap(Control.eBTC_ACHIEVEMENT_SELECT_REWARD, 0);
        Step(0.2f);
        NetworkClient.Deliver(
            new A_ACHIEVEMENT_REWARD(0, 0, 0, Letter: 8, (int)goal.m_UID, (int)goal.m_NextUID, Count: 0, Goal: 3));

        OpenPackage(letter: 8);
        Assert.Equal(TPUI2_GROUP.eT2G_ACHIEVEMENT, KOV.UI_MANAGER.CURR_UI?.UI_GROUP);
        Assert.Equal(
            goal.m_NextUID, World.Find("AchievementItemFiller")!.Get<AchievementItemContentFiller>()!.ITEM_LIST[0].m_UID);
    }

    [Fact]
    public void AfterOpeningAnAdsPackageTheNextAdRewardIsShown()
    {
        SI_ADS_REWARD_DATA row = KOV.TBL.Get<SI2AdsTBL>().Rows[0];
        (row.m_RewardType[1], row.m_RewardValue[1]) = (REWARD_TYPE.E_PACKAGE, ScoutPack);
        KOV.ADS.m_ADSManager.SetLadder(new(row.m_UID, Views: 1, 0, 0));
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP);
        Step(0.5f);
        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_ADS_REWARD_SUCCESS);
        Step(0.2f);
        NetworkClient.Deliver(new A_ADS_REWARD_REWARD(0, 0, 0, Letter: 9, new(row.m_UID, Views: 2, 0, 0)));

        OpenPackage(letter: 9);
        Assert.Equal(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP, KOV.UI_MANAGER.CURR_UI?.UI_GROUP);
        Assert.True(World.Find("InBox/RewardListGroup")!.GetAllInChildren<AdRewardStep>()[2].m_Current.ActiveSelf);
    }

    [Fact]
    public void AfterMidnightTheAdRewardsStartFromTheFirstStepAgain()
    {
        KOV.ADS.m_ADSManager.SetLadder(new(KOV.TBL.Get<SI2AdsTBL>().Rows[0].m_UID, Views: 3, 0, 0));
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP);
        Step(0.5f);
        Clock.Calendar = new StoppedCalendar(Clock.Now.AddDays(1));
        KOV.UI_MANAGER.OnClick(Control.eBTC_AD_REWARD_POPUP_REWARD);
        NetworkClient.Deliver(new A_ADS_REWARD_LIST(0, new(KOV.TBL.Get<SI2AdsTBL>().Rows[0].m_UID, Views: 0, 0, 0)));

        Assert.True(World.Find("InBox/RewardListGroup")!.GetAllInChildren<AdRewardStep>()[0].m_Current.ActiveSelf);
    }

    [Fact]
    public void TheDailyBoardsDoNotOpenWhileTheLobbyWaitsForAnotherScreensData()
    {
        Account.m_IsNewAccAttendanceItem = true;
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        KOV.UI_MANAGER.OnClick(Control.eBTC_OPEN_AD_PACK);
        Step(10);
        Assert.Null(KOV.UI_MANAGER.FindUI(TPUI2_GROUP.eT2G_ATTENDANCE));

        NetworkClient.Deliver(new A_ADS_REWARD_LIST(0, new(KOV.TBL.Get<SI2AdsTBL>().Rows[0].m_UID, Views: 0, 0, 0)));
        Step(1);
        Assert.Equal(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP, KOV.UI_MANAGER.CURR_UI?.UI_GROUP);
        KOV.UI_MANAGER.OnClick(Control.eBTC_AD_REWARD_POPUP_CLOSE);
        Step(10);
        Assert.Equal(TPUI2_GROUP.eT2G_ATTENDANCE, KOV.UI_MANAGER.CURR_UI?.UI_GROUP);
    }

    [Fact]
    public void AfterAMissedDayTheWeekShowsWhichDaysWereMissed()
    {
        Account.m_ConAttendacne_Failed = true;
        ((int[])[1, 0, 1]).CopyTo(Account.m_ConAttendance_Days, 0);
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_ATTENDANCE);

        var days = World.Find("AttendanceGroup/ContinuousGroup")!.GetAllInChildren<AttendanceCell>().Take(3);
        Assert.Equal(
            [(true, false, false), (false, true, false), (true, false, false)],
            days.Select(day => (day.m_Check.ActiveSelf, day.m_Failed!.ActiveSelf, day.m_Today.ActiveSelf)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheWeeksThirdGiftIsHighlightedWhileItIsNewAndCheckedOffAfterwards(bool isNew)
    {
        Account.m_ConAttendance_Days.AsSpan().Fill(1);
        Account.m_ConAttendance_AllReward = true;
        Account.m_IsNewConAttendanceItem = isNew;
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_ATTENDANCE);

        var days = World.Find("AttendanceGroup/ContinuousGroup")!.GetAllInChildren<AttendanceCell>().Take(3);
        Assert.Equal(
            [(true, false), (true, false), (!isNew, isNew)],
            days.Select(day => (day.m_Check.ActiveSelf, day.m_Today.ActiveSelf)));
    }

    /// <summary>Checks that the pack screen opens the package from its letter, and closes the screen.</summary>
    private void OpenPackage(int letter)
    {
        Assert.Equal(letter, Sent.OfType<R_MAIL_RECV>().Last().MailUid);
        NetworkClient.Deliver(new A_MAIL_RECV_PACKAGE { MailUid = letter, Gold = 700 });
        Assert.Equal(700u, Account.GOLD);
        KOV.UI_MANAGER.OnClick(Control.eBTC_OPEN_PACK_CLOSE);
        Step(0.2f);
    }

    private static void Tap(Control control, int value) => KOV.UI_MANAGER.OnClick(control, value);

    /// <summary>Opens the mailbox with a letter for each of these gifts, numbered from 1.</summary>
    private static void OpenMailbox(params uint[] gifts)
    {
        foreach ((int index, uint gift) in gifts.Index())
        {
            KOV.MAIL.AddMailData(new() { nMailUID = (uint)index + 1, nItemUID = gift, nItemCount = 5 });
        }

        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_MAILBOX);
        Step(0.5f);
    }
}
