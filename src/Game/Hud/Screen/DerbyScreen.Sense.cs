namespace Longball.Game.Hud;

// The panel in which the batter adjusts his drag and his view.
public abstract partial class DerbyScreen
{
    [At("SensePopUp")] private readonly SENSE_PIPUP m_SensePopUp = new();
    [At("SenseButton")] private readonly SceneObject m_SenseButton = null!;

    /// <summary>Another person does not wait.</summary>
    private static bool CanPause => !AgainstPerson;

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue)
    {
        if (iControl == BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE_CHANGE)
        {
            GAME_OPTION_MANAGER.STICK_OPTION = fValue;
            m_GameInput.ManualHit.AdjustStickSize();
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
        KOV.PITCH_TRACK?.SetBatLocalRotateZero();
    }

    private void Pause(bool bPaused)
    {
        m_SenseButton.SetActive(!bPaused);
        m_ObjExitBtn.SetActive(!bPaused);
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
