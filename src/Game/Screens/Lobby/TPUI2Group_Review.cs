using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>Asks the player to rate the game. The gift for that is given only once.</summary>
[Screen(TPUI2_GROUP.eT2G_REVIEW, "_NR/UI/Prefabs/UIGroup/UIGroup_ReviewPopup_new", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_REVIEW,
    Enter = UI2_EVENT.eUE_MAIN_2_REVIEW, Leave = UI2_EVENT.eUE_REVIEW_2_MAIN)]
public sealed class TPUI2Group_Review : TPUI2Group
{
    private const byte Reviewed = 2;

    [At("Panel/Gift")] private readonly SceneObject m_Gift = null!;

    public override Control BackButton => Control.eBTC_REVIEW_2_MAINS;

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_REVIEW_2_MAINS or Control.eBTC_REVIEW_POPUP_CLOSE: Leave(); break;
            case Control.eBTC_REVIEW_OK:
                Ask<A_MARKET_REVIEW>(new R_MARKET_REVIEW(Reviewed), OnReviewed, _ => Leave(), (Result.AnyOther, null));
                break;
            default: ReportUnhandled(iButton); break;
        }
    }

    protected override void OnOpen()
    {
        int gems = KOV.TBL.Get<SI2GameRuleTBL>().GetValue(SI2_GAME_RULE_DEFINE.E_REVIEW_REWARD_GEM);
        m_Gift.SetActive(gems > 0);
        m_Gift.GetInChildren<RewardCell>()!.Show(REWARD_TYPE.E_GEM, (uint)gems);
        FadeIn();
    }

    private static void Leave() => UI.PushUIEvent(UI2_EVENT.eUE_REVIEW_2_MAIN);

    private static void OnReviewed(A_MARKET_REVIEW answer)
    {
        KOV.ACCOUNT.m_AccountInfo.m_MarketReview = answer.State;
        KOV.ACCOUNT.m_AccountInfo.SetBalances(gems: answer.Gems);
        if (answer.State == Reviewed)
        {
            OpenStore();
        }

        Leave();
    }

    /// <summary>Opens the game's page in the store; without a store, a page that thanks the player.</summary>
    private static void OpenStore()
    {
        if (KOV.SETTINGS.StorePage != "")
        {
            DesktopServices.ShowPage(KOV.SETTINGS.StorePage);
        }
        else
        {
            DesktopServices.OpenPage("review");
        }
    }
}
