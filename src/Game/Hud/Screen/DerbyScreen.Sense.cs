namespace Longball.Game.Hud;

// Pauses the match, and opens the settings for the stick's sensitivity and the cameras.
public abstract partial class DerbyScreen
{
    [At("SensePopUp")] private readonly SENSE_PIPUP m_SensePopUp = new();
    [At("SenseButton")] private readonly SceneObject m_SenseButton = null!;

    /// <summary>Whether the match can be paused. A match against another person cannot.</summary>
    private static bool CanPause => !AgainstPerson;

    /// <summary>Whether a result is shown. There is nothing to pause then.</summary>
    protected abstract bool ShowsResult { get; }

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue)
    {
        if (iControl == BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE_CHANGE)
        {
            GAME_OPTION_MANAGER.STICK_OPTION = fValue;
            m_GameInput.ManualHit.AdjustStickSize();
        }
    }

    /// <summary>Pauses the match, if it can be paused, when the player switches to another window.</summary>
    protected override void OnUpdate()
    {
        if (Input.IsAway && CanPause && !ShowsResult && !KOV.TIME_SCALE.IsStopped && !KOV.UI_GLOBAL.POPUP.GetActive())
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.Paused, POPUP_CASE2.ePC_GAME_PAUSED);
            KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_STOP);
        }
    }

    private void OpenSensePopup()
    {
        // The exit button is already hidden if the stage is won, and must then stay hidden.
        bool hasExit = m_ObjExitBtn.ActiveSelf;
        Open(m_SensePopUp, () => PlayOn(hasExit)).FillData(BatterCard.IS_LEFTHITTER);
        m_ObjExitBtn.SetActive(false);
        Pause(true);
    }

    private void PlayOn(bool bHasExit)
    {
        m_ObjExitBtn.SetActive(bHasExit);
        Pause(false);
        m_GameInput.ManualHit.ResetStick();
        KOV.PITCH_TRACK?.SetBatLocalRotateZero();
    }

    private void Pause(bool bPaused)
    {
        m_SenseButton.SetActive(!bPaused);
        m_GameInput.ManualHit.SetStickLock(bPaused);
        if (CanPause && bPaused)
        {
            KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_STOP);
        }
        else if (CanPause)
        {
            KOV.TMATCH_MANAGER.PlayOn();
        }
    }
}
