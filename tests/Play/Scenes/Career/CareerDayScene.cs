/*
 * Plays one day of the career through the game's own screens, from sign-in to a last comparison
 * with the server. Run sets the seeds and the calendar from the day number, then goes through a
 * round of gifts, moves the clock on by seven hours, and plays, claims, buys and upgrades. The
 * diary links the days: each run checks its purse against the last entry and adds its own, so the
 * days have to run in order. The steps start from the lobby, where SettleInLobby answers popups
 * until it has been quiet for a while.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// One day of <see cref="CareerScene"/>: collects free gifts at noon, and plays in the evening. The player bats like the average
/// one that <c>./feel</c> models, and does what the screens suggest.
/// </summary>
[ByHand]
internal sealed partial class CareerDayScene : TeamPlayScene
{
    private const int GamesADay = 5;
    private const int LegendGrade = 5;

    private readonly GameCalendar _calendar = new();

    /// <summary>
    /// The first argument, counted from 1; the seeds, the calendar and the game numbers derive from
    /// it.
    /// </summary>
    private int Day => Fmt.Int(Arguments[0]);

    private static Purse Purse => new(Account.GOLD, Account.CASH, Account.m_Ruby, Account.m_RB);

    private static Progress Progress => new(
        Cards.ACE_PLAYERCARD!.GetOverAll(),
        KOV.SINGLE.m_nTotalStar,
        Pitchers.Length,
        KOV.ITEM_MANAGER.ALL_ITEM_COUNT - Emblems,
        Pitchers.Count(card => card.CUR_GRADE >= LegendGrade));

    /// <summary>
    /// Counts the emblems the user owns, table row by table row, so that Progress can leave them
    /// out of the number of items.
    /// </summary>
    private static int Emblems => KOV.TBL.Get<SI2ItemTBL>().Rows.Count(
        row => row.m_Type == ITEM_TYPE2.E_EMBLEM && KOV.ITEM_MANAGER.GetItemByTblID(row.m_UID) is not null);

    private static int CompleteAreas =>
        Enumerable.Range(1, Tour.LastLevel).Count(level => KOV.SINGLE.GetTotalLevelStar(level) == Tour.StarsPerLevel);

    private static bool IsLobby => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK);

    protected override void Run()
    {
        // Seeds and calendar are set before the game starts, so that the whole run uses them. The
        // same day number gives the same seeds.
        Rng.Seed(Day);
        Game.ServerSeed = Day;
        // The first day skips nothing, the third skips two days.
        _calendar.Skipped = TimeSpan.FromDays(Day - 1);
        Clock.Calendar = _calendar;
        Batter.Habits = ModelBatter.Regular;

        StartGame();
        SignIn();
        // The last diary entry is taken as yesterday's. An empty diary means that there is no team
        // yet, so one is created.
        if (Diary.Read() is [.., var yesterday])
        {
            Until("the lobby opens", () => IsLobby, ServerPatience);
            Check($"the purse is as it was yesterday, {yesterday.Purse}, not {Purse}", Purse == yesterday.Purse);
        }
        else
        {
            CreateTeam();
        }

        // The lobby checks every five seconds for popups that should open by themselves.
        SettleInLobby(calm: 6);
        OpenFreePack();
        AskSponsors();
        ReadMail();

        _calendar.Skipped += TimeSpan.FromHours(7);
        SettleInLobby(calm: 6);
        // The clock has moved on, so another free pack may be ready; if not, this does nothing.
        OpenFreePack();
        GrowTeam();
        for (int game = 1; game <= GamesADay; game++)
        {
            // The numbers continue from day to day: the third day plays games 11 to 15.
            PlayGame((Day - 1) * GamesADay + game);
            TakeAdReward();
        }

        EmptyGoldBox();
        ClaimGoals();
        ReadMail();
        // An ad reward may still be cooling down after the last try, so it is tried again between
        // the other steps.
        TakeAdReward();
        BuyPacks();
        TakeAdReward();
        // Spends what the evening has brought in, before the diary records the result.
        GrowTeam();
        Diary.Write(new(Day, Purse, Progress, Tour.CurrentLevel(), CompleteAreas));
        CheckBooks();
    }

    private void CheckBooks()
    {
        // The purse has to be read before signing in again, because afterwards it shows what the
        // server sent.
        Purse told = Purse;
        SignInAgain();
        Check($"the server has the purse that the game showed, {told}, not {Purse}", Purse == told);
    }

    /// <summary>Returns to the lobby from any section, after checking that the section's labels fit.</summary>
    private void BackToLobby()
    {
        Proofread();
        Press(Keys.Escape);
        SettleInLobby();
    }

    /// <summary>Waits for a quiet lobby, and answers everything that opens by itself.</summary>
    private void SettleInLobby(float calm = 2)
    {
        double calmSince = Clock.ClipTime;
        Until("the lobby shows no more popups and takes input", () =>
        {
            // AnswerPrompt comes first, so that it runs on each pass. An answered popup restarts
            // the quiet time, just as another screen, locked input or loading does.
            if (AnswerPrompt() || !IsLobby || UI.IsLocked || KOV.UI_GLOBAL.IsLoading)
            {
                calmSince = Clock.ClipTime;
            }

            return Clock.ClipTime - calmSince > calm;
        }, ServerPatience);
    }

    /// <summary>
    /// Answers at most one prompt per call and tells whether it did. SettleInLobby calls it again
    /// for any that follow.
    /// </summary>
    private bool AnswerPrompt()
    {
        if (MessageBox.GetActive())
        {
            Console.WriteLine($"Day {Day}: {MessageBox.Message}");
            Tap(Control.eBTC_POPUP_OK);
        }
        else if (IsCurrent(TPUI2_GROUP.eT2G_ATTENDANCE))
        {
            Until(
                "the attendance gift appears",
                () => ControlFor(Control.eBTC_ATTENDANCE_REWARD_POPUP_CLOSE) is not null,
                ServerPatience);
            Seconds(0.4f);
            // The first Escape closes the gift's popup, the second the attendance screen below it.
            Press(Keys.Escape);
            Seconds(0.4f);
            Press(Keys.Escape);
        }
        else if (ControlFor(Control.eBTC_VEXIL_RANK_REWARD_RECV) is not null)
        {
            Tap(Control.eBTC_VEXIL_RANK_REWARD_RECV);
            OpenPack(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        }
        else if (IsCurrent(TPUI2_GROUP.eT2G_REVIEW) && !UI.IsLocked)
        {
            Tap(Control.eBTC_REVIEW_OK);
        }
        else
        {
            return false;
        }

        return true;
    }

    /// <summary>
    /// Scrolls the list in the middle of the window down, and up again, until the control is in reach, and taps it.
    /// </summary>
    private void ScrollAndTap(Control control, int? value = null)
    {
        const int Longest = 40;
        const float Step = 150;
        int drags = 0;
        Vector2? pixel = null;
        Until($"{control} {value} can be scrolled into reach", () =>
        {
            // Takes the first matching control that Reach finds a place for. A null here means
            // that none is in reach yet.
            pixel = ControlsFor(control, value).Select(Reach).FirstOrDefault(place => place is not null);
            if (pixel is null)
            {
                Vector2 middle = Window.Size * new Vector2(0.5f, 0.7f);
                // Dragging up scrolls down. Drags 0 to 39 go up, 40 to 79 go down, and then it
                // starts over, so a control above the starting point is found as well.
                Drag(middle, middle + new Vector2(0, drags++ / Longest % 2 == 0 ? -Step : Step), frames: 20);
                Seconds(0.3f);
            }

            return pixel is not null;
        }, ServerPatience);
        // The wait ends only once a place is found, so the value is present here.
        Tap(pixel!.Value);
    }
}
