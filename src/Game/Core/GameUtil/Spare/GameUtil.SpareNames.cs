/*
 * Turns stats, hands, pitches, teams, skills and leagues into names, and checks a name's
 * characters. Enum values index lists of texts, while UIDs are looked up in tables or, for
 * pitches, cut to their last digit. An unknown value gives an empty text, null or the ID itself,
 * depending on the method.
 */
namespace Longball.Game.Core;

/// <summary>The leagues, from the lowest to the highest.</summary>
public enum MATCHUP_GRADE_TYPE
{
    E_ROOKIE,
    E_LEGEND = 9,
}

// Names and labels that no screen uses.
public static partial class GameUtil
{
    private static readonly TextId[] s_statNames =
    [
        Texts.Contact, Texts.Power, Texts.Speed, Texts.Fielding,
        Texts.Arm, Texts.Control, Texts.BatterFocus, Texts.Pace,
    ];

    private static readonly string[] s_handCodes = ["RR", "RL", "LR", "LL", "RB", "LB"];

    public static string GetPlayerStatName(NMPLAYER_STAT stat) => NameAt(s_statNames, (int)stat, otherwise: "");

    public static string GetPlayerHandTypeString(PLAYER_HAND hand) => s_handCodes.ElementAtOrDefault((int)hand) ?? "";

    /// <summary>
    /// The UID's last digit less 1 is the pitch: a UID ending in 3 gives the PLAYER_PITCH numbered
    /// 2.
    /// </summary>
    public static string GetPitchTypeNameByUID(uint ballID) => GetPitchName((PLAYER_PITCH)(ballID % 10) - 1);

    public static string GetPitchTypeEngNameByUID(uint ballID) => GetPitchTypeEngName((PLAYER_PITCH)(ballID % 10) - 1);

    /// <summary>
    /// Null for an unknown UID, without the error that GetWorldTeamNo logs, so callers must handle
    /// it.
    /// </summary>
    public static string? GetTeamName(uint teamUID) =>
        KOV.TBL.Get<SI2TeamTBL>().FindFromTBL(teamUID, out var team) ? team.m_Name : null;

    public static string GetSkillName(uint skillID) =>
        KOV.TBL.Get<SI2LatentDPTBL>()[skillID] is { } skill ? SI2StringTBL.GetString(skill.m_TitleStringID) : skillID.Text();

    public static string GetSkillDesc(uint skillID) =>
        KOV.TBL.Get<SI2LatentDPTBL>()[skillID] is { } skill ? SI2StringTBL.GetString(skill.m_Subtitle_StringID) : skillID.Text();

    public static string GetDefensePositionName(DEF_POSITION position) => NameAt(Texts.Positions, (int)position);

    /// <summary>
    /// Each limit belongs to the higher letter: 75 is A, 74 is B, and 49 is F.
    /// </summary>
    public static string GetAlphabetStat(int stat) => stat switch
    {
        >= 90 => "S",
        >= 75 => "A",
        >= 60 => "B",
        >= 50 => "C",
        _ => "F",
    };

    public static string GetLeagueGradeName(MATCHUP_GRADE_TYPE league) =>
        league is >= MATCHUP_GRADE_TYPE.E_ROOKIE and <= MATCHUP_GRADE_TYPE.E_LEGEND
            ? Texts.Leagues[(int)league]
            : "";

    public static string GetInvenSortName(INVEN_SORT_TYPE sort) => NameAt(s_cardSortNames, (int)sort);

    /// <summary>Empty for 0 gold.</summary>
    public static string ConvertGold(uint gold) => gold > 99_999 ? $"{(gold / 1000).Grouped()}K" : gold.Text("#,###");

    /// <summary>
    /// The length check also turns away an empty name, which All alone would accept. Spaces and
    /// accented letters fail.
    /// </summary>
    public static bool CheckName_EN(string name) => name.Length is >= 1 and <= 16 && name.All(char.IsAsciiLetterOrDigit);
}
