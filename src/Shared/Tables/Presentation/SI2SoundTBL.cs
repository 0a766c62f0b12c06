namespace Longball.Game.Tables;

/// <summary>A sound clip and where it is loaded from.</summary>
public sealed class NMSoundTBL_INFO : ITableRow
{
    public int m_id;
    public byte m_btUse;

    /// <summary>Read only from binary tables. Rows of text tables keep this default.</summary>
    public enumAudioFolder m_eFolder = enumAudioFolder.BGM;
    public string m_Name = "";
    public string m_strPath = "";

    public void Define(Columns c)
    {
        c.Add("id", ref m_id);
        c.Add("use", ref m_btUse);
        if (c.IsText)
        {
            int folder = 0;
            c.Add("folder", ref folder);
        }
        else
        {
            c.ByteEnum("folder", ref m_eFolder);
        }

        c.Add("name", ref m_Name);
        c.Add("path", ref m_strPath);
    }
}

/// <summary>Every sound clip. A row's position is the clip's index in the audio cache.</summary>
public sealed class SI2SoundTBL : RowTable<NMSoundTBL_INFO>
{
    public IReadOnlyList<NMSoundTBL_INFO> m_List => Rows;
}
