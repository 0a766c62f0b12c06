using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Pitching practice with the tool's screen hidden: steps through one pitch frame by frame, then aims pitches at the corners with
/// a stick, lets go when the ring is small, and checks the catch and the throw back.
/// </summary>
internal sealed class PitchingScene : PlateScene
{
    private static readonly Vector2[] s_corners = [new(0.2f, 1), new(-0.2f, 1), new(0.2f, 0.5f), new(-0.2f, 0.5f)];

    private static TBAETeam Battery => Match.TPLAY_INFO!.DEFENSE_TEAM;

    private static PitchTrack Track => KOV.PITCH_TRACK!;

    protected override void Run()
    {
        StartInLobby();
        OpenPractice();
        StepToolPitch();
        TurnToolKnobs();

        Match.PushState(State.eTPS_QRZ7_PRACTICE_PITCHING_PREPARE);
        At(State.eTPS_QRZ7_PRACTICE_PITCHING_INTRO, "pitching-intro", 0.5f);
        At(State.eTPS_QRZ7_PRACTICE_PITCHING_APP, "pitching-pitcher", 1);
        ScreenStick stick = PutStick();
        foreach ((int number, Vector2 corner) in s_corners.Index())
        {
            Pitch(stick, corner, $"pitching-{number}");
        }

        SceneObject catcher = Battery.CURR_PRACTICE_CATCHER!.GetBaseObject()!;
        Match.PushState(State.eTPS_QRZ7_PRACTICE_PITCHING_CHANGE_PITCHER_APP);
        Until("practice begins again with another catcher", () => Now == State.eTPS_QRZ7_PRACTICE_PITCHING_PIT_POS);
        Check("the first catcher has gone", catcher.IsDestroyed);
    }

    private static void OpenPractice()
    {
        UI.DestroyUIGroup(Enum.GetValues<TPUI2_GROUP>());
        KOV.GROUND_MANAGER.DestoryMainLobby3D();
        KOV.TPLAY_MANAGER.ExecuteUICommand(CORUTINE_WORKER2.eCW_SCENE_PITCHER_BALL_TOOL);
    }

    /// <summary>Puts a touch stick over the whole screen, as the tool's own screen is hidden.</summary>
    private static ScreenStick PutStick()
    {
        SceneObject area = new("Stick", UI.LOWER_UI_ROOT, new RectTransform { AnchorMax = Vector2.One });
        RectTransform Part(Vector2 size) =>
            (RectTransform)new SceneObject("Part", area, new RectTransform { SizeDelta = size }).Transform;
        return area.Add(new ScreenStick
        {
            m_JoyStick = Part(Vector2.Zero),
            m_BackGround = Part(new Vector2(400)),
            m_v2MatchingSize = new Vector2(0.5f),
            m_eDragStickType = ZONESTICK_TYPE.eZST_ACTION_THROW_POS,
            m_eUpStickType = ZONESTICK_TYPE.eZST_ACTION_THROW_UP,
        });
    }

    private void StepToolPitch()
    {
        Until("the ball tool has its pitcher", () => Now == State.eTPS_QRZ7_BALLTOOL_PREPARE, ServerPatience);
        UI.CURR_UI!.Root.SetActive(false);
        Seconds(1);
        Shot("pitching-tool");
        KOV.TPLAY_MANAGER.OnClick(BTC_TYPE2.eBTC_BALLTOOL_PITCHER_THROW_START);
        Until("the pitcher winds up", () => Now == State.eTPS_QRZ7_BALLTOOL_THROW_START);
        Seconds(3);
        Check("nothing moves while the time is stopped", Now == State.eTPS_QRZ7_BALLTOOL_THROW_START);
        for (int frame = 0; Now != State.eTPS_QRZ7_BALLTOOL_THROW_END; frame++)
        {
            KOV.TIME_SCALE.Step();
            Frames();
            Check("the pitch arrives within 300 steps", frame < 300);
            if (Now == State.eTPS_QRZ7_BALLTOOL_THROW && KOV.BALL_MANAGER.PTHROW_BALL is { CUR_TIME: > 0.2f and < 0.22f })
            {
                Shot("pitching-tool-step");
            }
        }

        Until("the next turn begins", () => Now == State.eTPS_QRZ7_BALLTOOL_TURN_PREPARE);
    }

