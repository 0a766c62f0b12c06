using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>A stage from the opening to its result, with a picture of every moment.</summary>
internal sealed class DerbyScene : PlateScene
{
    private static readonly Moment[] s_moments =
    [
        new("opening", State.eTPS_QRZ7_HDERBY_OPEN_APP, 1.5f),
        new("opening-end", State.eTPS_QRZ7_HDERBY_OPEN_APP, 4.8f),
        new("pitcher", State.eTPS_QRZ7_HDERBY_PITCHER_APP, 1.8f),
        new("targets", State.eTPS_QRZ7_HDERBY_TARGET_VIEW, 2),
        new("batter", State.eTPS_QRZ7_HDERBY_BATTER_APP, 1.8f),
        new("guide", State.eTPS_QRZ7_HDERBY_TUTORIAL_START, 1),
        new("count-in", State.eTPS_QRZ7_HDERBY_BATTING_READY, 1),
        new("play-ball", State.eTPS_QRZ7_HDERBY_BATTING_READY, 2.5f),
        new("wind-up", State.eTPS_QRZ7_HDERBY_THROW_START, 0.7f),
        new("pitch", State.eTPS_QRZ7_HDERBY_THROW, 0.65f),
        new("contact", State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY, 0),
        new("hit", State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY, 0.35f),
        new("follow-rise", State.eTPS_QRZ7_HDERBY_HIT_PLAY, 0.7f),
        new("follow-top", State.eTPS_QRZ7_HDERBY_HIT_PLAY, 2.2f),
        new("follow-down", State.eTPS_QRZ7_HDERBY_HIT_PLAY, 3.6f),
        new("home-run", State.eTPS_QRZ7_HDERBY_HIT_PLAY, 0, () => Derby.HomerunStart, Delay: 0.3f),
        new("landed", State.eTPS_QRZ7_HDERBY_HIT_END, 0),
        new("power-sign", State.eTPS_QRZ7_HDERBY_BATTING_READY, 0.4f, () => Derby.IS_POWER_MODE),
        new("power-pitch", State.eTPS_QRZ7_HDERBY_THROW_SLOW, 0.8f),
        new("fever-start", State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START, 1.2f),
        new("fever-pitch", State.eTPS_QRZ7_HDERBY_THROW, 0.7f, () => Derby.IsFeverRunning),
        new("fever-hit", State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY, 0.4f, () => Derby.IsFeverRunning),
        new("fever-end", State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END, 1),
    ];

    protected override void Run()
    {
        StartStage(1, 1);
        List<Moment> waiting = [.. s_moments];
        BatUntil("the match shows its result", () =>
        {
            if (waiting.Find(moment => moment.HasCome) is { } moment)
            {
                waiting.Remove(moment);
                Seconds(moment.Delay);
                Shot($"derby-{Array.IndexOf(s_moments, moment):00}-{moment.Name}");
            }

            Batter.Offset = Plan();
            return Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END;
        }, limit: 600);
        Seconds(3);
        Shot("derby-end");
        Check($"the match also shows: {string.Join(", ", waiting.Select(moment => moment.Name))}", waiting.Count == 0);
        Check("a batter who follows the mark hits home runs", Derby.HomerunCnt >= 3);
        Check("the server has given stars", KOV.SINGLE.m_SResult.btRecvReward1 > 0);
        Tap(BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
    }

    /// <summary>
    /// Plans two fly balls, so that a power pitch comes before fever, and one fly ball in fever. Then the batter misses until
    /// fever ends, so that the stage does not end first.
    /// </summary>
    private static Vector2 Plan()
    {
        if (Derby.IsFeverRunning && Derby.HitCount_Fever > 0)
        {
            return new Vector2(0, 0.3f);
        }

        return Derby.Throw_Count is 2 or 3 || Derby.IsFeverRunning ? new Vector2(0.02f, 0.04f) : Vector2.Zero;
    }

    private sealed record Moment(string Name, State State, float Time, Func<bool>? When = null, float Delay = 0)
    {
        public bool HasCome => Now == State && Match.MD_STATE_TIME >= Time && When?.Invoke() != false;
    }
}
