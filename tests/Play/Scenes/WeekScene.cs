using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Eight days around the lobby.</summary>
internal sealed class WeekScene : PlayScene
{
    protected override void Run()
    {
        StartInLobby();
        string[] letters =
        [
            """{"Uid":9001,"Type":4,"Title":"12","ItemId":1,"Count":30,"Detail":0}""",
            """{"Uid":9002,"Type":3,"Title":"2","ItemId":5,"Count":5,"Detail":0}""",
            """{"Uid":9003,"Type":6,"Title":"","ItemId":1,"Count":60,"Detail":45001}""",
        ];
        foreach (string letter in letters)
        {
            Grant("Mails[#]", letter);
        }
        Grant("Visits.Stamps", "12");
        Grant("Visits.ThisWeek", "1");
        Grant("Visits.LastDay", $"{DateOnly.FromDateTime(Clock.Now).DayNumber - 1}");
        Grant("Tallies.E_A_HOMERUN", "55");
        Grant("Tallies.E_A_FEVER_HIT", "12");
        SignInAgain();
        Tap(Control.eBTC_MAINS_MAILBOX_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_MAILBOX);
        Shot("mailbox");
        Tap(Control.eBTC_MAILBOX_MAIL_RECIVE, 9001);
        Until("popup", () => Shows("Panel/Prizes"), ServerPatience);
        Seconds(0.5f);
        Shot("mailbox-prize");
        Tap(Control.eBTC_MAILBOX_REWARD_POPUP_CLOSE);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);

        Tap(Control.eBTC_ATTENDANCE_POPUP_OPEN);
        UntilScreen(TPUI2_GROUP.eT2G_ATTENDANCE);
        Shot("daily");
        Seconds(0.7f);
        Shot("daily-stamp");
        Until("popup", () => Shows("Panel/Prizes"), ServerPatience);
        Seconds(0.5f);
        Shot("daily-prize");
        Press(Keys.Escape);
        Seconds(0.2f);
        Shot("daily-stamped");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);

        Tap(Control.eBTC_MAINS_ACHIEVE);
        UntilScreen(TPUI2_GROUP.eT2G_ACHIEVEMENT);
        Shot("goals");
        Tap(Control.eBTC_ACHIEVEMENT_SELECT_REWARD);
        Seconds(1);
        Shot("goals-claim");
        Seconds(3);
        Shot("goals-next");
        Tap("Menu1");
        Seconds(0.3f);
        Shot("honours-empty");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);

        Tap(Control.eBTC_OPEN_AD_PACK);
        UntilScreen(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP);
        Shot("ads");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        UI.PushUIEvent(UI2_EVENT.eUE_MAIN_2_REVIEW);
        UntilScreen(TPUI2_GROUP.eT2G_REVIEW);
        Shot("review");
    }
}
