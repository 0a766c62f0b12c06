using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>
/// The page with a switch for each kind of sound. Changes apply at once. Music that is turned off plays on silently. Turning it
/// on starts a song only if none is playing.
/// </summary>
public sealed class TPU2_Setting_Sound : TPUIObject
{
    [At("OPMusic/Toggle")] private readonly Toggle m_Music = null!;
    [At("OPEffect/Toggle")] private readonly Toggle m_Effects = null!;
    [At("OPEnv/Toggle")] private readonly Toggle m_Surroundings = null!;
    [At("OPAnounce/Toggle")] private readonly Toggle m_Commentary = null!;

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        switch (iControl)
        {
            case Control.eBTC_SETTING_SOUND_BGM: GAME_OPTION_MANAGER.BGM_SOUND_ON = bOn; break;
            case Control.eBTC_SETTING_SOUND_EFFECT: GAME_OPTION_MANAGER.EFFECT_SOUND_ON = bOn; break;
            case Control.eBTC_SETTING_SOUND_ENV: GAME_OPTION_MANAGER.AMBIENT_SOUND_ON = bOn; break;
            case Control.eBTC_SETTING_SOUND_COMMENTARY: GAME_OPTION_MANAGER.COMMENTARY_SOUND_ON = bOn; break;
            default: return false;
        }

        GAME_OPTION_MANAGER.SaveGameOptionData();
        if (iControl == Control.eBTC_SETTING_SOUND_BGM && bOn)
        {
            SoundManager.Instance.PlayBGM_Lobby();
        }

        return true;
    }

    protected override void OnBind()
    {
        m_Music.SetSilently(GAME_OPTION_MANAGER.BGM_SOUND_ON);
        m_Effects.SetSilently(GAME_OPTION_MANAGER.EFFECT_SOUND_ON);
        m_Surroundings.SetSilently(GAME_OPTION_MANAGER.AMBIENT_SOUND_ON);
        m_Commentary.SetSilently(GAME_OPTION_MANAGER.COMMENTARY_SOUND_ON);
    }
}
