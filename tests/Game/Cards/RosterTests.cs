namespace Longball.Game.Tests;

/// <summary>Holding, swapping and sorting cards.</summary>
public sealed class RosterTests : CardFixture
{
    private const PLAYERCARD_SLOT_TYPE Lineup = PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER;
    private const PLAYERCARD_SLOT_TYPE Rotation = PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER;
    private const PLAYERCARD_SLOT_TYPE Inventory = PLAYERCARD_SLOT_TYPE.ePCT_INVEN;

    private readonly HPlayerCardManager _roster = new();

    [Fact]
    public void AddingAnOwnedCardAgainOnlyChangesItsCount()
    {
        var card = Add(1, Pitcher, Rotation);
        Assert.Equal(DEF_POSITION.ePDP_PITCHER, card.m_DefensePosition);

        Assert.Same(card, _roster.AddPlayerCard(new() { m_CardUID = 1, m_TblCardID = Pitcher, m_CardCount = 4, m_Level = 5 }));
        Assert.Null(_roster.AddPlayerCard(new() { m_CardUID = 1, m_TblCardID = Shortstop }));
        Assert.Null(_roster.AddPlayerCard(new() { m_CardUID = 2, m_TblCardID = 999, m_CardType = Inventory }));
        Assert.Equal((4, 1, 1), (card.m_Count, card.CUR_LEVEL, _roster.ALL_CARD_COUNT));
    }

    [Fact]
    public void ASwapAfterAReleaseStillMovesTheRightCards()
    {
        var starter = Add(1, Shortstop, Lineup);
        Add(2, Shortstop, Inventory);
        var reserve = Add(3, BaldCatcher, Inventory);
        _roster.DeletePlayerCard(1);
        _roster.DeletePlayerCard(2);

        Assert.True(_roster.Swap(
            Lineup, 1, 3, DEF_POSITION.ePDP_SSMAN, Inventory, 3, 0, DEF_POSITION.ePDP_DH, PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD));
        Assert.Equal([reserve], _roster.GetEquipBatterCardList());
        Assert.Equal([starter], _roster.GetInvenCardList());
        Assert.Equal((3, DEF_POSITION.ePDP_SSMAN), (reserve.m_BattingOrder, reserve.m_DefensePosition));
        Assert.Equal((Inventory, 0), (starter.m_CardType, starter.m_SlotIndex));
        Assert.False(_roster.CheckBatterPosition());
    }

    [Theory]
    [InlineData(PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_POSITION, 1u, DEF_POSITION.ePDP_CATCHER)]
    [InlineData(PLAYERCARD_SWAP_TYPE.ePCT_CHANGE_LINEUP, 2u, DEF_POSITION.ePDP_CATCHER)]
    [InlineData(PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD, 2u, DEF_POSITION.ePDP_SSMAN)]
    [InlineData((PLAYERCARD_SWAP_TYPE)7, 2u, DEF_POSITION.ePDP_SSMAN)]
    public void ALineupSwapExchangesPositionsBattingOrderOrBoth(PLAYERCARD_SWAP_TYPE change, uint uid, DEF_POSITION position)
    {
        Add(1, Shortstop, Lineup).m_DefensePosition = DEF_POSITION.ePDP_SSMAN;
        Add(2, BaldCatcher, Lineup).m_DefensePosition = DEF_POSITION.ePDP_CATCHER;
        _roster.Swap(Lineup, 1, 0, DEF_POSITION.ePDP_SSMAN, Lineup, 2, 1, DEF_POSITION.ePDP_CATCHER, change);

        var first = _roster.GetEquipBatterCard(0)!;
        Assert.Equal((uid, position, 0, 0), (first.m_UniqueID, first.m_DefensePosition, first.m_SlotIndex, first.m_BattingOrder));
    }

    [Theory]
    [InlineData(INVEN_SORT_TYPE.E_OVERALL_DOWN, new uint[] { 2, 1, 3 })]
    [InlineData(INVEN_SORT_TYPE.E_GRADE_DOWN, new uint[] { 3, 1, 2 })]
    [InlineData(INVEN_SORT_TYPE.E_LEVEL_UP, new uint[] { 1, 3, 2 })]
    public void TiesKeepTheirOrderInASortedInventory(INVEN_SORT_TYPE sort, uint[] expected)
    {
        Add(1, Shortstop, Inventory);
        Add(2, Shortstop, Inventory, level: 4);
        Add(3, Pitcher, Inventory);
        Assert.Equal(expected, _roster.GetInvenCardList(sort).Select(card => card.m_UniqueID));
    }

