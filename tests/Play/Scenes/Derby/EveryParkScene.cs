using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// A hit in each of the ten areas. The default stages cover day, evening and night, and every type of delivery. Arguments: other
/// stages, such as <c>4-8</c>; <c>whole</c> plays each game to its result; <c>pictures</c> saves more than one picture of each
/// game.
/// </summary>
[Long]
internal sealed class EveryParkScene : PlateScene
{
    private static readonly string[] s_usual = ["1-10", "2-3", "3-8", "4-4", "5-7", "6-2", "7-8", "8-10", "9-3", "10-5"];

    protected override void Run()
    {
        StartTour();
        ClearEveryStage();
        UI.OnClick(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL_LIST);
        string[] named = [.. Arguments.Where(word => word.Contains('-'))];
        foreach (string stage in named.Length > 0 ? named : s_usual)
        {
            EnterStage(Fmt.Int(stage.Split('-')[0]), Fmt.Int(stage.Split('-')[1]));
            Play($"park-{stage}");
            UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        }
    }

    private void Play(string name)
    {
        Pass(State.eTPS_QRZ7_HDERBY_OPEN_APP, 3.8f, $"{name}-a");
        Pass(State.eTPS_QRZ7_HDERBY_PITCHER_APP, 1.6f, $"{name}-b");
        Pass(State.eTPS_QRZ7_HDERBY_BATTER_APP, 1.6f, $"{name}-c");
        BatUntil("the pitcher releases the ball", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        Shot(name);
        Check(
            "the park has a score board", KOV.GROUND_MANAGER.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD) is not null);
        BatUntil("a hit scores", () => Derby.TOTAL_SCORE > 0, limit: 120);
        if (Arguments.Contains("whole"))
        {
            Seconds(0.3f);
            Shot($"{name}-d");
            BatUntil("the match shows its result", () => Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, limit: 900);
            Seconds(3);
            Shot($"{name}-e");
            Tap(BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        }
        else
        {
            GiveUp();
        }
    }

    private void Pass(State shot, float seconds, string picture)
    {
        if (Arguments.Contains("pictures"))
        {
            BatUntil($"the match reaches {shot}", () => Now == shot && Match.MD_STATE_TIME >= seconds);
            Shot(picture);
        }
    }
}
