/*
 * Routes what happens in a derby to the parts of the screen. A new match state goes to the batting
 * controls, then the panels, then the input. A UI command is either handled here, for the exit
 * button, skip group and arrow, or passed on to the manual hit control and the panels. The static
 * properties look up the match, teams and cards afresh at each use, so they follow a change of
 * sides but need a running match.
 */
using Command = Longball.Game.Ui.TPUI2_COMMAND;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

/// <summary>
/// Base of the screens over a derby. Updates its panels by the match's states and commands. Each derived screen adds what only
/// its mode has.
/// </summary>
public abstract partial class DerbyScreen : TPUI2Group
{
    [At("ArrowGroup")] private readonly TPU2_HomerunDerby_Arrow m_Arrow = new();
    [At("UISkipGroup")] private readonly SceneObject m_SkipGroup = null!;
    [At("AnimationRoot/PowerMode")] private readonly SceneObject m_PowerModeStartUI = null!;

    /// <summary>The button to leave the match.</summary>
    [At("ExitBtn")] protected readonly SceneObject m_ObjExitBtn = null!;

    /// <summary>
    /// Skipping takes precedence: with both the skip group and the exit button visible, the back
    /// button skips. With neither visible it does nothing.
    /// </summary>
    public override BTC_TYPE2 BackButton =>
        m_SkipGroup.ActiveSelf ? BTC_TYPE2.eBTC_ACTION_SKIP
        : m_ObjExitBtn.ActiveSelf ? ExitControl
        : BTC_TYPE2.eBTC_NONE;

    protected static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    protected static TMatch CURR_MATCH => KOV.TMATCH_MANAGER.CURR_MATCH!;

    private static bool AgainstPerson => Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE;

    protected static TBAEPlayInfo PlayInfo => CURR_MATCH.TPLAY_INFO!;

    protected static E_GAME_MODE Mode => CURR_MATCH.MINFO.GAME_MODE;

    /// <summary>
    /// Follows whichever team is attacking now, and needs that team to have a current derby batter.
    /// </summary>
    protected static PlayerCard BatterCard => PlayInfo.ATTACK_TEAM.CURR_DERBY_BATTER!.PLAYER_CARD;

    protected static PlayerCard PitcherCard => PlayInfo.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;

    /// <summary>The control event of the exit button.</summary>
    protected abstract BTC_TYPE2 ExitControl { get; }

    /// <summary>
    /// Read anew at each use, so an override should return the same object every time; the stick
    /// lock set through it would otherwise be lost.
    /// </summary>
    protected abstract TPU2_IGHDerbyInput m_GameInput { get; }

    /// <summary>
    /// The "field:" target puts the attribute on the backing field, as At is applied to fields in
    /// this class.
    /// </summary>
    [field: At("TimerGroup")] protected TPU2_IGHDerbyTimer m_DerbyTimer { get; } = new();

    public override void OnEnterModule(State eState)
    {
        // Comes first because FIRST_TURN_START activates m_GameInput here, before the input itself
        // is told of that state. It may also push the manual strike state before the panels have
        // handled this one.
        ShowBatting(eState);
        ShowPanels(eState);
        m_GameInput.OnEnterModule(eState);
    }

    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        if (eUIEvent == UI2_EVENT.eUE_DERBY_OBJECT_ANIMATION_COMPLETE)
        {
            KOV.GROUND_MANAGER.Execute(E_GROUND_COMMAND.eGC_DERBY_OBJECT_ANIMATION_COMPLETE, (int)evParam);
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
            // The commands above stop there. Any other reaches both receivers, and each picks out
            // what it knows.
            default:
                m_GameInput.ManualHit.ExecuteUICommand(eUICommand);
                CommandPanels(eUICommand);
                break;
        }
    }

    public override void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE: OpenSensePopup(); break;
            case BTC_TYPE2.eBTC_EVENT_SET_ADD_STAT_POTENTIAL: m_PlayerInfo.SetAddStat(isBuff_Booster: false); break;
            case BTC_TYPE2.eBTC_EVENT_SET_ADD_STAT_BUFF_BOOSTER: m_PlayerInfo.SetAddStat(isBuff_Booster: true); break;
            case BTC_TYPE2.eBTC_EVENT_ADD_STAT_COUNT_ROLLING_START: m_PlayerInfo.StartAddStatCountRolling(); break;
            // Sent when the sign's animation ends. Until the sign is hidden, ShowsPitchSign stays
            // true.
            case BTC_TYPE2.eBTC_TIMELINE_POWER_MODE_START_ANI_COMPLETE: m_PowerModeStartUI.SetActive(false); break;
        }
    }

    public override void OnClick(BTC_TYPE2 iButton, int iValue)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_BATTER_POTENTIAL_INFO: m_PowerBatter.ShowPotentialDesc(BatterCard, iValue); break;
            case BTC_TYPE2.eBTC_PITCHER_POTENTIAL_INFO: m_PowerPitcher.ShowPotentialDesc(PitcherCard, iValue); break;
        }
    }

    protected override void OnOpen()
    {
        UI.ExecuteUICommand(Command.eTU2C_BROADCAST_ADJUST_POS_INGAME);
        Rendering.WarmUp();
        Canvas.WarmUp(Root, Canvas.Of(Root)!.Scale);
    }
}
