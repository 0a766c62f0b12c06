namespace Longball.Game.Cards;

/// <summary>One entry of a scrolling list of cards.</summary>
public sealed class EquipPlayer_Data(PlayerCard? card)
{
    public LIST_CARD_TYPE m_eCardType = LIST_CARD_TYPE.E_INVEN_PITCHER;
    public LIST_CARD_STATE m_eCardState;

    /// <summary>Null for an empty slot.</summary>
    public PlayerCard? m_PlayerData { get; } = card;
}

/// <summary>A scrolling list that shows cards.</summary>
public interface IInvenPlayerFiller
{
    void AddPlayerDataWithUID(EquipPlayer_Data data);
}
