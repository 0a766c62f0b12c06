using System.Runtime.InteropServices;

namespace Longball.Game.Tables;

/// <summary>The language of the player's desktop, as one of the game's six.</summary>
public static class DeviceLanguage
{
    private const int LongestLocale = 85;

    /// <summary>Language, country and more, as in "de_AT.UTF-8"; on Windows "de-AT".</summary>
    public static string Locale
    {
        get
        {
            if (!OperatingSystem.IsWindows())
            {
                return Environment.GetEnvironmentVariable("LANG") ?? "";
            }

            char[] name = new char[LongestLocale];
            return new string(name, 0, Math.Max(0, GetUserDefaultLocaleName(name, name.Length) - 1));
        }
    }

    public static SI_LANGUAGE_TYPE Current => FromLocale(Locale);

    public static SI_LANGUAGE_TYPE FromLocale(string locale) => locale.Split('_', '-', '.') switch
    {
        ["ko", ..] => SI_LANGUAGE_TYPE.E_KR,
        ["ja", ..] => SI_LANGUAGE_TYPE.E_JP,
        ["es", ..] => SI_LANGUAGE_TYPE.E_ESP,
        ["zh", "TW" or "HK" or "MO" or "Hant", ..] => SI_LANGUAGE_TYPE.E_CN2,
        ["zh", ..] => SI_LANGUAGE_TYPE.E_CN1,
        _ => SI_LANGUAGE_TYPE.E_EN,
    };

    /// <returns>The length with the closing zero, or zero.</returns>
    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName([Out] char[] name, int length);
}
