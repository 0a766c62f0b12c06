using System.Text;

namespace Longball.Game.Core;

/// <summary>The kinds of rig that a figure can be built on.</summary>
public enum PLDATA_TYPE
{
    ePLT_BATTER_L,
    ePLT_BATTER_R,
    ePLT_DEFENDER_L,
    ePLT_DEFENDER_R,
    ePLT_RUNNER,
    ePLT_CATCHER,
    ePLT_UMPIRE_MAIN,
    ePLT_UMPIRE_SUB,
    ePLT_UMPIRE_MAIN_E,
    ePLT_UMPIRE_SUB_E,
    ePLT_MYPLAYER_L,
    ePLT_MYPLAYER_R,
    ePLT_PHOTO_PLAYER,
    ePLT_MAX,
}

/// <summary>
/// Provides rigs for figures, new and without clothes unless <see cref="m_bUseCache"/> is set. Owns the root of pooled effects.
/// </summary>
public sealed class PreLoadManager
{
    private const string CacheFolder = "Cache/";

    private readonly Dictionary<PLDATA_TYPE, Queue<SceneObject>> m_PreLoadDataArray = [];
    private readonly Dictionary<string, SceneObject> m_MeshDataList = [];

    /// <summary>Puts returned rigs under the root and reuses them, in the clothes that they wear.</summary>
    public bool m_bUseCache;

    public SceneObject ROOT { get; } = new("OBJ_POOL") { Layer = 11, SiblingIndex = 0 };

    /// <summary>The caller owns the rig until it returns or destroys it.</summary>
    public SceneObject? PopObject(PLDATA_TYPE ePLType) => m_bUseCache ? PopCache(ePLType) : BuildRawData(ePLType);

    public void PushObject(PLDATA_TYPE ePLType, SceneObject go)
    {
        if (m_bUseCache)
        {
            PushCache(ePLType, go);
        }
        else
        {
            go.Destroy();
        }
    }

    /// <summary>Builds rigs for later use. They are kept only if <see cref="m_bUseCache"/> is set.</summary>
    public void InitializeData(PLDATA_TYPE eDataType, int size)
    {
        for (int i = 0; i < size; i++)
        {
            if (BuildRawData(eDataType) is { } rig)
            {
                PushObject(eDataType, rig);
            }
        }
    }

    /// <summary>Loads the objects in the cache list, which has one name a line. Repeated names are loaded once.</summary>
    public void LoadCacheData()
    {
        string list = Encoding.UTF8.GetString(HDATA.IF.LoadTBL(CacheFolder + "CacheFileList") ?? []);
        foreach (string name in list.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (!m_MeshDataList.ContainsKey(name) && HDATA.IF.LoadObject(CacheFolder + name, ROOT) is { } loaded)
            {
                m_MeshDataList[name] = loaded;
            }
        }
    }

    /// <summary>Hides all pooled rigs and preloaded objects.</summary>
    public void DeActive()
    {
        foreach (SceneObject waiting in m_PreLoadDataArray.Values.SelectMany(queue => queue).Concat(m_MeshDataList.Values))
        {
            waiting.SetActive(false);
        }
    }

    private static SceneObject? BuildRawData(PLDATA_TYPE ePLType)
    {
        string path = "Player/Prefabs/" + ePLType switch
        {
            PLDATA_TYPE.ePLT_BATTER_L => "MBatter_L",
            PLDATA_TYPE.ePLT_BATTER_R or PLDATA_TYPE.ePLT_RUNNER => "MBatter_R",
            PLDATA_TYPE.ePLT_DEFENDER_L => "MDefender_L",
            PLDATA_TYPE.ePLT_DEFENDER_R or PLDATA_TYPE.ePLT_CATCHER => "MDefender_R",
            PLDATA_TYPE.ePLT_MYPLAYER_L => "MyPlayer_L",
            PLDATA_TYPE.ePLT_MYPLAYER_R => "MyPlayer_R",
            PLDATA_TYPE.ePLT_PHOTO_PLAYER => "PhotoPlayer",
            _ => "PlayerE",
        };
        SceneObject? rig = HDATA.IF.LoadObject(path);
        if (rig is null)
        {
            Log.Error($"InitializeObjectFinder  go == null !!!!!!!!!!!!!!!!! {path}");
        }
        else if (rig.Get<ObjectFinder>() is null)
        {
            Log.Warning($" OBJFinder Not Found!! obj = {rig.Name} ");
        }

        return rig;
    }

    private SceneObject? PopCache(PLDATA_TYPE ePLType)
    {
        if (!m_PreLoadDataArray.GetOrAdd(ePLType).TryDequeue(out SceneObject? rig))
        {
            return BuildRawData(ePLType);
        }

        rig.SetParent(null);
        rig.SetActive(true);
        return rig;
    }

    private void PushCache(PLDATA_TYPE ePLType, SceneObject go)
    {
        go.SetParent(ROOT);
        m_PreLoadDataArray.GetOrAdd(ePLType).Enqueue(go);
    }
}