    [Fact]
    public void TheRosterReturnsNullForACardThatItDoesNotHold()
    {
        KOV.ACCOUNT.m_AccountInfo.m_AceCardUID = Ace;
        var ace = Add(7, Ace, Lineup);
        Assert.Same(ace, _roster.ACE_PLAYERCARD);
        Assert.Same(ace, _roster.GetRandomEquipCardForLobby());
        Assert.Null(_roster.GetEquipPitcherCard(2));
        Assert.Null(_roster.GetPositionPlayerCard(DEF_POSITION.ePDP_RFMAN));

        _roster.GetAcePlayerCard();
        _roster.Clear();
        Assert.Null(_roster.LOBBY_PLAYER_CARD ?? _roster.GetAcePlayerCard() ?? _roster.ACE_PLAYERCARD);
    }

    [Fact]
    public void ADailyCardMayHaveALowerGradeThanRequestedAndRepeatsOnlyAfterAReset()
    {
        Add(1, BaldCatcher, Inventory);
        Assert.Equal((BaldCatcher, 0u), (_roster.GetRandomDailyCard(5), _roster.GetRandomDailyCard(5)));
        _roster.ResetPick();
        Assert.Equal(BaldCatcher, _roster.GetRandomDailyCard(2));
    }

    [Fact]
    public void ACardListForLevelZeroHoldsAllLevelsOnlyIfAPositionIsGiven()
    {
        Add(1, Shortstop, Inventory, level: 3);
        Add(2, Pitcher, Inventory);
        const INVEN_SORT_TYPE sort = INVEN_SORT_TYPE.E_LEVEL_UP;
        Assert.Empty(_roster.GetInvenCardList_By_Level(0, sort));
        Assert.Equal([1u], Ids(_roster.GetInvenCardList_By_Level(3, sort)));
        Assert.Equal([1u], Ids(_roster.GetInvenCardList(sort, DEF_POSITION.ePDP_SUB_BATTER, 0)));
        Assert.Equal([1u], Ids(_roster.GetInvenCardList(LIST_CARD_TYPE.E_INVEN_BATTER, sort, DEF_POSITION.ePDP_DH)));
        Assert.Equal([1u, 2u], Ids(_roster.GetInvenCardList(LIST_CARD_TYPE.E_LIST_MAX, sort, DEF_POSITION.ePDP_PITCHER)));

        var shown = new ShownCards();
        _roster.FillInvenPlayerData(shown, sort);
        _roster.FillInvenPlayerData(shown);
        Assert.Equal([2u, 1, 2], shown.Ids);
    }

    [Fact]
    public void ARestedPitcherIsProposedForOnlyOneWeakerPitchersSlot()
    {
        foreach (var (uid, level) in (ReadOnlySpan<(uint, byte)>)[(1, 2), (2, 6), (3, 1)])
        {
            Add(uid, Pitcher, Rotation, level);
        }

        Add(11, Pitcher, Inventory, level: 7).m_RestCount = 1;
        Add(12, Pitcher, Inventory, level: 4);
        Add(13, Pitcher, Inventory, level: 4);
        _roster.CalcAutoSwapPitcherCardList();
        Assert.Equal([(1u, 12u), (3u, 13u)], Pairs(_roster.AUTO_SWAP_PITCHER_CARD_LIST));
        Assert.Equal(2, _roster.CalcAutoSwapAllCardList());

        AUTO_SWAP_CARD_INFO swap = _roster.AUTO_SWAP_CARD_LIST[1];
        Assert.Equal(PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD, swap.Change_Type);
        Assert.True(_roster.ChangeCard(
            swap.First_Card_Slot, swap.First_Card.m_SlotIndex, swap.Second_Card_Slot, swap.Second_Card.m_SlotIndex));
        Assert.Equal([1u, 2u, 13u], Ids(_roster.GetPlayedPitcherList()));
    }

