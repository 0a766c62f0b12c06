/*
 * Keeps each owned card in a dictionary by unique id and, if its slot type has a list, in that
 * list too, where m_SlotIndex is the card's place. AddPlayerCard takes a card object from the
 * cache, fills it and enters it in both; DeletePlayerCard and Clear undo this and hand the object
 * back. Code that moves or removes cards must therefore keep the dictionary, the lists, m_CardType
 * and m_SlotIndex in step. Lookups by id use the dictionary, lookups by place use the list that
 * ListOf picks.
 */
namespace Longball.Game.Cards;

/// <summary>
/// Owns the user's cards, as the server sends them: each is in the lineup, the rotation or the inventory. Queries for lists of
/// cards return the same object, which the next query fills anew.
/// </summary>
public sealed partial class HPlayerCardManager
{
    private const int StartingBatters = (int)PLAYERCARD_COUNT.E_START_BATTER;
    private const int StartingPitchers = (int)PLAYERCARD_COUNT.E_START_PITCHER;

    public uint m_AcePlayerCardUID;
    public INVEN_SORT_TYPE m_InvenBatterSortType, m_InvenPitcherSortType;

    private readonly OrderedDictionary<uint, PlayerCard> m_AllCardList = [];
    private readonly List<PlayerCard> m_EquipPitcherCardList = [];
    private readonly List<PlayerCard> m_EquipBatterCardList = [];
    private readonly List<PlayerCard> m_InvenCardList = [];
    private readonly List<PlayerCard> m_ReturnPlayerList = [];
    private PlayerCard? m_pAcePlayerCard;

    public bool IS_LOAD_DATA { get; private set; }
    public PlayerCard? LOBBY_PLAYER_CARD { get; private set; }
    public PlayerCard? ACE_PLAYERCARD => GetPlayerCardByUID(m_AcePlayerCardUID);

    /// <summary>
    /// Evaluated anew at each enumeration, batters first and then pitchers, so an index into it
    /// shifts when the lineup grows or shrinks.
    /// </summary>
    private IEnumerable<PlayerCard> LineupAndRotation => m_EquipBatterCardList.Concat(m_EquipPitcherCardList);

    public void Clear()
    {
        // This must run before the dictionary is emptied: it also holds cards whose slot type has
        // no list.
        foreach (var card in m_AllCardList.Values)
        {
            KOV.TBAE_CACHE.PushTBAECache(card);
        }

        m_AllCardList.Clear();
        m_EquipPitcherCardList.Clear();
        m_EquipBatterCardList.Clear();
        m_InvenCardList.Clear();
        ClearReturnPlayerList();
        ClearAutoSwapCardList();
        m_pAcePlayerCard = LOBBY_PLAYER_CARD = null;
    }

    /// <summary>
    /// Builds a card and appends it to its list. If the card is owned already, only its count of duplicates changes.
    /// </summary>
    public PlayerCard? AddPlayerCard(MAKE_PLAYERCARD_INFO makeCardInfo)
    {
        // A known id never makes a second object, so references that others hold to the card stay
        // valid.
        if (GetPlayerCardByUID(makeCardInfo.m_CardUID) is { } held)
        {
            return UpdateCount(held, makeCardInfo);
        }

        var card = KOV.TBAE_CACHE.PopTBAECache<PlayerCard>();
        if (!card.Initialize(makeCardInfo.m_TblCardID))
        {
            // The card is in no list yet, so handing it back is all the cleanup needed.
            KOV.TBAE_CACHE.PushTBAECache(card);
            return null;
        }

        IS_LOAD_DATA = true;
        card.Apply(makeCardInfo);
        m_AllCardList.Add(card.m_UniqueID, card);
        // Despite its name, m_AceCardUID is compared with a table id. The matching card's unique
        // id is stored, since ACE_PLAYERCARD looks it up by that key.
        if (card.TBL_CARD_ID == KOV.ACCOUNT.m_AccountInfo.m_AceCardUID)
        {
            m_AcePlayerCardUID = card.m_UniqueID;
        }

        if (ListOf(card.m_CardType) is { } list)
        {
            // Read the count before adding: with three cards in the list, the new one gets index
            // 3, which is its place.
            card.m_SlotIndex = list.Count;
            list.Add(card);
        }

        return card;
    }

    /// <summary>Removes a card from the inventory. Call <see cref="RefreshInvenSlotIndex"/> after the last one.</summary>
    public void DeletePlayerCard(uint cardUID)
    {
        if (GetPlayerCardByUID(cardUID) is not { } card)
        {
            return;
        }

        // Cards in the lineup or rotation are refused, so those lists never lose a card here.
        if (card.m_CardType != PLAYERCARD_SLOT_TYPE.ePCT_INVEN)
        {
            Log.Error("DeletePlayerCard cardType is not INVEN");
            return;
        }

        // Later cards keep their old index for now: removing place 1 of 0, 1, 2 leaves 0 and 2
        // until the list is renumbered.
        m_InvenCardList.Remove(card);
        m_AllCardList.Remove(cardUID);
        // The object returns to the cache below, so the lobby must not go on pointing to it.
        if (LOBBY_PLAYER_CARD == card)
        {
            LOBBY_PLAYER_CARD = null;
        }

        KOV.TBAE_CACHE.PushTBAECache(card);
    }

