using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>The bones a skinned mesh is bound to, in the mesh's order. In the text form every field is a line.</summary>
public sealed class MeshBoneData : ITableRow
{
    private const int MaxBones = 1024;

    public string m_MeshName = "";
    public string[] m_BoneList = [];

    public void Define(Columns c)
    {
        int count = m_BoneList.Length;
        c.Add("mesh", ref m_MeshName);
        c.LineBreak();
        c.Add("count", ref count);
        if (count is < 0 or > MaxBones)
        {
            throw new InvalidDataException($"count: {count} is outside 0..{MaxBones}");
        }

        Array.Resize(ref m_BoneList, count);
        for (int i = 0; i < count; i++)
        {
            c.LineBreak();
            c.Add($"bone{i + 1}", ref m_BoneList[i]);
        }
    }
}

/// <summary>Lets a part mesh that was loaded on its own find its bones in a figure's skeleton.</summary>
public sealed class SI2BoneTBL : RowTable<MeshBoneData>
{
    private readonly Dictionary<string, MeshBoneData> m_BoneDataTBL = [];

    protected override bool HasBinaryCount => true;

    public bool FindFromTBL(string meshName, [NotNullWhen(true)] out MeshBoneData? pData) =>
        m_BoneDataTBL.TryGetValue(meshName, out pData);

    /// <summary>Returns false if the bones of this mesh are already known.</summary>
    public bool AddMeshBoneData(string key, MeshBoneData data)
    {
        if (!m_BoneDataTBL.TryAdd(key, data))
        {
            return false;
        }

        base.Add(data);
        return true;
    }

    protected override void Add(MeshBoneData row)
    {
        if (!AddMeshBoneData(row.m_MeshName, row))
        {
            throw new InvalidDataException($"mesh {row.m_MeshName} occurs twice");
        }
    }
}