    [Fact]
    public void ABetterBatterIsProposedForAPositionButTheUsersOwnPlayerStays()
    {
        Add(1, Shortstop, Lineup).m_DefensePosition = DEF_POSITION.ePDP_SSMAN;
        Add(2, BaldCatcher, Lineup).m_DefensePosition = DEF_POSITION.ePDP_CATCHER;
        Add(3, Ace, Lineup).m_DefensePosition = DEF_POSITION.ePDP_DH;
        Add(11, Shortstop, Inventory);
        Add(12, BaldCatcher, Inventory);
        _roster.CalcAutoSwapBatterCardList((card, position, expand) =>
            card.m_BaseInfo.m_MainPosition == position ? 100 : position == DEF_POSITION.ePDP_DH || expand ? 99 : 0);
        Assert.Equal([(1u, 11u), (2u, 12u)], Pairs(_roster.AUTO_SWAP_BATTER_CARD_LIST));
        Assert.False(_roster.CheckSwapPositionBatter(DEF_POSITION.ePDP_CATCHER));
    }

    [Fact]
    public void APitcherSentToTheInventoryCanBeSwappedBackIn()
    {
        for (uint uid = 1; uid <= 4; uid++)
        {
            Add(uid, Pitcher, Rotation);
        }

        List<uint> surplus = [];
        Assert.True(_roster.GetEquipPitcherAdjustList(surplus));
        Assert.Equal([4u], surplus);
        Assert.True(_roster.ChangeEquipPitcher2Inven(2));
        Assert.False(_roster.ChangeEquipPitcher2Inven(2));
        _roster.Swap(
            Rotation, 3, 0, DEF_POSITION.ePDP_PITCHER, Inventory, 2, 0, DEF_POSITION.ePDP_PITCHER,
            PLAYERCARD_SWAP_TYPE.ePST_CHANGE_CARD);
        Assert.Equal([1u, 2u, 4u], Ids(_roster.GetPlayedPitcherList()));
        Assert.Equal([3u], Ids(_roster.GetInvenCardList()));
    }

    [Fact]
    public void TheLineupTheRotationAndTheInventoryCanBeListedSeparately()
    {
        for (uint uid = 1; uid <= 10; uid++)
        {
            Add(uid, uid == 3 ? BaldCatcher : Shortstop, Lineup);
        }

        for (uint uid = 11; uid <= 14; uid++)
        {
            Add(uid, Pitcher, Rotation);
        }

        Add(15, Pitcher, Inventory);
        Add(16, Ace, Inventory);
        uint[] batters = [.. Enumerable.Range(1, 10).Select(uid => (uint)uid)];
        Assert.Equal(16, _roster.GetAllCardList().Count);
        Assert.Equal([11u, 12, 13, 14, .. batters], Ids(_roster.GetAllEquipCardList()));
        Assert.Equal(batters[..9], Ids(_roster.GetEquipMainBatterCardList()));
        Assert.Equal(batters, Ids(_roster.GetPlayedBatterList()));
        Assert.Equal([14u], Ids(_roster.GetEquipSubPitcherCardList()));
        Assert.Equal([15u], Ids(_roster.GetInvenPitcherCardList()));
        Assert.Equal([16u], Ids(_roster.GetInvenBatterCardList()));
        Assert.Equal([10u], Ids(_roster.GetEquipSubBatterCardList()));
        Assert.Equal([10u], Ids(_roster.GetDefenseLineupCardList()));
        _roster.ClearReturnPlayerList();
        Assert.Empty(_roster.GetDefenseLineupCardList());

        Assert.Equal((3u, 11u, null), (_roster.FindEquipCard(BaldCatcher)?.m_UniqueID, _roster.FindEquipCard(Pitcher)?.m_UniqueID,
            _roster.FindEquipCard(Ace)));
        Assert.Equal((2, -1), (_roster.FindEquipBatterCard_Index(BaldCatcher), _roster.FindEquipBatterCard_Index(Ace)));
        Assert.Equal((16u, 1), (_roster.GetInvenPlayerCardByUID(16, out int place)?.m_UniqueID, place));
        Assert.Null(_roster.GetInvenPlayerCardByUID(1, out _));
        Assert.Equal((4, 3u), (_roster.GetSlotIndex(5, out _), _roster.GetSampleNewDailyCard(3)));
        Assert.True(_roster.CheckAdjustEquipBatterCardCount());
        Assert.Equal((70, 50), (_roster.GetTeamBattingPower(), _roster.GetTeamFieldingPower()));
        Assert.Equal(50, _roster.GetTeamPitchingPower());
    }

