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

    private PlayerCard Add(uint uid, uint id, PLAYERCARD_SLOT_TYPE place, byte level = 1) =>
        _roster.AddPlayerCard(new() { m_CardUID = uid, m_TblCardID = id, m_CardType = place, m_Level = level })!;
}
