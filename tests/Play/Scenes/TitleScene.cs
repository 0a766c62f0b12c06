namespace Longball.Play;

/// <summary>
/// A new player's way through the title: the terms, the privacy page, the guest login, and a second login without a team.
/// </summary>
internal sealed class TitleScene : PlayScene
{
    protected override void Run()
    {
        StartGame();
        Tap("TermsofuseGroup/Toggle");
        Seconds(0.3f);
        Shot("title-terms");

        Tap(BTC_TYPE2.eBTC_LOGO_PERSONAL_INFORMATION);
        Seconds(0.3f);
        Shot("title-privacy");
        Press(Keys.Escape);
        Check("Escape closes the page", World.Find("Privacy") is null && !UI.IsLocked);

        Tap(BTC_TYPE2.eBTC_LOGO_OPEN_LOGIN_DLG);
        Check(
            "the consent can be ticked while input is blocked", UI.IsLocked && World.Find("PIGroup/Toggle")!.Get<Toggle>()!.IsOn);
        Tap(BTC_TYPE2.eBTC_LOGO_GUEST_CONFIRM);
        Tap(BTC_TYPE2.eBTC_POPUP_CANCEL);
        Seconds(0.5f);
        Shot("title-login");

        SignIn();
        UntilScreen(TPUI2_GROUP.eT2G_CREATE_TEAM);

        // The player has an account by now, but no team, and so takes another way through the title.
        UntilCreationAsks();
        UI.ReLoginProcess(bAccountClear: true);
        ReturnThroughTitle();
        CreateTeam();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }
}
