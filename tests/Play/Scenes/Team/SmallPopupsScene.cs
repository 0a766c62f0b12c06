using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Opens small popups: for cards, gear, questions, notices and a stage's ranking.</summary>
internal sealed class SmallPopupsScene : TeamPlayScene
{
    protected override void Run()
    {
        StartInTeam(gold: 50_000, gems: 0, bench: 3);
        ReleaseForNothing();
        ShowCards();
        ShowThings();
        ShowQuestions();
        ShowStageRanking();
    }

    private void ReleaseForNothing()
    {
        uint gold = Account.GOLD;
        PlayerCard card = Cards.GetInvenCardList().Find(card => card.GetEmitValue() == 0)!;
        Tap(Control.eBTC_INVEN_PLAYER_CLICK, (int)card.m_UniqueID);
        Tap(Control.eBTC_INVEN_PLAYER_REMOVE_CLICK);
        Picture("release-for-nothing");
        Check("no gold is promised for a worthless player", Shows("RemoveGroup/Unpaid") && !Shows("RemoveGroup/Paid"));
        Tap(Control.eBTC_EMIT_PLAYER_OK);
        Until("the released player leaves the team", () => Cards.FindCardUID(card.m_UniqueID) is null, ServerPatience);
        Picture("released-for-nothing");
        Check("no gold is paid for a worthless player", Account.GOLD == gold && !Shows("ResultGroup/Result"));
        Tap(Control.eBTC_EMIT_PLAYER_POPUP_CONFIRM);
    }

    private void ShowCards()
    {
        var popup = new TPU2_EquipPlayer_Info_Popup();
        var points = new STAT_REDIST();
        points.m_RedistStat[(int)NMPLAYER_STAT.E_POWER] = 3;
        PlayerCard ace = Cards.ACE_PLAYERCARD!;
        UI.CURR_UI!.Open(popup).FillData(ace);
        popup.FillBatterStat(ace, points);
        Picture("own-player");

        PlayerCard pitcher = Cards.GetPlayerCard(PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, 0)!;
        popup.FillData(pitcher);
        popup.FillPitcherStat(pitcher);
        Picture("pitcher");
        uint gold = Account.GOLD;
        Tap(Control.eBTC_EQUIP_TRANING_PLAYER);
        Until("the training brings a copy of the card", () => pitcher.m_Count == 1, ServerPatience);
        Check("the training costs gold", Account.GOLD == gold - pitcher.GetTraningCost());
        Picture("trained");
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_POPUP_CANCEL);
    }

    private void ShowThings()
    {
        ItemData bat = KOV.ITEM_MANAGER.GetEquipItem(ITEM_EQUIP_SLOT2.E_BAT)!;
        ItemData glove = KOV.ITEM_MANAGER.GetEquipItem(ITEM_EQUIP_SLOT2.E_GLOVE)!;
        UI.CURR_UI!.Open(new TPU2_EquipItem_Change_Popup()).FillData(bat, glove);
        Picture("things");
        Tap(Control.eBTC_EQUIP_CHANGE_ITEM_POPUP_CANCEL);
        UI.CURR_UI!.Open(new TPU2_EquipItem_Info_Popup()).FillData(bat);
        Picture("thing");
        Tap(Control.eBTC_ITEM_INFO_POPUP_CANCEL);

        SISHOP_ITEM lent = KOV.TBL.Get<SI2ShopTBL>().GetProductList(SHOP_PRODUCT_TYPE2.E_BAT).m_List[0];
        KOV.ITEM_MANAGER.InsertItem(new() { m_UID = 9001, m_tblID = lent.m_ItemUID, m_Count = 1, m_DurationTime = 300_000 });
        UI.CURR_UI!.Open(new TPU_ShopBuyPopup(_ => { })).FillData(lent);
        Check(
            "the item's remaining time is three days",
            Shows("Panel/Owned") && TextAt("Period/Value") == Texts.RoughDays.Format(3));
        Picture("owned-thing");
    }

    /// <summary>Shows three questions, each with the notice after a yes. A notice must have its question's heading.</summary>
    private void ShowQuestions()
    {
        TPU2_CustomizeBuy_Popup popup = UI.CURR_UI!.Open(new TPU2_CustomizeBuy_Popup());
        AskAndThank(popup.FillMotionChange, popup.FillMotionChange_OK, Texts.ChangeForm, price: null);
        AskAndThank(popup.FillStatReset, popup.FillStatReset_OK, Texts.ResetPoints, "1,000");
        AskAndThank(popup.FillSafeBoxExtend, popup.FillSafeBoxExtend_OK, Texts.EnlargeGoldBox, "20");
        Picture("notice");
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK);

        void AskAndThank(Action ask, Action thank, TextId heading, string? price)
        {
            ask();
            Check("a question has two answers", ControlFor(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM) is not null);
            Check($"the question shows the price {price}", (Shows("Notice/Price") ? TextAt("Notice/Price/Text") : null) == price);
            thank();
            Check("a notice has one answer", ControlFor(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM) is null);
            Check("question and notice have the same heading", popup.Root.Require<Text>("Panel/Title/Text").Value == heading);
        }
    }

    private void ShowStageRanking()
    {
        const uint Stage = 1002;
        Grant($"Stages.\"{Stage}\"", """{ "BestScore": 1000, "Stars": "AQEB" }""");
        Grant($"BattleBests.\"{Stage}\"", "38000");
        RestartServer();
        Until("the title opens", () => IsCurrent(TPUI2_GROUP.eT2G_LOGO_NETWORK));
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        OpenStage(1, 2);
        Tap(Control.eBTC_HRDERBY_GUIDE_POPUP_CLOSE);
        UI.CURR_UI!.Open(new STAGE_RANK_POPUP()).FillData(Stage);
        Picture("stage-ranking");
        var ranking = World.Find("Panel/List")!.Get<StageRankItemContentFiller>()!;
        Check(
            "only the player's own row is marked, at rank 3",
            ranking.RowsInSight.Single(row => row.m_MyRankGroup.ActiveSelf).m_TextRank.Value == "3");
        Tap(Control.eBTC_SINGLE_STAGE_RANKLIST_CLOSE);
        Check("the ranking closes", !Shows("StageRankPopup"));
    }

    private void Picture(string name)
    {
        Seconds(0.4f);
        Shot($"small-{name}");
    }
}
