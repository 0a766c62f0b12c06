/*
 * Exchanges two owned cards in memory. Swap checks the cards and their lists before it changes
 * anything, then crosses the positions, the places or both, as the kind of exchange asks.
 * ExchangePlaces keeps each card's list type and slot index in step with the list entry that holds
 * it.
 */
namespace Longball.Game.Cards;

// Exchanges between lineup, rotation and inventory, made after the server has accepted them.
public sealed partial class HPlayerCardManager
{
    /// <summary>
    /// Exchanges the slots of two cards, their positions, or both; an unknown kind of exchange changes both. The arguments
    /// describe the cards before the exchange.
    /// </summary>
    /// <returns>False when either card is not owned.</returns>
    public bool Swap(
        PLAYERCARD_SLOT_TYPE firstType, uint firstUID, byte firstBattingOrder, DEF_POSITION firstPosition,
        PLAYERCARD_SLOT_TYPE secondType, uint secondUID, byte secondBattingOrder, DEF_POSITION secondPosition,
        PLAYERCARD_SWAP_TYPE changeType)
    {
        if (GetPlayerCardByUID(firstUID) is not { } first || GetPlayerCardByUID(secondUID) is not { } second)
        {
            Log.Error("HPlayerCardManager Swap firstCard == null || secondCard == null");
            return false;
        }

        // An unknown kind is only logged. It passes both inequality tests below, but not the last
        // test, so ApplyPositionStat is not called for it.
        if (changeType is < PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD or > PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_POSITION)
        {
            Log.Error($"HPlayerCardManager Swap btChangeType {(int)changeType}");
        }

        if (ListOf(firstType) is null || ListOf(secondType) is null)
        {
            Log.Error(ListOf(firstType) is null
                ? $"HPlayerCardManager Swap firstType{(secondType == PLAYERCARD_SLOT_TYPE.ePCT_INVEN ? 1 : 2)} {firstType}"
                : $" HPlayerCardManager Swap SecondType {secondType}");
            // Nothing has changed yet; true here says only that both cards are owned.
            return true;
        }

        if (changeType != PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_LINEUP)
        {
            first.m_DefensePosition = secondPosition;
            second.m_DefensePosition = firstPosition;
        }

        if (changeType != PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_POSITION)
        {
            // Each card first gets its own old order, because ExchangePlaces then swaps them: with
            // 3 and 7, the first card ends with 7.
            first.m_BattingOrder = firstBattingOrder;
            second.m_BattingOrder = secondBattingOrder;
            ExchangePlaces(first, second);
        }

        if (changeType == PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD)
        {
            first.ApplyPositionStat();
            second.ApplyPositionStat();
        }

        return true;
    }

    private void ExchangePlaces(PlayerCard a, PlayerCard b)
    {
        // This comes before the swap because the slot indexes are used below to write into the
        // lists.
        RefreshInvenSlotIndex();
        (a.m_CardType, b.m_CardType) = (b.m_CardType, a.m_CardType);
        (a.m_SlotIndex, b.m_SlotIndex) = (b.m_SlotIndex, a.m_SlotIndex);
        (a.m_BattingOrder, b.m_BattingOrder) = (b.m_BattingOrder, a.m_BattingOrder);
        // The type and index are already swapped, so each card is written into the other's former
        // slot.
        ListOf(a.m_CardType)?[a.m_SlotIndex] = a;
        ListOf(b.m_CardType)?[b.m_SlotIndex] = b;
    }
}
