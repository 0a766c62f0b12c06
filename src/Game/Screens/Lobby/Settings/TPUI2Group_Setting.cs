using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>The settings: a page for each tab of the bar. Signing out from here leads back to the title.</summary>
[Screen(TPUI2_GROUP.eT2G_SETTING, "Jq_Sample/New/UIGroup_Setting3", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_SETTING,
    Enter = UI2_EVENT.eUE_MAIN_2_SETTING, Leave = UI2_EVENT.eUE_SETTING_2_MAIN)]
public sealed class TPUI2Group_Setting : SigningOutScreen
{
    [At("InBox/OptionContents")] private readonly TPU2_Setting_Basic m_Basic = new();
    [At("InBox/Game_Contents_new")] private readonly TPU2_Setting_Game m_Game = new();
    [At("InBox/Sound_Notification_Contents_new")] private readonly TPU2_Setting_Sound m_Sound = new();
    [At("InBox/HelpContents_new")] private readonly TPU2_Setting_Help m_Help = new();

    public override Control BackButton => Control.eBTC_SETTING_CLOSE;

    public override void OnClick(Control iButton)
    {
        if (iButton == Control.eBTC_SETTING_CLOSE)
        {
            UI.PushUIEvent(UI2_EVENT.eUE_SETTING_2_MAIN);
        }
    }

    public override void OnValueChange(Control iControl, bool bOn)
    {
        switch (iControl)
        {
            case Control.eBTC_SETTING_BASIC_TAB when bOn: SetPage(m_Basic); break;
            case Control.eBTC_SETTING_GAME_TAB when bOn: SetPage(m_Game); break;
            case Control.eBTC_SETTING_SOUND_TAB when bOn: SetPage(m_Sound); break;
            case Control.eBTC_SETTING_HELP_TAB when bOn: SetPage(m_Help); break;
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_NET_UPDATE_GOOGLE_LOGIN or TPUI2_COMMAND.eTU2C_SETTING_REFRESH_GOOGLE_ACCOUNT:
            case TPUI2_COMMAND.eTU2C_NET_UPDATE_APPLE_LOGIN or TPUI2_COMMAND.eTU2C_SETTING_REFRESH_APPLE_ACCOUNT:
                m_Basic.UpdateLogin();
                break;
        }
    }

    protected override void OnOpen() => FadeIn();

    private void SetPage(TPUIObject page)
    {
        foreach (TPUIObject each in (TPUIObject[])[m_Basic, m_Game, m_Sound, m_Help])
        {
            each.SetActive(each == page);
        }
    }
}
