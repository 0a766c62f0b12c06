using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Popups for a returning player open by themselves in the lobby, one after the other, and each only once.</summary>
internal sealed class PromptsScene : PlayScene
{
    protected override void Run()
    {
        StartInLobby();
        Grant("Seasons", """{"1":{"BestScore":5200,"Games":3}}""");
        SignInAgain();
        TakeSeasonReward();
        AnswerReviewRequest();
    }

    /// <summary>Checks that the seventh login brings one request for a review, when the player returns from the tour.</summary>
    private void AnswerReviewRequest()
    {
        Account.m_LoginCount = 7;
        VisitTour();
        UntilScreen(TPUI2_GROUP.eT2G_REVIEW);
        Shot("lobby-review");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        VisitTour();
        Until("the lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK));
        Seconds(1);
        Check("nothing is asked again after the same login", IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK) && !UI.IsLocked);
    }

    private void VisitTour()
    {
        Seconds(0.7f);
        Tap(Control.eBTC_GAME_START_SINGLE);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Press(Keys.Escape);
    }

    private void TakeSeasonReward()
    {
        Until(
            "last season's reward is offered", () => ControlFor(Control.eBTC_VEXIL_RANK_REWARD_RECV) is not null, ServerPatience);
        Seconds(0.4f);
        Shot("lobby-season-reward");
        uint gems = Account.CASH;
        Tap(Control.eBTC_VEXIL_RANK_REWARD_RECV);
        OpenPack(source: TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check("the reward's gems have arrived", Account.CASH > gems);
        Seconds(1);
        Check("the reward is not offered again", ControlFor(Control.eBTC_VEXIL_RANK_REWARD_RECV) is null && !UI.IsLocked);
    }
}