    [Fact]
    public void APitcherRestsForTwoGamesAfterPitching()
    {
        foreach (byte rest in (ReadOnlySpan<byte>)[0, 2, 1])
        {
            Add((uint)(rest + 1), Pitcher, Rotation).m_RestCount = rest;
        }

        Assert.Equal(1u, _roster.GetEquipPitcherCard(-1)!.m_UniqueID);
        _roster.UpdatePitcherCardRestCount(1);
        Assert.Equal([2, 1, 0], _roster.GetPlayedPitcherList().Select(card => (int)card.m_RestCount));
        Assert.Equal(2u, _roster.GetTodayPitcherCard()!.m_UniqueID);
    }

    [Fact]
    public void TwoCardsCanSwapBattingPlacesOrFieldingPositionsOrBoth()
    {
        Add(1, Shortstop, Lineup).m_DefensePosition = DEF_POSITION.ePDP_SSMAN;
        Add(2, BaldCatcher, Lineup).m_DefensePosition = DEF_POSITION.ePDP_CATCHER;
        Add(3, Shortstop, Lineup).m_DefensePosition = DEF_POSITION.ePDP_SUB_BATTER;
        Add(4, BaldCatcher, Inventory);
        string Team() => string.Join(
            ' ', _roster.GetEquipBatterCardList().Select(card => $"{card.m_UniqueID}:{(int)card.m_DefensePosition}"));

        Assert.True(_roster.ChangePosition(0, 1));
        Assert.Equal("1:2 2:6 3:100", Team());
        Assert.True(_roster.ChangeLineup(Lineup, 0, 1));
        Assert.Equal("2:6 1:2 3:100", Team());
        Assert.True(_roster.ChangeLineup(Lineup, 0, 2));
        Assert.Equal("3:6 1:2 2:100", Team());
        Assert.True(_roster.ChangeCard(Lineup, 1, Inventory, 0));
        Assert.Equal("3:6 4:2 2:100", Team());
        Assert.Equal([1u], Ids(_roster.GetInvenCardList()));
        Assert.False(_roster.ChangePosition(0, 3) || _roster.ChangeLineup(Lineup, 3, 0));
        Assert.False(_roster.ChangeCard(Lineup, 0, Inventory, 1));
    }

    [Fact]
    public void ACardIsWorthEquippingIfItIsBetterAndItsPlayerIsNotInTheTeam()
    {
        Add(1, Shortstop, Lineup).m_DefensePosition = DEF_POSITION.ePDP_CATCHER;
        PlayerCard pitcher = Add(2, Pitcher, Rotation);
        PlayerCard better = Add(3, Pitcher, Inventory, level: 4);
        Assert.Equal((true, false), (_roster.IsSwapPitcherCard(pitcher), _roster.IsSwapPitcherCard(better)));

        // A second card of a player in the team is not worth equipping, however good it is.
        Assert.False(_roster.IsSwapEquipPitcherCard(better));
        pitcher.SetBaseInfo(new NM_PLAYER_CARD_BASE { m_UID = 77, m_MainPosition = DEF_POSITION.ePDP_PITCHER });
        Assert.True(_roster.IsSwapEquipPitcherCard(better));
        Assert.False(_roster.IsSwapEquipBatterCard(Card(BaldCatcher)));
        _roster.FindEquipBatterCard(Shortstop)!.SetBaseInfo(new NM_PLAYER_CARD_BASE { m_UID = 78 });
        Assert.False(_roster.IsSwapEquipBatterCard(Card(Shortstop)));
        _roster.FindEquipBatterCard(78)!.m_DefensePosition = DEF_POSITION.ePDP_SSMAN;
        Assert.True(_roster.IsSwapEquipBatterCard(Card(Shortstop)));
        Assert.True(_roster.CheckSwapPositionPitcher(DEF_POSITION.ePDP_PITCHER));
    }

