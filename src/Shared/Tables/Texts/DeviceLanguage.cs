using System.Runtime.InteropServices;
using System.Text;

namespace Longball.Game.Tables;

/// <summary>
/// The language of the player's desktop, as one of the game's six, and its country. Does not ask SDL: the language is needed for
/// the message that SDL's library is damaged.
/// </summary>
public static class DeviceLanguage
{
    private const int LongestLocale = 85;
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    private const uint Utf8 = 0x08000100;

    /// <summary>Language, country and more, as in "de_AT.UTF-8"; on Windows and macOS "de-AT".</summary>
    public static string Locale =>
        OperatingSystem.IsWindows() ? FromWindows()
        : OperatingSystem.IsMacOS() ? FromMac()
        : FromEnvironment(Environment.GetEnvironmentVariable);

    /// <summary>
    /// Two capital letters, or empty. This is the country of the date format or, on macOS, of the first language.
    /// </summary>
    public static string Country => CountryOf(
        OperatingSystem.IsWindows() ? ReadName(name => GetUserDefaultLocaleName(name, name.Length))
        : OperatingSystem.IsMacOS() ? FromMac()
        : FirstLocale(Environment.GetEnvironmentVariable, "LC_TIME"));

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

    /// <summary>The language of Windows' own menus. Number and date formats may belong to another.</summary>
    private static string FromWindows() =>
        ReadName(name => LCIDToLocaleName(GetUserDefaultUILanguage(), name, name.Length, flags: 0));

    /// <param name="read">Fills the buffer and returns the length including the final zero, or 0 on failure.</param>
    private static string ReadName(Func<char[], int> read)
    {
        char[] name = new char[LongestLocale];
        return new string(name, 0, Math.Max(0, read(name) - 1));
    }

    /// <summary>The first language in the system settings. Programs started from the Finder have no locale variables.</summary>
    private static string FromMac()
    {
        byte[] name = new byte[LongestLocale];
        bool isKnown = CFStringGetCString(CFArrayGetValueAtIndex(CFLocaleCopyPreferredLanguages(), 0), name, name.Length, Utf8);
        return isKnown ? Encoding.UTF8.GetString(name).TrimEnd('\0') : "";
    }

    [DllImport("kernel32.dll")]
    private static extern ushort GetUserDefaultUILanguage();

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    private static extern int LCIDToLocaleName(uint language, [Out] char[] name, int length, uint flags);

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName([Out] char[] name, int length);

    [DllImport(CoreFoundation)]
    private static extern nint CFLocaleCopyPreferredLanguages();

    [DllImport(CoreFoundation)]
    private static extern nint CFArrayGetValueAtIndex(nint array, nint index);

    [DllImport(CoreFoundation)]
    [return: MarshalAs(UnmanagedType.U1)]
    private static extern bool CFStringGetCString(nint text, [Out] byte[] buffer, nint size, uint encoding);
}
