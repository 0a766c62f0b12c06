using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

/// <summary>The screen of a derby. It keeps its panels in step with the states and commands of the match.</summary>
[Screen(TPUI2_GROUP.eT2G_HDERBY_INGAME, "_NR/UI/Prefabs/UIGroup/UIGroup_HDerbyInGame_new")]
public sealed partial class TPUI2Group_HDerbyInGame : TPUI2Group
{
    private readonly TPU2_IGHDerbyInput m_GameInput = new();
    private readonly TPU2_IGHDerbyTimer m_DerbyTimer = new();
    private readonly TPU2_HomerunDerby_Arrow m_Arrow = new();
    private readonly TPU2_IGMissionGroup m_MissionGroup = new();
    private readonly SENSE_PIPUP m_SensePopUp = new();
    private SceneObject m_ObjExitBtn = null!;
    private SceneObject m_SenseButton = null!;
    private SceneObject m_SkipGroup = null!;
    private SceneObject m_PowerModeStartUI = null!;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    private static TMatch CURR_MATCH => KOV.TMATCH_MANAGER.CURR_MATCH!;

    private static TBAEPlayInfo PlayInfo => CURR_MATCH.TPLAY_INFO!;

    private static E_GAME_MODE Mode => CURR_MATCH.MINFO.GAME_MODE;

    private static PlayerCard BatterCard => PlayInfo.ATTACK_TEAM.CURR_DERBY_BATTER!.PLAYER_CARD;

    public override void OnEnterModule(State eState)
    {
        ShowBatting(eState);
        ShowPanels(eState);
        m_GameInput.OnEnterModule(eState);
        if (eState == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END)
        {
            ShowGameEnd();
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case Event.eUE_CHALLENGE_MISSION_UPDATE:
                m_MissionGroup.FillData();
                break;
            case Event.eUE_DERBY_OBJECT_ANIMATION_COMPLETE:
                KOV.GROUND_MANAGER.Execute(E_GROUND_COMMAND.eGC_DERBY_OBJECT_ANIMATION_COMPLETE, (int)evParam);
                break;
            case Event.eUE_HDERBY_SINGLE_GAME_GIVEUP:
                UI.PushUIEvent(Event.eUE_HDERBY_SINGLE_GAME_GIVEUP_COMPLETE);
                break;
            case Event.eUE_HDERBY_SINGLE_GAME_END:
                OnGameEnd();
                break;
            case Event.eUE_VEXIL_GAME_END or Event.eUE_HDERBY_GAME_END or Event.eUE_HDERBY_PRACTICE_GAME_END:
                OnGameEnd();
                ShowGameEnd();
                break;
        }
    }

    public override void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case Command.eTU2C_ACTIVE_EXIT_BUTTON: m_ObjExitBtn.SetActive(true); break;
            case Command.eTU2C_ACTIVE_SKIP_GROUP: m_SkipGroup.SetActive(true); break;
            case Command.eTU2C_DEACTIVE_SKIP_GROUP: m_SkipGroup.SetActive(false); break;
            case Command.eTU2C_HITBALL_ARROW_SHOW: m_Arrow.Show(Derby.m_HitBall); break;
            case Command.eTU2C_HITBALL_BOUND: m_Arrow.OnBallBound(Derby.m_HitBall); break;
            default:
                m_GameInput.ManualHit.ExecuteUICommand(eUICommand);
                CommandPanels(eUICommand);
                break;
        }
    }

    protected override void OnBind()
    {
        Attach(m_GameInput, "ActionGroup");
        Attach(m_DerbyTimer, "TimerGroup");
        Attach(m_Arrow, "ArrowGroup");
        Attach(m_MissionGroup, "MissionGroup");
        Attach(m_SensePopUp, "SensePopUp");
        Bind(out m_ObjExitBtn, "ExitBtn");
        Bind(out m_SenseButton, "SenseButton");
        Bind(out m_SkipGroup, "UISkipGroup");
        Bind(out m_PowerModeStartUI, "AnimationRoot/PowerMode");
        BindPanels();
    }

    protected override void OnOpen()
    {
        m_MissionGroup.SetActive(Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE);
        UI.ExecuteUICommand(Command.eTU2C_BROADCAST_ADJUST_POS_INGAME);
        Rendering.WarmUp();
        Canvas.WarmUp(Root, Canvas.Of(Root)!.Scale);
    }

    /// <summary>A game played alone waits while the player has turned to another window. An opponent would not.</summary>
    protected override void OnUpdate()
    {
        if (Input.IsAway && CURR_MATCH.MINFO.m_MatchType == MATCH_TYPE.eMT_AIPLAY)
        {
            WaitForPlayer();
        }
    }

    private void OnGameEnd()
    {
        m_MissionGroup.SetActive(false);
        HidePanels();
    }
}
