/*
 * Drives a home-run derby through a table of stages keyed by match state. The constructor sets the
 * opening and closing stages, adjusting some entries that the table already holds. BuildScene
 * loads the stadium in steps tracked by TMatch.LoadValue, and FinishBuild adds what the game mode
 * needs. OnEnterPrepare shows the emblem, and OnEnterCheckTutorial later chooses between the swing
 * guide and the first turn.
 */
using System.Collections;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

/// <summary>Runs a home-run derby, in which a computer pitcher throws to the user's batter.</summary>
public sealed partial class TMatchPlayQRZ7HomerunDerbyPlay : PitchCycle
{
    /// <summary>
    /// A shared template. OnEnterCheckTutorial puts an altered copy in the table and leaves this
    /// one as it is.
    /// </summary>
    private static readonly PitchStage s_guide = new(null, State.eTPS_QRZ7_HDERBY_FIRST_TURN_START, () => 4);

    /// <summary>
    /// Loaded hidden by the last loading step, shown by OnEnterPrepare, and destroyed before the
    /// start stage or by Destroy.
    /// </summary>
    private SceneObject? m_LogoEmblem;
    /// <summary>
    /// The park build in progress, kept so that the next loading call can resume it. Null when none
    /// is pending.
    /// </summary>
    private IEnumerator? m_Park;

    public TMatchPlayQRZ7HomerunDerbyPlay()
    {
        // Must come before the table, because the game-end stage binds m_Report.Update to the
        // object that exists at that moment.
        m_Report = new GameReport(SendReport);

        // The opening.
        Stages[FirstState] = new(() => Match.PushState(State.eTPS_QRZ7_HDERBY_PREPARE));
        Stages[State.eTPS_QRZ7_HDERBY_PREPARE] = new(OnEnterPrepare);
        Extend(State.eTPS_QRZ7_HDERBY_START, before: ClearLogoEmblem);
        // Keeps the entry already in the table and changes only its next state, so that the guide
        // check comes in between.
        Stages[State.eTPS_QRZ7_HDERBY_BATTER_APP] =
            Stages[State.eTPS_QRZ7_HDERBY_BATTER_APP] with { Next = State.eTPS_QRZ7_HDERBY_CHECK_TUTORIAL };
        Stages[State.eTPS_QRZ7_HDERBY_CHECK_TUTORIAL] = new(OnEnterCheckTutorial);
        Stages[State.eTPS_QRZ7_HDERBY_TUTORIAL_START] = s_guide;

        // The end. The screen's panels then lead out of the match.
        Stages[State.eTPS_QRZ7_VEXIL_GAME_END_READY] = new(OnEnterGameEndReady, Update: m_Report.Update);
        Stages[State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY] = new(null, Update: UpdateDeploy);
        Stages[State.eTPS_QRZ7_VEXIL_PRACTICE_GAME_END] = new(OnEnterPracticeGameEnd);
        Stages[State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END] = new(OnEnterSingleGameEnd);
        Stages[State.eTPS_QRZ7_VEXIL_GAME_END] = new(OnEnterBattleGameEnd);
        Stages[State.eTPS_QRZ7_HDERBY_GAME_END] = new(OnEnterHDerbyGameEnd);

        // These states are for tests. They stop the game without sending a report.
        for (State end = State.eTPS_QRZ7_VEXIL_GAME_END_READY_CHEET_1;
            end <= State.eTPS_QRZ7_VEXIL_GAME_END_READY_CHEET_ALL;
            end++)
        {
            // The loop covers a range of enum values, so a member inserted between its two ends
            // gets this stage too.
            Stages[end] = new(() => KOV.OBJ_MANAGER.ActiveBatterObject(false));
        }
    }

    public override State FirstState => State.eTPS_QRZ7_HDERBY_INITIALIZE;

    public override TPUI2_GROUP ScreenId => TPUI2_GROUP.eT2G_HDERBY_INGAME;

    public override UI2_EVENT WayOut => Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE
        ? UI2_EVENT.eUE_HDERBY_PRACTICE_GAME_GIVEUP_COMPLETE
        : UI2_EVENT.eUE_HDERBY_SINGLE_GAME_GIVEUP_COMPLETE;

    protected override State AfterLastTurn => State.eTPS_QRZ7_VEXIL_GAME_END_READY;

    /// <summary>
    /// False while Missions is null. FinishBuild sets it only in single mode.
    /// </summary>
    protected override bool IsDecided => Missions is { AreAllMet: true };

    private E_GAME_MODE Mode => Match.MINFO.GAME_MODE;

    public override void Destroy()
    {
        base.Destroy();
        m_Park = null;
        ClearLogoEmblem();
    }

