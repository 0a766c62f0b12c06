using Control = Longball.Game.Ui.BTC_TYPE2;
using Language = Longball.Game.Tables.SI_LANGUAGE_TYPE;

namespace Longball.Game.Screens.Lobby;

/// <summary>
/// The list of languages. Applying another one restarts the game from the title, so that every screen shows it.
/// </summary>
[Layout("Jq_Sample/New/Settings/LanguagePopup")]
public sealed class TPU2_Setting_Language_Popup() : Popup(Control.eBTC_SETTING_LANGUAGE_POPUP_CLOSE)
{
    [At("Panel/Content")] private readonly Toggle[] m_Choices = [];

    private static readonly (Control Control, Language Language)[] s_languages =
    [
        (Control.eBTC_SETTING_LANGUAGE_KOREAN, Language.E_KR),
        (Control.eBTC_SETTING_LANGUAGE_ENGLISH, Language.E_EN),
        (Control.eBTC_SETTING_LANGUAGE_JAPANESE, Language.E_JP),
        (Control.eBTC_SETTING_LANGUAGE_SPAIN, Language.E_ESP),
        (Control.eBTC_SETTING_LANGUAGE_CN1, Language.E_CN1),
        (Control.eBTC_SETTING_LANGUAGE_CN2, Language.E_CN2),
    ];

    private Language m_SelectLangType;

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_SETTING_LANGUAGE_APPLY)
        {
            return false;
        }

        Close();
        if (m_SelectLangType != GAME_OPTION_MANAGER.LANGUAGE_TYPE)
        {
            Apply();
        }

        return true;
    }

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        int chosen = Array.FindIndex(s_languages, language => language.Control == iControl);
        if (chosen >= 0 && bOn)
        {
            m_SelectLangType = s_languages[chosen].Language;
        }

        return chosen >= 0;
    }

    protected override void OnOpen()
    {
        m_SelectLangType = GAME_OPTION_MANAGER.LANGUAGE_TYPE;
        m_Choices[(int)m_SelectLangType].SetSilently(true);
    }

    private void Apply()
    {
        GAME_OPTION_MANAGER.LANGUAGE_TYPE = m_SelectLangType;
        GAME_OPTION_MANAGER.SaveGameOptionData();
        KOV.UI_MANAGER.ReLoginProcess(bAccountClear: true);
    }
}
