/*
 * Feeds invented pack contents straight into the game's item manager and network handler, then
 * looks at the screens that show them. With two arguments it only saves a strip of pictures of one
 * opening. Otherwise it goes through a large pack, two small ones, a card-by-card reveal, the
 * shop's offer, the reward slots and the swap button. These steps share the item manager and the
 * current screen, so their order matters: whoever opens another pack first destroys the pack
 * screen that is still there.
 */
using Longball.Game.Screens.Shop;

namespace Longball.Play;

/// <summary>
/// Packs without a server: on offer, waiting in a slot, and opened. <c>./scene PackLooks PACK GRADE</c> saves many pictures of
/// one opening: 7104 5 is a Star Pack whose best card is a Legend.
/// </summary>
internal sealed class PackLooksScene : GameScene
{
    /// <summary>
    /// Number of the last card drawn. It serves as the card's id and also picks the player, and it
    /// keeps rising through all packs of the scene, so no id comes twice.
    /// </summary>
    private int _cards = 100;

    protected override void Run()
    {
        HPlayManager.Boot();
        DressTeam();
        if (Arguments is [var pack, var best])
        {
            DrawStrip(uint.Parse(pack), byte.Parse(best));
            return;
        }

        // Thirteen grades follow the pack's number. With the gold that OpenScreen adds, this makes
        // the fourteen tiles checked below.
        OpenScreen(7104, 3, 2, 1, 2, 3, 1, 2, 4, 1, 1, 2, 1, 5);
        KOV.ITEM_MANAGER.m_OpenedPackItemList[1].m_OverCount = 3;
        Until("the pack can be tapped", () => !UI.IsLocked);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Until("the scene of the best player begins", () => World.Find("Timeline_TradePlayer1") is not null);
        Seconds(0.5f);
        // Escape only skips the scene and leaves the player's card open. The Enter further down
        // closes that card and leads on to the list.
        Press(Keys.Escape);
        Frames(2);
        Check("a key skips the scene and shows the player's card", UI.BackButton == BTC_TYPE2.eBTC_OPEN_PACK_MAIN_CARD_CLOSE);
        Seconds(0.7f);
        Shot("pack-skipped");
        Press(Keys.Enter);
        Until("the list of the pack's contents opens", () => UI.BackButton == BTC_TYPE2.eBTC_OPEN_PACK_CLOSE);
        Frames(2);
        Check("the list has music", SoundManager.Instance.IsPlay(SOUND_TYPE.eST_BGM));
        Seconds(3);
        Shot("pack-list");
        Check("the list has fourteen tiles", World.Find("Item_Group")!.Children.Length == 14);
        Tap("Item_Group/PackTile/Card/Face/Button");
        Seconds(0.7f);
        Shot("pack-player");
        Press(Keys.Escape);
        OpenSmallPack("one", 3);
        OpenSmallPack("two", 4, 1);
        Offer();
        ShowOneByOne();
        FillSlots();
        SwapPlayers();
    }

