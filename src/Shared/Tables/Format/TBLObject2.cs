namespace Longball.Game.Tables;

/// <summary>Base of every design table, which is loaded from an asset in text or binary form.</summary>
public abstract class TBLObject2
{
    private readonly List<TableFault> m_Faults = [];
    private string m_Asset = "";

    /// <summary>Everything that was wrong with the asset. A table with faults must not be used.</summary>
    public IReadOnlyList<TableFault> Faults => m_Faults;

    public bool Initialize(string tblName, ITableSource data) => Load(tblName, data.LoadTBL(tblName));

    /// <summary>Loads the text form from its bytes; null stands for a missing asset.</summary>
    public bool Load(string tblName, byte[]? bytes)
    {
        m_Asset = tblName;
        if (bytes == null)
        {
            AddFault(0, "the asset is missing");
        }
        else
        {
            ReadText(bytes);
        }

        return m_Faults.Count == 0;
    }

    /// <summary>A missing binary asset leaves the table empty and is no fault.</summary>
    public void LoadDataBin(string tblName, ITableSource data)
    {
        if (data.LoadTBL(tblName) is { } bytes)
        {
            LoadBinary(tblName, bytes);
        }
        else
        {
            Log.Warning(" LoadTable :   " + tblName);
        }
    }

    public bool LoadBinary(string tblName, byte[] bytes)
    {
        m_Asset = tblName;
        try
        {
            ReadBinary(bytes);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or FormatException)
        {
            AddFault(0, fault.Message);
        }

        return m_Faults.Count == 0;
    }

    /// <summary>Writes the binary form, to a new file or in place of an old one.</summary>
    public void SaveDataBin(string fileName)
    {
        using (FileStream file = File.Create(fileName))
        {
            SaveDataBin(file);
        }

        Log.Info($"{fileName} Save Complete!!");
    }

    public abstract void SaveDataBin(Stream stream);

    public virtual void Destroy()
    {
    }

    protected abstract void ReadText(byte[] bytes);

    protected abstract void ReadBinary(byte[] bytes);

    protected void AddFault(int line, string reason) => m_Faults.Add(new TableFault(m_Asset, line, reason));
}
