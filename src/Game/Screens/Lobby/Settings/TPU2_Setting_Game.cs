using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>The page about how the game plays and looks. Each change takes effect and is kept at once.</summary>
public sealed class TPU2_Setting_Game : TPUIObject
{
    public override bool OnValueChange(Control iControl, float fValue)
    {
        switch (iControl)
        {
            case Control.eBTC_SETTING_STICK_OPTION: GAME_OPTION_MANAGER.STICK_OPTION = fValue; break;
            case Control.eBTC_SETTING_CROWD_AMOUNT: GAME_OPTION_MANAGER.CROWD_AMOUNT = fValue; break;
            default: return false;
        }
        GAME_OPTION_MANAGER.SaveGameOptionData();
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
        Find<Slider>("OPStickValue/Slider").SetSilently(GAME_OPTION_MANAGER.STICK_OPTION);
        Find<Slider>("OPCrowd/Slider").SetSilently(GAME_OPTION_MANAGER.CROWD_AMOUNT);
        Choose("OPUnit", GAME_OPTION_MANAGER.UsesFeet ? 1 : 0);
        Choose("OPFrame", GAME_OPTION_MANAGER.VSYNC_COUNT == 0 ? 0 : 1);
        Choose("OPQuality", GAME_OPTION_MANAGER.QUALITY);
        Find<Toggle>("OPStat/Toggle").SetSilently(GAME_OPTION_MANAGER.USE_PLAYER_SHOW_STAT);
        Find<Toggle>("OPPush/Toggle").SetSilently(GAME_OPTION_MANAGER.PUSH_ON);
        Find<Toggle>("OPNightPush/Toggle").SetSilently(GAME_OPTION_MANAGER.NIGHT_PUSH_ON);
    }

    private void Choose(string row, int value) =>
        Find<SceneObject>($"{row}/SelectButton").Children[value].Get<Toggle>()!.SetSilently(true);
}
