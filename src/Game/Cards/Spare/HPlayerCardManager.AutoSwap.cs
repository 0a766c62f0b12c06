namespace Longball.Game.Cards;

// Proposals for a better team. They move no card, and are outdated once the roster changes.
public sealed partial class HPlayerCardManager
{
    private readonly List<AUTO_SWAP_CARD_INFO> m_AutoSwapCardList = [];
    private readonly List<AUTO_SWAP_CARD_INFO> m_AutoSwapBatterCardList = [];
    private readonly List<AUTO_SWAP_CARD_INFO> m_AutoSwapPitcherCardList = [];

    public IReadOnlyList<AUTO_SWAP_CARD_INFO> AUTO_SWAP_CARD_LIST => m_AutoSwapCardList;
    public IReadOnlyList<AUTO_SWAP_CARD_INFO> AUTO_SWAP_BATTER_CARD_LIST => m_AutoSwapBatterCardList;
    public IReadOnlyList<AUTO_SWAP_CARD_INFO> AUTO_SWAP_PITCHER_CARD_LIST => m_AutoSwapPitcherCardList;

    public void ClearAutoSwapCardList()
    {
        m_AutoSwapCardList.Clear();
        m_AutoSwapBatterCardList.Clear();
        m_AutoSwapPitcherCardList.Clear();
    }

    /// <summary>
    /// Looks for a better batter for every position in the lineup. Each card is proposed only once, and the user's own
    /// player is never replaced.
    /// </summary>
    /// <param name="rating">Rates a card at a position. The flag admits positions that the card has not learned.</param>
    public void CalcAutoSwapBatterCardList(Func<PlayerCard, DEF_POSITION, bool, int> rating)
    {
        m_AutoSwapBatterCardList.Clear();
        var candidates = m_InvenCardList.Where(card => !card.IsPitcher).ToList();
        var fielders = m_EquipBatterCardList.Where(card => card.m_DefensePosition != DEF_POSITION.ePDP_DH).ToList();
        var hitter = m_EquipBatterCardList.FindLast(card => card.m_DefensePosition == DEF_POSITION.ePDP_DH);

        fielders.ForEach(card => Propose(card, expand: false));
        if (hitter is not null)
        {
            Propose(hitter, expand: false);
        }

        foreach (var card in fielders.Where(card => CheckSwapPositionBatter(card.m_DefensePosition)))
        {
            Propose(card, expand: true);
        }

        void Propose(PlayerCard starter, bool expand)
        {
            var position = starter.m_DefensePosition;
            var best = candidates.Where(card => rating(card, position, expand) > 0)
                .OrderByDescending(card => rating(card, position, expand)).FirstOrDefault();
            if (best is { IS_ACE_PLAYER: false } && !starter.IS_ACE_PLAYER
                && starter.GetOverAll() < rating(best, position, false))
            {
                m_AutoSwapBatterCardList.Add(new(starter, PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER, best, position));
                candidates.Remove(best);
            }
        }
    }

    /// <summary>Looks for a better and rested pitcher for every slot of the rotation.</summary>
    public void CalcAutoSwapPitcherCardList()
    {
        m_AutoSwapPitcherCardList.Clear();
        var candidates = new Queue<PlayerCard>(
            m_InvenCardList.Where(card => card.GetPitcherOverAllWithRestCount() > 0)
                .OrderByDescending(card => card.GetOverAll()));
        foreach (var starter in m_EquipPitcherCardList)
        {
            if (candidates.TryPeek(out var best) && starter.GetOverAll() < best.GetOverAll())
            {
                m_AutoSwapPitcherCardList.Add(
                    new(starter, PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, candidates.Dequeue(), DEF_POSITION.ePDP_PITCHER));
            }
        }
    }

    /// <summary>Joins both lists of proposals and returns their number.</summary>
    public int CalcAutoSwapAllCardList()
    {
        m_AutoSwapCardList.Clear();
        m_AutoSwapCardList.AddRange([.. m_AutoSwapBatterCardList, .. m_AutoSwapPitcherCardList]);
        return m_AutoSwapCardList.Count;
    }

    /// <summary>Whether there is no proposal for the position yet.</summary>
    public bool CheckSwapPositionBatter(DEF_POSITION pos) =>
        m_AutoSwapBatterCardList.TrueForAll(swap => swap.Change_Position != pos);

    /// <inheritdoc cref="CheckSwapPositionBatter"/>
    public bool CheckSwapPositionPitcher(DEF_POSITION pos) =>
        m_AutoSwapPitcherCardList.TrueForAll(swap => swap.Change_Position != pos);

    /// <summary>Whether the inventory holds a better pitcher than this one.</summary>
    public bool IsSwapPitcherCard(PlayerCard targetCard) =>
        m_InvenCardList.Exists(card => card.IsPitcher && card.GetOverAll() > targetCard.GetOverAll());

    /// <summary>Whether the card's player is new to the lineup and better than the one who plays his position.</summary>
    public bool IsSwapEquipBatterCard(PlayerCard targetCard) =>
        FindEquipBatterCard(targetCard.TBL_CARD_ID) is null
        && m_EquipBatterCardList.Find(card => card.m_DefensePosition == targetCard.m_BaseInfo.m_MainPosition) is { } holder
        && holder.GetOverAll() < targetCard.GetOverAll();

    /// <summary>Whether the card's player is new to the rotation and better than one of its pitchers.</summary>
    public bool IsSwapEquipPitcherCard(PlayerCard targetCard) =>
        FindEquipPitcherCard(targetCard.TBL_CARD_ID) is null
        && m_EquipPitcherCardList.Exists(card => card.GetOverAll() < targetCard.GetOverAll());
}
