namespace Longball.Game.Tables;

/// <summary>The language of the player's desktop, as one of the game's six.</summary>
public static class DeviceLanguage
{
    public static SI_LANGUAGE_TYPE Current => FromLocale(Environment.GetEnvironmentVariable("LANG") ?? "");

    public static SI_LANGUAGE_TYPE FromLocale(string locale) => locale.Split('_', '-', '.') switch
    {
        ["ko", ..] => SI_LANGUAGE_TYPE.E_KR,
        ["ja", ..] => SI_LANGUAGE_TYPE.E_JP,
        ["es", ..] => SI_LANGUAGE_TYPE.E_ESP,
        ["zh", "TW" or "HK" or "MO" or "Hant", ..] => SI_LANGUAGE_TYPE.E_CN2,
        ["zh", ..] => SI_LANGUAGE_TYPE.E_CN1,
        _ => SI_LANGUAGE_TYPE.E_EN,
    };
}
