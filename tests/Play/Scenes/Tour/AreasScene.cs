/*
 * Fills in a made-up record of stars and checks what the area list, the maps and their popups show
 * for it. The steps of Run build on one another: RefusedHolders opens the last area's map,
 * StarGate and LoseHeldStage work on it, and StarGate gives the player the stage that
 * LoseHeldStage takes away. Where a step needs a certain answer, NetworkClient.Intercept swallows
 * the request and Deliver hands in the answer. Intercept must be null again before further maps
 * are opened, because the last area's map waits for an answer about its holders.
 */
namespace Longball.Play;

/// <summary>
/// The list and the map of every area for a player far along the tour, who may battle for stages. The server's answers about
/// the gold box and area 10's holders are made up.
/// </summary>
internal sealed class AreasScene : TourScene
{
    protected override void Run()
    {
        StartTour();
        for (int level = 1; level <= Tour.LastLevel; level++)
        {
            // The last area stops at stage 5, so that stage 6 is the next one, which StarGate
            // shows as locked.
            Progress(level, stages: level < Tour.LastLevel ? Tour.LastStage : 5);
        }

        UI.OnClick(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL_LIST);
        Seconds(0.5f);
        Shot("areas");
        // NextStar has a value here because Progress leaves stars unwon, such as the third of
        // stage 1-1.
        Check("the list shows the area of the next star", IsInSight(Tour.NextStar()!.Value.Stage.m_btLevel));
        CollectGold();
        RefusedHolders();
        StarGate();
        LoseHeldStage();
        for (int level = Tour.EventLevel; level <= Tour.LastLevel; level++)
        {
            OpenMap(level);
            Seconds(0.4f);
            Shot($"area-{level}");
        }

        FollowNextStar();
    }

    /// <summary>
    /// Taps the suggestion for the next star twice. The first tap opens the area's map, the second the stage's popup.
    /// </summary>
    private void FollowNextStar()
    {
        SI_SINGLE_STAGE next = Tour.NextStar()!.Value.Stage;
        Tap("NextStar/Row");
        // The loop in Run leaves the last area's map open, so IsMapShowing alone could already be
        // true; the selected level proves that the map has changed.
        Until(
            "the map of the next star's area opens",
            () => IsMapShowing && KOV.SINGLE.m_SelectLevel == next.m_btLevel && !UI.IsLocked);
        Seconds(0.5f);
        Shot("areas-next-star");
        Tap("NextStar/Row");
        UntilScreen(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP);
        Check("the popup of the next star's stage opens", KOV.SINGLE.m_SelectStage == next);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        // The first Escape closed the popup and led back to the map; this one leaves the map for
        // the list.
        Press(Keys.Escape);
        Seconds(0.5f);
        Shot("areas-return");
        Check("the list still shows the area of the next star", IsInSight(next.m_btLevel));
    }

    /// <summary>
    /// Suits open areas only: for a locked one ControlFor gives null, as MapScene checks.
    /// </summary>
    private static bool IsInSight(int level) => Reach(ControlFor(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL, level)!) is not null;

    /// <summary>
    /// Wins the first star of each stage and varies the others. An area divisible by 4 gets them
    /// all; elsewhere the second is missing on stages divisible by 3 and the third on odd ones. In
    /// area 1, stage 2 has three stars, stage 3 only the first, and stage 6 the first and third.
    /// The total is recounted once the stages are in.
    /// </summary>
    private static void Progress(int level, int stages)
    {
        for (int stage = 1; stage <= stages; stage++)
        {
            KOV.SINGLE.UpdateUnitData(new()
            {
                StageUID = (uint)SI2SingleStageTBL.KeyOf(level, stage),
                btStar1 = 1,
                btStar2 = Convert.ToByte(level % 4 == 0 || stage % 3 > 0),
                btStar3 = Convert.ToByte(level % 4 == 0 || stage % 2 == 0),
            });
        }

        KOV.SINGLE.RefreshTotalStar();
    }

    private void CollectGold()
    {
        // Stays set when this method ends; RefusedHolders, which runs next, sets its own and
        // clears it.
        NetworkClient.Intercept = _ => { };
        Tap(BTC_TYPE2.eBTC_SINGLE_OCCUPY_INFO_POPUP_OPEN);
        NetworkClient.Deliver(new A_VEXIL_GOLDBOX_INFO(0, 9, 0, 700));
        Seconds(0.4f);
        Shot("areas-gold-box");
        Check("the largest box cannot grow", !ControlFor(BTC_TYPE2.eBTC_GOLDBOX_UPGRADE)!.Get<Button>()!.Interactable);
        Tap(BTC_TYPE2.eBTC_RETRIVE_GOLDBOX_MONEY);
        Seconds(0.4f);
        Shot("areas-gold-question");
        Check("the question shows the sum", Sum() == "+700");
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        int gold = (int)KOV.ACCOUNT.m_AccountInfo.GOLD;
        // Pays 720 although the box announced 700, so that the last check can tell the paid sum
        // from the one in the question.
        NetworkClient.Deliver(new A_VEXIL_GOLDBOX_RECV(0, gold + 720));
        Check(
            "the gold has moved from the box to the account",
            KOV.ACCOUNT.m_AccountInfo.GOLD == gold + 720 && KOV.ACCOUNT.m_AccountInfo.SAFE_BOX == 0);
        Shot("areas-gold-paid");
        Check("the message shows the paid sum", Sum() == "+720");
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK);
        Tap(BTC_TYPE2.eBTC_SINGLE_OCCUPY_INFO_POPUP_CLOSE);

