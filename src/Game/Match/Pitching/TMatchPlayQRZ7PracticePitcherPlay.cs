/*
 * Plays a pitch as a chain of states, each looked up in one table that holds what to do on
 * entering it and on each update. The tool's pitches and the user's own share the same throw
 * handlers, which differ in whether they stop the clock. Most of the chain moves on by itself, but
 * the throw event starts the flight, and letting go of the stick ends the aiming. Everything about
 * the pitch is gathered in Param before the ball is created from it. InitializeBuild2 has to
 * finish before the states run, and Destroy ends the use of the object.
 */
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

/// <summary>
/// Runs the ball tool's pitching practice, with only a pitcher and a catcher. At first, pitches are shown frame by frame. From
/// the state <see cref="State.eTPS_QRZ7_PRACTICE_PITCHING_PREPARE"/> on, the user aims and throws instead.
/// </summary>
public sealed partial class TMatchPlayQRZ7PracticePitcherPlay : TBAECacheObject, TMatchPlayer
{
    /// <summary>
    /// Used for the throw position, the pitcher's motion and the catcher's timing alike. With
    /// different motions, the ball would not leave from where the hand is.
    /// </summary>
    private const PLAYER_MOTION_TYPE Delivery = PLAYER_MOTION_TYPE.ePMT_P_THROW_2;
    private const int PracticeGround = 10004;
    private const float MusicVolume = 0.3f;
    /// <summary>
    /// How far short of the mound, along Z, the returned ball is already taken.
    /// </summary>
    private const float GloveReach = 0.6f;

    private readonly BatterAimController m_BatterAim = new();
    private readonly Dictionary<State, PitchStage> m_Stages;
    /// <summary>
    /// Set by the first build step and dropped by Destroy, so it is missing between matches.
    /// </summary>
    private TMatch m_Match = null!;

