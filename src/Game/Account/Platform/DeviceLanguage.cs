using System.Runtime.InteropServices;

namespace Longball.Game.Account;

/// <summary>The language of the player's desktop, as one of the game's six, and its country.</summary>
public static class DeviceLanguage
{
    private const int LongestLocale = 85;

    /// <summary>The locale of the player's desktop, as in "de_AT.UTF-8". Country and encoding may be missing.</summary>
    public static string Locale =>
        OperatingSystem.IsLinux() ? FromEnvironment(Environment.GetEnvironmentVariable) : App.FirstLanguage;

    /// <summary>
    /// Two capital letters, or empty. This is the country of the date format or, on macOS, of the first language.
    /// </summary>
    public static string Country => CountryOf(
        OperatingSystem.IsLinux() ? FirstLocale(Environment.GetEnvironmentVariable, "LC_TIME")
        : OperatingSystem.IsWindows() ? FormatOfWindows()
        : App.FirstLanguage);

    /// <summary>
    /// Finds the locale: the first of LC_ALL, LC_MESSAGES and LANG that is set. If LANGUAGE is set too, its first entry replaces
    /// any locale but "C" and "POSIX".
    /// </summary>
    public static string FromEnvironment(Func<string, string?> variable)
    {
        string locale = FirstLocale(variable, "LC_MESSAGES");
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

    public static string CountryOf(string locale) =>
        Array.Find(locale.Split('_', '-', '.', '@')[1..], part => part is [>= 'A' and <= 'Z', >= 'A' and <= 'Z']) ?? "";

    private static string FirstLocale(Func<string, string?> variable, string category) =>
        new[] { "LC_ALL", category, "LANG" }.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "";

    private static string FormatOfWindows()
    {
        char[] name = new char[LongestLocale];
        int length = GetUserDefaultLocaleName(name, name.Length); // with the final zero, or 0 on failure
        return new string(name, 0, Math.Max(0, length - 1));
    }

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName([Out] char[] name, int length);
}
