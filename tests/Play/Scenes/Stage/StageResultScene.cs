using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Plays a stage three times, from the map to the result and back: lost, won with boosters, and won again. A language, such as
/// E_ESP, may follow the scene's name.
/// </summary>
internal sealed class StageResultScene : PlateScene
{
    private static readonly string[] s_paidTexts =
    [
        "Clear1/RewardGroup/Text", "Clear2/RewardGroup/Text", "Clear3/RewardGroup/Text", "SuperReward/Box/RewardGroup/Text",
    ];

    private static int GemsShown => s_paidTexts.Sum(path => Shows(path) ? Fmt.Int(TextAt(path)) : 0);

    private static int[] Stocks =>
        [.. Enumerable.Range((int)enumBoosterItemID.power_up, 3).Select(id => KOV.BOOSTER.FindUseItem(id)!.nItemCnt)];

    private static bool IsCapFree
    {
        get
        {
            const float CapOverHead = 0.33f;
            SceneObject batter = Match.TPLAY_INFO!.ATTACK_TEAM.CURR_DERBY_BATTER!.GetBaseObject()!;
            Vector3 cap = batter.FindDeep("Bip001 Head")!.Transform.Position + (CapOverHead * Vector3.UnitY);
            SceneObject banner = World.Find("TitleBanner")!;
            float bannerEnd = Canvas.PixelOf(banner).Y + (((RectTransform)banner.Transform).Area.Height / 2);
            return Window.Size.Y - Camera.Main!.WorldToScreen(cap).Y > bannerEnd;
        }
    }

    protected override void Run()
    {
        StartTour();
        KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_CostumeInfo.m_fHeight = 1;
        if (Arguments is [var language])
        {
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = Enum.Parse<SI_LANGUAGE_TYPE>(language);
        }

        int plainPower = Lose();
        WinWithBoosters(plainPower);
        WinAgain();
    }

    private int Lose()
    {
        int[] stocks = Stocks;
        OpenStage(1, 1);
        Shot("result-0-popup");
        int power = Start();
        Check("the game costs a ticket", Account.PLAY_TICKET == SharedRules.FullTickets - 1);
        Check("the game costs no booster", Stocks.SequenceEqual(stocks));

        Finish(aimOff: 0.3f);
        Seconds(2.5f);
        Shot("result-1-lost");
        Check(
            "the banner says that the stage is lost",
            Shows("TitleBanner/Failed") && !Shows("TitleBanner/Success") && !Shows("FX_Confetti"));
        Check("the banner does not cover the tallest batter's cap", IsCapFree);
        Check("a lost stage lights no reward", !Shows("DecoGroup_Ena") && !Shows("SuperReward") && !MessageBox.GetActive());
        Check("the losing tune plays", SoundManager.Instance.CURRENT_BGM == AUDIO_CLIP.eff_result_lose);
        Press(Keys.Escape);
        UntilMap();
        Check("the next stage stays locked", ControlFor(Control.eBTC_SINGLE_SELECT_CURR_STAGE, 2) is null);
        return power;
    }

    private void WinWithBoosters(int plainPower)
    {
        uint gold = Account.GOLD;
        uint gems = Account.CASH;
        int[] stocks = Stocks;
        OpenStage(1, 1);
        string promised = TextAt("Purse/Gold");
        foreach (int booster in (int[])[1, 2, 3, 2])
        {
            Tap(Control.eBTC_BOOSTER_ITEM_CLICK, booster);
        }

        Check("the power booster raises the batter's power", Start() > plainPower);
        Check(
            "only the power and the focus booster are used up", Stocks.SequenceEqual([stocks[0] - 1, stocks[1], stocks[2] - 1]));

        Finish(aimOff: 0);
        foreach (int moment in (int[])[0, 1, 2, 3])
        {
            Seconds(moment < 3 ? 0.6f : 2);
            Shot($"result-2-won-{moment}");
        }

        Check("a won stage lights its rewards", Shows("TitleBanner/Success") && Shows("SuperReward") && !Shows("DecoGroup_Dis"));
        Check("the result shows the gems that were paid", GemsShown > 0 && GemsShown == Account.CASH - gems);
        string shown = TextAt("Takings/Gold/Value");
        Check("the result shows the gold that was promised and paid", shown == promised && shown == $"+{Account.GOLD - gold}");
        Check("the winning tune plays", SoundManager.Instance.CURRENT_BGM == AUDIO_CLIP.eff_result_win);
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        UntilMap();
        Check("the next stage is open", ControlFor(Control.eBTC_SINGLE_SELECT_CURR_STAGE, 2) is not null);
    }

    private void WinAgain()
    {
        int[] stocks = Stocks;
        OpenStage(1, 1);
        Shot("result-3-popup");
        Check("the popup shows the stars, and no selected booster", Shows("ConditionS/1") && !Shows("Booster1/1"));
        Start();
        Check("boosters last one game", Stocks.SequenceEqual(stocks) && KOV.BOOSTER.m_UseItemList_For_Play.All(id => id < 0));

        Finish(aimOff: 0);
        Seconds(2.5f);
        Shot("result-4-again");
        Check("stars that were won before pay nothing", Shows("TitleBanner/Success") && !Shows("SuperReward") && GemsShown == 0);
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        UntilMap();
    }

    /// <summary>Starts the stage, and returns the batter's power at the first pitch.</summary>
    private int Start()
    {
        Tap(Control.eBTC_SINGLE_PLAY_CURR_LEVEL);
        Until("the match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_INGAME), ServerPatience);
        Check("the stage's popup closes as the match opens", UI.FindUI<TPUI2Group_SingleStageInfoPopup>() is null);
        Until("the count-in begins", () => Now is State.eTPS_QRZ7_HDERBY_TUTORIAL_START or State.eTPS_QRZ7_HDERBY_BATTING_READY);
        BatUntil("the pitcher winds up for the first pitch", () => Now == State.eTPS_QRZ7_HDERBY_THROW_START);
        return Match.TPLAY_INFO!.ATTACK_TEAM.CURR_DERBY_BATTER!.PLAYER_CARD.GetStat(NMPLAYER_STAT.E_POWER);
    }

    private void Finish(float aimOff)
    {
        Batter.Offset = new Vector2(0, aimOff);
        BatUntil("the match ends", () => Now == State.eTPS_QRZ7_VEXIL_GAME_END_READY, limit: 600);
        Until("the match shows its result", () => Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, ServerPatience);
        Check("no panel of the match covers the first picture of the result", !Shows("MissionGroup"));
    }

    private void UntilMap()
    {
        Until("the map opens", () => IsMapShowing && !UI.IsLocked, ServerPatience);
        Seconds(3);
    }
}
