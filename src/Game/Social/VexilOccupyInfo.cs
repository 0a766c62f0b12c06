namespace Longball.Game.Social;

/// <summary>The holder of a battle stage, with the pitcher and the points.</summary>
public sealed class VexilOccupyInfo
{
    public ushort m_usStageUID;
    public uint m_OccupyPoint;
    public uint m_UserIndex;
    public uint m_TeamDBKey;
    public byte m_btPitcherSlot;
    public byte m_btLevel;
    public int m_AttackCount;
    public int m_EarnMoney;
}
