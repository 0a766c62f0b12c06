using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>
/// The page for gameplay, graphics and notifications. Changes apply and are saved at once, but a slider is saved only on release.
/// </summary>
public sealed class TPU2_Setting_Game : TPUIObject
{
    [At("OPStickValue/Slider")] private readonly Slider m_Stick = null!;
    [At("OPCrowd/Slider")] private readonly Slider m_Crowd = null!;
    [At("OPStat/Toggle")] private readonly Toggle m_Stats = null!;
    [At("OPPush/Toggle")] private readonly Toggle m_Push = null!;
    [At("OPNightPush/Toggle")] private readonly Toggle m_NightPush = null!;
    [At("OPUnit/SelectButton")] private readonly Toggle[] m_Units = [];
    [At("OPFrame/SelectButton")] private readonly Toggle[] m_FrameRates = [];
    [At("OPQuality/SelectButton")] private readonly Toggle[] m_Qualities = [];

    public override bool OnValueChange(Control iControl, float fValue)
    {
        switch (iControl)
        {
            case Control.eBTC_SETTING_STICK_OPTION: GAME_OPTION_MANAGER.STICK_OPTION = fValue; break;
            case Control.eBTC_SETTING_CROWD_AMOUNT: GAME_OPTION_MANAGER.CROWD_AMOUNT = MathF.Round(fValue); break;
            default: return false;
        }

        return true;
    }

    public override bool OnValueChange(Control iControl, int iValue)
    {
        switch (iControl)
        {
            case Control.eBTC_SETTING_UNIT:
                GAME_OPTION_MANAGER.METRIC_SYSTEM = iValue != 0;
                break;
            case Control.eBTC_SETTING_VSYNC:
                GAME_OPTION_MANAGER.VSYNC_COUNT = (byte)iValue;
                GAME_OPTION_MANAGER.SetFrameRate();
                break;
            case Control.eBTC_SETTING_QUALITY:
                GAME_OPTION_MANAGER.QUALITY = (byte)iValue;
                GAME_OPTION_MANAGER.SetGameQuality();
                break;
            default:
                return false;
        }

        GAME_OPTION_MANAGER.SaveGameOptionData();
        return true;
    }

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        switch (iControl)
        {
            case Control.eBTC_SETTING_PLAYER_SHOW_STAT: GAME_OPTION_MANAGER.USE_PLAYER_SHOW_STAT = bOn; break;
            case Control.eBTC_SETTING_PUSH_TOGGLE: GAME_OPTION_MANAGER.PUSH_ON = bOn; break;
            case Control.eBTC_SETTING_NIGHT_PUSH_TOGGLE: GAME_OPTION_MANAGER.NIGHT_PUSH_ON = bOn; break;
            default: return false;
        }

        GAME_OPTION_MANAGER.SaveGameOptionData();
        if (iControl == Control.eBTC_SETTING_PUSH_TOGGLE)
        {
            KOV.QOR_MANAGER.ClickPushButton();
        }
        else if (iControl == Control.eBTC_SETTING_NIGHT_PUSH_TOGGLE)
        {
            KOV.QOR_MANAGER.ClickNightPushButton();
        }

        return true;
    }

    protected override void OnBind()
    {
        m_Stick.SetSilently(GAME_OPTION_MANAGER.STICK_OPTION);
        m_Crowd.SetSilently(GAME_OPTION_MANAGER.CROWD_AMOUNT);
        m_Stick.LetGo += GAME_OPTION_MANAGER.SaveGameOptionData;
        m_Crowd.LetGo += GAME_OPTION_MANAGER.SaveGameOptionData;
        m_Units[GAME_OPTION_MANAGER.UsesFeet ? 1 : 0].SetSilently(true);
        m_FrameRates[GAME_OPTION_MANAGER.VSYNC_COUNT == 0 ? 0 : 1].SetSilently(true);
        m_Qualities[GAME_OPTION_MANAGER.QUALITY].SetSilently(true);
        m_Stats.SetSilently(GAME_OPTION_MANAGER.USE_PLAYER_SHOW_STAT);
        m_Push.SetSilently(GAME_OPTION_MANAGER.PUSH_ON);
        m_NightPush.SetSilently(GAME_OPTION_MANAGER.NIGHT_PUSH_ON);
    }
}
