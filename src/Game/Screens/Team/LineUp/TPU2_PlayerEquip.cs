/*
 * Runs the line-up page around three fields: m_Clicked for the card whose menu is open, and
 * m_Leaving and m_Coming for a swap. Clicks on tiles arrive with a card id and either choose a
 * card or complete a pair, which opens the comparison popup. Other buttons act on the clicked card
 * and are offered to Choose, Grow and SharePoints in turn. Mark is the way to set or clear a swap,
 * and RefreshMarks then brings heading, tiles and menus into line. After the server has confirmed
 * a swap, the cards change places and EquipChangeComplete refills the page.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>
/// The line-up: the user's own player and his pitchers, above the bench. A click on a card opens its menu. To swap two cards, the
/// menu marks one, and a click picks the other.
/// </summary>
public sealed partial class TPU2_PlayerEquip : TeamPage
{
    /// <summary>
    /// A bench of 4 cards gets 2 empty tiles, and one of 9 gets none. ChooseCard relies on there
    /// being at least one tile.
    /// </summary>
    private const int MinTiles = 6;

    private readonly TeamModel m_Model;
    /// <summary>
    /// The details popup holds this same object, so it must be cleared and refilled, not replaced.
    /// </summary>
    private readonly STAT_REDIST m_StartRedist = new();
    private readonly TPU2_PlayerDetailPopup m_DetailPopup;
    private readonly TPU2_EquipPlayer_Change_Popup m_EquipChangePopup = new();
    private readonly TPU2_Emit_Player_Popup m_EmitPlayerPopup = new();
    private readonly TPU2_CustomizeBuy_Popup m_Question = new();
    /// <summary>
    /// The user's own player is at 0 and the pitchers follow, so pitcher slot n is tile n + 1.
    /// </summary>
    [At("PlayerSlotGroup/Slot_{Batter,Pitcher1,Pitcher2,Pitcher3}")]
    private readonly HEquipPlayer[] m_EquipPlayerUIList = [];

    [At("PlayerSlotGroup/PointsLeft")] private readonly CountBadge m_PointsLeft = null!;
    [At("CardInvenSlotGroup/Filler")] private readonly HInvenEquipPlayerFiller m_InvenFiller = null!;
    [At("CardInvenSlotGroup/SortBtn")] private readonly DropDown m_Sort = null!;
    [At("CardInvenSlotGroup/Heading")] private readonly Text m_Heading = null!;
    [At("EquipMenu")] private readonly TileMenu m_EquipMenu = null!;
    [At("InvenMenu")] private readonly TileMenu m_InvenMenu = null!;
    [At("EquipMenu/Replace")] private readonly SceneObject m_Replace = null!;
    [At("InvenMenu/Release")] private readonly SceneObject m_Release = null!;
    private RectTransform m_BenchArea = null!;

    /// <summary>The card that the menu and the details are about.</summary>
    private PlayerCard? m_Clicked;

    // The two cards of a swap, each null until it is picked.
    private PlayerCard? m_Leaving, m_Coming;

    public TPU2_PlayerEquip(TeamModel model)
    {
        m_Model = model;
        m_DetailPopup = new TPU2_PlayerDetailPopup(m_StartRedist);
    }

    public override bool HasSelection => (m_Clicked ?? m_Leaving ?? m_Coming) is not null;

    private static HPlayerCardManager Cards => KOV.PLAYERCARD_MANAGER;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    private RectTransform Rect => (RectTransform)Root.Transform;

    /// <summary>
    /// Put together anew at each use, so that it follows the bench rows that are in sight at that
    /// moment.
    /// </summary>
    private IEnumerable<HEquipPlayer> Tiles => m_EquipPlayerUIList.Concat(m_InvenFiller.RowsInSight);

    public override void FillData()
    {
        m_EquipPlayerUIList[0].Initialize(Cards.ACE_PLAYERCARD, bHaveEvent: true);
        ShowPointsLeft();
        // One less than the tiles, because the first belongs to the user's own player. A slot is
        // open up to and including m_btPitcherSlotOpen: with 1, slots 0 and 1 are open and slot 2
        // is closed.
        for (int slot = 0; slot < m_EquipPlayerUIList.Length - 1; slot++)
        {
            m_EquipPlayerUIList[slot + 1].Initialize(
                Cards.GetPlayerCard(PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, slot),
                bHaveEvent: true,
                ActiveSlot: slot <= Account.m_btPitcherSlotOpen);
            m_EquipPlayerUIList[slot + 1].ShowNote(Tour.StageHeldBy(slot));
        }

        m_Sort.Options = GameUtil.GetInvenSortNames();
        // Set silently, since a reported change would make OnValueChange refill and scroll the
        // bench.
        m_Sort.SetSilently((int)Cards.m_InvenPitcherSortType);
        FillInvenPlayerList();
        ReleaseMarks();
    }

    public override void ClearSelection() => ReleaseMarks();

    /// <summary>Closes the popup and refills the page after a swap.</summary>
    public void EquipChangeComplete()
    {
        m_EquipChangePopup.Close();
        FillData();
    }

    public override bool OnClick(Control iButton, int iValue)
    {
        // The click carries the card's id as an int, which is cast back to uint for the search.
        // Without a matching card the click is not handled.
        if (iButton is not (Control.eBTC_EQUIP_PLAYER_CLICK or Control.eBTC_INVEN_PLAYER_CLICK)
            || Cards.FindCardUID((uint)iValue) is not { } card)
        {
            return false;
        }

        switch (iButton)
        {
            // The user's own player can't be swapped, so a click on him falls through to
            // ChooseCard, which drops the swap. So does a click on a second bench card while
            // m_Coming is set.
            case Control.eBTC_EQUIP_PLAYER_CLICK when m_Coming is not null && !card.IS_ACE_PLAYER:
                Exchange(card, m_Coming);
                break;
            case Control.eBTC_INVEN_PLAYER_CLICK when m_Leaving is not null: Exchange(m_Leaving, card); break;
            default: ChooseCard(card); break;
        }

        return true;
    }

    public override bool OnClick(Control iButton)
    {
        // Tested before the clicked card, because Mark has set m_Clicked to null by the time a
        // swap is confirmed.
        if (iButton == Control.eBTC_EQUIP_CHANGE_PLAYER && m_Leaving is not null && m_Coming is not null)
        {
            REQ_TEAMCARD_SWAP(m_Leaving, m_Coming);
            return true;
        }

        // The first handler that returns true ends the chain; each of them returns false for
        // buttons it doesn't know.
        return m_Clicked is { } card && (Choose(iButton, card) || Grow(iButton, card) || SharePoints(iButton, card));
    }

    public override bool OnValueChange(Control iControl, string text)
    {
        if (iControl != Control.eBTC_INVEN_PLAYER_SORT_INVEN)
        {
            return false;
        }

        // Stored before the refill, which reads the order from here.
        Cards.m_InvenPitcherSortType = (INVEN_SORT_TYPE)m_Sort.Selected;
        ReleaseMarks();
        FillInvenPlayerList();
        m_InvenFiller.GoToListItem(0);
        return true;
    }

    protected override void OnBind()
    {
        m_HasGrown = false;
        // Tiles 2 and 3 are pitcher slots 1 and 2. The first pitcher slot gets no star count.
        m_EquipPlayerUIList[2].m_StarsNeeded?.Value = $"{SharedRules.StarsForPitcherSlot(1)}";
        m_EquipPlayerUIList[3].m_StarsNeeded?.Value = $"{SharedRules.StarsForPitcherSlot(2)}";
        m_BenchArea = (RectTransform)m_InvenFiller.Owner.Transform;
        // Rows filled later, for instance while scrolling, get their marks through this call;
        // RefreshMarks reaches only the rows in sight.
        m_InvenFiller.m_Mark = ShowMarks;
    }

    /// <summary>
    /// Placed again on each update, so that the menu stays with its tile when the bench scrolls.
    /// </summary>
    protected override void OnUpdate() => PlaceMenu();

    private void ShowPointsLeft() => m_PointsLeft.Show(Cards.GetAcePlayerCard()?.GetPointsLeft() ?? 0);

    private void FillInvenPlayerList()
    {
        // Emptied first, or the cards would be listed twice. The empty tiles go in last, so that
        // they stand behind the real cards.
        m_InvenFiller.Clear();
        Cards.FillInvenPlayerData(m_InvenFiller, Cards.m_InvenPitcherSortType);
        m_InvenFiller.FillUp(MinTiles);
        m_InvenFiller.RefreshItems();
    }

    private bool Choose(Control button, PlayerCard card)
    {
        switch (button)
        {
            // In the line-up, this button marks a card to be swapped out. Giving up a card for
            // gold is handled in Grow.
            case Control.eBTC_EQUIP_PLAYER_RELEASE_CLICK: Mark(leaving: card); return true;
            case Control.eBTC_INVEN_PLAYER_EQUIP_CLICK: Mark(coming: card); return true;
            case Control.eBTC_EQUIP_PLAYER_INFO_CLICK or Control.eBTC_INVEN_PLAYER_INFO_CLICK: ShowDetails(card); return true;
            default: return false;
        }
    }

    /// <summary>Opens a card's menu, and shows the card's player as the figure. A second click closes the menu.</summary>
    private void ChooseCard(PlayerCard card)
    {
        // Compared before ReleaseMarks, which sets m_Clicked to null.
        bool again = card == m_Clicked;
        ReleaseMarks();
        if (!again)
        {
            m_Clicked = card;
            m_Model.ShowCard(card);
            // Real cards come before empty tiles, so an empty first tile means that the bench has
            // no card to offer.
            m_Replace.SetActive(!card.IS_ACE_PLAYER && m_InvenFiller.ITEM_LIST[0].m_PlayerData is not null);
            m_Release.SetActive(card.IsReleasable);
            // Done before RefreshMarks, so that the card's tile can be found among the rows in
            // sight.
            m_InvenFiller.Reveal(place => place.m_PlayerData == card);
        }

        RefreshMarks();
    }

    /// <summary>
    /// Sets all three fields at once, and an argument left out becomes null. A clicked card and a
    /// swap therefore never exist together.
    /// </summary>
    private void Mark(PlayerCard? leaving = null, PlayerCard? coming = null)
    {
        m_Clicked = null;
        m_Leaving = leaving;
        m_Coming = coming;
        RefreshMarks();
    }

    private void ReleaseMarks() => Mark();

    private void RefreshMarks()
    {
        m_Heading.Value = m_Leaving is not null ? Texts.ChooseFromBench
            : m_Coming is not null ? Texts.ChooseFromLineUp
            : Texts.Bench;
        foreach (HEquipPlayer tile in Tiles)
        {
            ShowMarks(tile);
        }

        PlaceMenu();
    }

    private void ShowMarks(HEquipPlayer tile)
    {
        // Empty tiles have no card, and the marked cards may be null too; without the null test,
        // null would equal null and empty tiles would be marked.
        tile.SetActiveSelect(tile.m_pCard is not null && tile.m_pCard == m_Clicked);
        tile.SetActiveCheck(tile.m_pCard is not null && (tile.m_pCard == m_Leaving || tile.m_pCard == m_Coming));
    }

    private void PlaceMenu()
    {
        // Null if no card is clicked or its tile has scrolled out of sight; then neither menu gets
        // a tile.
        HEquipPlayer? tile = m_Clicked is null ? null : Tiles.FirstOrDefault(tile => tile.m_pCard == m_Clicked);
        bool onBench = m_Clicked?.m_CardType == PLAYERCARD_SLOT_TYPE.ePCT_INVEN;
        // At most one menu gets the tile. The bench menu is placed within the bench area, the
        // other within the whole page.
        m_EquipMenu.ShowAbove(onBench ? null : tile, Rect);
        m_InvenMenu.ShowAbove(onBench ? tile : null, m_BenchArea);
    }

    private void ShowDetails(PlayerCard card)
    {
        Open(m_DetailPopup, closed: OnDetailsClosed);
        RefreshEquipPlayerInfo(card);
    }

    /// <summary>Refills the details, and takes back the points that were being spent.</summary>
    private void RefreshEquipPlayerInfo(PlayerCard card)
    {
        // For other cards the reserve stays at 0 after this, so AddStat refuses.
        m_StartRedist.Clear();
        if (card.IS_ACE_PLAYER)
        {
            m_StartRedist.SetRedistStat(card);
        }

        m_DetailPopup.FillData(card);
    }

    private void Exchange(PlayerCard leaving, PlayerCard coming)
    {
        // Either card may have been picked first; from here on both are set, which the confirm
        // button needs.
        Mark(leaving, coming);
        // Turns the tile's place into a pitcher slot: tile 2 gives slot 1.
        int place = Array.FindIndex(m_EquipPlayerUIList, tile => tile.m_pCard == leaving) - 1;
        Open(m_EquipChangePopup, closed: ReleaseMarks).FillData(leaving, coming, Tour.StageHeldBy(place));
    }

    /// <summary>
    /// The line-up card is sent first and the bench card second. The answer is read in the same
    /// order, so SecondUid is the card coming in.
    /// </summary>
    private void REQ_TEAMCARD_SWAP(PlayerCard leaving, PlayerCard coming) => Ask<A_TEAMCARD_SWAP>(
        new R_TEAMCARD_SWAP(
            (byte)PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, (int)leaving.m_UniqueID,
            (byte)PLAYERCARD_SLOT_TYPE.ePCT_INVEN, (int)coming.m_UniqueID),
        ANS_TEAMCARD_SWAP,
        (SwapResult.CardNotFound, Texts.CardNotFound), (SwapResult.WrongPlace, Texts.WrongPlace),
        (SwapResult.PlaceClosed, Texts.PlaceClosed), (SwapResult.HoldsStage, Texts.HoldsStage),
        (Result.AnyOther, Texts.SwapFailed));

    private void ANS_TEAMCARD_SWAP(A_TEAMCARD_SWAP answer)
    {
        bool swapped = Cards.Swap(
            (PLAYERCARD_SLOT_TYPE)answer.FirstPlace, (uint)answer.FirstUid, answer.FirstOrder, (DEF_POSITION)answer.FirstPosition,
            (PLAYERCARD_SLOT_TYPE)answer.SecondPlace, (uint)answer.SecondUid, answer.SecondOrder,
            (DEF_POSITION)answer.SecondPosition, (PLAYERCARD_SWAP_TYPE)answer.ChangeType);
        if (swapped && Cards.FindCardUID((uint)answer.SecondUid) is { } coming)
        {
            m_Model.ShowCard(coming);
        }

        // If the photos are in order, or the swap failed here, the page is refilled at once.
        // Otherwise the screen is locked and a photo is requested; the popup then stays open until
        // EquipChangeComplete is called.
        if (!swapped || Cards.CheckLineUPPlayerPhoto())
        {
            EquipChangeComplete();
        }
        else
        {
            KOV.UI_MANAGER.SetUILock(true);
            KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_MAKE_PHOTO_FOR_LINEUP);
        }
    }
}
