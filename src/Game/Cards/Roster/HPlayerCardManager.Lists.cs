/*
 * Answers requests for cards by filtering the manager's owned, equipped and inventory lists. The
 * getters pass a query to Answer, which copies the result into the one shared m_ReturnPlayerList
 * and returns that same list, so a result holds only until the next query or
 * ClearReturnPlayerList. Scrolling lists take another path: InventoryAt filters, Sorted orders and
 * Fill hands over the cards, without touching the shared list.
 */
namespace Longball.Game.Cards;

// The lists of cards that screens and matches ask for.
public sealed partial class HPlayerCardManager
{
    public List<PlayerCard> GetAllCardList() => Answer(m_AllCardList.Values);

    /// <summary>Up to nine starting batters, then up to three starting pitchers.</summary>
    public List<PlayerCard> GetEquipCardList() =>
        Answer(m_EquipBatterCardList.Take(StartingBatters).Concat(m_EquipPitcherCardList.Take(StartingPitchers)));

    public List<PlayerCard> GetEquipBatterCardList() => Answer(m_EquipBatterCardList);

    /// <summary>
    /// Take stops at the end of a shorter list, so two pitchers give two cards, not an error.
    /// </summary>
    public List<PlayerCard> GetEquipPitcherCardList() => Answer(m_EquipPitcherCardList.Take(StartingPitchers));

    public List<PlayerCard> GetAllEquipCardListWithNoPhoto() => Answer(m_EquipPitcherCardList.Where(card => !HasPhoto(card)));

    /// <summary>Adds the pitchers on the bench to a scrolling list, sorted.</summary>
    public void FillInvenPlayerData(IInvenPlayerFiller filler, INVEN_SORT_TYPE sortType) =>
        Fill(filler, Sorted(InventoryAt(DEF_POSITION.ePDP_PITCHER), sortType));

    /// <summary>Clears the list that the last query returned.</summary>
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

    /// <summary>
    /// The filter runs only when the result is enumerated. ePDP_PITCHER reaches the last arm, which
    /// compares the card's main position, not m_DefensePosition.
    /// </summary>
    private IEnumerable<PlayerCard> InventoryAt(DEF_POSITION position) => m_InvenCardList.Where(card => position switch
    {
        DEF_POSITION.ePDP_NONE or DEF_POSITION.ePDP_MAX => true,
        DEF_POSITION.ePDP_SUB_PITCHER => card.IsPitcher,
        DEF_POSITION.ePDP_SUB_BATTER => !card.IsPitcher,
        _ => card.m_BaseInfo.m_MainPosition == position,
    });

    private List<PlayerCard> Answer(IEnumerable<PlayerCard> cards)
    {
        // The argument must not be a query over m_ReturnPlayerList: it would run after this
        // clearing and find nothing.
        ClearReturnPlayerList();
        m_ReturnPlayerList.AddRange(cards);
        return m_ReturnPlayerList;
    }
}
