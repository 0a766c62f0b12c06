namespace Longball.Game.Inventory;

/// <summary>Some stages that belong together.</summary>
public sealed class SINGLE_MAP_GROUP_DATA
{
    public List<SINGLE_MAP_UNIT_DATA> m_groupList { get; } = [];

    public void Clear() => m_groupList.Clear();

    /// <summary>The furthest of them; 1 when there is none.</summary>
    public uint GetLastGroupStage() => m_groupList.Select(stage => stage.StageUID).Append(1u).Max();
}