    [Fact]
    public void TheRosterCountsTheCardsThatCanLevelUp()
    {
        Add(1, Shortstop, Lineup, level: 4);
        Add(2, BaldCatcher, Inventory).m_Count = 2;
        PlayerCard pitcher = Add(3, Pitcher, Rotation);
        Assert.Equal((false, ""), (_roster.IsUpgradeLineup(), _roster.GetUpgradeLineup_Name()));
        pitcher.m_Count = 4;
        Assert.Equal((2, 1), (_roster.GetUpgradeCardCountAll(), _roster.GetUpgradeBatterCount()));
        Assert.Equal(1, _roster.GetUpgradePitcherCount());
        Assert.Equal((true, "Player 2"), (_roster.IsUpgradeLineup(), _roster.GetUpgradeLineup_Name()));
        Assert.Equal(3 / 708f, _roster.GetTotalPlayerGrowRate());

        pitcher.m_CostumeInfo.m_FormType = 2;
        Assert.Equal(
            (0, 0, 1),
            (_roster.GetPlayerLimit_LeftHitter(), _roster.GetPlayerLimit_SidePitcher(), _roster.GetPlayerLimit_UnderPitcher()));
    }

    [Fact]
    public void ACardCanBeBuiltOutsideTheRoster()
    {
        var info = new MAKE_PLAYERCARD_INFO { m_TblCardID = Shortstop, m_CardUID = 7, m_Level = 3 };
        info.m_LastStatType[0] = (byte)NMPLAYER_STAT.E_SPEED;
        PlayerCard card = TeamPlayerBuilder.CreatePlayerCard(info)!;
        Assert.Equal((7u, 3, 0), (card.m_UniqueID, card.CUR_LEVEL, _roster.ALL_CARD_COUNT));
        Assert.True(card.IsLastLevelUpStat(NMPLAYER_STAT.E_SPEED) && !card.IsLastLevelUpStat(NMPLAYER_STAT.E_POWER));
        Assert.Null(TeamPlayerBuilder.CreatePlayerCard(new MAKE_PLAYERCARD_INFO { m_TblCardID = 999 }));

        Assert.Equal(600u, _roster.GetPlayerCostumeData(Shortstop)!.m_CInventory[(int)COSTUME_INVENTORY.eCI_HAIR]);
        Assert.Null(_roster.GetPlayerCostumeData(999));
    }

    [Fact]
    public void ACardCannotRiseAboveTheTopLevelOfItsGrade()
    {
        Assert.True(Add(1, Shortstop, Inventory, level: 6) is { m_MaxLevel: 7 } card && card.IsLastLevelup());
        Assert.False(Add(2, Shortstop, Inventory, level: 7).IsEnabledLevelUp());
    }

    [Theory]
    [InlineData(true, 2, new ushort[] { 11, 12, 1, 6 })]
    [InlineData(false, 7, new ushort[] { 7, 8, 9, 5, 3 })]
    public void RandomExtraStatsAreAllDifferent(bool pitcher, int kinds, ushort[] pool)
    {
        var stat = _roster.GetNewOptionStat(pitcher, kinds);
        ushort[] drawn = [.. stat.m_usType.Where(type => type != 0)];
        Assert.Equal(Math.Min(kinds, 4), drawn.Distinct().Count());
        Assert.All(drawn, type => Assert.Contains(type, pool));
        Assert.All(stat.m_usValue, value => Assert.InRange(value, 0, 5));
    }

    private static IEnumerable<uint> Ids(IEnumerable<PlayerCard> cards) => cards.Select(card => card.m_UniqueID);

    private static IEnumerable<(uint Leaves, uint Comes)> Pairs(IEnumerable<AUTO_SWAP_CARD_INFO> swaps) =>
        swaps.Select(swap => (swap.First_Card.m_UniqueID, swap.Second_Card.m_UniqueID));

    private PlayerCard Add(uint uid, uint id, PLAYERCARD_SLOT_TYPE place, byte level = 1) =>
        _roster.AddPlayerCard(new() { m_CardUID = uid, m_TblCardID = id, m_CardType = place, m_Level = level })!;

    private sealed class ShownCards : IInvenPlayerFiller
    {
        public List<uint> Ids { get; } = [];

        public void AddPlayerDataWithUID(EquipPlayer_Data data) => Ids.Add(data.m_PlayerData!.m_UniqueID);
    }
}
