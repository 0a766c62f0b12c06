namespace Longball.Game.Hud;

// The screen's controls. The match hears them too: skipping a shot and choosing a camera are its work.
public sealed partial class TPUI2Group_HDerbyInGame
{
    public override BTC_TYPE2 BackButton =>
        m_SkipGroup.ActiveSelf ? BTC_TYPE2.eBTC_ACTION_SKIP
        : m_ObjExitBtn.ActiveSelf ? BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM
        : BTC_TYPE2.eBTC_NONE;

    public override void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM: AskToGiveUp(); break;
            case BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE: OpenSensePopup(); break;
            case BTC_TYPE2.eBTC_EVENT_SET_ADD_STAT_POTENTIAL: m_PlayerInfo.SetAddStat(isBuff_Booster: false); break;
            case BTC_TYPE2.eBTC_EVENT_SET_ADD_STAT_BUFF_BOOSTER: m_PlayerInfo.SetAddStat(isBuff_Booster: true); break;
            case BTC_TYPE2.eBTC_EVENT_ADD_STAT_COUNT_ROLLING_START: m_PlayerInfo.StartAddStatCountRolling(); break;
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

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue)
    {
        if (iControl == BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE_CHANGE)
        {
            GAME_OPTION_MANAGER.STICK_OPTION = fValue;
            GAME_OPTION_MANAGER.SaveGameOptionData();
            m_GameInput.ManualHit.AdjustStickSize();
        }
    }

    private static void AskToGiveUp()
    {
        KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.GiveUp, POPUP_CASE2.ePC2_HDERBY_SINGLE_GIVEUP);
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_STOP);
    }

    private void WaitForPlayer()
    {
        if (!KOV.TIME_SCALE.IsStopped && !KOV.UI_GLOBAL.POPUP.GetActive() && !IsGameOver)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.Paused, POPUP_CASE2.ePC_GAME_PAUSED);
            KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_STOP);
        }
    }

    private void OpenSensePopup()
    {
        Open(m_SensePopUp, PlayOn).FillData(BatterCard.IS_LEFTHITTER);
        Pause(true);
    }

    private void PlayOn()
    {
        Pause(false);
        m_GameInput.ManualHit.ResetStick();
    }

    private void Pause(bool bPaused)
    {
        m_SenseButton.SetActive(!bPaused);
        m_ObjExitBtn.SetActive(!bPaused);
        m_GameInput.ManualHit.SetStickLock(bPaused);
        KOV.TIME_SCALE.ApplyTimeScale(bPaused ? E_TIME_SCALE.eTS_STOP : E_TIME_SCALE.eTS_NORMAL);
    }
}