    /// <summary>
    /// Each call does one step. Starting from 0, LoadValue goes to 50 with the ground, 70 with the
    /// derby points and 80 with the emblem and team data.
    /// </summary>
    protected override void BuildScene()
    {
        MATCH_INFO info = Match.MINFO;
        switch (TMatch.LoadValue)
        {
            // While the park is being built, LoadValue stays put and the next call returns here.
            // Once it is built, the guard fails and the next case runs in the same call. Without
            // an open window the guard stops early and no worker build is started.
            case < 50 when Window.IsOpen && IsParkBuilding(info):
                break;
            case < 50:
                KOV.GROUND_MANAGER.InitializeFromHomeTeamUID2(
                    (uint)info.m_Stadium_No, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, info.StadiumLight);
                TMatch.LoadValue = 50;
                break;
            case < 70:
                KOV.GROUND_MANAGER.AddHDerbyPoint();
                TMatch.LoadValue = 70;
                break;
            default:
                LoadLogoEmblem();
                if (Mode != E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE || KOV.BATTLE_TEAM.CURR_TEAM is null)
                {
                    KOV.CUST_SYSTEM.BuildVSTeamPlayerData(Pitcher.PLAYER_CARD, Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE
                        ? PLAYER_PHOTO_VSDATA_TYPE.ePPVT_HDERBY_PRACTICE
                        : PLAYER_PHOTO_VSDATA_TYPE.ePPVT_HDERBY);
                }

                TMatch.LoadValue = 80;
                break;
        }
    }

    protected override void FinishBuild()
    {
        base.FinishBuild();
        if (Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE)
        {
            DerbyReports.REQ_VEXIL_PRACTICE_START();
        }
        else if (Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE)
        {
            KOV.SINGLE.m_MissionManager.BuildSingleMission();
            Missions = new StageMissions(KOV.SINGLE.m_MissionManager);
        }
    }

    protected override void BuildPitch() => Param.CalcThrowForNewDerby(PlayInfo, Pitcher);

    /// <summary>
    /// Builds the park on a worker thread, so that the loading screen does not freeze. Returns false once it is built.
    /// </summary>
    private bool IsParkBuilding(MATCH_INFO info)
    {
        m_Park ??= HGroundManager.Prepare((uint)info.m_Stadium_No, info.StadiumLight);
        // One call moves the build on by one step. A yielded Task means there is more to wait for;
        // the end of the iterator, or any other yielded value, counts as finished.
        bool goesOn = m_Park.MoveNext() && m_Park.Current is Task;
        m_Park = goesOn ? m_Park : null;
        return goesOn;
    }

    private void LoadLogoEmblem()
    {
        // Loads once, even if the last loading step is repeated. If the load gives null, the lines
        // below do nothing and OnEnterPrepare skips the intro.
        m_LogoEmblem ??= HDATA.IF.LoadObject("3DData/Etc/3DRTT/pfFX_HRderby_Emblem", Camera.MAIN_TRANSFORM?.Owner);
        m_LogoEmblem?.Transform.LocalPosition = Vector3.UnitZ;
        m_LogoEmblem?.SetActive(false);
    }

    private void ClearLogoEmblem()
    {
        m_LogoEmblem?.DestroyNow();
        // Makes a second call do nothing, as both the start stage and Destroy call this.
        m_LogoEmblem = null;
    }

    private void OnEnterPrepare()
    {
        TakeTheField();
        if (m_LogoEmblem is not null)
        {
            m_LogoEmblem.SetActive(true);
            Derby.homerun_score?.AwaitLogo();
            Sound.PlayDelayed(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_intro_emblem, 0.5f);
        }

        Pitcher.POBJECT?.SetActive(false);
        CutTo(E_CAMERA_TYPE2.eCT_HDERBY_OPENNING);
        UpdateBooster();
        Rendering.WarmUp();
        Match.PushState(State.eTPS_QRZ7_HDERBY_OPEN_APP);
    }

    /// <summary>Reports the chosen boosters to the server.</summary>
    private void UpdateBooster()
    {
        // Only these two modes pass the selected level and stage. Practice and battle pass fixed
        // values.
        if (Mode is E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE or E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK)
        {
            KOV.BOOSTER.CheckUseBoosterItem(3, (byte)KOV.SINGLE.m_SelectLevel, (byte)KOV.SINGLE.m_iSelectStage);
        }
        else
        {
            KOV.BOOSTER.CheckUseBoosterItem(5, 100, 0);
        }
    }

    /// <summary>
    /// Shows the swing guide before the first pitch on the first two stages, and in practice until the user has a star. It can be
    /// skipped only on a stage already won, as a new player may still be clicking to skip the camera shots before it.
    /// </summary>
    private void OnEnterCheckTutorial()
    {
        HSingleManager single = KOV.SINGLE;
        bool practises = Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE;
        // The pattern covers both stage numbers, so level 1 stage 2 shows the guide and level 2
        // stage 1 does not.
        bool guides = practises ? single.m_nTotalStar == 0 : single.m_SelectLevel == 1 && single.m_iSelectStage is 1 or 2;
        if (guides)
        {
            // A stage without map data counts as not won, so its guide cannot be skipped.
            bool hasWon = !practises && single.FindMapUnitData(single.m_SelectStage?.m_usTeamID ?? 0)?.IsClear() == true;
            // Must be in the table before the state is pushed below. It is written anew each time,
            // so no earlier IsShot value lingers.
            Stages[State.eTPS_QRZ7_HDERBY_TUTORIAL_START] = s_guide with { IsShot = hasWon };
            TakePositions();
            CutTo(BattingCamera);
            Show(hasWon ? TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP : TPUI2_COMMAND.eTU2C_DEACTIVE_SKIP_GROUP);
        }

        Match.PushState(guides ? State.eTPS_QRZ7_HDERBY_TUTORIAL_START : State.eTPS_QRZ7_HDERBY_FIRST_TURN_START);
    }
}
