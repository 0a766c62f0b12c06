namespace Longball.Game.Account;

public static class GAME_OPTION_MANAGER
{
    public static SI_LANGUAGE_TYPE m_LanguageType = SI_LANGUAGE_TYPE.E_EN;
    public static bool m_MetricSystem;
}