    /// <summary>
    /// Tries the tool's settings: every arm, the tallest and the shortest pitcher, a held pose, and the batter's view.
    /// </summary>
    private void TurnToolKnobs()
    {
        for (BTC_TYPE2 arm = BTC_TYPE2.eBTC_BALLTOOL_RP_OVER; arm <= BTC_TYPE2.eBTC_BALLTOOL_LP_UNDER; arm++)
        {
            KOV.TPLAY_MANAGER.OnValueChange(arm, true);
            int hand = arm - BTC_TYPE2.eBTC_BALLTOOL_RP_OVER;
            Check(
                "the pitcher throws with the arm that was chosen",
                (int)Battery.CURR_PRACTICE_PITCHER!.PLAYER_CARD.GetPitcherHand() == hand);
            KOV.TPLAY_MANAGER.OnClick(
                hand % 2 == 0 ? BTC_TYPE2.eBTC_BALLTOOL_PITCHER_MAX_HEIGHT : BTC_TYPE2.eBTC_BALLTOOL_PITCHER_MIN_HEIGHT);
            KOV.TPLAY_MANAGER.OnClick(BTC_TYPE2.eBTC_BALLTOOL_PITCHER_ANIMATION_THROW);
            KOV.TPLAY_MANAGER.OnValueChange(BTC_TYPE2.eBTC_BALLTOOL_PITCHER_ANIMATION_POS, 0.9f);
            Frames(4);
            Shot($"pitching-arm-{hand}");
        }

        KOV.TPLAY_MANAGER.OnValueChange(BTC_TYPE2.eBTC_ACTION_CAMERA, 1);
        Frames(4);
        Shot("pitching-batter-view");
        KOV.TPLAY_MANAGER.OnValueChange(BTC_TYPE2.eBTC_ACTION_CAMERA, 0);
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_NORMAL);
    }

    private void At(State state, string shot, float seconds)
    {
        Until($"the match reaches {state}", () => Now == state);
        Seconds(seconds);
        Shot(shot);
    }

    /// <summary>Drags the mark to the corner and lets go when the ring is small.</summary>
    private void Pitch(ScreenStick stick, Vector2 corner, string shot)
    {
        Until("the pitch can be aimed", () => Now == State.eTPS_QRZ7_PRACTICE_PITCHING_PIT_POS);
        Vector2 middle = Canvas.PixelOf(stick.Owner);
        Vector2 way = (corner - new Vector2(0, BBMath.ZoneCenterY)) / stick.m_v2MatchingSize * stick.m_BackGround.Size / 2;
        Vector2 hand = middle - way * Canvas.Of(stick.Owner)!.Scale;
        for (int frame = 0; frame <= 12; frame++)
        {
            Point(Vector2.Lerp(middle, hand, frame / 12f), held: true);
        }

        Check("the mark follows the drag", Vector2.Distance(Mark, corner) < 0.01f);
        Check(
            "the last pitch is marked",
            Track.Root.Find($"Plate/TrackData{Track.GetTrackData(Battery.TEAM_TYPE).Count - 1}") is { ActiveSelf: true });
        Shot($"{shot}-aim");
        while (Track.GetAimRate() > 0.1f)
        {
            Point(hand, held: true);
        }

        float off = Vector2.Distance(Mitt.AsVector2(), Mark);
        Console.WriteLine($"{shot}: the waiting mitt is {100 * off:0} cm from the mark");
        Check("the mitt waits at the mark", off < 0.12f);
        Shot($"{shot}-held");
        Point(hand, held: false);
        Check("a small ring is a good release", KOV.TB_PARAM.PITCH_RELEASE >= PITCHER_RELEASE.ePR_GOOD);
        At(State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_START, $"{shot}-throw", 0.9f);
        At(State.eTPS_QRZ7_PRACTICE_PITCHING_THROW, $"{shot}-flight", 0.3f);
        Until("the catcher catches the pitch", () => Now == State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_END);
        Frames(4);
        float gap = Vector3.Distance(Mitt, KOV.TB_PARAM.LAST_POS);
        Console.WriteLine($"{shot}: the mitt is {100 * gap:0} cm from the ball's way");
        Check("the mitt meets the ball", gap < 0.2f);
        Shot($"{shot}-catch");
        At(State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_END_RESULT, $"{shot}-return", 1.1f);
        Until(
            "the pitcher has the ball back", () => KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer == Battery.CURR_PRACTICE_PITCHER);
        Check("the ball is back before the next pitch", Now == State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_END_RESULT);
        Console.WriteLine($"{shot}: back after {Match.MD_STATE_TIME:0.00} s");
        Shot($"{shot}-back");
    }

    private static Vector3 Mitt => Battery.CURR_PRACTICE_CATCHER!.POBJECT!.GetDummyPosition(DUMMY_TYPE.eDT_CATCH, false);

    private static Vector2 Mark => Track.GetObjectPosition(E_SZONE_OBJECT.PitcherBallPos).AsVector2();
}
