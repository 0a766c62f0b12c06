/*
 * Signs in to one local server, stops it, and starts a second with a folder of its own at the same
 * address. The game must first report the lost connection and then, once that message is answered,
 * say that another server replies.
 */
using System.Net;
using Longball.Server;

namespace Longball.Play;

/// <summary>The server stops after sign-in, and another one starts at the same address.</summary>
internal sealed class ReplacedServerScene : PlayScene
{
    protected override void Run()
    {
        using var first = new LocalServer(FolderOf("first"));
        first.Start();
        Game.Start(new DnsEndPoint("127.0.0.1", first.WebPort));
        UntilTitleAsks();
        SignIn();
        UntilCreationAsks();

        first.Stop();
        // Both port numbers come from the first server, which has to be stopped by then to release
        // them.
        using var second = new LocalServer(FolderOf("second")) { Port = first.Port, WebPort = first.WebPort };
        second.Start();
        Until(
            "a message says that the connection is lost",
            () => MessageBox.IsPopupCase(POPUP_CASE2.ePC_SERVER_DISCONNECTED),
            ServerPatience);
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        string words = Texts.OtherServer.Format($"127.0.0.1:{first.WebPort}");
        Until(
            "a message says that another server answers",
            () => MessageBox.GetActive() && MessageBox.Message == words,
            ServerPatience);
        Shot("other-server");
    }
}
