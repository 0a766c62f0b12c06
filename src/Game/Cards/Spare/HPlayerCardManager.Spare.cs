namespace Longball.Game.Cards;

// Roster methods that the game does not use yet.
public sealed partial class HPlayerCardManager
{
    private const byte GamesOfRest = 2;

    /// <summary>The level-ups of twelve starters at level 60: 59 each.</summary>
    private const float LevelsOfFullGrowth = 708;

    public int INVEN_CARD_COUNT => m_InvenCardList.Count;
    public int BATTER_CARD_COUNT => m_EquipBatterCardList.Count;
    public int PITCHER_CARD_COUNT => m_EquipPitcherCardList.Count;
    public int ALL_CARD_COUNT => INVEN_CARD_COUNT + BATTER_CARD_COUNT + PITCHER_CARD_COUNT;

    /// <summary>The index runs through the lineup, the rotation and the inventory.</summary>
    public PlayerCard? GetPlayerCardByIndex(int index) => LineupAndRotation.Concat(m_InvenCardList).ElementAtOrDefault(index);

    public PlayerCard? FindEquipCard(uint tblCardID) => FindEquipBatterCard(tblCardID) ?? FindEquipPitcherCard(tblCardID);

    public PlayerCard? FindEquipBatterCard(uint tblCardID) => m_EquipBatterCardList.Find(card => card.TBL_CARD_ID == tblCardID);

    public int FindEquipBatterCard_Index(uint tblCardID) =>
        m_EquipBatterCardList.FindIndex(card => card.TBL_CARD_ID == tblCardID);

    public PlayerCard? FindEquipPitcherCard(uint tblCardID) => m_EquipPitcherCardList.Find(card => card.TBL_CARD_ID == tblCardID);

    public PlayerCard? GetCatcherCard() =>
        m_EquipBatterCardList.Find(card => card.m_DefensePosition == DEF_POSITION.ePDP_CATCHER);

    public PlayerCard? GetPositionPlayerCard(DEF_POSITION pos) =>
        m_EquipBatterCardList.Take(StartingBatters).FirstOrDefault(card => card.m_DefensePosition == pos);

    /// <summary>Returns a starting batter or the first substitute; null for any later index.</summary>
    public PlayerCard? GetEquipBatterCard(int index) =>
        index <= StartingBatters ? m_EquipBatterCardList.ElementAtOrDefault(index) : null;

    public PlayerCard? GetInvenPlayerCardByUID(uint cardUID, out int index)
    {
        int place = m_InvenCardList.FindIndex(card => card.m_UniqueID == cardUID);
        index = Math.Max(place, 0);
        return m_InvenCardList.ElementAtOrDefault(place);
    }

    public PlayerCard? GetRandomEquipCardForLobby()
    {
        int count = BATTER_CARD_COUNT + PITCHER_CARD_COUNT;
        if (count == 0)
        {
            Log.Error("not have playercard");
            return null;
        }

        LOBBY_PLAYER_CARD = GetPlayerCardByIndex(Rng.Range(0, count));
        return LOBBY_PLAYER_CARD;
    }

    public bool CheckAdjustEquipPitcherCardCount() => PITCHER_CARD_COUNT > StartingPitchers;

    public bool CheckAdjustEquipBatterCardCount() => BATTER_CARD_COUNT > StartingBatters;

    public int GetTeamBattingPower() => Mean(m_EquipBatterCardList, card => card.GetBattingStatAvg(false));

    public int GetTeamFieldingPower() => Mean(m_EquipBatterCardList, card => card.GetFieldingStatAvg());

    public int GetTeamPitchingPower() => Mean(m_EquipPitcherCardList, card => card.GetPitchingStatAvg());

    /// <summary>After a game, makes the pitcher who played rest for some games, and shortens the others' rest by one.</summary>
    public void UpdatePitcherCardRestCount(uint playedUID)
    {
        foreach (var card in m_EquipPitcherCardList)
        {
            card.m_RestCount = card.m_UniqueID == playedUID ? GamesOfRest : (byte)Math.Max(card.m_RestCount - 1, 0);
        }
    }

    public List<PlayerCard> GetAllEquipCardList() => Answer(m_EquipPitcherCardList.Concat(m_EquipBatterCardList));

