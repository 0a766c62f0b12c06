using System.Text.Json.Nodes;

namespace Longball.Play;

/// <summary>A scene that can enter stages and bat.</summary>
internal abstract class PlateScene : TourScene
{
    protected PlateScene() => Batter = new Batter(Point);

    protected static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    protected static TMatch Match => KOV.TMATCH_MANAGER.CURR_MATCH!;

    protected static TMATCHPLAYER_STATE Now => KOV.TMATCH_MANAGER.CURR_MATCH?.MD_STATE ?? TMATCHPLAYER_STATE.eTPS_NONE;

    protected Batter Batter { get; }

    /// <summary>
    /// Goes from the start of the program to a stage's opening shot, with a new team. With the scene's argument <c>left</c> the
    /// batter is left-handed, and a number chooses his batting form.
    /// </summary>
    protected void StartStage(int level, int stage)
    {
        StartGame();
        SignIn();
        if (Arguments.Contains("left"))
        {
            UntilCreationAsks();
            Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE);
            Tap(BTC_TYPE2.eBTC_CREATETEAM_LEFT_BATTER);
        }

        CreateTeam();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        if (Arguments.FirstOrDefault(word => byte.TryParse(word, out _)) is { } form)
        {
            KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_CostumeInfo.m_FormType = byte.Parse(form);
        }

        EnterStage(level, stage);
    }

    /// <summary>Wins every stage, in the server's file and in the game's memory, and sets 50 tickets in the file.</summary>
    /// <param name="thirdStar">1 to open battles for all stages that can be held.</param>
    /// <param name="last">False to leave out the last stage, 10-10.</param>
    protected static void ClearEveryStage(byte thirdStar = 0, bool last = true)
    {
        var stages = new JsonObject();
        for (int level = 1; level <= Tour.LastLevel; level++)
        {
            int count = level < Tour.LastLevel || last ? Tour.LastStage : Tour.LastStage - 1;
            for (int stage = 1; stage <= count; stage++)
            {
                uint key = (uint)SI2SingleStageTBL.KeyOf(level, stage);
                stages[key.Text()] = new JsonObject
                {
                    ["BestScore"] = 1000, ["Stars"] = Convert.ToBase64String([1, 1, thirdStar]),
                };
                KOV.SINGLE.UpdateUnitData(new() { StageUID = key, btStar1 = 1, btStar2 = 1, btStar3 = thirdStar });
            }
        }

        KOV.SINGLE.RefreshTotalStar();
        Grant("Stages", stages.ToJsonString());
        Grant("Wallet.Tickets", "50");
    }

    /// <summary>Gives up the running match, and confirms it.</summary>
    protected void GiveUp()
    {
        Tap(BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM);
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
    }

    /// <summary>Goes from the lobby, the list of areas or any map to a stage's opening shot.</summary>
    protected void EnterStage(int level, int stage)
    {
        OpenStage(level, stage);
        PlayBall();
    }

    /// <summary>Goes from a stage's popup to its opening shot.</summary>
    protected void PlayBall() => PlayBall(BTC_TYPE2.eBTC_SINGLE_PLAY_CURR_LEVEL);

    protected void PlayBall(BTC_TYPE2 start)
    {
        Tap(start);
        Until("the match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_INGAME), ServerPatience);
        UntilScreen(TPUI2_GROUP.eT2G_HDERBY_INGAME);
    }

    /// <summary>Lets the batter play until the condition holds. The limit is in seconds of the scene's clock.</summary>
    protected void BatUntil(string what, Func<bool> condition, float limit = 60)
    {
        for (double end = Clock.ClipTime + limit; !condition(); Batter.Frame())
        {
            Check($"{what} within {limit} s, but the state is {Now}", Clock.ClipTime < end);
            if (Now == TMATCHPLAYER_STATE.eTPS_NONE)
            {
                Until("the match has been built", () => Now != TMATCHPLAYER_STATE.eTPS_NONE, ServerPatience);
                end = Clock.ClipTime + limit;
            }
            else if (Now == TMATCHPLAYER_STATE.eTPS_QRZ7_VEXIL_GAME_END_READY)
            {
                Until(
                    "the server answers the match's report",
                    () => Now != TMATCHPLAYER_STATE.eTPS_QRZ7_VEXIL_GAME_END_READY,
                    ServerPatience);
            }
        }
    }
}
