using System.Collections;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// Loads the bundles of a list, and downloads those that this device does not have yet. No screen starts it; see the scene
/// <c>Patching</c>.
/// </summary>
public class PatchLoader : Component
{
    private const int RecordFormat = 20200217;
    private const int MaxPlainWarnings = 5;

    private readonly List<BundleInfo> m_DownList = [];
    private List<PacthInfoData>? m_InfoList;
    private string m_UrlPath = "";

    public bool IsPatching { get; private set; }

    public int PatchErrorCnt { get; private set; }

    /// <summary>The size of all listed bundles, in kilobytes.</summary>
    public float m_fTotalKbSize => m_DownList.Sum(bundle => bundle.mFilesize);

    /// <summary>The downloaded bundles, as stored in the record file.</summary>
    protected List<PacthInfoData> InfoList => m_InfoList ??= LoadInfo();

    protected virtual string RecordFile => "data0.dat";

    /// <summary>Fetches the bundle list and calls back once, with whether it could be fetched and read.</summary>
    public void CheckPatch(string strUrlPath, string strInfoName, Action<bool> pCallback)
    {
        m_UrlPath = strUrlPath;
        StartRoutine(Http.Await(() => Http.Get(strUrlPath + strInfoName), list => pCallback(ReadList(list))));
    }

    public bool IsSameVer(string strFileName, int ver) =>
        InfoList.Exists(info => info.m_strFileName == strFileName && info.mPatchVer == ver);

    /// <summary>Kilobytes of the bundles whose listed version is not recorded as downloaded.</summary>
    public float CheckUpdate() => Outdated().Sum(bundle => bundle.mFilesize);

    public int CheckUpdateCount() => Outdated().Count();

    /// <summary>Fetches and loads the bundles one after the other.</summary>
    /// <param name="pStart">Gets the path of each bundle, before it is fetched.</param>
    /// <param name="pIng">Gets the share of this bundle that has arrived, from 0 to 1.</param>
    /// <param name="pEnd">Called once, with whether all bundles are loaded. The loaded ones need no second download.</param>
    public void StartPatch(Action<string> pStart, Action<float> pIng, Action<bool> pEnd)
    {
        IsPatching = true;
        StartRoutine(FetchAll(pStart, pIng, pEnd));
    }

    private IEnumerable<BundleInfo> Outdated() => m_DownList.Where(bundle => !IsSameVer(bundle.m_strFileName, bundle.mPatchVer));

    private bool ReadList(string? text)
    {
        m_DownList.Clear();
        BundleMgr.AllUnLoadBundles();
        if (string.IsNullOrWhiteSpace(text))
        {
            return false;
        }

        foreach (string[] fields in text.Split('=', '\n').Chunk(3).Where(fields => fields.Length == 3))
        {
            string path = fields[0].Replace("\r", "");
            if (!float.TryParse(fields[1], Fmt.Culture, out float size) || !int.TryParse(fields[2], Fmt.Culture, out int version))
            {
                Log.Warning($"The bundle list is wrong at {path}.");
                return false;
            }

            if (path != "null")
            {
                m_DownList.Add(BundleMgr.GetEmptyBundle(path, size, version));
            }
        }

        return true;
    }

    private IEnumerator FetchAll(Action<string> pStart, Action<float> pIng, Action<bool> pEnd)
    {
        foreach (BundleInfo bundle in m_DownList.Where(bundle => !bundle.bComplete))
        {
            pStart(bundle.mFile);
            float arrived = 0;
            byte[]? bytes = null;
            IEnumerator fetching = Http.Await(
                () => BundleCache.Fetch(m_UrlPath, bundle, share => arrived = share), all => bytes = all);
            while (fetching.MoveNext())
            {
                pIng(arrived);
                yield return null;
            }

            if (bytes is null)
            {
                PatchErrorCnt++;
                Log.Warning(PatchErrorCnt <= MaxPlainWarnings ? SystemTexts.DownloadFailed : SystemTexts.DownloadKeepsFailing);
                break;
            }

            bundle.Load(bytes);
            BundleCache.Keep(bundle, bytes);
            ChangeInfo(bundle);
        }

        bool complete = m_DownList.TrueForAll(bundle => bundle.bComplete);
        if (complete)
        {
            BundleCache.Tidy(m_DownList);
        }

        IsPatching = false;
        pEnd(complete);
    }

    /// <summary>Records a bundle as downloaded.</summary>
    private void ChangeInfo(BundleInfo bundle)
    {
        InfoList.RemoveAll(info => info.m_strFileName == bundle.m_strFileName);
        InfoList.Add(new(bundle.m_strFileName, bundle.mPatchVer, bundle.eType));
        SaveInfo();
    }

    private List<PacthInfoData> LoadInfo()
    {
        List<PacthInfoData> infos = [];
        using var file = new BinaryReader(new MemoryStream(DataFiles.Read(RecordFile) ?? []), Encoding.UTF8);
        try
        {
            if (file.BaseStream.Length == 0 || file.ReadInt32() != RecordFormat)
            {
                return infos;
            }

            for (int count = file.ReadInt32(); infos.Count < count;)
            {
                infos.Add(new(file.ReadString(), file.ReadInt32(), (BundleType)file.ReadInt32()));
            }
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            Log.Warning($"LoadInfo_20200217 {error.Message}");
        }

        return infos;
    }

    private void SaveInfo()
    {
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes, Encoding.UTF8);
        file.Write(RecordFormat);
        file.Write(InfoList.Count);
        foreach (PacthInfoData info in InfoList)
        {
            file.Write(info.m_strFileName);
            file.Write(info.mPatchVer);
            file.Write((int)info.eType);
        }

        DataFiles.Write(RecordFile, bytes.ToArray());
    }
}

/// <summary>An entry of the record file.</summary>
public sealed record PacthInfoData(string m_strFileName, int mPatchVer, BundleType eType);
