using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// A pitch in each of the ten areas, under every light and against every kind of arm. Arguments: stages such as <c>4-8</c>
/// in place of the usual ones; <c>whole</c> plays each to its result; <c>pictures</c> keeps more than one picture of each.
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

    /// <summary>Writes a finished tour and tickets to spare into the server's file and the game's memory.</summary>
    private static void ClearEveryStage()
    {
        var stages = new JsonObject();
        for (int level = 1; level <= Tour.LastLevel; level++)
        {
            for (int stage = 1; stage <= Tour.LastStage; stage++)
            {
                uint key = (uint)SI2SingleStageTBL.KeyOf(level, stage);
                stages[key.Text()] = new JsonObject { ["BestScore"] = 1000, ["Stars"] = Convert.ToBase64String([1, 1, 0]) };
                KOV.SINGLE.UpdateUnitData(new() { StageUID = key, btStar1 = 1, btStar2 = 1 });
            }
        }

        KOV.SINGLE.RefreshTotalStar();
        using var store = new SqliteConnection($"Data Source={Path.Combine(App.DataFolder, "server.db")};Pooling=False");
        store.Open();
        using SqliteCommand change = store.CreateCommand();
        change.CommandText = "UPDATE accounts SET state = json_set(state, '$.Stages', json($stages), '$.Wallet.Tickets', 50)";
        change.Parameters.AddWithValue("$stages", stages.ToJsonString());
        change.ExecuteNonQuery();
    }

    private void Play(string name)
    {
        Pass(State.eTPS_QRZ7_HDERBY_OPEN_APP, 3.8f, $"{name}-a");
        Pass(State.eTPS_QRZ7_HDERBY_PITCHER_APP, 1.6f, $"{name}-b");
        Pass(State.eTPS_QRZ7_HDERBY_BATTER_APP, 1.6f, $"{name}-c");
        BatUntil("the release", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        Shot(name);
        Check("the park stands", KOV.GROUND_MANAGER.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD) is not null);
        BatUntil("a hit that scores", () => Derby.TOTAL_SCORE > 0, limit: 120);
        if (Arguments.Contains("whole"))
        {
            Seconds(0.3f);
            Shot($"{name}-d");
            BatUntil("the result", () => Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, limit: 900);
            Seconds(3);
            Shot($"{name}-e");
            Tap(BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        }
        else
        {
            Tap(BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM);
            Tap(BTC_TYPE2.eBTC_POPUP_OK);
        }
    }

    private void Pass(State shot, float seconds, string picture)
    {
        if (Arguments.Contains("pictures"))
        {
            BatUntil($"{shot}", () => Now == shot && Match.MD_STATE_TIME >= seconds);
            Shot(picture);
        }
    }
}
