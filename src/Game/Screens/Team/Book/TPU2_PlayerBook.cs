/*
 * Keeps one newly initialised card per pitcher in a dictionary keyed by player id, and shows these
 * cards as a sorted list of tiles. FillData builds the dictionary, then fills the list from it; a
 * new sort order only refills the list. A click finds its card by id, selects it, redraws the
 * tiles in sight and sends a refresh command. ShowMarks serves both as the filler's callback and
 * for the redraw after a click, so the two give a tile the same marks.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>
/// The player book: every pitcher of the league, with the stats of a new card. Those that the user owns are in colour, and the 3D
/// figure shows the one last clicked.
/// </summary>
public sealed class TPU2_PlayerBook : TeamPage
{
    private const int MinTiles = 6;

    private readonly Dictionary<uint, PlayerCard> m_AllPlayerDict = [];
    [At("CardInvenSlotGroup/Filler")] private readonly HInvenEquipPlayerFiller m_InvenFiller = null!;
    [At("CardInvenSlotGroup/Hint")] private readonly Text m_Hint = null!;
    [At("CardInvenSlotGroup/SortBtn")] private readonly DropDown m_Sort = null!;
    private INVEN_SORT_TYPE m_InvenPitcherSortType = INVEN_SORT_TYPE.E_OVERALL_UP;

    /// <summary>The card last clicked, which the figure shows.</summary>
    public PlayerCard? m_SelectedPlayerCard { get; private set; }

    public override void FillData()
    {
        m_SelectedPlayerCard = null;
        m_Hint.Value = Texts.AboutBook;
        m_Sort.SetSilently((int)m_InvenPitcherSortType);
        BuildPhotoBookPlayerData();
        FillPlayerList();
    }

    /// <summary>
    /// Returns false, with nothing changed, for other buttons and for an id that is not in the
    /// dictionary.
    /// </summary>
    public override bool OnClick(Control iButton, int iValue)
    {
        if (iButton != Control.eBTC_PHOTOBOOK_PLAYER_CLICK || !m_AllPlayerDict.TryGetValue((uint)iValue, out PlayerCard? card))
        {
            return false;
        }

        m_SelectedPlayerCard = card;
        m_Hint.Value = Icons.FeatOfCard(card.TBL_CARD_ID) is { } feat
            ? Texts.JoinsFor.Format(GameUtil.DescribeFeat(feat))
            : Texts.AboutBook;
        // A click changes marks but not the order, so the tiles are redrawn without refilling the
        // list.
        foreach (HEquipPlayer tile in m_InvenFiller.RowsInSight)
        {
            ShowMarks(tile);
        }

        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_PHOTOBOOK_CLICKED_REFRESH);
        return true;
    }

    public override bool OnValueChange(Control iControl, string text)
    {
        if (iControl != Control.eBTC_PLAYER_BOOK_PLAYER_SORT_INVEN)
        {
            return false;
        }

        // The selected index is cast straight to the sort type, so the names from
        // GetInvenSortNames must be in the order of the enum's values.
        m_InvenPitcherSortType = (INVEN_SORT_TYPE)m_Sort.Selected;
        FillPlayerList();
        return true;
    }

    protected override void OnBind()
    {
        m_Sort.Options = GameUtil.GetInvenSortNames();
        m_InvenFiller.m_Mark = ShowMarks;
    }

    private void BuildPhotoBookPlayerData()
    {
        foreach (NM_PLAYER_CARD_BASE player in KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBaseList())
        {
            // The key check lets FillData run again without making new cards, and keeps Add from
            // throwing on a repeated id.
            if (player.m_MainPosition == DEF_POSITION.ePDP_PITCHER && !m_AllPlayerDict.ContainsKey(player.m_UID))
            {
                var card = new PlayerCard();
                card.Initialize(player.m_UID);
                m_AllPlayerDict.Add(player.m_UID, card);
            }
        }
    }

    private void FillPlayerList()
    {
        m_InvenFiller.SetDataList(HPlayerCardManager.Sorted(m_AllPlayerDict.Values, m_InvenPitcherSortType)
            .Select(card => new EquipPlayer_Data(card) { m_eCardType = LIST_CARD_TYPE.E_PHOTO_BOOK_PITCHER }));
        m_InvenFiller.FillUp(MinTiles);
    }

    private void ShowMarks(HEquipPlayer tile)
    {
        if (tile.m_pCard is { } card)
        {
            tile.SetActiveSelect(card == m_SelectedPlayerCard);
            tile.ShowNote(Icons.FeatOfCard(card.TBL_CARD_ID) is { } feat ? GameUtil.DescribeFeat(feat) : "");
            // The book's cards are its own objects, so ownership is looked up by table id. A tile
            // without a card is left untouched.
            tile.m_ObjActiveGroup.SetGrey(!KOV.PLAYERCARD_MANAGER.FindHaveCard_By_Tbl(card.TBL_CARD_ID));
        }
    }
}
