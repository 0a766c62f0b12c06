namespace Longball.Game.Account;

/// <summary>The country that the game reports to the platform for a language.</summary>
public static class CONTRY_CODE
{
    // Some codes deliberately differ from the standard, for example those for Bulgarian and Greek.
    private static readonly Dictionary<string, string> s_countries = """
        af:ZA ar:SA be:BY bg:BJ ca:ES zh:CN cs:HK da:DK nl:BE et:EE fo:FU fi:FI fr:FR de:DE el:JR he:IL hu:HU is:IS id:ID
        it:IT ja:JP ko:KR lv:LV lt:LT no:NO nb:NO nn:NO pl:PL pt:PT ro:RO ru:RU sr:SP hr:SP sk:SK sl:SI es:ES sv:SE th:TH
        tr:TR uk:UA vi:VN
        """.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries).ToDictionary(pair => pair[..2], pair => pair[3..]);

    /// <param name="language">Two lower-case letters, as at the start of a locale.</param>
    public static string ToCountryCode(string language) => s_countries.GetValueOrDefault(language, "US");
}
