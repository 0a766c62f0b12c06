/*
 * Tests the gear page with a team of one star batter and items put straight into the inventory by
 * Own. OpenTeamScreen shows the screen and turns to the page, after which clicks and toggles go
 * through the UI manager as they would from the buttons. The selected slot drives the list, the
 * shop tab and the camera together, so the tests check that these follow it and return to their
 * usual state. Each page or tab change needs a short Step, which Turn includes.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The gear page of the team screen.</summary>
public sealed class GearPageTests : GameTest
{
    public GearPageTests()
    {
        HPlayManager.Boot();
        KOV.PLAYERCARD_MANAGER.AddPlayerCard(new MAKE_PLAYERCARD_INFO
        {
            m_CardUID = 1, m_TblCardID = PlayerCard.AceCardID, m_CardType = PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER, m_Level = 1,
        });
        // Brings the team data up to date with the card just added, before a screen reads it.
        KOV.PLAYERCARD_MANAGER.ResetPlayerCardData();
    }

    [Fact]
    public void TheGearListStaysOnItsSlotUntilTheTeamScreenIsReopened()
    {
        Own(1, ITEM_EQUIP_SLOT2.E_BAT, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP);
        Own(2, ITEM_EQUIP_SLOT2.E_BAT, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN);
        Own(3, ITEM_EQUIP_SLOT2.E_SHOES, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN);

        // Item 1 is worn by the team, so the list has only the two items in the inventory.
        Assert.Equal([2u, 3], OpenTeamScreen());
        // The argument is the id of the worn bat. Its slot becomes the filter, and the shoes drop
        // out.
        KOV.UI_MANAGER.OnClick(Control.eBTC_EQUIP_ITEM_CLICK, 1);
        Assert.Equal([2u], Listed);
        // Turning to another page and back must keep the filter. Only destroying the screen clears
        // it.
        Turn(Control.eBTC_EQUIP_PLAYER_PAGE);
        Turn(Control.eBTC_EQUIP_ITEM_PAGE);
        Assert.Equal([2u], Listed);

        KOV.UI_MANAGER.DestroyUIGroup(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Assert.Equal([2u, 3], OpenTeamScreen());
    }

    [Fact]
    public void SelectingAGearSlotScrollsItsListToTheTop()
    {
        Own(1, ITEM_EQUIP_SLOT2.E_BAT, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP);
        // Adds 38 bats, enough for the list to scroll as far as the offset set below.
        for (uint bat = 2; bat < 40; bat++)
        {
            Own(bat, ITEM_EQUIP_SLOT2.E_BAT, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN);
        }

        OpenTeamScreen();
        ScrollView list = KOV.UI_MANAGER.CURR_UI!.Root.GetAllInChildren<HInvenEquipItemFiller>().Single()
            .Owner.Get<ScrollView>()!;
        list.Offset = new(0, 500);
        Step(0.1f);
        // Proves that the list really stays at 500 after a frame. If it were too short and sprang
        // back, the final check for 0 would prove nothing.
        Assert.Equal(500, list.Offset.Y, 1f);
        KOV.UI_MANAGER.OnClick(Control.eBTC_EQUIP_ITEM_CLICK, 1);
        Assert.Equal(0, list.Offset.Y, 1f);
    }

    [Fact]
    public void GearNamesFitTheirLabelsInEveryLanguage()
    {
        Own(1, ITEM_EQUIP_SLOT2.E_BAT, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN);
        OpenTeamScreen();
        SceneObject page = KOV.UI_MANAGER.CURR_UI!.Root;
        SI_ITEM[] gear = [.. KOV.TBL.Get<SI2ItemTBL>().Rows
            .Where(item => item.m_Type is ITEM_TYPE2.E_EQUIPPLAYER or ITEM_TYPE2.E_EMBLEM)];
        List<HEquipItem> tiles = page.GetAllInChildren<HEquipItem>();
        // Only the first and the last tile are measured, since each check runs through all gear in
        // all languages.
        Assert.All([tiles[0], tiles[^1]], tile => CheckNames(tile.m_TextItemName!, gear));
        CheckNames(Template.Load("_NR/UI/Prefabs/Unit/PackTile")!.Require<Text>("Card/Face/ItemCard/Name"), gear);

        // The toggle is switched off without an event, so the shop tab is the only change the page
        // hears about.
        World.Find("TapGroup/MyEquip")!.Get<Toggle>()!.SetSilently(false);
        Turn(Control.eBTC_INVEN_EQUIP_SHOP_CLICK);
        CheckNames(
            page.GetAllInChildren<ShopRankItem>().First().m_TextName,
            gear.Where(item => KOV.TBL.Get<SI2ShopTBL>().GetItemAll(item.m_UID) is not null));
    }

    [Fact]
    public void OfTheClubsEmblemsOnlyOwnedOnesAreListed()
    {
        // The ten club emblems directly follow the blank one, so the blank emblem lies outside the
        // range checked below.
        const uint FirstClub = SharedRules.BlankEmblemItem + 1;
        const uint LastClub = SharedRules.BlankEmblemItem + 10;
        KOV.ITEM_MANAGER.InsertItem(new() { m_UID = 1, m_tblID = LastClub, m_Grade = 1 });
        OpenTeamScreen();
        KOV.UI_MANAGER.OnClick(Control.eBTC_EQUIP_ITEM_CLICK, 1);
        Step(0.1f);
        uint[] listed = [.. World.Find("EmblemGroup/Filler")!.GetAllInChildren<ShopRankItem>()
            .Where(row => row.IsRunning).Select(row => row.m_ShopItemData.m_ItemUID)];
        Assert.Contains(SharedRules.BlankEmblemItem, listed);
        // Nine of the ten club emblems are not owned and must be missing, whereas the blank one is
        // listed without being owned.
        Assert.Equal([LastClub], listed.Where(emblem => emblem is >= FirstClub and <= LastClub));
    }

    /// <summary>The camera moves back while a bat is tried. It returns at a click on a page, a tab or the bat's slot.</summary>
    [Theory]
    [InlineData(Control.eBTC_EQUIP_PLAYER_PAGE)]
    [InlineData(Control.eBTC_PLAYER_BOOK_PAGE)]
    [InlineData(Control.eBTC_INVEN_EQUIP_MY_INVEN_CLICK)]
    [InlineData(Control.eBTC_EQUIP_ITEM_CLICK)]
    public void TheCameraComesBackAfterABatWasTried(Control wayOut)
    {
        Own(1, ITEM_EQUIP_SLOT2.E_BAT, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP);
        OpenTeamScreen();
        KOV.UI_MANAGER.OnClick(Control.eBTC_EQUIP_ITEM_CLICK, 1);
        Toggle mine = World.Find("TapGroup/MyEquip")!.Get<Toggle>()!;
        mine.SetSilently(false);
        Turn(Control.eBTC_INVEN_EQUIP_SHOP_CLICK);
        ShopRankItem bat = KOV.UI_MANAGER.CURR_UI!.Root.GetAllInChildren<ShopRankItem>().First(row => row.IsRunning);
        KOV.UI_MANAGER.OnClick(Control.eBTC_SHOP_RANK_ITEM_CLICK, (int)bat.m_ShopItemData.m_UID);
        // Confirms that trying the bat moved the camera, so that its return below means something.
        Assert.Equal(E_CAMERA_TYPE2.eCT_TEAM_EQUIP2, KOV.GAME_CAMERA.CAMERA_TYPE);

        // A slot is clicked with an item id, while pages and tabs are toggles and need a change
        // event.
        if (wayOut == Control.eBTC_EQUIP_ITEM_CLICK)
        {
            KOV.UI_MANAGER.OnClick(wayOut, 1);
        }
        else
        {
            // The own gear toggle must be on before its event is sent, but stay off when the user
            // leaves by a page.
            mine.SetSilently(wayOut == Control.eBTC_INVEN_EQUIP_MY_INVEN_CLICK);
            Turn(wayOut);
        }

        Assert.Equal(E_CAMERA_TYPE2.eCT_TEAM_EQUIP, KOV.GAME_CAMERA.CAMERA_TYPE);
    }

    [Theory]
    [InlineData(ITEM_EQUIP_SLOT2.E_SHOES, E_CAMERA_TYPE2.eCT_TEAM_EQUIP, true)]
    [InlineData(ITEM_EQUIP_SLOT2.E_UNIFORM_PANTS, E_CAMERA_TYPE2.eCT_TEAM_EQUIP2, true)]
    [InlineData(ITEM_EQUIP_SLOT2.E_BAT_GLOVE, E_CAMERA_TYPE2.eCT_TEAM_EQUIP, false)]
    public void TrousersAndCleatsAreVisibleInBothCameraViews(ITEM_EQUIP_SLOT2 place, E_CAMERA_TYPE2 view, bool legs)
    {
        const float panel = 0.55f;
        Own(1, place, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP);
        OpenTeamScreen();
        KOV.UI_MANAGER.OnClick(Control.eBTC_EQUIP_ITEM_CLICK, 1);
        Assert.Equal(view, KOV.GAME_CAMERA.CAMERA_TYPE);
        // Two rounds cover both views, and the second camera change leads back to the view the
        // slot started with.
        for (int i = 0; i < 2; i++)
        {
            bool near = KOV.GAME_CAMERA.CAMERA_TYPE == E_CAMERA_TYPE2.eCT_TEAM_EQUIP;
            // The origin is the ground under the player. It must appear above the panel, which
            // covers the lower 55 percent, and below the top edge. For gloves this holds only in
            // the far view.
            Assert.Equal(legs || !near, KOV.GAME_CAMERA.MAIN_CAMERA.WorldToViewport(Vector3.Zero).Y is > panel and < 1);
            KOV.UI_MANAGER.OnClick(Control.eBTC_INVEN_EQUIP_CAMERA_CHANGE);
        }

        Turn(Control.eBTC_EQUIP_PLAYER_PAGE);
        Assert.Equal(E_CAMERA_TYPE2.eCT_TEAM_EQUIP, KOV.GAME_CAMERA.CAMERA_TYPE);
        Turn(Control.eBTC_EQUIP_ITEM_PAGE);
        // The other page uses the near camera, and coming back restores the view of the slot still
        // selected.
        Assert.Equal(view, KOV.GAME_CAMERA.CAMERA_TYPE);
    }

    /// <summary>
    /// Ordered by id, so the expected lists do not depend on how the inventory is sorted.
    /// </summary>
    private static IEnumerable<uint> Listed => KOV.ITEM_MANAGER.SortedInventory.Select(item => item.m_BaseInfo.m_UID).Order();

    private static IEnumerable<uint> OpenTeamScreen()
    {
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Step(0.5f);
        Turn(Control.eBTC_EQUIP_ITEM_PAGE);
        return Listed;
    }

    /// <summary>
    /// Puts each name into the real label in every language. A label may shrink its text to fit, so
    /// the fitted size has a lower limit as well.
    /// </summary>
    private static void CheckNames(Text label, IEnumerable<SI_ITEM> gear)
    {
        const float SmallestSize = 16;
        for (SI_LANGUAGE_TYPE language = 0; language < SI_LANGUAGE_TYPE.E_MAX; language++)
        {
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = language;
            foreach (SI_ITEM item in gear)
            {
                label.Value = SI2StringTBL.GetString(item.m_NameStrID);
                Assert.True(
                    label.Flaws == TextFlaws.None && label.FittedSize >= SmallestSize,
                    $"{label.Value} at {label.Owner.Path}: {label.Flaws}, size {label.FittedSize}");
            }
        }
    }

    /// <summary>
    /// Uses the first table row for the slot, so two items for one slot are the same product and
    /// differ only in their id and container.
    /// </summary>
    private static void Own(uint uid, ITEM_EQUIP_SLOT2 slot, EQUIP_ITEM_CONTAINER_TYPE container) =>
        KOV.ITEM_MANAGER.InsertItem(new()
        {
            m_UID = uid,
            m_tblID = KOV.TBL.Get<SI2ItemTBL>().Rows.First(row => row.m_EquipType == slot).m_UID,
            m_Grade = 1,
            m_ContainerType = container,
            m_EquipSlot = (byte)slot,
        });

    /// <summary>
    /// Sends only the event for switching on. The Step gives the page time to react before the
    /// caller looks at it.
    /// </summary>
    private static void Turn(Control toggle)
    {
        KOV.UI_MANAGER.OnValueChange(toggle, true);
        Step(0.1f);
    }
}