        static string? Sum() => World.Find("TPU_CustomizeBuy_Popup2/Panel/Notice/Price/Text") is { ActiveInHierarchy: true } sum
            ? sum.Get<Text>()!.Value
            : null;
    }

    private void StarGate()
    {
        // Puts the total two stars below what stage 10-6 needs, whatever Progress has won. The
        // recount at the end of the method replaces this number.
        KOV.SINGLE.m_nTotalStar = Tour.Stages.GetStage(Tour.LastLevel, 6)!.m_usNeedGroupStar - 2;
        KOV.SINGLE.CheckAddRewardData(Tour.LastLevel, 2, 0, 0);
        KOV.BATTLE_TEAM.AddOccupy(new() { m_usStageUID = 10002, m_TeamDBKey = KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey }, false);
        KOV.SINGLE.m_iSelectStage = 4;
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_SINGLE_LEVEL_REWARD_REFRESH);
        Seconds(0.4f);
        Shot("areas-gate");
        Check("the next stage shows how many stars it needs", World.Find("CampaignEmblem6/BtnDisable/Gate") is not null);
        KOV.SINGLE.RefreshTotalStar();
    }

    /// <summary>
    /// Tells the open map that a rival now holds stages 10-2 and 10-5. The player cannot fight for 10-5 yet.
    /// </summary>
    private void LoseHeldStage()
    {
        const ushort Stage = 10002;
        NetworkClient.Intercept = _ => { };
        // The occupation blocks below carry the key 77 but no name, and the broadcast names stage
        // 10-2 only, so the name on 10-5 has to come from this team.
        KOV.BATTLE_TEAM.AddTeam(new() { m_TeamDBKey = 77, m_UserIndex = 77, m_TeamName = "Rivals" });
        NetworkClient.Deliver(new N_BROAD_CAST
        {
            Type = (byte)E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_OCCUPY_UPDATE, StringId2 = Stage, Value2 = 1, Text = "Rivals",
        });
        OccupationBlock held = new(Stage, 7000, 77, 77, Tour.LastLevel, 0, 0, 0);
        NetworkClient.Deliver(new A_VEXIL_OCCUPY_INFO(0, Tour.LastLevel, [held, held with { StageUid = 10005 }]));
        Seconds(0.4f);
        Shot("areas-lost");
        Check("the map shows the new holder", TextAt("CampaignEmblem2/BtnDefault/OccupyGroup/Holder") == "Rivals"
            && TextAt("CampaignEmblem5/BtnDefault/Holder/Holder") == "Rivals");
        LoseRace(Stage);
        NetworkClient.Intercept = null;
    }

    /// <summary>
    /// The player has beaten the score that held the stage when the battle began, but the rival has raised it meanwhile.
    /// </summary>
    private void LoseRace(ushort stage)
    {
        KOV.SINGLE.m_iSelectStage = 2;
        KOV.SINGLE.FindStageData();
        // The player's 8000 beats the 7000 that LoseHeldStage reported, but the answer below
        // raises the rival to 9000.
        KOV.DERBY_MANAGER.TOTAL_SCORE = 8000;
        KOV.BATTLE_TEAM.OCCUPY_RESULT = new() { StageUID = stage, StageScore = 8000 };
        Popup result = UI.CURR_UI!.Open(new TPU2_ResultVXOccupyGameEnd());
        NetworkClient.Deliver(new A_VEXIL_OCCUPY_INFO(0, Tour.LastLevel, [new(stage, 9000, 77, 77, Tour.LastLevel, 0, 0, 0)]));
        Seconds(2.5f);
        Shot("areas-race");
        Check("the result shows the rival's higher score", TextAt("RewardGroup/Holder/Score") == "9,000");
        result.Close();
        KOV.DERBY_MANAGER.TOTAL_SCORE = 0;
    }

    private void RefusedHolders()
    {
        NetworkClient.Intercept = _ => { };
        ScrollAndTap(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL, Tour.LastLevel);
        // The swallowed request keeps the map waiting, so this state lasts until the refusal is
        // delivered.
        Check("the map opens only after the server's answer about its holders", !IsMapShowing && UI.IsLocked);
        NetworkClient.Deliver(new A_VEXIL_OCCUPY_INFO { Result = 1 });
        Check("the map opens without holders after a refusal", IsMapShowing && !UI.IsLocked);
        NetworkClient.Intercept = null;
    }
}
