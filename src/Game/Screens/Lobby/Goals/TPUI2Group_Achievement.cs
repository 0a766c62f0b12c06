/*
 * Switches between the goals and honours pages and times the effect that follows a claim. The
 * goals page sends a command once a claim is answered; that locks the UI and pushes the start
 * event, which schedules the end event. The end event refills the goals, refreshes the money and
 * lifts the lock, so start and end must stay paired.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;
using Event = Longball.Game.Ui.UI2_EVENT;

namespace Longball.Game.Screens.Lobby;

/// <summary>The screen with a page for the goals and one for the honours.</summary>
[Screen(TPUI2_GROUP.eT2G_ACHIEVEMENT, "Jq_Sample/New/UIGroup_Achievement2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_ACHIEVE,
    Enter = Event.eUE_MAIN_2_ACHIEVE, Leave = Event.eUE_ACHIVE_2_MAIN)]
public sealed class TPUI2Group_Achievement : TPUI2Group
{
    /// <summary>
    /// Delay between the start and end events of the reward effect, during which the UI stays
    /// locked.
    /// </summary>
    private const float RewardTime = 2.5f;

    [At("InBoxAchievement")] private readonly TPU2_Achievement m_Archievement = new();
    [At("InBoxHonor")] private readonly TPU2_HonorItem m_Honor = new();

    public override Control BackButton => Control.eBTC_ACHIEVE_2_MAINS;

    /// <summary>Refills the list, since the pack screen may have claimed a goal.</summary>
    public override void Show(TPUI2G_ACTION_EVENT eEvent)
    {
        base.Show(eEvent);
        m_Archievement.FillData_Achievement();
    }

    public override void OnClick(Control iButton)
    {
        if (iButton == Control.eBTC_ACHIEVE_2_MAINS)
        {
            UI.PushUIEvent(Event.eUE_ACHIVE_2_MAIN);
        }
        else
        {
            ReportUnhandled(iButton);
        }
    }

    /// <summary>Handles the tabs of the bottom bar.</summary>
    public override void OnValueChange(Control iControl, bool bOn)
    {
        switch (iControl)
        {
            // Tabs being switched off are ignored; the one switched on picks the page.
            case Control.eBTC_ACHIEVEMENT_PAGE when bOn: ShowPage(isHonor: false); break;
            case Control.eBTC_HONOR_PAGE when bOn: ShowPage(isHonor: true); break;
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case Event.eUE_ACHIEVEMENT_POPUP_EFFECT_START: Then(Event.eUE_ACHIEVEMENT_POPUP_EFFECT_END, RewardTime); break;
            case Event.eUE_ACHIEVEMENT_POPUP_EFFECT_END:
                // Refilling waits until now because it clears the rows, one of which may be
                // showing the reward effect.
                m_Archievement.FillData_Achievement();
                UI.RefreshTopbar(TPUI2_COMMAND.eTU2C_REFRESH_TOPBAR_MONEY);
                UI.SetUILock(false);
                break;
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        if (eUICommand == TPUI2_COMMAND.eTU2C_ACHIEVEMENT_EFFECT_START)
        {
            UI.SetUILock(true);
            PushUIEvent(Event.eUE_ACHIEVEMENT_POPUP_EFFECT_START);
        }
    }

    protected override void OnOpen()
    {
        ShowPage(isHonor: false);
        // This fills the list as well as scrolling it, so opening needs no separate fill.
        m_Archievement.MovetoCompletedAchievement();
        FadeIn();
    }

    private void ShowPage(bool isHonor)
    {
        // Only the honours are filled on a switch; the goals are filled on opening, on Show and
        // after a claim.
        m_Archievement.SetActive(!isHonor);
        m_Honor.SetActive(isHonor);
        if (isHonor)
        {
            m_Honor.SetHonorItem();
        }
    }
}
