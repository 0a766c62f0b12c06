using System.Net;
using System.Net.Sockets;
using System.Text;
using Longball.Server;

namespace Longball.Play;

/// <summary>
/// An older game downloads newer texts from a server. The connection breaks during the second of two bundles, and the next
/// attempt downloads only that one.
/// </summary>
internal sealed class PatchingScene : PlayScene
{
    private const string NewWords = "Play it again!";

    private static FirstPatchLoader Loader => KOV.FIRST_PATCH;

    protected override void Run()
    {
        StartGame();
        string old = Texts.NoAnswer;
        using var server = new LocalServer(Path.Combine(App.DataFolder, "newer")) { BundleFolder = PackNewerBundles(old) };
        server.Start();
        using var proxy = new BreakingProxy(server.WebPort, breaksAt: "TBL_Texts");

        LoadAsset view = HDATA.IF.LoadObject("Account/Patch", UI.HIGH_UI_ROOT)!.Get<LoadAsset>()!;
        view.Setup();
        CheckList(proxy.Url);
        Check("two bundles are to be fetched", Loader.CheckUpdateCount() == 2 && Loader.CheckUpdate() > 100);
        Check("the patch ends when the connection breaks", !Patch(view));
        Check("the bundle that had arrived is kept", Loader.CheckUpdateCount() == 1 && Loader.PatchErrorCnt == 1);
        Shot("patching");
        Check("the second try completes the patch", Patch(view) && Loader.CheckUpdateCount() == 0);
        view.UI_PatchEnd();

        KOV.TBL.ReloadTBL(TBL2.eTBL_SISTRING_TBL, new BundleData());
        Check($"the patched text is in use, not {Texts.NoAnswer}", Texts.NoAnswer == NewWords);
        int served = proxy.Served;
        CheckList(proxy.Url);
        Check("nothing is left to be fetched", Loader.CheckUpdateCount() == 0 && Patch(view) && proxy.Served == served + 1);
        string[] cached = Directory.GetFiles(DataFiles.PathOf("Bundles"));
        Check("the cache has two files", cached.Length == 2);
    }

    private static string PackNewerBundles(string oldWords)
    {
        string folder = Path.Combine(App.DataFolder, "newer", "Bundles");
        var list = new StringBuilder();
        foreach (string table in (string[])["NMCountryTBL", "NMStringTBL"])
        {
            string text = File.ReadAllText(Assets.Locate($"TBL/{table}", ".txt")!).Replace(oldWords, NewWords);
            string name = table == "NMStringTBL" ? "TBL_Texts" : "TBL_Rules";
            byte[] padding = new byte[100_000];
            new Random(1).NextBytes(padding);
            (BundleInfo bundle, byte[] bytes) =
                BundleInfo.Pack(name, [($"TBL/{table}.txt", Encoding.UTF8.GetBytes(text)), ("padding", padding)]);
            string file = Path.Combine(folder, "..", bundle.mFile);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
            list.Append(bundle).Append('\n');
        }

        File.WriteAllText(Path.Combine(folder, "List.txt"), list.ToString());
        return folder;
    }

    private void CheckList(string url)
    {
        bool? read = null;
        Loader.CheckPatch(url, "Bundles/List.txt", ok => read = ok);
        Until("the list of bundles has been read", () => read is not null);
        Check("the list of bundles is valid", read == true);
    }

    private bool Patch(LoadAsset view)
    {
        bool? complete = null;
        string current = "";
        view.UI_ConnectInfo();
        Loader.StartPatch(
            file => current = file.Split('/')[1], arrived => view.ShowProgress(current, arrived), ok => complete = ok);
        Until("the patch ends", () => complete is not null);
        return complete!.Value;
    }

    /// <summary>A proxy that forwards requests to a port, and breaks off once in the middle of a given answer.</summary>
    private sealed class BreakingProxy : IDisposable
    {
        private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
        private readonly int _port;
        private string? _breaksAt;

        public BreakingProxy(int port, string breaksAt)
        {
            (_port, _breaksAt) = (port, breaksAt);
            _listener.Start();
            Task.Run(Serve);
        }

        public string Url => $"http://{_listener.LocalEndpoint}/";

        public int Served { get; private set; }

        public void Dispose() => _listener.Dispose();

        private async Task Serve()
        {
            byte[] buffer = new byte[4096];
            while (true)
            {
                using TcpClient caller = await _listener.AcceptTcpClientAsync();
                using var server = new TcpClient("127.0.0.1", _port);
                Served++;
                int length = await caller.GetStream().ReadAsync(buffer);
                string request = Encoding.ASCII.GetString(buffer, 0, length).Replace("\r\n\r\n", "\r\nConnection: close\r\n\r\n");
                await server.GetStream().WriteAsync(Encoding.ASCII.GetBytes(request));
                bool breaks = _breaksAt is not null && request.Contains(_breaksAt);
                _breaksAt = breaks ? null : _breaksAt;
                for (int sent = 0; !breaks || sent < 50_000; sent += length)
                {
                    length = await server.GetStream().ReadAsync(buffer);
                    if (length == 0)
                    {
                        break;
                    }

                    await caller.GetStream().WriteAsync(buffer.AsMemory(0, length));
                }
            }
        }
    }
}
