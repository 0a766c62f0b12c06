using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// Dresses the player by taps against the server: every panel of the look page, then the gear. What was bought is there after
/// a restart and in the derby; what was only tried on is not.
/// </summary>
internal sealed class TeamLooksScene : PlateScene
{
    /// <summary>The gold at the start: enough for everything that the scene buys, with little left over.</summary>
    private const int Gold = 6_600;

    private static PlayerCostumeData Look => KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_CostumeInfo;

    private static bool FacesAway => World.Find("Bip001 Head")!.Transform.Forward.Z > 0;

    private static float BatBesideHead =>
        MathF.Abs(World.Find("Bip001 R Hand")!.Transform.Position.X - World.Find("Bip001 Head")!.Transform.Position.X);

    private static bool HoldsHandsUp => World.Find("Bip001 R Hand")!.Transform.Position.Y > HeadHeight - 0.45f;

    private static float HeadHeight => World.Find("Bip001 Head")!.Transform.Position.Y;

    protected override void Run()
    {
        StartInLobby();
        Grant("Wallet.Gold", $"{Gold}");
        Grant("Wallet.Gems", "1000");
        Account.SetBalances(gold: Gold, gems: 1000);
        Seconds(0.5f);
        Tap(Control.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_PAGE);
        Seconds(0.6f);
        Shot("looks-start");

        TryAndLeave();
        ChangeAll();
        ChangeLooks();
        ChangeLetters();
        ChangeForm();
        ChangeEmblem();
        BeRefused();
        ChangeGear();
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);

