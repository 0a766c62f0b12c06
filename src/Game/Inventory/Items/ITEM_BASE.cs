namespace Longball.Game.Inventory;

/// <summary>An owned item as the server describes it.</summary>
public sealed class ITEM_BASE
{
    public uint m_UID;
    public uint m_tblID;
    public EQUIP_ITEM_CONTAINER_TYPE m_ContainerType;
    public byte m_Grade;
    public byte m_Level;

    /// <summary>0 in the inventory, else the slot it is worn in. A complete uniform has slot 1 for home, or 2 for away.</summary>
    public byte m_EquipSlot;
    public uint m_LevelExp;
    public byte m_BaseOptionType;
    public byte m_BaseOptionValue;
    public uint m_EquipCardUID;
    public uint m_Count;
    public byte m_Locked;

    /// <summary>In seconds; 0 if unlimited.</summary>
    public uint m_DurationTime;

    /// <summary>The <see cref="Clock.RealTime"/> when the item arrived from the server.</summary>
    public double m_DurationStartTime;
    public double m_ExpireTime;
    public E_ITEM_TRAINING_OPTION_TYPE[] m_TrainingType = new E_ITEM_TRAINING_OPTION_TYPE[4];
    public byte[] m_TrainingValue = new byte[4];

    public ITEM_BASE Clone()
    {
        var copy = (ITEM_BASE)MemberwiseClone();
        copy.m_TrainingType = [.. m_TrainingType];
        copy.m_TrainingValue = [.. m_TrainingValue];
        return copy;
    }
}