    public List<PlayerCard> GetEquipMainBatterCardList() => Answer(m_EquipBatterCardList.Take(StartingBatters));

    public List<PlayerCard> GetEquipSubBatterCardList() => Answer(m_EquipBatterCardList.Skip(StartingBatters));

    public List<PlayerCard> GetEquipSubPitcherCardList() => Answer(m_EquipPitcherCardList.Skip(StartingPitchers));

    public List<PlayerCard> GetPlayedBatterList() => Answer(m_EquipBatterCardList);

    public List<PlayerCard> GetPlayedPitcherList() => Answer(m_EquipPitcherCardList);

    public List<PlayerCard> GetInvenCardList() => Answer(m_InvenCardList);

    public List<PlayerCard> GetInvenPitcherCardList() => Answer(InventoryAt(DEF_POSITION.ePDP_PITCHER));

    public List<PlayerCard> GetInvenBatterCardList() => Answer(InventoryAt(DEF_POSITION.ePDP_SUB_BATTER));

    /// <summary>The sorted inventory; cards that tie keep their order.</summary>
    /// <param name="sortType">The order.</param>
    /// <param name="mainPosition">
    /// The cards' main position. None means all cards; the two substitute positions mean all batters or all pitchers.
    /// </param>
    public List<PlayerCard> GetInvenCardList(INVEN_SORT_TYPE sortType, DEF_POSITION mainPosition = DEF_POSITION.ePDP_NONE) =>
        Answer(Sorted(InventoryAt(mainPosition), sortType));

    /// <summary>
    /// The sorted cards of one level in the inventory. Level 0 means all levels, but only if a position is given.
    /// </summary>
    public List<PlayerCard> GetInvenCardList(INVEN_SORT_TYPE sortType, DEF_POSITION mainPosition, int level)
    {
        bool anyLevel = level == 0 && mainPosition is not (DEF_POSITION.ePDP_NONE or DEF_POSITION.ePDP_MAX);
        return Answer(Sorted(InventoryAt(mainPosition).Where(card => anyLevel || card.m_CurrentLevel == level), sortType));
    }

    /// <summary>The part of the inventory that may replace a card of the lineup or the rotation.</summary>
    /// <param name="cardType">The inventory's batters or pitchers; any other value means all its cards, unsorted.</param>
    /// <param name="sortType">The order.</param>
    /// <param name="pos">The batter's fielding position. Any batter can be the designated hitter.</param>
    public List<PlayerCard> GetInvenCardList(LIST_CARD_TYPE cardType, INVEN_SORT_TYPE sortType, DEF_POSITION pos) =>
        (cardType, pos) switch
        {
            (LIST_CARD_TYPE.E_INVEN_PITCHER, _) => GetInvenCardList(sortType, DEF_POSITION.ePDP_SUB_PITCHER),
            (LIST_CARD_TYPE.E_INVEN_BATTER, DEF_POSITION.ePDP_NONE or DEF_POSITION.ePDP_DH) =>
                GetInvenCardList(sortType, DEF_POSITION.ePDP_SUB_BATTER),
            (LIST_CARD_TYPE.E_INVEN_BATTER, _) => GetInvenCardList(sortType, pos),
            _ => GetInvenCardList(),
        };

    public List<PlayerCard> GetInvenCardList_By_Level(int level, INVEN_SORT_TYPE sortType) =>
        GetInvenCardList(sortType, DEF_POSITION.ePDP_NONE, level);

    /// <summary>Adds the whole inventory to a scrolling list, unsorted.</summary>
    public void FillInvenPlayerData(IInvenPlayerFiller filler) => Fill(filler, m_InvenCardList);

    /// <summary>Returns the result of the last query for a list of cards, even if that was not the lineup.</summary>
    public List<PlayerCard> GetDefenseLineupCardList() => m_ReturnPlayerList;

