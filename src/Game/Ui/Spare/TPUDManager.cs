namespace Longball.Game.Ui;

/// <summary>The kinds of data that screens can leave for one another.</summary>
public enum TPUI_DATATYPE
{
    eTPUD_NONE,
    eTPUD_COMMON,
    eTPUD_RTPLAY,
}

/// <summary>Data that one screen leaves for another.</summary>
public interface TPUIData
{
    TPUI_DATATYPE UIDataType { get; }
}

/// <summary>Holds a <see cref="PlayerCard"/> for several screens to share.</summary>
public sealed class TPUD_Common : TPUIData
{
    public TPUI_DATATYPE UIDataType => TPUI_DATATYPE.eTPUD_COMMON;

    public PlayerCard? COMMON_CARD { get; set; }
}

/// <summary>Stores the data that screens leave for one another, at most one record of each kind.</summary>
public sealed class TPUDManager
{
    private readonly Dictionary<TPUI_DATATYPE, TPUIData> m_UIDataList = [];

    /// <summary>Adds a record. Returns false if there is one of its kind already.</summary>
    public bool AddUIData(TPUIData data) => m_UIDataList.TryAdd(data.UIDataType, data)
        || Refuse($"AddUIData, Already has Key uiDataIndex = {data.UIDataType}");

    public bool ClearUIData(TPUI_DATATYPE key) =>
        m_UIDataList.Remove(key) || Refuse($"ClearUIData, ClearKey not Exist!! uiDataIndex = {(int)key}");

    public TPUIData? FindUIData(TPUI_DATATYPE key) => m_UIDataList.GetValueOrDefault(key);

    /// <summary>Returns the record of a kind, or null. The common record is created when first requested.</summary>
    public TPUIData? GetUIData(TPUI_DATATYPE key)
    {
        if (key == TPUI_DATATYPE.eTPUD_COMMON && FindUIData(key) is null)
        {
            AddUIData(new TPUD_Common());
        }

        return FindUIData(key);
    }

    private static bool Refuse(string why)
    {
        Log.Warning(why);
        return false;
    }
}
