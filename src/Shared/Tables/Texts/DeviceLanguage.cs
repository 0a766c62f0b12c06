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
                return FromEnvironment(Environment.GetEnvironmentVariable);
            }

            char[] name = new char[LongestLocale];
            return new string(name, 0, Math.Max(0, GetUserDefaultLocaleName(name, name.Length) - 1));
        }
    }

    /// <summary>
    /// As other programs read it: the first of the locale's variables that is set, and before it a list of languages.
    /// </summary>
    public static string FromEnvironment(Func<string, string?> variable)
    {
        string[] locales = ["LC_ALL", "LC_MESSAGES", "LANG"];
        string locale = locales.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "";
        return locale.Split('.')[0] is not ("" or "C" or "POSIX") && variable("LANGUAGE") is { Length: > 0 } languages
            ? languages.Split(':')[0]
            : locale;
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
