namespace Longball.Game.Cards;

/// <summary>A proposal: the inventory's second card would play better than the first one where that one stands now.</summary>
public sealed record AUTO_SWAP_CARD_INFO(
    PlayerCard First_Card, PLAYERCARD_SLOT_TYPE First_Card_Slot, PlayerCard Second_Card, DEF_POSITION Change_Position)
{
    public PLAYERCARD_SLOT_TYPE Second_Card_Slot => PLAYERCARD_SLOT_TYPE.ePCT_INVEN;

    public PLAYERCARD_SWAP_TYPE Change_Type => PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD;
}
