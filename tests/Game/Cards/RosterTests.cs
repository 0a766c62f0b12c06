namespace Longball.Game.Tests;

/// <summary>Holding, swapping and sorting cards.</summary>
public sealed class RosterTests : CardFixture
{
    private const PLAYERCARD_SLOT_TYPE Lineup = PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER;
    private const PLAYERCARD_SLOT_TYPE Rotation = PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER;
    private const PLAYERCARD_SLOT_TYPE Inventory = PLAYERCARD_SLOT_TYPE.ePCT_INVEN;

    private readonly HPlayerCardManager _roster = new();

    [Fact]
    public void ACardThatIsHeldAlreadyOnlyChangesItsCount()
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
    public void WhoLeadsOffAfterASwapInTheLineup(PLAYERCARD_SWAP_TYPE change, uint uid, DEF_POSITION position)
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
    public void ShortListsAndAClearedRosterAnswerNobody()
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
    public void TheDailyCardFallsBackToLowerGradesAndIsDrawnOnce()
    {
        Add(1, BaldCatcher, Inventory);
        Assert.Equal((BaldCatcher, 0u), (_roster.GetRandomDailyCard(5), _roster.GetRandomDailyCard(5)));
    }

    [Fact]
    public void ALevelChoosesCardsAndZeroOnlyMeansAllWithAPosition()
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
        Assert.Equal([2u], shown.Ids);
    }

    [Fact]
    public void BetterAndRestedPitchersAreProposedOnceEach()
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
    }

    [Fact]
    public void BattersAreProposedWhereTheyPlayBestAndTheAceStays()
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
    public void ACardKnowsTheTopLevelOfItsGrade()
    {
        Assert.True(Add(1, Shortstop, Inventory, level: 6) is { m_MaxLevel: 7 } card && card.IsLastLevelup());
        Assert.False(Add(2, Shortstop, Inventory, level: 7).IsEnabledLevelUp());
    }

    [Theory]
    [InlineData(true, 2, new ushort[] { 11, 12, 1, 6 })]
    [InlineData(false, 7, new ushort[] { 7, 8, 9, 5, 3 })]
    public void OptionStatsAreDrawnWithoutRepeats(bool pitcher, int kinds, ushort[] pool)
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