        string bought = Describe();
        RestartServer();
        Until("the title opens", () => IsCurrent(TPUI2_GROUP.eT2G_LOGO_NETWORK));
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(1);
        Shot("looks-lobby");
        Check($"the server has saved {bought}, not {Describe()}", Describe() == bought);
        EnterStage(1, 1);
        BatUntil("the first pitch is thrown", () => Now == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_THROW);
        Shot("looks-derby");
    }

    private static string Describe() => $"{Account.m_TeamName} {Account.GOLD} {Account.CASH} {Account.EMBLEM_ITEM_ID} "
        + $"{Look.m_BackName} {Look.m_BackNo} {Look.m_FormType} {Look.m_HandType} {Look.m_fHeight:F3} {Look.m_usPhotoID} "
        + $"{Look.m_UnderShirts} {Look.m_HelmetType} {string.Join(' ', Look.m_CInventory)} "
        + $"{string.Join(' ', Look.m_BSFaceValue)} "
        + string.Join(' ', KOV.ITEM_MANAGER.m_EquipItemList.Select(worn => worn.FirstOrDefault()?.m_BaseInfo.m_tblID));

    /// <summary>Changes the look without paying. The change must be gone once the panel is closed.</summary>
    private void TryAndLeave()
    {
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY);
        Seconds(0.5f);
        float before = HeadHeight;
        Slide(Control.eBTC_CREATETEAM_HEIGHT, 1);
        Check("the figure grows with the slider", HeadHeight > before + 0.05f);
        Shot("looks-body");
        Press(Keys.Escape);
        Seconds(0.5f);
        Shot("looks-let-go");
        Check("Escape closes the panel first", ControlFor(Control.eBTC_CREATETEAM_HEIGHT) is null && !UI.IsLocked);
        Check("the figure is as tall as before", MathF.Abs(HeadHeight - before) < 0.03f);
    }

    /// <summary>Buys a ready-made look, which does not include the batting form.</summary>
    private void ChangeAll()
    {
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE);
        Dismiss(Texts.NothingChanged);
        Tap(Control.eBTC_PLAYER_MAN_PLAYER_LOOK_PLUS);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE);
        Check("the first tap shows another look", !MessageBox.GetActive());
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CANCEL);
        Tap(Control.eBTC_PLAYER_MAN_PLAYER_LOOK_PLUS);
        Tap(Control.eBTC_PLAYER_MAN_PLAYER_LOOK_PLUS);
        Tap(Control.eBTC_PLAYER_MAN_PLAYER_LOOK_MINUS);
        Buy("whole", Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE, gold: 1000);
        Check("the user's player has the third ready-made look and his own batting form", Look.m_FormType == 0
            && Look.m_BSFaceValue.SequenceEqual(KOV.TBL.Get<SI2PlayerLookTBL>().GetPlayerLookFromIndex(2)!.m_FaceValue));
    }

    private void ChangeLooks()
    {
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE);
        Seconds(0.5f);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE);
        Dismiss(Texts.NothingChanged);
        Slide(Control.eBTC_CREATETEAM_SKIN, 0.6f);
        Slide(Control.eBTC_CREATETEAM_BEARD, 0.5f);
        Slide(Control.eBTC_CREATETEAM_FACE_SHAPE1, 0.9f);
        Shot("looks-face");
        Buy("face", Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE, gold: 1000);
        Check("the user's player has the skin that the slider shows", Look.m_SkinType == CS_SKIN_TYPE.E_BLACK);

        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY);
        Slide(Control.eBTC_CREATETEAM_HAIR, 0.35f);
        Check("the camera shows the hair from behind", FacesAway);
        Shot("looks-hair");
        Slide(Control.eBTC_CREATETEAM_HEIGHT, 0.9f);
        Check("the camera shows the build from in front", !FacesAway);
        Slide(Control.eBTC_CREATETEAM_BODY, 0.8f);
        Slide(Control.eBTC_CREATETEAM_GOGGLE, 0.5f);
        Buy("body", Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BODY, gold: 1000);

        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE);
        Seconds(0.5f);
        Tap(Control.eBTC_CREATETEAM_HELMET_STYLE_2);
        Seconds(0.3f);
        Shot("looks-style");
        Buy("style", Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_STYLE, gold: 500);

        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_PHOTO);
        Seconds(0.5f);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_NEXT_PHOTO);
        Seconds(0.3f);
        Shot("looks-photo");
        Buy("photo", Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_PHOTO, gold: 500);
    }

    private void ChangeLetters()
    {
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_NAME);
        Seconds(0.5f);
        Check("the name can be typed at once", InputField.IsTyping);
        Write("Name/InputField", "A");
        Tap(Control.eBTC_PROFILE_CHANGE_NAME_CHECK);
        Dismiss(Texts.TeamNameTooShort);
        Write("Name/InputField", "Night Owls");
        Tap(Control.eBTC_PROFILE_CHANGE_NAME_CHECK);
        Dismiss(Texts.NameIsFine);
        Shot("looks-name");
        Buy("name", Control.eBTC_PROFILE_CHANGE_NAME_CHANGE, gems: 50);
        Check("the top bar has the new name", TextAt("MyTeam/Text_Name") == "Night Owls");

        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BACK_NAME);
        Seconds(1);
        Write("BackName/InputField", "HOOT");
        Shot("looks-backname");
        Buy("backname", Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNAME, gold: 500);

        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BACK_NUMBER);
        Seconds(1);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_SELECT_BACKNO, 2);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_SELECT_BACKNO, 7);
        Shot("looks-backnumber");
        Buy("backnumber", Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNO, gold: 500);
        Check("the user's player has the typed number", Look.m_BackNo == 27);
    }

    private void ChangeForm()
    {
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_MOTION);
        Seconds(0.5f);
        Check("the user's player holds his bat up", HoldsHandsUp);
        Tap(Control.eBTC_CREATETEAM_LEFT_BATTER);
        Seconds(0.3f);
        Check("the user's player holds his bat up on the other side too", HoldsHandsUp);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_VIEW_MOTION, 11);
        Seconds(1);
        Shot("looks-form");
        uint gold = Account.GOLD;
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION, 11);
        Seconds(0.4f);
        Shot("looks-form-ask");
        TapTwice(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION_CONFIRM);
        Until(
            "the user's player has the new batting form",
            () => Look is { m_FormType: 11, IS_LEFTHITTER: true } && !UI.IsLocked,
            ServerPatience);
        Check("the batting form is paid once", Account.GOLD == gold - 1500);
        Shot("looks-form-done");
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_FORM_BUY_POPUP_CANCEL);
        Seconds(0.3f);
        Check("nothing hides the bat of the new stance", BatBesideHead > 0.2f);
        Shot("looks-form-mine");
    }

    private void ChangeEmblem()
    {
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_SELECT_EMBLEM);
        Seconds(0.5f);
        int emblem = World.FindAll("Emblem/Filler").Single().GetAllInChildren<ShopRankItem>()
            .Select(row => (int)row.m_ShopItemData.m_UID).First(id => id != SharedRules.BlankEmblemItem);
        BuyThing("emblem", emblem);
        Press(Keys.Enter);
        Until("the team has the new emblem", () => Account.EMBLEM_ITEM_ID == emblem && !UI.IsLocked, ServerPatience);
        Seconds(0.3f);
        Shot("looks-emblem");
    }

    private void ChangeGear()
    {
        Tap(Control.eBTC_EQUIP_ITEM_PAGE);
        Seconds(0.6f);
        Shot("gear");
        Tap("EquipSlotGroup/Slot_8");
        Seconds(0.3f);
        Shot("gear-emblem");
        Tap("EquipSlotGroup/Slot_3");
        Seconds(0.3f);
        Tap(Control.eBTC_INVEN_EQUIP_SHOP_CLICK);
        Seconds(0.3f);
        Tap("EquipSlotGroup/Slot_5");
        Seconds(0.3f);
        Tap("EquipSlotGroup/Slot_3");
        Seconds(0.3f);
        int bat = World.FindAll("ShopInvenGroup/Filler").Single().GetAllInChildren<ShopRankItem>()
            .Select(row => (int)row.m_ShopItemData.m_UID).Skip(1).First();
        BuyThing("gear", bat);
        Tap(Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_EQUIP);
        Until("the user's player has the new bat", () => KOV.ITEM_MANAGER.IsWorn((uint)bat) && !UI.IsLocked, ServerPatience);
        Seconds(0.5f);
        Shot("gear-worn");

        Tap(Control.eBTC_INVEN_EQUIP_MY_INVEN_CLICK);
        Seconds(0.3f);
        Check("the user's player still shows the bat on the page of his own gear", Shows("BatInLeft"));
        Tap(Control.eBTC_INVEN_EQUIP_ITEM_CLICK, (int)KOV.ITEM_MANAGER.SortedInventory[0].m_BaseInfo.m_UID);
        Seconds(0.3f);
        Shot("gear-menu");
        Tap(Control.eBTC_INVEN_EQUIP_EQUIP_CLICK);
        Until("the player has the old bat again", () => !KOV.ITEM_MANAGER.IsWorn((uint)bat) && !UI.IsLocked, ServerPatience);
        Seconds(0.3f);

        uint gold = Account.GOLD;
        Tap(Control.eBTC_INVEN_EQUIP_ITEM_CLICK, (int)KOV.ITEM_MANAGER.GetItemByTblID((uint)bat)!.m_BaseInfo.m_UID);
        Seconds(0.3f);
        Tap(Control.eBTC_INVEN_EQUIP_REMOVE_CLICK);
        Seconds(0.3f);
        Shot("gear-sell");
        TapTwice(Control.eBTC_INVEN_ITEM_SELL);
        Until("the new bat is sold", () => KOV.ITEM_MANAGER.GetItemByTblID((uint)bat) is null && !UI.IsLocked, ServerPatience);
        Check("the sold bat brings 100 gold", Account.GOLD == gold + 100);
        Seconds(0.3f);
        Shot("gear-sold");
        Tap(Control.eBTC_INVEN_ITEM_SELL_POPUP_CONFIRM);
        Tap("EquipSlotGroup/Slot_1");
        Check("the camera moves near for clothes after a bat", KOV.GAME_CAMERA.CAMERA_TYPE == E_CAMERA_TYPE2.eCT_TEAM_EQUIP);

        Tap(Control.eBTC_EQUIP_PLAYER_PAGE);
        Tap("Slot_Pitcher1");
        Tap(Control.eBTC_EQUIP_ITEM_PAGE);
        Tap("EquipSlotGroup/Slot_3");
        Seconds(0.3f);
        Shot("gear-after-pitcher");
        Check("the user's player shows the bats, even after a pitcher was selected", Shows("BatInLeft"));
        Tap("EquipSlotGroup/Slot_6");
        Seconds(0.3f);
        Shot("gear-batting-gloves");
        Check("the user's player also shows the batting gloves", Shows("HelmetFlapR"));
    }

    /// <summary>Tries to buy with gold that the game shows, but that the player does not have on the server.</summary>
    private void BeRefused()
    {
        int gold = (int)Account.GOLD;
        Account.SetBalances(gold: Gold);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE);
        Seconds(0.5f);
        Tap(Control.eBTC_CREATETEAM_HELMET_STYLE_1);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_STYLE);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        Dismiss(Texts.NeedGold);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CANCEL);
        Account.SetBalances(gold: gold);
    }

    private void Buy(string name, Control apply, int gold = 0, int gems = 0)
    {
        (uint Gold, uint Gems) before = (Account.GOLD, Account.CASH);
        Tap(apply);
        Seconds(0.3f);
        Shot($"looks-{name}-ask");
        Check($"the question about the {name} shows its price", TextAt("Notice/Price/Text") == (gold + gems).Grouped());
        TapTwice(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        Until(
            $"a message confirms the new {name}",
            () => ControlFor(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK) is not null && !UI.IsLocked,
            ServerPatience);
        Check($"the {name} is paid once", (before.Gold - Account.GOLD, before.Gems - Account.CASH) == (gold, gems));
        Seconds(0.3f);
        Press(Keys.Enter);
        Check("Enter closes the message", ControlFor(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK) is null);
        Seconds(0.5f);
        Shot($"looks-{name}-done");
    }

    private void BuyThing(string name, int product)
    {
        uint gems = Account.CASH;
        Tap(Control.eBTC_SHOP_RANK_ITEM_CLICK, product);
        Seconds(0.5f);
        Shot($"{name}-tried");
        Tap(Control.eBTC_SHOP_RANK_ITEM_BUY, product);
        Seconds(0.5f);
        Shot($"{name}-ask");
        TapTwice(Control.eBTC_SHOP_BUY_PRODUCT);
        Until(
            $"the bought {name} arrives",
            () => KOV.ITEM_MANAGER.GetItemByTblID((uint)product) is not null && !UI.IsLocked,
            ServerPatience);
        Check($"the {name} is paid once", gems - Account.CASH == KOV.TBL.Get<SI2ShopTBL>().GetItem((uint)product)!.m_Price);
        Seconds(0.2f);
        Shot($"{name}-bought");
    }

    private void TapTwice(Control control)
    {
        Until($"{control} can be tapped", () => ControlFor(control) is not null && !UI.IsLocked);
        Vector2 pixel = Canvas.PixelOf(ControlFor(control)!);
        Tap(pixel);
        Tap(pixel);
    }

    private void Dismiss(string message)
    {
        Until($"a message says '{message}'", () => MessageBox.GetActive() && MessageBox.Message == message, ServerPatience);
        Tap(Control.eBTC_POPUP_OK);
        Frames(2);
    }

    private void Write(string field, string text)
    {
        Tap(field);
        Press(Keys.SelectAll);
        Type('\b' + text);
    }
}
