namespace Longball.Play;

/// <summary>A returning player finds his team again, even after some of this device's files were damaged.</summary>
[Long]
internal sealed class ReturnScene : TestScene
{
    protected override void Run()
    {
        Visit("first");
        Visit("remembered");
        string[][] losses =
        [
            [HDBManager.AccountFile, "player.id"],
            [GameSettings.FileName, GAME_OPTION_MANAGER.FileName],
            [HDBManager.UserFile(1), "player.id", "player.id.backup"],
        ];
        foreach (string[] files in losses)
        {
            Check($"these files exist: {string.Join(", ", files)}", files.All(file => File.Exists(DataFiles.PathOf(file))));
            Array.ForEach(files, file => File.WriteAllText(DataFiles.PathOf(file), new string('#', 3000)));
            Visit("again");
        }
    }

    private void Visit(string how)
    {
        (bool passed, string output) = SceneRunner.Spawn(App.DataFolder, NameOf(typeof(VisitScene)), how);
        Check($"the visit '{how}' passes:\n{output}", passed);
    }
}

/// <summary>Goes from the title into the lobby, for <see cref="ReturnScene"/> and <see cref="StartSpeedScene"/>.</summary>
[ByHand]
internal sealed class VisitScene : PlayScene
{
    protected override void Run()
    {
        StartGame();
        if (Arguments is ["remembered"])
        {
            Check("the title only asks for a click", ControlFor(BTC_TYPE2.eBTC_ONLINE_PLAY) is not null);
            Shot("title");
            UI.ReLoginProcess(bAccountClear: true);
            UntilTitleAsks();
            Press(Keys.Space);
        }
        else
        {
            SignIn();
        }

        if (Arguments is [] or ["first"])
        {
            CreateTeam();
        }

        UntilLobby();
        if (Arguments is ["remembered"])
        {
            LoseTheServer();
            LogOut();
        }
    }

    private void LoseTheServer()
    {
        RestartServer();
        UntilTitleAsks();
        SignIn();
        UntilLobby();
    }

    /// <summary>Logs out. The device forgets the account, but signing in as a guest brings the old team back.</summary>
    private void LogOut()
    {
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        KOV.ACCOUNT.RemoveLogout();
        Check("no account is remembered", !KOV.ACCOUNT.LoadAccount_Conditions());
        KOV.QOR_MANAGER.ReAuth();
        Until("the guest is signed in anew", () => KOV.AUTH.m_eLoginState == AuthManager.enumLoginStep.plugin_auth_complete);
        UI.PushUIEvent(UI2_EVENT.eUE_RELOGIN_ACCOUNT_LOGOUT);
        UntilTitleAsks();
        SignIn();
        UntilLobby();
    }

    private void UntilLobby()
    {
        Until("the lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK), ServerPatience);
        Check("the player has the first account's team", KOV.ACCOUNT.m_AccountInfo is { m_UserIndex: 1, m_TeamName: not "" });
    }
}
