/*
 * Maps grades, levels, leagues and ranks to colours. Many methods hand a number and a list of hex
 * codes to ColorOf; others choose one code themselves and pass it to SI2HexToColorTBL. The
 * position in a list decides the colour, so moving or removing an entry recolours the grades after
 * it.
 */
namespace Longball.Game.Core;

// Colours of grades, leagues and ranks that no screen uses.
public static partial class GameUtil
{
    private static readonly string[] s_leagueCodes =
        ["6a67dfff", "db9e3dff", "2cb152ff", "3b91f2ff", "f36669ff", "9551c4ff", "c57b5aff", "b6c8d8ff", "f4c630ff", "be8406ff"];

    /// <summary>
    /// Runs parallel to s_leagueCodes, with ten entries each; the last two are the same in both.
    /// </summary>
    private static readonly string[] s_leagueGradientCodes =
        ["4c3abeff", "ff7331ff", "008540ff", "0f60cfff", "c63949ff", "692e91ff", "99573aff", "8b9baaff", "f4c630ff", "be8406ff"];

    public static Color GetQuickMatchOutLineColor1(int level) =>
        ColorOf(level, ["8c8c8cff", "1eff00ff", "00dfffff", "ffb600ff", "ff00e4ff", "ffe900ff"]);

    public static Color GetQuickMatchRewardBGColor(int level) =>
        ColorOf(level, ["676767ff", "1a9c02ff", "0170f7ff", "b00011ff", "9b00ffff", "ff6f00ff"]);

    public static Color GetQuickMatchRewardLineColor(int level) =>
        ColorOf(level, ["8c8c8cff", "00dd0eff", "00a8ffff", "9a001bff", "ff00f8ff", "ffdc00ff"]);

    public static Color GetQuickMatchAmountLineColor(int level) =>
        ColorOf(level, ["606060ff", "4cbc00ff", "005effff", "c5003dff", "a300e9ff", "ff4f00ff"]);

    public static Color GetGradeBackColor(int grade) =>
        ColorOf(grade, ["222222ff", "030055ff", "610008ff", "2b0052ff", "6f3300ff", "b90fafff", "222222ff", "de7d06ff"]);

    public static Color GetGradeNameColor(int grade) =>
        ColorOf(grade, ["138c75ff", "3b4eb4ff", "c02062ff", "7937efff", "ff8c1cff"]);

    public static Color GetPlayerCardLineColor(int grade) =>
        ColorOf(grade, ["3b404bff", "202746ff", "590d2fff", "53009bff", "9d4b21ff", "fc3df1ff"]);

    /// <summary>
    /// Grades count from 1, so 1 takes the first code and 10 the last. Any other grade, such as 0
    /// or 11, gives black.
    /// </summary>
    public static Color GetLeagueGradeColor(int grade) =>
        SI2HexToColorTBL.GetColor(s_leagueCodes.ElementAtOrDefault(grade - 1) ?? "000000ff");

    public static Color GetLeagueGradeGradientColor(int grade) => ColorOf(grade, s_leagueGradientCodes);

    public static Color GetOverallColor(int stat) => Color.White;

    public static Color GetSkillBGColor(bool learned) => SI2HexToColorTBL.GetColor(learned ? "0672ffff" : "808080ff");

    /// <summary>
    /// Only the sign counts: -1 and -9 give the same red, 1 and 9 the same blue.
    /// </summary>
    public static Color GetRankVarColor(int change) =>
        change == 0 ? Color.White : SI2HexToColorTBL.GetColor(change < 0 ? "d22a2aff" : "2a63d2ff");

    /// <summary>
    /// Only the first three ranks have a code; the check keeps the rest away from ColorOf and makes
    /// them white.
    /// </summary>
    public static Color GetRankBGColor(int rank) =>
        rank is >= 1 and <= 3 ? ColorOf(rank, ["fff4d0ff", "e7f9ffff", "e9c3afff"]) : Color.White;

    public static string ColorToHex(Color32 color) => "#" + ColorToHex_ForSave(color);
}
