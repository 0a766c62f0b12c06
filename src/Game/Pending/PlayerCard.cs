namespace Longball.Game.Cards;

public sealed class PlayerCard : TBAECacheObject
{
    public DEF_POSITION m_DefensePosition;
    public uint m_TeamDBKey, m_TeamTableUID, m_UniformID;
    public int m_BattingOrder;
    public byte CUR_GRADE { get; set; }
    public byte CUR_LEVEL { get; set; }
    public bool Initialize(uint cardID) => true;
}
