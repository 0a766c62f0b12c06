namespace Longball.Game.Cards;

// Moves between lineup, rotation and inventory. They only repeat what the server has agreed to.
public sealed partial class HPlayerCardManager
{
    /// <returns>The card's place in its list; -1 when it is not owned.</returns>
    public int GetSlotIndex(uint cardUID, out PlayerCard? card)
    {
        card = GetPlayerCardByUID(cardUID);
        return card?.m_SlotIndex ?? -1;
    }

    /// <summary>
    /// Exchanges two cards, outright when the kind of exchange is unknown. Type, order and position say where each stands before.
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

        if (changeType is < PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD or > PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_POSITION)
        {
            Log.Error($"HPlayerCardManager Swap btChangeType {(int)changeType}");
        }

        if (ListOf(firstType) is null || ListOf(secondType) is null)
        {
            Log.Error(ListOf(firstType) is null
                ? $"HPlayerCardManager Swap firstType{(secondType == PLAYERCARD_SLOT_TYPE.ePCT_INVEN ? 1 : 2)} {firstType}"
                : $" HPlayerCardManager Swap SecondType {secondType}");
            return true;
        }

        if (changeType != PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_LINEUP)
        {
            first.m_DefensePosition = secondPosition;
            second.m_DefensePosition = firstPosition;
        }

        if (changeType != PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_POSITION)
        {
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

    public bool ChangePosition(int firstSlotIndex, int secondSlotIndex)
    {
        if (GetPlayerCard(PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER, firstSlotIndex) is not { } first
            || GetPlayerCard(PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER, secondSlotIndex) is not { } second)
        {
            return false;
        }

        ExchangePositions(first, second);
        return true;
    }

    /// <summary>Two cards of one list exchange places; a substitute also takes over the starter's position.</summary>
    public bool ChangeLineup(PLAYERCARD_SLOT_TYPE slotType, int firstSlotIndex, int secondSlotIndex)
    {
        if (GetPlayerCard(slotType, firstSlotIndex) is not { } first
            || GetPlayerCard(slotType, secondSlotIndex) is not { } second)
        {
            return false;
        }

        if (slotType == PLAYERCARD_SLOT_TYPE.ePCT_INVEN)
        {
            return true;
        }

        if (first.m_DefensePosition == DEF_POSITION.ePDP_SUB_BATTER || second.m_DefensePosition == DEF_POSITION.ePDP_SUB_BATTER)
        {
            ExchangePositions(first, second);
        }

        ExchangePlaces(first, second);
        return true;
    }

    public bool ChangeCard(PLAYERCARD_SLOT_TYPE firstType, int firstSlot, PLAYERCARD_SLOT_TYPE secondType, int secondSlot)
    {
        if (GetPlayerCard(firstType, firstSlot) is not { } first || GetPlayerCard(secondType, secondSlot) is not { } second)
        {
            return false;
        }

        ExchangePositions(first, second);
        ExchangePlaces(first, second);
        return true;
    }

    /// <summary>Sends a pitcher of the rotation to the end of the inventory.</summary>
    /// <returns>False when the rotation does not hold him.</returns>
    public bool ChangeEquipPitcher2Inven(uint cardUID)
    {
        if (m_EquipPitcherCardList.Find(card => card.m_UniqueID == cardUID) is not { } pitcher)
        {
            return false;
        }

        m_EquipPitcherCardList.Remove(pitcher);
        m_InvenCardList.Add(pitcher);
        pitcher.m_CardType = PLAYERCARD_SLOT_TYPE.ePCT_INVEN;
        Renumber(m_EquipPitcherCardList);
        RefreshInvenSlotIndex();
        return true;
    }

    /// <summary>Adds the ids of the pitchers beyond the three starters; false when there are none.</summary>
    public bool GetEquipPitcherAdjustList(List<uint> pList)
    {
        pList.AddRange(m_EquipPitcherCardList.Skip(StartingPitchers).Select(card => card.m_UniqueID));
        return CheckAdjustEquipPitcherCardCount();
    }

    /// <summary>
    /// Every starter plays where he can: infielders in the infield, outfielders in the outfield, anybody as DH.
    /// </summary>
    public bool CheckBatterPosition()
    {
        bool fits = m_EquipBatterCardList.Take(StartingBatters).All(card => card.m_DefensePosition == DEF_POSITION.ePDP_DH
            || Zone(card.m_DefensePosition) == Zone(card.m_BaseInfo.m_MainPosition));
        if (fits && BATTER_CARD_COUNT < StartingBatters)
        {
            Log.Error($"CheckBatterPosition {BATTER_CARD_COUNT}");
        }

        return fits;
    }

    private static DEF_POSITION Zone(DEF_POSITION position) => position switch
    {
        >= DEF_POSITION.ePDP_1STBASE and <= DEF_POSITION.ePDP_SSMAN => DEF_POSITION.ePDP_1STBASE,
        >= DEF_POSITION.ePDP_LFMAN and <= DEF_POSITION.ePDP_RFMAN => DEF_POSITION.ePDP_LFMAN,
        _ => position,
    };

    private static void ExchangePositions(PlayerCard a, PlayerCard b) =>
        (a.m_DefensePosition, b.m_DefensePosition) = (b.m_DefensePosition, a.m_DefensePosition);

    private void ExchangePlaces(PlayerCard a, PlayerCard b)
    {
        RefreshInvenSlotIndex();
        (a.m_CardType, b.m_CardType) = (b.m_CardType, a.m_CardType);
        (a.m_SlotIndex, b.m_SlotIndex) = (b.m_SlotIndex, a.m_SlotIndex);
        (a.m_BattingOrder, b.m_BattingOrder) = (b.m_BattingOrder, a.m_BattingOrder);
        ListOf(a.m_CardType)?[a.m_SlotIndex] = a;
        ListOf(b.m_CardType)?[b.m_SlotIndex] = b;
    }
}
