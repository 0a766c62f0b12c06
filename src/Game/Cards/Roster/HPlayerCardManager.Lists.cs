namespace Longball.Game.Cards;

// The lists of cards that screens and matches ask for.
public sealed partial class HPlayerCardManager
{
    public List<PlayerCard> GetAllCardList() => Answer(m_AllCardList.Values);

    public List<PlayerCard> GetAllEquipCardList() => Answer(m_EquipPitcherCardList.Concat(m_EquipBatterCardList));

    /// <summary>The nine starting batters, then the three starting pitchers.</summary>
    public List<PlayerCard> GetEquipCardList() =>
        Answer(m_EquipBatterCardList.Take(StartingBatters).Concat(m_EquipPitcherCardList.Take(StartingPitchers)));

    public List<PlayerCard> GetEquipBatterCardList() => Answer(m_EquipBatterCardList);

    public List<PlayerCard> GetEquipMainBatterCardList() => Answer(m_EquipBatterCardList.Take(StartingBatters));

    public List<PlayerCard> GetEquipSubBatterCardList() => Answer(m_EquipBatterCardList.Skip(StartingBatters));

    public List<PlayerCard> GetEquipPitcherCardList() => Answer(m_EquipPitcherCardList.Take(StartingPitchers));

    public List<PlayerCard> GetEquipSubPitcherCardList() => Answer(m_EquipPitcherCardList.Skip(StartingPitchers));

    public List<PlayerCard> GetPlayedBatterList() => Answer(m_EquipBatterCardList);

    public List<PlayerCard> GetPlayedPitcherList() => Answer(m_EquipPitcherCardList);

    public List<PlayerCard> GetAllEquipCardListWithNoPhoto() => Answer(m_EquipPitcherCardList.Where(card => !HasPhoto(card)));

    public List<PlayerCard> GetInvenCardList() => Answer(m_InvenCardList);

    public List<PlayerCard> GetInvenPitcherCardList() => Answer(InventoryAt(DEF_POSITION.ePDP_PITCHER));

    public List<PlayerCard> GetInvenBatterCardList() => Answer(InventoryAt(DEF_POSITION.ePDP_SUB_BATTER));

    /// <summary>The inventory in order; cards that tie keep their places.</summary>
    /// <param name="sortType">The order.</param>
    /// <param name="mainPosition">Only those who play there; the two substitute positions mean any batter or pitcher.</param>
    public List<PlayerCard> GetInvenCardList(INVEN_SORT_TYPE sortType, DEF_POSITION mainPosition = DEF_POSITION.ePDP_NONE) =>
        Answer(Sorted(InventoryAt(mainPosition), sortType));

    /// <summary>Only cards of that level. With a position given, level 0 stands for all.</summary>
    public List<PlayerCard> GetInvenCardList(INVEN_SORT_TYPE sortType, DEF_POSITION mainPosition, int level)
    {
        bool anyLevel = level == 0 && mainPosition is not (DEF_POSITION.ePDP_NONE or DEF_POSITION.ePDP_MAX);
        return Answer(Sorted(InventoryAt(mainPosition).Where(card => anyLevel || card.m_CurrentLevel == level), sortType));
    }

    /// <summary>The part of the inventory that may replace a card of the lineup or the rotation.</summary>
    /// <param name="cardType">Batters or pitchers; any other list stands for the whole inventory as it lies.</param>
    /// <param name="sortType">The order.</param>
    /// <param name="pos">The batter's place in the field. Anybody can be the designated hitter.</param>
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

    /// <summary>Shows the whole inventory as it lies.</summary>
    public void FillInvenPlayerData(IInvenPlayerFiller filler) => Fill(filler, m_InvenCardList);

    /// <summary>Shows the pitchers of the inventory in order.</summary>
    public void FillInvenPlayerData(IInvenPlayerFiller filler, INVEN_SORT_TYPE sortType) =>
        Fill(filler, Sorted(InventoryAt(DEF_POSITION.ePDP_PITCHER), sortType));

    /// <summary>The answer to the last query once more.</summary>
    public List<PlayerCard> GetDefenseLineupCardList() => m_ReturnPlayerList;

    /// <summary>Lets go of the last answer.</summary>
    public void ClearReturnPlayerList() => m_ReturnPlayerList.Clear();

    private static void Fill(IInvenPlayerFiller filler, IEnumerable<PlayerCard> cards)
    {
        foreach (var card in cards)
        {
            filler.AddPlayerDataWithUID(new EquipPlayer_Data(card));
        }
    }

    /// <summary>Cards that tie keep their order.</summary>
    public static IEnumerable<PlayerCard> Sorted(IEnumerable<PlayerCard> cards, INVEN_SORT_TYPE order) => order switch
    {
        INVEN_SORT_TYPE.E_OVERALL_UP => cards.OrderBy(card => card.GetOverAll()),
        INVEN_SORT_TYPE.E_GRADE_DOWN => cards.OrderByDescending(card => card.CUR_GRADE),
        INVEN_SORT_TYPE.E_GRADE_UP => cards.OrderBy(card => card.CUR_GRADE),
        INVEN_SORT_TYPE.E_LEVEL_DOWN => cards.OrderByDescending(card => card.m_CurrentLevel),
        INVEN_SORT_TYPE.E_LEVEL_UP => cards.OrderBy(card => card.m_CurrentLevel),
        _ => cards.OrderByDescending(card => card.GetOverAll()),
    };

    private IEnumerable<PlayerCard> InventoryAt(DEF_POSITION position) => m_InvenCardList.Where(card => position switch
    {
        DEF_POSITION.ePDP_NONE or DEF_POSITION.ePDP_MAX => true,
        DEF_POSITION.ePDP_SUB_PITCHER => card.IsPitcher,
        DEF_POSITION.ePDP_SUB_BATTER => !card.IsPitcher,
        _ => card.m_BaseInfo.m_MainPosition == position,
    });

    private List<PlayerCard> Answer(IEnumerable<PlayerCard> cards)
    {
        ClearReturnPlayerList();
        m_ReturnPlayerList.AddRange(cards);
        return m_ReturnPlayerList;
    }
}