    public void RefreshInvenSlotIndex() => Renumber(m_InvenCardList);

    public PlayerCard? GetPlayerCardByUID(uint cardUID) => m_AllCardList.GetValueOrDefault(cardUID);

    public PlayerCard? FindCardUID(uint cardUID) => GetPlayerCardByUID(cardUID);

    /// <summary>
    /// Remembers the first match in the lineup until Clear. A miss is not remembered, so the next
    /// call searches again.
    /// </summary>
    public PlayerCard? GetAcePlayerCard() => m_pAcePlayerCard ??= m_EquipBatterCardList.Find(card => card.IS_ACE_PLAYER);

    public bool FindHaveCard(PlayerCard card) => m_AllCardList.ContainsKey(card.m_UniqueID);

    public bool FindHaveCard_By_Tbl(uint cardTblID) => GetPlayerCardByTBL(cardTblID) is not null;

    /// <summary>
    /// Scans the cards one by one; if several share a table id, the first in dictionary order wins.
    /// </summary>
    public PlayerCard? GetPlayerCardByTBL(uint cardTblID) =>
        m_AllCardList.Values.FirstOrDefault(card => card.TBL_CARD_ID == cardTblID);

    /// <summary>A player's look from the tables; null if a table has no row for the player.</summary>
    public PlayerCostumeData? GetPlayerCostumeData(uint cardTblID)
    {
        if (KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(cardTblID) is not { } player
            || KOV.TBL.Get<SI2PlayerLookTBL>().FindFromTBL(cardTblID) is not { } row)
        {
            return null;
        }

        var look = new PlayerCostumeData();
        look.DefaultSetting(player, row);
        return look;
    }

    /// <summary>
    /// Null if the type has no list, or if the index is negative or past the end.
    /// </summary>
    public PlayerCard? GetPlayerCard(PLAYERCARD_SLOT_TYPE type, int slotIndex) => ListOf(type)?.ElementAtOrDefault(slotIndex);

    /// <summary>One of the three starters, or today's pitcher for any other index.</summary>
    public PlayerCard? GetEquipPitcherCard(int index) =>
        index is >= 0 and < StartingPitchers ? m_EquipPitcherCardList.ElementAtOrDefault(index) : GetTodayPitcherCard();

    /// <summary>
    /// The first pitcher in rotation order who needs no rest; null if all are resting.
    /// </summary>
    public PlayerCard? GetTodayPitcherCard() => m_EquipPitcherCardList.Find(card => card.m_RestCount == 0);

    /// <summary>
    /// Checks the rotation only, and is true when it is empty.
    /// </summary>
    public bool CheckLineUPPlayerPhoto() => m_EquipPitcherCardList.TrueForAll(HasPhoto);

    public void ResetPlayerCardData()
    {
        foreach (var card in LineupAndRotation)
        {
            card.RefreshPlayerData();
        }
    }

    private static bool HasPhoto(PlayerCard card) => KOV.DB_MANAGER.IsExistPlayerImage(card);

    private static void Renumber(List<PlayerCard> cards)
    {
        foreach (var (place, card) in cards.Index())
        {
            card.m_SlotIndex = place;
        }
    }

    /// <summary>
    /// Overwrites the count instead of adding to it: 5 held and 7 sent gives 7. If the table ids
    /// differ, the held card stays unchanged and the caller gets null.
    /// </summary>
    private static PlayerCard? UpdateCount(PlayerCard held, MAKE_PLAYERCARD_INFO info)
    {
        if (held.TBL_CARD_ID != info.m_TblCardID)
        {
            Log.Error($"{info.m_CardUID}  ]   findCard.TBL_CARD_ID != makeCardInfo.m_TblCardID  "
                + $"원래카드 : {held.TBL_CARD_ID} , 새카드 : {info.m_TblCardID}");
            return null;
        }

        held.m_Count = info.m_CardCount;
        return held;
    }

    /// <summary>
    /// Null means a type without a list; AddPlayerCard then enters the card in the dictionary
    /// alone.
    /// </summary>
    private List<PlayerCard>? ListOf(PLAYERCARD_SLOT_TYPE type) => type switch
    {
        PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER => m_EquipPitcherCardList,
        PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER => m_EquipBatterCardList,
        PLAYERCARD_SLOT_TYPE.ePCT_INVEN => m_InvenCardList,
        _ => null,
    };
}
