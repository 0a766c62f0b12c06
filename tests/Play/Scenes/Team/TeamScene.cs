using Control = Longball.Game.Ui.BTC_TYPE2;
using Place = Longball.Game.Cards.PLAYERCARD_SLOT_TYPE;

namespace Longball.Play;

/// <summary>
/// Upgrades and releases cards by taps, and swaps pitchers between line-up and bench. Some attempts must be refused, and the
/// changes must still be there after a new login.
/// </summary>
internal sealed class TeamScene : TeamPlayScene
{
    private int _power;

    protected override void Run()
    {
        StartInTeam(gold: 200_000, gems: 500, bench: 12);
        Picture("lineup");
        Exchange();
        Release();
        GrowPitcher();
        GrowOwnPlayer();
        SharePoints();
        ReturnInNewJersey();
        ComeFromMap();
        BatWithPoints();
    }

    private void Exchange()
    {
        int leaving = Card(Place.ePCT_START_PITCHER, 0);
        int coming = BestOnBench();
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, leaving);
        Picture("menu");
        Press(Keys.Escape);
        Check("Escape closes only the menu", !Shows("EquipMenu") && UI.CURR_UI is TPUI2Group_PlayerMan);
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, leaving);
        Tap(Control.eBTC_EQUIP_PLAYER_RELEASE_CLICK);
        Picture("choose");
        Grant("Holdings", """[{"StageUid":1002,"Points":1,"PitcherSlot":0,"Until":"2999-01-01T00:00:00Z"}]""");
        KOV.SINGLE.SetOccupyStageUID(0, 1002);
        Tap(Control.eBTC_INVEN_PLAYER_CLICK, coming);
        Picture("swap");
        Tap(Control.eBTC_EQUIP_CHANGE_PLAYER);
        Until("the new pitcher takes the place", () => Card(Place.ePCT_START_PITCHER, 0) == coming, ServerPatience);
        Picture("swapped");
        Check("the tile shows the new pitcher", ControlFor(Control.eBTC_EQUIP_PLAYER_CLICK, coming) is not null);
        Check("the tile shows the stage that its slot holds", TextAt("Slot_Pitcher1/Held/Stage") == "1-2");
    }

    private void Release()
    {
        int cards = Cards.ALL_CARD_COUNT;
        uint gold = Account.GOLD;
        int leaving = BestOnBench();
        Tap(Control.eBTC_INVEN_PLAYER_CLICK, leaving);
        Picture("bench-menu");
        Tap(Control.eBTC_INVEN_PLAYER_REMOVE_CLICK);
        Picture("release");
        Tap(Control.eBTC_EMIT_PLAYER_OK);
        Until("the released player leaves the team", () => Cards.ALL_CARD_COUNT == cards - 1, ServerPatience);
        Picture("released", after: 1);
        Tap(Control.eBTC_EMIT_PLAYER_POPUP_CONFIRM);
        Check("the released player is gone, and costs no gold", Cards.FindCardUID((uint)leaving) is null && Account.GOLD >= gold);
    }

    private void GrowPitcher()
    {
        PlayerCard card = Cards.FindCardUID((uint)Card(Place.ePCT_START_PITCHER, 0))!;
        OpenDetails(card);
        Picture("details");
        Refuse(Control.eBTC_EQUIP_LEVELUP_PLAYER, Texts.CardsMissing.Format(card.GetLevelUpCardCount() - card.m_Count));
        while (!card.IsUpgrade())
        {
            int copies = card.m_Count;
            Tap(Control.eBTC_EQUIP_TRANING_PLAYER);
            Until("the card gets another copy", () => card.m_Count == copies + 1, ServerPatience);
        }

        uint gold = Account.GOLD;
        Grant("Wallet.Gold", "0");
        Refuse(Control.eBTC_EQUIP_LEVELUP_PLAYER, Texts.NeedGold);
        Grant("Wallet.Gold", $"{gold}");
        Account.SetBalances(gold: card.GetLevelUPCost() - 120);
        Tap(Control.eBTC_DETAIL_POPUP_CLOSE);
        OpenDetails(card);
        Picture("details-poor");
        Refuse(Control.eBTC_EQUIP_LEVELUP_PLAYER, Texts.MoneyMissing.Format(120, Texts.Gold));
        Account.SetBalances(gold: (int)gold);
        Tap(Control.eBTC_DETAIL_POPUP_CLOSE);
        OpenDetails(card);

        int overall = card.GetOverAll();
        int price = card.GetLevelUPCost();
        Vector2 button = Canvas.PixelOf(ControlFor(Control.eBTC_EQUIP_LEVELUP_PLAYER)!);
        Tap(button);
        Tap(button);
        Until("the card reaches level 2", () => card.m_CurrentLevel == 2, ServerPatience);
        Picture("growing");
        Until("the animation of the new level ends", () => !UI.IsLocked);
        Check("two taps pay once", Account.GOLD == gold - price);
        Check("the new level makes the pitcher better", card.GetOverAll() > overall);
        Picture("level-2");
        Tap(Control.eBTC_DETAIL_POPUP_CLOSE);
        Picture("shine");
    }

    private void GrowOwnPlayer()
    {
        PlayerCard ace = Cards.ACE_PLAYERCARD!;
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, (int)ace.m_UniqueID);
        Picture("own-menu");
        Check("the user's player cannot be exchanged", ControlFor(Control.eBTC_EQUIP_PLAYER_RELEASE_CLICK) is null);
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
        Tap(Control.eBTC_EQUIP_LEVELUP_PLAYER);
        Until("the user's player reaches level 2", () => ace.m_CurrentLevel == 2 && !UI.IsLocked, ServerPatience);
        Picture("own-level-2");
    }

    private void SharePoints()
    {
        PlayerCard ace = Cards.ACE_PLAYERCARD!;
        int reserve = ace.GetStat(NMPLAYER_STAT.E_RESERVE);
        _power = ace.GetStat(NMPLAYER_STAT.E_POWER) + reserve;
        Tap(Control.eBTC_EQUIP_PLAYER_STAT_REDIST_START);
        Tap(Control.eBTC_EQUIP_PLAYER_REDIST_ADD_STAT);
        Tap(Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_APPLY);
        Press(Keys.Escape);
        Check("Escape at the question keeps the point in its stat", TextAt("StatRemain/Text") == $"{reserve - 1}");
        Tap(Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_APPLY);
        Tap(Control.eBTC_POPUP_CANCEL);
        Check("a refused question gives the points back", TextAt("StatRemain/Text") == $"{reserve}");
        UsePoints("points");
        Tap(Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_REQUST);
        Picture("reset");
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        Until("the spent points return", () => ace.GetStat(NMPLAYER_STAT.E_RESERVE) == reserve, ServerPatience);
        Picture("reset-done");
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK);
        UsePoints("points-again");
        Tap(Control.eBTC_DETAIL_POPUP_CLOSE);

        void UsePoints(string picture)
        {
            Tap(Control.eBTC_EQUIP_PLAYER_STAT_REDIST_START);
            Vector2 add = Canvas.PixelOf(ControlFor(Control.eBTC_EQUIP_PLAYER_REDIST_ADD_STAT)!);
            for (int frame = 0; frame < 60; frame++)
            {
                Point(add, held: true);
            }

            Point(add, held: false);
            Check($"one long press adds {reserve} points", TextAt("StatRemain/Text") == "0");
            Picture(picture);
            Tap(Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_APPLY);
            Picture($"{picture}-question");
            Tap(Control.eBTC_POPUP_OK);
            Until("the points count in the player's power", () => ace.GetStat(NMPLAYER_STAT.E_POWER) == _power, ServerPatience);
            Picture($"{picture}-used");
        }
    }

    /// <summary>
    /// Changes the team's jersey while a pitcher is on the bench. When he is back in the line-up, his card must show the new
    /// jersey.
    /// </summary>
    private void ReturnInNewJersey()
    {
        BringBest();
        Tap(Control.eBTC_EQUIP_ITEM_PAGE);
        Tap(Control.eBTC_INVEN_EQUIP_SHOP_CLICK);
        Seconds(0.3f);
        ShopRankItem first = World.FindAll("ShopInvenGroup/Filler").Single().GetAllInChildren<ShopRankItem>()[0];
        int jersey = (int)first.m_ShopItemData.m_UID;
        Tap(Control.eBTC_SHOP_RANK_ITEM_CLICK, jersey);
        Tap(Control.eBTC_SHOP_RANK_ITEM_BUY, jersey);
        Tap(Control.eBTC_SHOP_BUY_PRODUCT);
        Until("the jersey is bought", () => ControlFor(Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_EQUIP) is not null, ServerPatience);
        Tap(Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_EQUIP);
        Until("the team wears the jersey", () => KOV.ITEM_MANAGER.IsWorn((uint)jersey) && !UI.IsLocked, ServerPatience);
        Tap(Control.eBTC_EQUIP_PLAYER_PAGE);
        Until("the photos of the line-up are taken", () => !UI.IsLocked);
        PlayerCard best = BringBest();
        Picture("new-jersey");

        Color32[] shown = [.. GameUtil.GetPlayerCardPhoto(best)!.Pixels];
        KOV.CUST_SYSTEM.UpdatePlayerPhoto(best);
        Check("the pitcher's card shows the new jersey", GameUtil.GetPlayerCardPhoto(best)!.Pixels.SequenceEqual(shown));

        PlayerCard BringBest()
        {
            int coming = BestOnBench();
            Tap(Control.eBTC_EQUIP_PLAYER_CLICK, Card(Place.ePCT_START_PITCHER, 0));
            Tap(Control.eBTC_EQUIP_PLAYER_RELEASE_CLICK);
            Tap(Control.eBTC_INVEN_PLAYER_CLICK, coming);
            Tap(Control.eBTC_EQUIP_CHANGE_PLAYER);
            Until(
                "the new pitcher takes the place",
                () => Card(Place.ePCT_START_PITCHER, 0) == coming && !UI.IsLocked,
                ServerPatience);
            return Cards.FindCardUID((uint)coming)!;
        }
    }

    /// <summary>
    /// Signs in again, and checks that the changes were saved. The map's sign for a possible level-up opens the team screen,
    /// which leads back to the map.
    /// </summary>
    private void ComeFromMap()
    {
        static (int, int, uint) State() =>
            (Cards.ACE_PLAYERCARD!.m_CurrentLevel, Card(Place.ePCT_START_PITCHER, 0), Account.GOLD);

        var before = State();
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Picture("left");
        SignInAgain();
        Check("the server has saved the team's changes", State() == before);

        OpenMap(1);
        Picture("map-sign", after: 1);
        Tap(Control.eBTC_PLAYER_LEVELUP_NOTICE_POPUP_GOTO_TEAM);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Picture("from-map");
        KOV.BATTLE_TEAM.SetOccupyDirty(1002, true);
        Tap(Control.eBTC_PLAYER_MAN_2_MAINS);
        Until("the tour opens", () => IsCurrent(TPUI2_GROUP.eT2G_LOBBY_SINGLE));
        Check(
            "the map of area 1 shows before the server's answer about its holders",
            IsMapShowing && KOV.SINGLE.m_SelectLevel == 1);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Picture("back-on-map", after: 1);

        Tap(Control.eBTC_BOTTOMBAR_BACK_SPACE);
        Picture("list-sign", after: 1);
        Tap(Control.eBTC_PLAYER_LEVELUP_NOTICE_POPUP_GOTO_TEAM);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Check("the list of areas shows again", !IsMapShowing);
        Tap(Control.eBTC_SINGLE_TO_MAIN);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Picture("lobby-again", after: 1);
    }

    private void BatWithPoints()
    {
        EnterStage(1, 1);
        int power = Match.TPLAY_INFO!.ATTACK_TEAM.CURR_DERBY_BATTER!.PLAYER_CARD.GetStat(NMPLAYER_STAT.E_POWER);
        Check($"the batter has the power {_power} that his points gave him, not {power}", power == _power);
        Picture("derby");
    }

    /// <summary>Tries an action that must be refused for this reason. Afterwards the player can go on.</summary>
    private void Refuse(Control action, string reason)
    {
        Tap(action);
        Until($"a message refuses {action}", MessageBox.GetActive, ServerPatience);
        Check($"the message about {action} is '{reason}', not '{MessageBox.Message}'", MessageBox.Message == reason);
        Tap(Control.eBTC_POPUP_OK);
        Check("the screen still takes input", !UI.IsLocked && ControlFor(action) is not null);
    }

    private void OpenDetails(PlayerCard card)
    {
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, (int)card.m_UniqueID);
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
    }

    private static int BestOnBench() =>
        (int)Cards.GetInvenCardList(INVEN_SORT_TYPE.E_OVERALL_DOWN, DEF_POSITION.ePDP_PITCHER)[0].m_UniqueID;

    private void Picture(string name, float after = 0.4f)
    {
        Seconds(after);
        Shot($"team-{name}");
    }
}