    /// <summary>
    /// The lambdas read m_Match only when they run, so the table can be built before there is a
    /// match and serves each match that this pooled object runs.
    /// </summary>
    public TMatchPlayQRZ7PracticePitcherPlay() => m_Stages = new()
    {
        // The states of the ball tool. Each throw stops the clock, and the tool's Step button then advances it by a frame.
        [State.eTPS_QRZ7_BALLTOOL_INITIALIZE] = new(() => m_Match.PushState(State.eTPS_QRZ7_BALLTOOL_PREPARE)),
        [State.eTPS_QRZ7_BALLTOOL_PREPARE] = new(OnEnterToolPrepare),
        [State.eTPS_QRZ7_BALLTOOL_THROW_START] = new(() => OnEnterThrowStart(bStop: true)),
        [State.eTPS_QRZ7_BALLTOOL_THROW] = new(
            () => OnEnterThrow(bStop: true), Update: () => FollowPitch(State.eTPS_QRZ7_BALLTOOL_THROW_END)),
        [State.eTPS_QRZ7_BALLTOOL_THROW_END] = new(OnEnterThrowEnd, State.eTPS_QRZ7_BALLTOOL_THROW_END_RESULT, () => 1),
        [State.eTPS_QRZ7_BALLTOOL_THROW_END_RESULT] = new(OnEnterThrowEndResult, State.eTPS_QRZ7_BALLTOOL_TURN_PREPARE, () => 1),
        [State.eTPS_QRZ7_BALLTOOL_TURN_PREPARE] = new(OnEnterTurnPrepare),

        // The opening of a practice.
        [State.eTPS_QRZ7_PRACTICE_PITCHING_PREPARE] = new(() => m_Match.PushState(State.eTPS_QRZ7_PRACTICE_PITCHING_INTRO)),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_INTRO] = new(
            () => CutTo(E_CAMERA_TYPE2.eCT_P_PRACTICE_INTRO), State.eTPS_QRZ7_PRACTICE_PITCHING_INTO_SETTING),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_INTO_SETTING] = new(() => m_Match.PushState(State.eTPS_QRZ7_PRACTICE_PITCHING_APP)),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_APP] = new(OnEnterAppearance, State.eTPS_QRZ7_PRACTICE_PITCHING_START),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_CHANGE_PITCHER_APP] =
            new(() => DefenceTeam.InitializePracticeCatcher(), State.eTPS_QRZ7_PRACTICE_PITCHING_START),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_START] = new(null, State.eTPS_QRZ7_PRACTICE_PITCHING_TURN_PREPARE),

        // The states of each pitch that the user aims and throws.
        [State.eTPS_QRZ7_PRACTICE_PITCHING_TURN_PREPARE] = new(OnEnterTurnPrepare, State.eTPS_QRZ7_PRACTICE_PITCHING_BALL_TYPE),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_BALL_TYPE] = new(null, State.eTPS_QRZ7_PRACTICE_PITCHING_PIT_POS),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_PIT_POS] = new(OnEnterAim, Update: () => Track.ForceUpdatePitcherAim()),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_PIT_POS_COMPLETE] = new(OnEnterAimed, State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_START),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_START] = new(OnEnterPracticeThrowStart),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_THROW] = new(
            () => OnEnterThrow(bStop: false), Update: () => FollowPitch(State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_END)),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_END] = new(OnEnterThrowEnd, State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_END_RESULT),
        [State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_END_RESULT] =
            new(OnEnterThrowEndResult, State.eTPS_QRZ7_PRACTICE_PITCHING_TURN_PREPARE, Update: TakeReturn),
    };

    /// <summary>
    /// Null before the first build step and after Destroy. The team properties below need it.
    /// </summary>
    public TBAEPlayInfo? TPLAY_INFO { get; private set; }

    public State FirstState => State.eTPS_QRZ7_BALLTOOL_INITIALIZE;

    public TPUI2_GROUP ScreenId => TPUI2_GROUP.eT2G_BALLTOOL_INGAME;

    public UI2_EVENT WayOut => UI2_EVENT.eUE_HDERBY_PRACTICE_GAME_GIVEUP_COMPLETE;

    private static PitchTrack Track => KOV.PITCH_TRACK!;

    private static TBParameter Param => KOV.TB_PARAM;

    private static GObjectManager Markers => KOV.OBJ_MANAGER;

    private TBAETeam DefenceTeam => TPLAY_INFO!.DEFENSE_TEAM;

    /// <summary>
    /// TakeTheField must have run before this or the catcher is read.
    /// </summary>
    private TBAEPlayer Pitcher => DefenceTeam.CURR_PRACTICE_PITCHER!;

    private TBAEPlayer Catcher => DefenceTeam.CURR_PRACTICE_CATCHER!;

    /// <summary>
    /// Does one step per call, chosen by TMatch.LoadValue: from 0 it creates the play info and sets
    /// 30, then loads the ground and sets 50, then finishes and sets 95. The caller must stop
    /// there, as a further call would finish the build again. Returns false only when the play info
    /// could not be created.
    /// </summary>
    public bool InitializeBuild2(TMatch match, MATCH_INFO matchInfo, TBDGameInfo gameInfo)
    {
        if (TMatch.LoadValue < 30)
        {
            m_Match = match;
            TPLAY_INFO = TBAEPlayInfo.Create(matchInfo, gameInfo);
            TMatch.LoadValue = 30;
            return TPLAY_INFO is not null;
        }

        if (TMatch.LoadValue < 50)
        {
            KOV.GROUND_MANAGER.InitializeFromHomeTeamUID2(
                PracticeGround, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, HGroundManager.enumLightType.day);
            TMatch.LoadValue = 50;
            return true;
        }

        FinishBuild();
        TMatch.LoadValue = 95;
        return true;
    }

    /// <summary>
    /// Lets go of what belongs to one match, since the object goes on to run others.
    /// </summary>
    public override void Destroy()
    {
        TPLAY_INFO?.Release();
        TPLAY_INFO = null;
        // Checked for null here, unlike in Track, as the match may end without a pitch track.
        KOV.PITCH_TRACK?.AllClear();
        m_PitchLine?.DestroyNow();
        m_PitchLine = null;
        m_ToolCard = null;
        m_Match = null!;
        // LookFrom overwrites this shared option during practice, so the batter's view is put
        // back.
        GAME_OPTION_MANAGER.USE_BATTER_CAMERA = true;
    }

    /// <summary>
    /// A state without a stage, or a stage without an enter action, is passed over.
    /// </summary>
    public void OnEnter(State eState) => m_Stages.GetValueOrDefault(eState)?.Enter?.Invoke();

    public void OnUpdate(State eState)
    {
        // Runs in every state, even one without a stage, and before the stage's own update.
        TPLAY_INFO?.UpdateAction(E_TEAM_UPDATE_TYPE.eTUT_PITCHER_PRACTICE);
        m_Stages.GetValueOrDefault(eState)?.Run(m_Match);
    }

    public bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
    {
        if (ePlayEvent == PLAY_EVENT.ePE_TBA_PITCHER_THROW)
        {
            // The throw-start stages name no next state, so this event is what ends them. The
            // state tells the two kinds of pitch apart: the practice start leads to the practice
            // throw, anything else to the tool's.
            m_Match.PushState(m_Match.MD_STATE == State.eTPS_QRZ7_PRACTICE_PITCHING_THROW_START
                ? State.eTPS_QRZ7_PRACTICE_PITCHING_THROW
                : State.eTPS_QRZ7_BALLTOOL_THROW);
        }

        return false;
    }

    public bool OnProcessPacket(PACKET_TYPE ePacketType) => false;

    /// <summary>The user aims with a stick, and lets go of it to throw.</summary>
    public void SendParameter(IPARAM_TYPE eType, Vector3 value)
    {
        // After the stick is let go, the aiming state can still be current while the next one
        // waits. Without the second check, another release in that time would build the pitch
        // twice.
        if (m_Match.MD_STATE != State.eTPS_QRZ7_PRACTICE_PITCHING_PIT_POS || m_Match.IsLeavingState)
        {
            return;
        }

        switch (eType)
        {
            case IPARAM_TYPE.eIPT_ACTION_PIT_STICK: Aim(value); break;
            case IPARAM_TYPE.eIPT_ACTION_PIT_STICK_UP: Release(); break;
        }
    }

    private static void CutTo(E_CAMERA_TYPE2 eCamera) => KOV.GAME_CAMERA.ActiveCamera(eCamera);

    private static void SetTimeScale(E_TIME_SCALE eScale) => KOV.TIME_SCALE.ApplyTimeScale(eScale);

    private void FinishBuild()
    {
        Param.Initialize();
        m_BatterAim.Initialize();
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        SoundManager sound = SoundManager.Instance;
        sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.eff_bp_lobby_bgm, 0.3f, bLoop: true, volume: MusicVolume);
        sound.PlayShortCheerSongPeople(AUDIO_CLIP.cheer_People4);
        CutTo(E_CAMERA_TYPE2.eCT_PRACTICE_INTRO);
        LoadPitchLine();
    }

    private void TakeTheField(PlayerCard pitcher)
    {
        // Without an ace card, the first batter of the attacking lineup is used.
        PlayerCard batter = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() ?? TPLAY_INFO!.ATTACK_TEAM.GetBatterLineup(0).PLAYER_CARD;
        TPLAY_INFO!.InitializePracticePitcher(batter, pitcher);
        Catcher.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_C_SITDOWN);
        // The loading screen goes once the pitcher and the catcher are in place.
        KOV.UI_GLOBAL.SetActiveSceneLoading(false);
    }

    private void OnEnterAppearance()
    {
        // The drawn path belongs to the tool's pitches, not to the practice.
        m_PitchLine?.SetActive(false);
        TakeTheField(DefenceTeam.CURR_PITCHER_PLAYER_CARD);
        // Makes the state last as long as the motion, so that the practice does not start in the
        // middle of it.
        m_Match.MD_STATE_TIME_LENGTH = Pitcher.PitcherAppearanceMotion();
        CutTo(E_CAMERA_TYPE2.eCT_PAPP_PRACTICE);
    }

    private void OnEnterTurnPrepare()
    {
        Markers.OnEnterTurnPrepare(TPLAY_INFO!);
        // The last pitch is cleared first, so that the default ball type set next remains.
        Param.ClearData();
        Param.BuildDefaultBallType(Pitcher, 0);
        // Keeps the view that was last chosen from one pitch to the next.
        LookFrom(GAME_OPTION_MANAGER.USE_BATTER_CAMERA);
    }

    /// <summary>Lets the ring close around the mark again and again, until the user lets go.</summary>
    private void OnEnterAim()
    {
        Pitcher.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_P_WAIT_2);
        Track.DeActiveBallType();
        Track.UpdateAimImage(AIM_IMAGE.eAI_PITCHER);
        Track.SetActive(E_SZONE_OBJECT.PitcherBallPos, true);
        Track.SetActive(E_SZONE_OBJECT.AimControl, true);
        // A stick at rest puts the mark, the mitt and the catcher at the middle of the zone.
        Aim(Vector3.Zero);
    }

    /// <summary>Moves the mark where the user drags, as seen from the current camera, and the catcher's mitt with it.</summary>
    private void Aim(Vector3 stick)
    {
        // The pitcher's camera faces the other way, so left and right are swapped: a stick at 0.2
        // puts the mark at -0.2 there, but at 0.2 in the batter's view.
        float x = GAME_OPTION_MANAGER.USE_BATTER_CAMERA ? stick.X : -stick.X;
        var target = new Vector3(x, stick.Y + BBMath.ZoneCenterY, 0);
        Track.SetObjectPosition(E_SZONE_OBJECT.PitcherBallPos, target);
        // The same point at the catcher's depth. FollowPitch reads it back to guide the catcher
        // while the ball flies.
        Markers.SetObjectPosition(GOB.IKPicker, target with { Z = BBMath.cfCatcherIKZ });
        Catcher.CatcherIKMotionChange(target.AsVector2(), bFade: true);
    }

    private void Release()
    {
        // The mark and the release are read before the aim is stopped, and both must be in Param
        // before the throw is calculated from it.
        Param.ADJ_PITCH_POS = Track.GetObjectPosition(E_SZONE_OBJECT.PitcherBallPos).AsVector2();
        Param.PITCH_RELEASE = Pitcher.CalcPitcherRelease(Track.GetAimRateAfter(Input.Seen * Clock.TimeScale));
        Track.StopAim();
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_btn_ok);
        if (Param.PITCH_RELEASE == PITCHER_RELEASE.ePR_PERFECT)
        {
            SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_release_perfect);
        }

        Pitcher.CalcPitcherThrowPos(Delivery);
        Param.CalcThrowRTPlayBuild(Pitcher, CALC_THROW_METHOD.eCTM_AUTO, Vector2.Zero);
        TPLAY_INFO!.ATTACK_TEAM.CURR_DERBY_BATTER?.PLAYER_CARD.AddPitchAdaptationCount(Param.BALL_TYPE);
        m_Match.PushState(State.eTPS_QRZ7_PRACTICE_PITCHING_PIT_POS_COMPLETE);
    }

    private void OnEnterAimed()
    {
        Track.SetActive(E_SZONE_OBJECT.AimControl, false);
        Track.SetActive(E_SZONE_OBJECT.PitcherBallPos, false);
    }

    private void OnEnterPracticeThrowStart()
    {
        Track.m_PitcherReleaseResult.ActiveCall(Param.PITCH_RELEASE);
        OnEnterThrowStart(bStop: false);
    }

    private void OnEnterThrowStart(bool bStop)
    {
        Track.ClearTrackDrawList();
        Pitcher.PitcherThrowStart(Delivery);
        // Gives the catcher the length of the delivery, so that his wait is timed to the pitcher's
        // motion.
        Catcher.CatcherCatchWait(MOTION_CONVERT.GetMotionTime(Pitcher, Delivery));
        Stop(bStop);
    }

    private void OnEnterThrow(bool bStop)
    {
        // Clears leftovers such as the returned ball in the pitcher's hand, so that only the new
        // pitch is in play.
        KOV.BALL_MANAGER.DestroyAllBall();
        BBPithcerThrowBall ball = KOV.BALL_MANAGER.CreatePitcherThrowBall();
        // The ball is set up to be moved from outside, which FollowPitch does with ForceUpdate.
        ball.Initialize(Param, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);
        Markers.OnEnterThrow(DefenceTeam.TEAM_TYPE, Pitcher.PLAYER_CARD.GetPitcherHand());
        Catcher.SetPlayerLookIK(ball.Transform, bHead: true);
        Stop(bStop);
    }

    /// <summary>
    /// Advances the ball and lets the aim, the markers and the catcher follow it. The flight is
    /// over when there is no ball or ForceUpdate returns false.
    /// </summary>
    private void FollowPitch(State eEnd)
    {
        if (KOV.BALL_MANAGER.PTHROW_BALL is { } ball && ball.ForceUpdate(KOV.UPDATE_TIME))
        {
            m_BatterAim.UpdatePitcher(ball);
            Markers.OnUpdateThrow(ball);
            Catcher.CatcherIKMotionUpate(Markers.GetObjectPosition(GOB.IKPicker).AsVector2());
        }
        else if (!m_Match.IsLeavingState)
        {
            m_Match.PushState(eEnd);
        }
    }

    private void OnEnterThrowEnd()
    {
        // Ends the stop of a tool pitch, so that the catch and the return run by themselves.
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        Track.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        // Shows the mark again after the flight; OnEnterThrowEndResult hides it.
        Track.SetActive(E_SZONE_OBJECT.PitcherBallPos, true);
        Track.PlayAnimation(E_SZONE_OBJECT.PitcherBallPos, "On");
        Catcher.CatcherCatchMotion();
        Pitcher.PitcherThrowEnd();
        // The flying ball is replaced by one attached to the catcher.
        KOV.BALL_MANAGER.DestroyAndAttachBall(Catcher, E_ATTACH_TYPE.eAT_PTHROW_CATCHER_CATCH);
        Markers.OnEnterThrowEnd(bMyTeamAttack: true);
    }

    private void OnEnterThrowEndResult()
    {
        Pitcher.PitcherReturn(bFirst: true);
        Catcher.CatcherThrowReturn();
        Track.SetActive(E_SZONE_OBJECT.PitcherBallPos, false);
    }

    /// <summary>Lets the pitcher catch the ball that the catcher throws back.</summary>
    private void TakeReturn()
    {
        // Z grows from the plate towards the mound, so the ball is taken as soon as it is within
        // GloveReach of the mound's distance.
        if (KOV.BALL_MANAGER.THROW_BALL is { } ball && ball.GetPosition().Z > BBMath.MoundDistance - GloveReach)
        {
            KOV.BALL_MANAGER.DestroyAndAttachBall(Pitcher, E_ATTACH_TYPE.eAT_RECV);
        }
    }

    /// <summary>
    /// False leaves the clock as it is and does not restart it. After a tool pitch, OnEnterThrowEnd
    /// does that.
    /// </summary>
    private static void Stop(bool bStop)
    {
        if (bStop)
        {
            SetTimeScale(E_TIME_SCALE.eTS_STOP);
        }
    }

    /// <summary>Changes the view. From behind the plate, the catcher is hidden, as he would block it.</summary>
    private void LookFrom(bool bBatter)
    {
        // Stored first, because Aim and the next turn read the view from the option.
        GAME_OPTION_MANAGER.USE_BATTER_CAMERA = bBatter;
        Track.SetAimDirection(bBatter);
        Track.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        Track.BuildTrackData(DefenceTeam.TEAM_TYPE);
        Catcher.POBJECT?.SetActive(!bBatter);
        CutTo(bBatter ? E_CAMERA_TYPE2.eCT_BATTER_R : E_CAMERA_TYPE2.eCT_PITCHER);
        if (!bBatter)
        {
            // Poses the catcher after he has been made visible again; in the batter's view he is
            // hidden and needs no pose.
            Catcher.POBJECT?.LastSample(PLAYER_MOTION_TYPE.ePMT_C_CATCH_WAIT_5);
        }
    }
}
