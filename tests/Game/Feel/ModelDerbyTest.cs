using Job = Longball.Game.Core.CORUTINE_WORKER2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Tests;

/// <summary>The result of one pitch; <c>eSI_NONE</c> for a miss. A plain pitch is neither in fever nor at full power.</summary>
public readonly record struct PlayedPitch(SI_RESULT Result, int Metres, bool Plain)
{
    public bool IsFair => Result is SI_RESULT.eSI_HIT or SI_RESULT.eSIH_HOMERUN;
}

/// <summary>A whole derby, and which of its three missions were met.</summary>
public sealed record PlayedDerby(List<PlayedPitch> Pitches, int Score, int Fevers, float Seconds, bool[] Stars);

/// <summary>Lets a modelled player play whole derbies, with the game's own match, screen, park and missions.</summary>
public abstract class ModelDerbyTest() : DerbyTest(realScreen: true)
{
    /// <summary>Long frames make the tests fast. Fever gets shorter ones, or the batter would face fewer pitches.</summary>
    private const float LongFrame = 1 / 20f;
    private const float FeverFrame = 1 / 60f;

    protected BatterAimController Aim { get; } = new();

    /// <summary>The value of all three stats of the batter's card; null for the stats that are expected on the stage.</summary>
    protected int? Ace { get; set; }

    /// <summary>Extra points on one stat of the batter's card.</summary>
    protected (NMPLAYER_STAT Stat, int Points)? Extra { get; set; }

    protected static IReadOnlyList<MissionData> Missions => KOV.SINGLE.m_MissionManager.SINGLE_MISSION_LIST;

    /// <summary>Starts a stage, and gives the batter's card the stats of <see cref="Ace"/> and <see cref="Extra"/>.</summary>
    protected void StepUp(int area, int stage, Job mode = Job.eCW_SCENE_HOMERUN_DERBY_SINGLE)
    {
        Frame = 0.1f;
        Start(area, stage, mode);
        PlayUntil(State.eTPS_QRZ7_HDERBY_OPEN_APP);
        if (Ace is { } ace)
        {
            Train(Batter, ace, ace);
        }
        else
        {
            Train(Batter, area - 1 + (stage - 1) / 9f);
        }

        if (Extra is var (stat, points))
        {
            SetStat(Batter, stat, Batter.GetStat(stat) + points);
        }

        SkipOpening();
    }

    /// <summary>Gives a batter the stats that are expected after this many areas.</summary>
    protected static void Train(PlayerCard card, float progress) => Train(card, 60 + 6 * progress, 60 + 4.5f * progress);

    protected static void Train(PlayerCard card, float hitting, float focus)
    {
        SetStat(card, NMPLAYER_STAT.E_CONTACT, hitting);
        SetStat(card, NMPLAYER_STAT.E_POWER, hitting);
        SetStat(card, NMPLAYER_STAT.E_MENTAL, focus);
    }

    protected void SkipOpening()
    {
        while (Now != State.eTPS_QRZ7_HDERBY_BATTING_READY)
        {
            KOV.TMATCH_MANAGER.OnClick(BTC_TYPE2.eBTC_ACTION_SKIP);
            World.Step(Frame);
        }
    }

    /// <summary>Plays a derby to its last ball, even when the missions are done sooner.</summary>
    /// <param name="aims">Whether the batter steers the ball while the second mission asks for a side or a target.</param>
    protected PlayedDerby Play(ModelBatter batter, int area, int stage, bool aims = true)
    {
        StepUp(area, stage);
        int scoreGoal = Missions[2].m_GoalCount;
        Missions[2].m_GoalCount = int.MaxValue;
        double start = Clock.RealTime;
        List<PlayedPitch> pitches = PlayTurns(batter, aims ? ModelBatter.WantedDirection : () => 0);
        Assert.Equal(pitches.Count(pitch => pitch.Result == SI_RESULT.eSIH_HOMERUN), Derby.HomerunCnt);
        Assert.Equal(pitches.Count(pitch => pitch.IsFair && pitch.Metres > 0), Derby.HitCount_NotFever + Derby.HitCount_Fever);
        Missions[2].m_GoalCount = scoreGoal;
        var derby = new PlayedDerby(
            pitches, Derby.TOTAL_SCORE, Derby.FeverModeCount, (float)(Clock.RealTime - start),
            [.. Missions.Select(SingleMissionManager.GetSingleMissionFinish)]);
        Leave();
        return derby;
    }

    protected static void Leave()
    {
        KOV.TMATCH_MANAGER.DestoryCurrMatch();
        KOV.UI_MANAGER.DestroyUIGroup(TPUI2_GROUP.eT2G_HDERBY_INGAME);
    }

    /// <summary>Bats until no ball is left.</summary>
    protected List<PlayedPitch> PlayTurns(ModelBatter batter, Func<float> direction)
    {
        Aim.Initialize();
        List<PlayedPitch> pitches = [];
        while (AwaitPitch() is { } ball)
        {
            pitches.Add(Face(batter, ball, direction()));
        }

        return pitches;
    }

    private static void SetStat(PlayerCard card, NMPLAYER_STAT stat, float value)
    {
        card.SetPositionStat(stat, 0);
        card.SetPositionStat(stat, (int)value - card.GetStat(stat));
    }

    protected BBPithcerThrowBall? AwaitPitch()
    {
        Frame = Derby.IsCalm ? LongFrame : FeverFrame;
        PlayUntil(() => Now is not (State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW));
        PlayUntil(() => Now is State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW
            or State.eTPS_QRZ7_VEXIL_GAME_END_READY or State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY
            or State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_1);
        return KOV.BALL_MANAGER.PTHROW_BALL;
    }

    private PlayedPitch Face(ModelBatter batter, BBPithcerThrowBall ball, float direction)
    {
        var missed = new PlayedPitch(SI_RESULT.eSI_NONE, 0, Plain: !Derby.IS_FEVER_MODE && !Derby.IS_POWER_MODE);
        Vector2 MarkerAt(float time) => Aim.MarkerFor(ball.GetPosition(time)).AsVector2();
        if (batter.SwingAt(MarkerAt, KOV.TB_PARAM.ZTIME, Clock.TimeScale) is not var (release, bat))
        {
            return missed;
        }

        PlayUntil(() => !ball.BACTIVE || ball.CUR_TIME + Frame * Clock.TimeScale >= release);
        if (!ball.BACTIVE)
        {
            return missed;
        }

        // The batter swings between two frames, so that their length does not change his timing.
        Input.Advance(new InputState { Seen = (release - ball.CUR_TIME) / Clock.TimeScale });
        SwingAt(bat - Vector2.UnitX * ModelBatter.SideFor(direction));
        Input.Advance(default);
        return missed with { Result = Derby.si_result, Metres = Derby.CurBallDistanceMeter };
    }
}
