namespace Longball.Game.Hud;

/// <summary>The popup for the stick's sensitivity and the batting and fever cameras. The match applies the cameras.</summary>
public sealed class SENSE_PIPUP() : Popup(BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE_POPUP_CLOSE)
{
    [At("Panel/Slider")] private readonly Slider m_SenseSlider = null!;
    [At("Panel/BatCamera/Toggle1")] private readonly Toggle m_BatCam1 = null!;
    [At("Panel/BatCamera/Toggle2")] private readonly Toggle m_BatCam2 = null!;
    [At("Panel/FeverCamera/Toggle1")] private readonly Toggle m_FeverCam1 = null!;
    [At("Panel/FeverCamera/Toggle2")] private readonly Toggle m_FeverCam2 = null!;

    public void FillData(bool bLeftHitter)
    {
        m_SenseSlider.SetSilently(GAME_OPTION_MANAGER.STICK_OPTION);
        (GAME_OPTION_MANAGER.BAT_CAMERA == 0 ? m_BatCam1 : m_BatCam2).IsOn = true;
        (GAME_OPTION_MANAGER.FEVER_CAMERA == 0 ? m_FeverCam1 : m_FeverCam2).IsOn = true;
        foreach (CameraPreview preview in Root.GetAllInChildren<CameraPreview>())
        {
            preview.Take(bLeftHitter);
        }
    }

    protected override void OnBind() => m_SenseSlider.LetGo += GAME_OPTION_MANAGER.SaveGameOptionData;
}