    /// <returns>The card's index in its list; -1 if it is not owned.</returns>
    public int GetSlotIndex(uint cardUID, out PlayerCard? card)
    {
        card = GetPlayerCardByUID(cardUID);
        return card?.m_SlotIndex ?? -1;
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

    /// <summary>
    /// Exchanges two cards of the lineup or the rotation; a substitute also takes over the starter's position. Cards in the
    /// inventory stay where they are.
    /// </summary>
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
    /// Whether every starting batter plays where he can: catchers behind the plate, infielders in the infield, outfielders in
    /// the outfield, anybody as DH.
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

    /// <summary>
    /// Picks a random card that can still use duplicates and has not been picked since the last <see cref="ResetPick"/>. If the
    /// grade has no such card, tries the next lower grade. Returns the card's table id, or 0 if no grade has a card.
    /// </summary>
    public uint GetRandomDailyCard(byte grade)
    {
        for (; grade > 0; grade--)
        {
            var candidates = Answer(m_AllCardList.Values.Where(card => card.IsPossibleDailyCard(grade)));
            if (candidates.Count > 0)
            {
                var card = candidates[Rng.Range(0, candidates.Count)];
                card.m_IsPick = true;
                return card.TBL_CARD_ID;
            }
        }

        return 0;
    }

    /// <summary>The table id of an owned card; 0 when it is not owned.</summary>
    public uint GetSampleNewDailyCard(uint playerUID) => GetPlayerCardByUID(playerUID)?.TBL_CARD_ID ?? 0;

    public void ResetPick()
    {
        foreach (var card in m_AllCardList.Values)
        {
            card.m_IsPick = false;
        }
    }

    public int GetUpgradeCardCountAll() => m_AllCardList.Values.Count(card => card.IsUpgrade());

    public int GetUpgradeBatterCount() => m_AllCardList.Values.Count(card => !card.IsPitcher && card.IsUpgrade());

    public int GetUpgradePitcherCount() => m_AllCardList.Values.Count(card => card.IsPitcher && card.IsUpgrade());

    public bool IsUpgradeLineup() => LineupAndRotation.Any(card => card.IsUpgrade());

    public string GetUpgradeLineup_Name() => LineupAndRotation.FirstOrDefault(card => card.IsUpgrade())?.m_BaseInfo.m_Name ?? "";

    /// <summary>Returns random bonuses of 1 to 5 for the given number of different stats, four at most.</summary>
    public SI_OPTION_STAT GetNewOptionStat(bool bPitcher, int kind)
    {
        ushort[] types = bPitcher ? [11, 12, 1, 6] : [7, 8, 9, 5, 3];
        var stat = new SI_OPTION_STAT();
        foreach (var (slot, type) in types.OrderBy(_ => Rng.Range(0f, 1f)).Take(Math.Min(kind, SI_OPTION_STAT.Slots)).Index())
        {
            stat.m_usType[slot] = type;
            stat.m_usValue[slot] = (ushort)Rng.Range(1, 6);
        }

        return stat;
    }

    public float GetTotalPlayerGrowRate() => m_AllCardList.Values.Sum(card => card.m_CurrentLevel - 1) / LevelsOfFullGrowth;

    public int GetPlayerLimit_LeftHitter() => m_EquipBatterCardList.Count(card => card.IS_LEFTHITTER);

    public int GetPlayerLimit_SidePitcher() => m_EquipPitcherCardList.Count(card => card.m_CostumeInfo.m_FormType == 1);

    public int GetPlayerLimit_UnderPitcher() => m_EquipPitcherCardList.Count(card => card.m_CostumeInfo.m_FormType == 2);

    private static int Mean(List<PlayerCard> cards, Func<PlayerCard, float> value) =>
        cards.Count == 0 ? 0 : (int)cards.Sum(value) / cards.Count;

    private static DEF_POSITION Zone(DEF_POSITION position) => position switch
    {
        >= DEF_POSITION.ePDP_1STBASE and <= DEF_POSITION.ePDP_SSMAN => DEF_POSITION.ePDP_1STBASE,
        >= DEF_POSITION.ePDP_LFMAN and <= DEF_POSITION.ePDP_RFMAN => DEF_POSITION.ePDP_LFMAN,
        _ => position,
    };

    private static void ExchangePositions(PlayerCard a, PlayerCard b) =>
        (a.m_DefensePosition, b.m_DefensePosition) = (b.m_DefensePosition, a.m_DefensePosition);
}