    private void OpenSmallPack(string name, params byte[] grades)
    {
        UI.DestroyUIGroup(TPUI2_GROUP.eT2G_OPEN_PACK2);
        OpenScreen(7103, grades);
        // Without the gold only the players remain, so the pictures show how one or two cards are
        // laid out.
        KOV.ITEM_MANAGER.m_OpenedPackItemList.RemoveAll(entry => entry.m_Type == ITEM_TYPE2.E_GOLD);
        Until("the pack can be tapped", () => !UI.IsLocked);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        // The back button tells which view is up. It changes either to the best player's card,
        // which Enter then closes, or to the list itself.
        Until("the pack shows its players", () => UI.BackButton != BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        if (UI.BackButton == BTC_TYPE2.eBTC_OPEN_PACK_MAIN_CARD_CLOSE)
        {
            Press(Keys.Enter);
        }

        Seconds(2);
        Shot($"pack-{name}");
    }

    /// <summary>Reveals a pack card by card, which no screen does yet.</summary>
    private void ShowOneByOne()
    {
        UI.DestroyUIGroup(TPUI2_GROUP.eT2G_OPEN_PACK2);
        OpenScreen(7103, 1, 5);
        Until("the pack screen takes input", () => !UI.IsLocked);
        var screen = (TPUI2Group_OpenPack2)UI.CURR_UI!;
        // The loop covers the gold too: one entry for it and two for the cards. Input must be free
        // again 0.1 seconds after each reveal, or the next could not follow.
        for (int i = 0; i < KOV.ITEM_MANAGER.m_OpenedPackItemList.Count; i++)
        {
            screen.SetOpenDelay(i);
            Seconds(0.1f);
            Check("the next card can be shown", !UI.IsLocked);
        }

        Check("the last card is the Legend", TextAt("TextInfo/Name") == GameUtil.GetGradeName(5));
        Shot("pack-one-by-one");
    }

    private void Offer()
    {
        // The balance is set to the exact price, so the check fails if the popup demands more gems
        // than the price. The second item reuses the same popup, which must work out anew whether
        // it can be bought.
        Account.CASH = 480;
        TPU2_RewardPackagePopup popup = UI.CURR_UI!.Open(new TPU2_RewardPackagePopup());
        popup.FillData(KOV.TBL.Get<SI2ShopTBL>().GetItem(41003)!);
        Seconds(0.4f);
        Shot("pack-offer");
        Check("a pack for 480 gems can be bought with 480 gems", popup.ENABLE_BUY);
        popup.FillData(KOV.TBL.Get<SI2ShopTBL>().GetItem(41004)!);
        Check("a dearer pack cannot be bought with 480 gems", !popup.ENABLE_BUY);
        popup.Close();
    }

    /// <summary>Slots for packs won in versus play, which the lobby does not show yet.</summary>
    private void FillSlots()
    {
        SceneObject page = Template.Load("Pieces/Backdrop", UI.HIGH_UI_ROOT)!;
        PACKAGE_SLOT_STATE[] states = [PACKAGE_SLOT_STATE.E_LOCKED, PACKAGE_SLOT_STATE.E_UNLOCK_START, PACKAGE_SLOT_STATE.E_OPEN];
        // The three slots differ only in state and index. They stand 180 apart, at -270, -90 and
        // 90, which leaves 270 for the slot for wins. The list counts from 0 but m_Index from 1.
        foreach ((int i, PACKAGE_SLOT_STATE state) in states.Index())
        {
            KOV.ITEM_MANAGER.SetPackageSlotItem(i, new()
            {
                m_Index = i + 1, m_ItemID = 7102, m_ItemLv = 2, m_PackageGrade = 2, m_State = state, m_RemainSec = 5400,
            });
            var slot = new UI_ELEMENT_REWARD_PACKAGE();
            slot.SetUIObject(Place(page, "RewardSlot", i * 180 - 270));
            slot.FillData(KOV.ITEM_MANAGER.m_PackageSlotItemList[i]);
        }

        Check("half the time costs half the gems", TextAt("OpenGemGroup/Text_Cash") == "8");

        KOV.ITEM_MANAGER.SetPackageSlotItem(HItemManager.WINBALL_PACKAGE_SLOT, new() { m_Index = 7, m_Count = 4 });
        KOV.ITEM_MANAGER.AddWinBallPackageSlot();
        var wins = new UI_ELEMENT_REWARD_PACKAGE_WINBALL();
        wins.SetUIObject(Place(page, "WinBallSlot", 270));
        wins.FillData_WinBallPackage(KOV.ITEM_MANAGER.m_PackageSlotItemList[HItemManager.WINBALL_PACKAGE_SLOT]);
        Frames();
        Check("the slot shows three wins of five", TextAt("Slider_Timer/Text") == "3/5");
        Shot("pack-slots");

        TPU2_RewardPackagePopup popup = UI.CURR_UI!.Open(new TPU2_RewardPackagePopup());
        // Entry 1 is the slot whose unlocking has started, with 5400 seconds left, so the popup
        // must show a timer and the same price of 8 gems as the slot.
        popup.FillData(KOV.ITEM_MANAGER.m_PackageSlotItemList[1]);
        Check(
            "the popup opens the pack at once for the gems that the slot shows",
            TextAt("UseGemBtn/Price/Text") == "8" && Shows("Panel/TimerGroup"));
        popup.Close();
    }

    /// <summary>
    /// Checks the button that puts better players from a pack into the line-up. The game itself does not show this button yet.
    /// </summary>
    private void SwapPlayers()
    {
        // The list is built by hand on a template of its own, so no pack has to be opened.
        // AutochangeComplete is called directly too, in place of a real swap.
        var list = new TPU2_OpenPackResult();
        list.SetUIObject(Template.Load("_NR/UI/Prefabs/UIGroup/OpenPack/PackResult", UI.HIGH_UI_ROOT)!);
        Check("the swap button is hidden at first", !Shows("Btn_AutoChange"));
        list.ShowAutochangeBTC(true);
        Check("the swap button can be tapped", World.Find("Btn_AutoChange")!.Get<Button>()!.Interactable);
        list.AutochangeComplete();
        Check(
            "the swap button can be tapped only once",
            !World.Find("Btn_AutoChange")!.Get<Button>()!.Interactable && TextAt("Btn_AutoChange/Text") == Texts.AutoSwapped);
    }

    private static SceneObject Place(SceneObject page, string layout, float x)
    {
        // The layout's root must have a RectTransform, or the cast throws.
        SceneObject slot = Template.Load($"Jq_Sample/New/Lobby/{layout}", page)!;
        ((RectTransform)slot.Transform).AnchoredPosition = new(x, 0);
        return slot;
    }

    private void DrawStrip(uint pack, byte best)
    {
        // Listens before the screen opens, so that its first sounds are printed too. Their times
        // help to match sounds with pictures.
        SoundManager.Instance.Played += clip => Console.WriteLine($"{Clock.ClipTime:F2} {clip}");
        OpenScreen(pack, 1, 2, 1, 3, 2, best);
        // Pictures are 0.1 seconds apart: 26 cover 2.6 seconds of the pack's entrance, and 95
        // cover 9.5 seconds of its opening.
        Strip("in", 26);
        Until("the pack can be tapped", () => !UI.IsLocked);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Strip("open", 95);
    }

    private void OpenScreen(uint pack, params byte[] grades)
    {
        // Everything the screen shows is in place before it opens. Clearing comes first, or the
        // last pack's items would stay in the list. The cards go through the handler for the
        // server's answer, as no server is there to send them.
        HItemManager items = KOV.ITEM_MANAGER;
        items.ClearPackItemList();
        items.InsertPackItem(ITEM_TYPE2.E_GOLD, 2, 4500, isNew: false);
        KOV.NET_CLIENT._ANS_PACKAGE_DATA(new([.. grades.Select(Draw)], []));
        items.m_OpenedPackTBLID = pack;
        items.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_QUICK_MATCH_REWARD, 0, useGem: false, id: 0);
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2);
    }

    private PackageCard Draw(byte grade)
    {
        // Takes one of the first seven pitchers of the grade, so the table needs seven for each
        // grade used, or ElementAt throws. The first card is number 101, and 101 % 7 = 3 picks the
        // fourth pitcher. Cards of one grade whose numbers lie seven apart show the same player:
        // in the first pack, 104 and 111 are both grade 2 and both give 6.
        NM_PLAYER_CARD_BASE pitcher = KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .Where(row => row.m_Grade == grade && row.m_MainPosition == DEF_POSITION.ePDP_PITCHER).ElementAt(++_cards % 7);
        var head = new CardHead((byte)PLAYERCARD_SLOT_TYPE.ePCT_INVEN, _cards, (int)pitcher.m_UID, [0, 0, 0]);
        return new() { Head = head, SkillPoints = [], Grade = grade, Level = 1, Added = 1 };
    }

    private void Strip(string name, int count)
    {
        for (int i = 0; i < count; i++)
        {
            Seconds(0.1f);
            TestScene.Shot($"pack-{name}-{i:D2}");
        }
    }
}
