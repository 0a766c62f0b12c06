namespace Longball.Game.Tables;

/// <summary>Owns one set of design tables. The game's set is <c>KOV.TBL</c>; the local server loads its own.</summary>
public sealed class TBLManager2
{
    private const string NoName = "NO_NAME";

    private TBLObject2?[]? m_TBLArray;
    private bool m_bLoadBin = true;

    /// <summary>Why the last load failed, and in which asset; null if it succeeded.</summary>
    public string? LoadError { get; private set; }

    public static string GetName(TBL2 dataTBL) => TableCatalogue.Find(dataTBL) is { } entry ? "TBL/" + entry.Asset : NoName;

    public static string GetBinName(TBL2 dataTBL) => dataTBL switch
    {
        TBL2.eTBL_SIPLAYER_ENCHANT_TBL => NoName,
        TBL2.eTBL_SISHOP_TBL => "TBL_BIN/NMShopTBL",
        _ => TableCatalogue.Find(dataTBL) is { } entry ? "TBL_BIN/" + entry.Asset : NoName,
    };

    /// <summary>A manager of tables that are loaded already: the content build's set, or the few that a test needs.</summary>
    public static TBLManager2 Of(params IEnumerable<TBLObject2> tables)
    {
        var slots = new TBLObject2?[(int)TBL2.eTBL_MAX];
        foreach (var table in tables)
        {
            slots[(int)TableCatalogue.IndexOf(table.GetType())] = table;
        }

        return new TBLManager2 { m_TBLArray = slots, m_bLoadBin = false };
    }

    public TBLObject2? GetTable(TBL2 tblName) =>
        m_TBLArray != null && tblName >= 0 && tblName < TBL2.eTBL_MAX ? m_TBLArray[(int)tblName] : null;

    /// <summary>The table of a class. The game does not start without all its tables, so a missing one is a bug.</summary>
    public T Get<T>()
        where T : TBLObject2 => (T?)GetTable(TableCatalogue.IndexOf(typeof(T)))
        ?? throw new InvalidOperationException($"{typeof(T).Name} is not loaded. {LoadError}");

    /// <summary>Loads the tables in catalogue order and stops at the first that fails. A second call loads nothing.</summary>
    public bool Initilaize(bool bLoadBinary, ITableSource data)
    {
        m_bLoadBin = bLoadBinary;
        if (m_TBLArray != null)
        {
            return true;
        }

        m_TBLArray = new TBLObject2?[(int)TBL2.eTBL_MAX];
        return TableCatalogue.Entries.All(entry => ReloadTBL(entry.Index, data));
    }

    public bool ReloadTBL(TBL2 loadTbl, ITableSource data)
    {
        if (m_TBLArray == null || TableCatalogue.Find(loadTbl) == null)
        {
            return false;
        }

        GetTable(loadTbl)?.Destroy();
        m_TBLArray[(int)loadTbl] = LoadTBL(loadTbl, data);
        return GetTable(loadTbl) != null;
    }

    public TBLObject2? LoadTBL(TBL2 dataTBL, ITableSource data)
    {
        if (BuildClass(dataTBL) is not { } table)
        {
            return null;
        }

        if (m_bLoadBin)
        {
            table.LoadDataBin(GetBinName(dataTBL), data);
        }
        else
        {
            table.Initialize(GetName(dataTBL), data);
        }

        if (table.Faults is [var fault, ..])
        {
            LoadError = fault.ToString();
            Log.Error(LoadError);
            return null;
        }

        LoadError = null;
        return table;
    }

    public TBLObject2? BuildClass(TBL2 dataTBL)
    {
        var entry = TableCatalogue.Find(dataTBL);
        if (entry == null)
        {
            Log.Error($" 테이블 빌드클래스가 없습니다 dataTBL = {dataTBL}");
        }

        return entry?.Create();
    }
}
