/*
 * Runs the screen of a derby on top of DerbyScreen: match states arrive through OnEnterModule,
 * commands through OnUIEvent, and OnUpdate looks after the mission sign. OnOpen shows the missions
 * in the single mode and prepares the result panel, which later states and events open. The
 * game-end events first hide the panels through OnGameEnd. The single game's event stops there,
 * since its result waits for the state eTPS_QRZ7_VEXIL_SINGLE_GAME_END, where a tour that was just
 * completed is celebrated first.
 */
using Event = Longball.Game.Ui.UI2_EVENT;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

/// <summary>The screen of a derby. Updates its panels by the match's states and commands.</summary>
[Screen(TPUI2_GROUP.eT2G_HDERBY_INGAME, "_NR/UI/Prefabs/UIGroup/UIGroup_HDerbyInGame_new")]
public sealed partial class TPUI2Group_HDerbyInGame : DerbyScreen
{
    [At("MissionGroup")] private readonly TPU2_IGMissionGroup m_MissionGroup = new();

    [field: At("ActionGroup")] protected override TPU2_IGHDerbyInput m_GameInput { get; } = new();

    protected override BTC_TYPE2 ExitControl => BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM;

    public override void OnEnterModule(State eState)
    {
        base.OnEnterModule(eState);
        switch (eState)
        {
            // OnOpen leaves the missions inactive outside the single mode, so the guard fails
            // there and nothing is filled.
            case State.eTPS_QRZ7_HDERBY_FIRST_TURN_START when m_MissionGroup.GetActive():
                m_MissionGroup.PlayShowAnimation();
                break;
            case State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY:
                Open(m_Deploy);
                break;
            // If the tour was not just completed, the same state falls to the next case, which
            // opens the result without a celebration.
            case State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END when Tour.IsJustCompleted:
                CelebrateTour();
                break;
            case State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END:
                ShowGameEnd();
                break;
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case Event.eUE_CHALLENGE_MISSION_UPDATE:
                m_MissionGroup.FillData();
                if (KOV.SINGLE.m_MissionManager.AreAllMet)
                {
                    // Keeps the player from giving up a won stage while its last ball is in the air.
                    m_ObjExitBtn.SetActive(false);
                }

                break;
            case Event.eUE_HDERBY_SINGLE_GAME_GIVEUP:
                // Both give-up cases send the same request and differ in the event that is pushed
                // once the answer comes.
                REQ_HOMERUN_DERBY_PRACTICE_GIVEUP(Event.eUE_HDERBY_SINGLE_GAME_GIVEUP_COMPLETE);
                break;
            case Event.eUE_HDERBY_PRACTICE_GAME_GIVEUP:
                REQ_HOMERUN_DERBY_PRACTICE_GIVEUP(Event.eUE_HDERBY_PRACTICE_GAME_GIVEUP_COMPLETE);
                break;
            case Event.eUE_HDERBY_SINGLE_GAME_END:
                OnGameEnd();
                break;
            case Event.eUE_VEXIL_GAME_END or Event.eUE_HDERBY_PRACTICE_GAME_END or Event.eUE_HDERBY_GAME_END:
                OnGameEnd();
                ShowGameEnd();
                break;
            default:
                base.OnUIEvent(eUIEvent, evParam);
                break;
        }
    }

    /// <summary>Ends the celebration if it still runs, for example after the connection was lost.</summary>
    public override void Release() => ClearCelebration();

    protected override void OnOpen()
    {
        m_MissionGroup.SetActive(Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE);
        base.OnOpen();
        // The type of the result panel depends on Mode, so a new one is chosen at each opening.
        PrepareGameEnd();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateMissionSign();
    }

    /// <summary>Announces finished missions, but not while a sign about the next pitch shows or may come.</summary>
    private void UpdateMissionSign()
    {
        // Without a current match the state is null and matches nothing, so mayCome is false. The
        // last pattern relies on the order of the enum: any state from the overdrive's start to
        // its completed end counts.
        bool mayCome = KOV.TMATCH_MANAGER.CURR_MATCH?.MD_STATE
            is State.eTPS_QRZ7_HDERBY_HIT_END or State.eTPS_QRZ7_HDERBY_HIT_COMPLETE
            or (>= State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START and <= State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END_COMPLETE);
        if (ShowsPitchSign)
        {
            // An announcement cut short here has already left the queue and is not repeated;
            // missions still queued wait for a later update.
            m_MissionGroup.HideSign();
        }
        else if (!mayCome && m_MissionGroup.GetActive())
        {
            m_MissionGroup.AnnounceNext();
        }
    }

    private void OnGameEnd()
    {
        // Also stops further announcements, because UpdateMissionSign checks that the group is
        // active.
        m_MissionGroup.SetActive(false);
        HidePanels();
    }
}
