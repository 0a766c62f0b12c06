/*
 * Runs the bundle download end to end against an HTTP server inside the test process. The
 * constructor starts the server on a free local port, and Serve answers requests from _files.
 * Check publishes a list there and lets a loader read it; Patch then makes that loader download
 * what it found missing. Both go through WaitFor, which steps the game world until the loader's
 * callback has come. Between these calls the tests alter the list, the served files or the files
 * on disk.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Longball.Game.Tests;

/// <summary>Bundle lists, the record of downloaded bundles, and bundles with wrong contents.</summary>
public sealed class PatchTests : GameTest
{
    private static readonly (BundleInfo Bundle, byte[] Bytes) s_texts = BundleInfo.Pack("TBL_Texts", [("TBL/A.txt", [1, 2, 3])]);

    private readonly HttpListener _storage = new();
    private readonly Dictionary<string, byte[]> _files = new() { [s_texts.Bundle.mFile] = s_texts.Bytes };
    private readonly string _url;

    public PatchTests()
    {
        KOV.LoadSystemMessages();
        // Port 0 lets the system pick a free port. The probe is disposed before the HttpListener
        // starts, because it would otherwise still occupy that port.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            _url = $"http://{free.LocalEndpoint}/";
        }

        _storage.Prefixes.Add(_url);
        _storage.Start();
        _storage.BeginGetContext(Serve, null);
    }

    public override void Dispose()
    {
        BundleMgr.AllUnLoadBundles();
        _storage.Close();
        base.Dispose();
    }

    /// <summary>
    /// A folder name may merely begin with a known word, as ItemB does for Item; a path that
    /// matches nothing becomes D3Data.
    /// </summary>
    [Theory]
    [InlineData("a/TeamLogo1/x", BundleType.UIPrefabs)]
    [InlineData("a/TBL_BIN/x", BundleType.TBL_BIN)]
    [InlineData("a/ItemB/x", BundleType.Item)]
    [InlineData("a/other/x", BundleType.D3Data)]
    public void ABundlesPathDeterminesItsKind(string path, BundleType kind) => Assert.Equal(kind, BundleMgr.KindOf(path));

    /// <summary>
    /// In the first row the null line and the line without numbers are skipped, which leaves two
    /// bundles of 1.5 + 2 = 3.5. The empty size in the second row refuses the whole list.
    /// </summary>
    [Theory]
    [InlineData("a/b/c=1.5=1\r\nnull=0=0\nd/e/f=2=2\nrest", true, 2, 3.5f)]
    [InlineData("a/b/c==1\n", false, 0, 0)]
    [InlineData("", false, 0, 0)]
    public void ABundleListThatIsEmptyOrHasAnInvalidNumberIsRefused(string list, bool good, int count, float size)
    {
        PatchLoader loader = Check(list, good);
        Assert.Equal((count, size, size), (loader.CheckUpdateCount(), loader.CheckUpdate(), loader.m_fTotalKbSize));
    }

    [Fact]
    public void OnlyNewOrDamagedBundlesAreDownloaded()
    {
        Assert.True(Patch(Check($"{s_texts.Bundle}\n")));
        Assert.Equal([1, 2, 3], BundleMgr.LoadRes(BundleType.TBL, "TBL/A.txt"));
        Assert.Null(BundleMgr.LoadRes(BundleType.TBL, "TBL/B.txt"));
        Assert.Equal([1, 2, 3], BundleMgr.LoadRes(0, BundleType.TBL, "TBL/A.txt"));
        Assert.Null(BundleMgr.LoadRes(1, BundleType.TBL, "TBL/A.txt"));
        // A plain PatchLoader still wants the bundle that a FirstPatchLoader has fetched, while a
        // new FirstPatchLoader wants nothing.
        Assert.Equal(1, Check($"{s_texts.Bundle}\n", loader: new PatchLoader()).CheckUpdateCount());
        Assert.Equal(0, Check($"{s_texts.Bundle}\n").CheckUpdateCount());
        Assert.Equal(1, Check(Fmt.Format("{0}=1=7\n", s_texts.Bundle.mFile)).CheckUpdateCount());

        string kept = Assert.Single(Directory.GetFiles(DataFiles.PathOf("Bundles")));
        File.WriteAllBytes(kept, [1, 2, 3]);
        Assert.True(Patch(Check($"{s_texts.Bundle}\n")));
        Assert.Equal(s_texts.Bytes, File.ReadAllBytes(kept));

        // With its record damaged, the intact bundle counts as missing again instead of causing an
        // exception.
        File.WriteAllBytes(DataFiles.PathOf("data1.dat"), [1, 0, 0, 0, 9]);
        Assert.Equal(1, Check($"{s_texts.Bundle}\n").CheckUpdateCount());
    }

    [Theory]
    [InlineData("Bundles/TBL_Texts/../../../evil")]
    [InlineData("Bundles/TBL_Texts/0000000000000000000000000000000000000000000000000000000000000000.zip")]
    public void ABundleWhoseContentsDoNotMatchItsHashIsRefused(string path)
    {
        // The bytes are a good bundle's, so the path they are listed under is the sole cause of
        // the refusal.
        _files[path] = s_texts.Bytes;
        PatchLoader loader = Check($"{path}=1=1\n");
        Assert.False(Patch(loader));
        Assert.Equal((1, 1), (loader.CheckUpdateCount(), loader.PatchErrorCnt));
        Assert.False(File.Exists(DataFiles.PathOf("../evil")) || Directory.Exists(DataFiles.PathOf("Bundles")));
    }

    [Fact]
    public void ATruncatedRecordOfFileTimesKeepsItsCompleteEntries()
    {
        var history = new Histroy_AssetBundle_File();
        history.AddNew("a", 5);
        history.AddNew("b", 7);
        history.Save("history.dat");
        byte[] file = File.ReadAllBytes(DataFiles.PathOf("history.dat"));
        // Losing one byte breaks the entry added last, b, while a must still load with its time.
        File.WriteAllBytes(DataFiles.PathOf("history.dat"), file[..^1]);
        history = new();
        history.Load("history.dat");
        Assert.Equal((true, false, false), (history.Compare("a", 5), history.Compare("a", 6), history.Compare("b", 1)));
    }

    /// <summary>
    /// T is a struct so that null can mean "no answer yet" and false remains a real answer.
    /// </summary>
    private static T WaitFor<T>(Action<Action<T>> start) where T : struct
    {
        T? result = null;
        start(answer => result = answer);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            World.Step(0);
            return result is not null;
        }, TimeSpan.FromMinutes(1)));
        return result!.Value;
    }

    private static bool Patch(PatchLoader loader) => WaitFor<bool>(end => loader.StartPatch(_ => { }, _ => { }, end));

    private PatchLoader Check(string list, bool good = true, PatchLoader? loader = null)
    {
        _files["list"] = Encoding.UTF8.GetBytes(list);
        loader = new SceneObject("Loader").Add(loader ?? new FirstPatchLoader());
        Assert.Equal(good, WaitFor<bool>(read => loader.CheckPatch(_url, "list", read)));
        return loader;
    }

    private void Serve(IAsyncResult call)
    {
        // Closing the listener also completes the pending call, and EndGetContext would then
        // throw.
        if (!_storage.IsListening)
        {
            return;
        }

        HttpListenerContext context = _storage.EndGetContext(call);
        // Waiting for the next request before answering this one keeps the server open to
        // overlapping downloads.
        _storage.BeginGetContext(Serve, null);
        byte[]? file = _files.GetValueOrDefault(context.Request.RawUrl![1..]);
        context.Response.StatusCode = file is null ? 404 : 200;
        context.Response.Close(file ?? [], willBlock: true);
    }
}
