using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>A model part: a file number inside an asset folder.</summary>
public sealed class SI_PARTS_ITEM_INFO : ITableRow
{
    public uint m_UID;
    public uint m_MeshIndex;
    public string m_Directory = "";

    /// <summary>The part's whole asset path.</summary>
    public string m_strFolder => $"{m_Directory}/{m_MeshIndex}";

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("mesh", ref m_MeshIndex);
        c.Add("folder", ref m_Directory);
    }
}

/// <summary>Where the model parts are loaded from.</summary>
public sealed class SI2PlayerPartsItemTBL() : KeyedTable<SI_PARTS_ITEM_INFO>(row => row.m_UID)
{
    public bool FindFromTBL(uint itemID, [NotNullWhen(true)] out SI_PARTS_ITEM_INFO? row) => Find(itemID, out row);

    public string GetFolder(uint itemID) => Find(itemID)?.m_strFolder ?? $"ItemA/{itemID}";
}
