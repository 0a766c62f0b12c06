using System.Text;

namespace Longball.Game.Account;

/// <summary>Remembers when files were last written, to tell which of them have changed since.</summary>
public sealed class Histroy_AssetBundle_File
{
    private readonly Dictionary<string, long> m_Times = [];

    /// <summary>When the file was last written; null if unknown.</summary>
    public long? this[string strFile] => m_Times.TryGetValue(strFile, out long time) ? time : null;

    public void AddNew(string strFile, long lTime) => m_Times[strFile] = lTime;

    /// <summary>Whether the recorded time of the file is <paramref name="lTime"/> or later.</summary>
    public bool Compare(string strFile, long lTime) => this[strFile] >= lTime;

    /// <summary>Reads an incomplete file as far as it goes.</summary>
    public void Load(string strFileName)
    {
        m_Times.Clear();
        using var file = new BinaryReader(new MemoryStream(DataFiles.Read(strFileName) ?? new byte[sizeof(int)]), Encoding.UTF8);
        try
        {
            for (int left = file.ReadInt32(); left > 0; left--)
            {
                AddNew(file.ReadString(), file.ReadInt64());
            }
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            Log.Warning($"Load {error.Message}");
        }
    }

    public void Save(string strFileName)
    {
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes, Encoding.UTF8);
        file.Write(m_Times.Count);
        foreach ((string name, long time) in m_Times)
        {
            file.Write(name);
            file.Write(time);
        }

        DataFiles.Write(strFileName, bytes.ToArray());
    }
}
