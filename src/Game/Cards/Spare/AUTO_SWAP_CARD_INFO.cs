namespace Longball.Game.Cards;

/// <summary>A proposal to replace the first card by a better one from the inventory.</summary>
public sealed record AUTO_SWAP_CARD_INFO(
    PlayerCard First_Card, PLAYERCARD_SLOT_TYPE First_Card_Slot, PlayerCard Second_Card, DEF_POSITION Change_Position)
{
    public PLAYERCARD_SLOT_TYPE Second_Card_Slot => PLAYERCARD_SLOT_TYPE.ePCT_INVEN;

    public PLAYERCARD_SWAP_TYPE Change_Type => PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD;
}
