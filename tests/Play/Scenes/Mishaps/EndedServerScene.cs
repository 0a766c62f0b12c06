using Longball.Desktop;
using Longball.Server;

namespace Longball.Play;

/// <summary>
/// The game has joined a server that was already running, and that server ends. When the player tries again, the game starts a
/// new server as soon as the data folder is unlocked.
/// </summary>
internal sealed class EndedServerScene : PlayScene
{
    protected override void Run()
    {
        string address = DataFiles.PathOf(StandaloneServer.AddressFile);
        using (FolderLock.TryTake(FolderLock.Server))
        using (var server = new LocalServer(App.DataFolder) { Seed = 1 })
        {
            server.Start();
            File.WriteAllText(address, server.WebUrl);
            StartInLobby();
            Check("the game has joined the running server", Game.Server is null);
        }

        File.Delete(address);
        Action retry = KOV.LOGIN_PROCESS.BeforeRetry!;
        KOV.LOGIN_PROCESS.BeforeRetry = () =>
        {
            IDisposable? ending = FolderLock.TryTake(FolderLock.Server);
            using var end = new Timer(_ => ending?.Dispose(), null, TimeSpan.FromSeconds(0.5), Timeout.InfiniteTimeSpan);
            retry();
        };
        foreach (POPUP_CASE2 word in (POPUP_CASE2[])[POPUP_CASE2.ePC_SERVER_DISCONNECTED, POPUP_CASE2.ePC_VERSION_CHECK_FAILED])
        {
            Until($"the message {word} opens", () => MessageBox.IsPopupCase(word), ServerPatience);
            Seconds(0.3f);
            Tap(BTC_TYPE2.eBTC_POPUP_OK);
        }

        ReturnThroughTitle();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check("the team is there after the return", KOV.ACCOUNT.m_AccountInfo.m_TeamName == "Moonshots");
    }
}
