namespace Longball.Game.Cards;

/// <summary>The points that a user has put into one stat of his own player; for E_RESERVE, those not yet spent.</summary>
public record struct LEVELUP_STAT(ushort m_usType, ushort m_usValue);

/// <summary>A card's data, from which the roster builds a <see cref="PlayerCard"/>.</summary>
public sealed class MAKE_PLAYERCARD_INFO
{
    public PLAYERCARD_SLOT_TYPE m_CardType;
    public uint m_CardUID;
    public uint m_TblCardID;
    public uint m_TeamDBKey;
    public uint m_TeamTableUID;
    public byte m_Level = 1;
    public ushort m_CardCount;

    /// <summary>Unused. Meant for the number of duplicates that the card's upgrades can no longer use.</summary>
    public ushort m_UpgradeOverCount;
    public uint m_CardExp;
    public byte m_Grade = 1;
    public uint m_GradeExp;
    public readonly uint[] m_SkillUID = new uint[3];
    public readonly byte[] m_SkillUsedPoint = new byte[3];
    public readonly uint[] m_PositionSkillUID = new uint[8];
    public readonly byte[] m_PositionSkillUsedPoint = new byte[8];
    public ushort m_RemainAP;
    public ushort m_StatChangeCount;
    public byte m_BattingOrder;
    public DEF_POSITION m_DefPosition;
    public byte m_Stamina = 100;
    public byte m_Condition;
    public double m_dfBData;
    public readonly byte[] m_LastStatType = new byte[2];
    public readonly List<LEVELUP_STAT> m_LevelUpStatList = [];
    public byte m_RestCount;
}
