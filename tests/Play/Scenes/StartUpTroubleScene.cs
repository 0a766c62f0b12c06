using Longball.Desktop;

namespace Longball.Play;

/// <summary>
/// Faults at the start, such as a stopped server, maintenance, a broken shader or a second copy. The player must always be told,
/// and be able to go on where that is possible.
/// </summary>
internal sealed class StartUpTroubleScene : PlayScene
{
    protected override void Run()
    {
        Directory.CreateDirectory(DataFiles.PathOf(GAME_OPTION_MANAGER.FileName + ".new"));
        Game.Start();
        Game.Server!.Stop();
        Until("a message says that the settings were not saved", () => MessageBox.IsPopupCase(POPUP_CASE2.ePC_JUST_OK));
        MessageBox.Dismiss();

        Until(
            "a message says that the version check has failed",
            () => MessageBox.IsPopupCase(POPUP_CASE2.ePC_VERSION_CHECK_FAILED),
            ServerPatience);
        Check("the message says that the server cannot be reached", MessageBox.Message == SystemTexts.CannotConnect);
        LookForFriend();
        Game.Server.Start();
        StumbleOverTheVersion();
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        UntilTitleAsks();

        Tap(BTC_TYPE2.eBTC_LOGO_OPEN_LOGIN_DLG);
        Tap(BTC_TYPE2.eBTC_LOGO_GUEST_CONFIRM);
        Game.Server.Stop();
        Until("the connection ends with the server", () => !KOV.NET_CLIENT.CheckConnect(), ServerPatience);
        KOV.SETTINGS = KOV.SETTINGS with { IsOwnServer = false };
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        Until("a message says that the server does not answer", () => MessageBox.IsPopupCase(POPUP_CASE2.ePC_NOT_CONNECT_SERVER));
        Check("the message names the port", MessageBox.Message.Contains($"{Game.Server.Port}"));
        Seconds(0.5f);
        Shot("title-port-silent");
        MessageBox.ClosePopupCase();

        ShowMaintenance("""{"state":{"ret_code":-47},"data":{"end_date":"soon"}}""", dated: false);
        ShowMaintenance("""{"state":{"ret_code":-47},"data":{"end_date":"2024-03-05 07:05"}}""", dated: true);
        Shot("title-maintenance");
        StumbleOverShader("shader-missing", new Material("Shaders/Lost"), SystemTexts.FilesDamaged);
        StumbleOverShader("shader-refused", new Material { Defines = "main" }, SystemTexts.DriverRefuses);
        StartSecondCopy();
    }

    /// <summary>A player who has chosen a friend's server is told that there is none at its address.</summary>
    private void LookForFriend()
    {
        KOV.SETTINGS = KOV.SETTINGS with { IsOwnServer = false };
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        string address = HostServer.NameOf(KOV.SETTINGS.StoragePathService);
        Until(
            "a message says that there is no server at the friend's address",
            () => MessageBox.Message == SystemTexts.NoServerAt.Format(address),
            ServerPatience);
        Seconds(0.5f);
        Shot("title-no-friend");
        KOV.SETTINGS = KOV.SETTINGS with { IsOwnServer = true };
    }

    /// <summary>Causes an exception in the game when the server answers. The title screen must not stay empty.</summary>
    private void StumbleOverTheVersion()
    {
        QrzAdsManager ads = KOV.ADS;
        KOV.ADS = null!;
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        Until("the game goes on with a message after the exception", () =>
        {
            ForgetErrors();
            return MessageBox.IsPopupCase(POPUP_CASE2.ePC_VERSION_CHECK_FAILED);
        }, ServerPatience);
        Check("the message speaks of a fault in the game", MessageBox.Message == Texts.Stalled);
        KOV.ADS = ads;
    }

    private void ShowMaintenance(string answer, bool dated)
    {
        VornPlugin.Receive(VornPlugin.OnGetMaintenance, answer);
        Frames();
        Check("the maintenance notice opens", ControlFor(BTC_TYPE2.eBTC_LOGO_MAINTENANCE_POPUP_REFRESH) is not null);
        Check("the notice shows the end of the maintenance only if it is known", World.Find("Dialog/Time") is not null == dated);
    }

    /// <summary>Shows the message about a broken shader right after the shader has failed in the middle of drawing.</summary>
    private void StumbleOverShader(string name, Material material, SystemTextId words)
    {
        try
        {
            Rendering.WarmUp(material);
        }
        catch (Exception error) when (StartUpException.ReasonOf(error) is { } reason)
        {
            Check("the message names the reason", reason.Message == words.Format(error.Message.Split(". ")[0]));
            FailureScreen.Show(reason.Message);
            Frames();
            TestScene.Shot(name);
        }

        const int blueOfPage = 0x30;
        Check("no black pixels surround the letters", PictureOf(name).Pixels.All(pixel => pixel.B >= blueOfPage));
    }

    private void StartSecondCopy()
    {
        List<string> told = [];
        foreach (SI_LANGUAGE_TYPE language in Enum.GetValues<SI_LANGUAGE_TYPE>().Take(6))
        {
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = language;
            try
            {
                FolderLock.Take(FolderLock.Server, SystemTexts.AlreadyRunning).Dispose();
            }
            catch (StartUpException refusal)
            {
                told.Add(refusal.Message);
                FailureScreen.Show(refusal.Message);
                Frames();
                TestScene.Shot($"second-copy-{language}");
            }
        }

        Check("a second copy of the game is refused, with a message in six languages", told.Distinct().Count() == 6);
    }
}
