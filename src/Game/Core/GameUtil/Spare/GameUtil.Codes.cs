/*
 * Turns the codes of players, pitches, leagues and clubs into short labels, sprite names, text IDs
 * and team logos. Many methods use an enum's number as an index into a private array, so the
 * entries must stay in the enum's order, and a number out of range gives a fallback instead of an
 * exception. Club UIDs go two ways: the logo methods do arithmetic on them, while GetWorldTeamNo
 * looks them up in SI2TeamTBL.
 */
namespace Longball.Game.Core;

/// <summary>A batter's position or a pitcher's role, from the catcher to the closer.</summary>
public enum PLAYER_POSITION
{
    E_CATCHER,
    /// <summary>
    /// Picks CP, the last entry of s_bookCodes. PLAYER_SUB_POSITION.E_CLOSER is 12, so the two
    /// enums must not be cast to each other.
    /// </summary>
    E_CLOSER = 10,
}

/// <summary>The role of a pitcher.</summary>
public enum PLAYER_SUB_POSITION
{
    E_NONE,
    E_STARTER = 10,
    E_RELIEVER,
    E_CLOSER,
}

/// <summary>Values 1 to 15 repeat bronze, silver and gold; 16 is platinum.</summary>
public enum USER_LEAGUE_TYPE
{
    E_NONE,
    E_BRONZE_1,
    E_PLATINUM = 16,
}

/// <summary>The number of a club, starting at 0.</summary>
public enum WORLD_TEAM
{
    E_NONE = -1,
}

// The codes and sprite names of nine-player games and their statistics. No screen uses these methods yet.
public static partial class GameUtil
{
    private const uint FirstTeamUID = 10000000;

    /// <summary>
    /// Values of PLAYER_POSITION that have no name are still valid indexes here: 4 gives SS.
    /// </summary>
    private static readonly string[] s_bookCodes = ["C", "1B", "2B", "3B", "SS", "LF", "CF", "RF", "SP", "RP", "CP"];
    private static readonly string[] s_leagueEmblems = ["league_bronze", "league_silver", "league_gold"];
    private static readonly string[] s_pitchSprites =
        ["txt_4F", "txt_CF", "txt_SL", "txt_CB", "txt_FK", "txt_SI", "txt_2F", "txt_CH"];
    private static readonly string[] s_pitchSkillIcons =
    [
        "skill_fastball", "skill_fastball", "skill_breakingball", "skill_changeup",
        "skill_changeup", "skill_fastball", "skill_fastball", "skill_changeup",
    ];

    private static readonly Dictionary<uint, string> s_upgradeStats = new()
    {
        [1000001] = "Power",
        [1000002] = "Contact",
        [1000003] = "Power, Throw",
        [1000004] = "Contact, Power, Speed",
        [1000101] = "4FB, 2FB",
        [1000102] = "CRV, SLD",
        [1000103] = "4FB, CRV, SLD, CUT, CHG",
    };

    public static string MakeFloat2String(float value) => value.Text("F3");

    public static string GetPositionName_Eng(PLAYER_POSITION position) => s_bookCodes.ElementAtOrDefault((int)position) ?? NoName;

    /// <summary>
    /// The role matters only for pitchers, and one without a role is P. Fielders come from
    /// s_positionCodes, where a number out of range gives an empty text.
    /// </summary>
    public static string GetMainPositionName(DEF_POSITION position, PLAYER_SUB_POSITION role) => position switch
    {
        DEF_POSITION.ePDP_PITCHER or DEF_POSITION.ePDP_SUB_PITCHER => role switch
        {
            PLAYER_SUB_POSITION.E_STARTER => "SP",
            PLAYER_SUB_POSITION.E_RELIEVER => "RP",
            PLAYER_SUB_POSITION.E_CLOSER => "CP",
            _ => "P",
        },
        DEF_POSITION.ePDP_SUB_BATTER => "SUB",
        _ => s_positionCodes.ElementAtOrDefault((int)position) ?? "",
    };

    /// <summary>
    /// Derives a pitcher's role from the batting order: 10 is the closer, anything below 3 a
    /// starter, and the rest, such as 3 or 11, relievers. A substitute batter is B here but SUB in
    /// GetMainPositionName.
    /// </summary>
    public static string GetDefPositionName(DEF_POSITION position, int battingOrder) => position switch
    {
        DEF_POSITION.ePDP_PITCHER or DEF_POSITION.ePDP_SUB_PITCHER => battingOrder switch
        {
            10 => "CP",
            < 3 => "SP",
            _ => "RP",
        },
        DEF_POSITION.ePDP_SUB_BATTER => "B",
        _ => s_positionCodes.ElementAtOrDefault((int)position) ?? "",
    };

    /// <summary>
    /// Takes 1 off so that each group of three starts at bronze: 5 gives (5 - 1) % 3 = 1, silver.
    /// E_NONE and numbers above 16 give an empty text.
    /// </summary>
    public static string GetLeagueEmblemName(USER_LEAGUE_TYPE league) => league switch
    {
        USER_LEAGUE_TYPE.E_PLATINUM => "league_platinum",
        >= USER_LEAGUE_TYPE.E_BRONZE_1 and < USER_LEAGUE_TYPE.E_PLATINUM => s_leagueEmblems[((int)league - 1) % 3],
        _ => "",
    };

    public static string GetPitchTypeSprName(int pitch) => s_pitchSprites.ElementAtOrDefault(pitch) ?? s_pitchSprites[0];

    public static string GetPitchSkillIconName(PLAYER_PITCH pitch) => s_pitchSkillIcons.ElementAtOrDefault((int)pitch) ?? "";

    /// <summary>
    /// Levels 2 to 7 pick the letter at level - 2, so 2 is E and 7 is S. Others, even 8 and above,
    /// fall back to F.
    /// </summary>
    public static string GetPitchLevelRingSprName(int level) =>
        $"Btn_Gradering_{(level is >= 2 and <= 7 ? "EDCBAS"[level - 2] : 'F')}";

    public static string GetPosText(int level) => $"posText_{(level is >= 2 and <= 7 ? level : 1)}";

    /// <summary>The sprite for a place in the batting order, 1 to 9; empty for others.</summary>
    public static string GetBatOrderSpriteString(int batOrder) => batOrder is >= 1 and <= 9 ? $"num_{batOrder}_m" : "";

    /// <summary>
    /// Titles up to E_HOLD in the enum's order show a number, so a title added after it gives
    /// "none" until it has its own arm.
    /// </summary>
    public static string GetTitleHoldValue(SEASON_TITLEHOLD_TYPE title, int value) => title switch
    {
        SEASON_TITLEHOLD_TYPE.E_BA or SEASON_TITLEHOLD_TYPE.E_ERA => value.Text("F3"),
        <= SEASON_TITLEHOLD_TYPE.E_HOLD => value.Text(),
        _ => "none",
    };

    /// <summary>The stats or pitches that an upgrade improves; empty for an unknown upgrade.</summary>
    public static string GetUpgradeStat(uint upgradeID) => s_upgradeStats.GetValueOrDefault(upgradeID, "");

    public static uint GetLogoIDFromTeamUID(uint teamUID) => teamUID - FirstTeamUID;

    public static uint GetPlayerSkillNameStringID(PLAYER_ICON_STAT stat) => stat switch
    {
        PLAYER_ICON_STAT.ePIS_POWER => Texts.Power.Id,
        PLAYER_ICON_STAT.ePIS_CONTACT => Texts.Contact.Id,
        PLAYER_ICON_STAT.ePIS_STRENGTH => Texts.Focus.Id,
        _ => 0,
    };

    public static Texture? GetTeamEmbelmBig(byte emblemNo) =>
        HDATA.IF.LoadTexture(GetTeamLogoPath_TeamNo(emblemNo + 1, TEAM_LOGO_TYPE.E_BIG));

    /// <summary>
    /// Takes 1 off because GetTeamEmbelmBig adds it again: UID 10000005 passes 4 and loads logo 5.
    /// </summary>
    public static Texture? GetTeamEmbelmBigFromEmblemUID(uint teamUID) =>
        GetTeamEmbelmBig((byte)(GetLogoIDFromTeamUID(teamUID) - 1));

    public static WORLD_TEAM GetWorldTeamNo(uint teamUID)
    {
        if (KOV.TBL.Get<SI2TeamTBL>().FindFromTBL(teamUID, out var team))
        {
            // m_TeamNo counts from 1, but WORLD_TEAM from 0.
            return (WORLD_TEAM)(team.m_TeamNo - 1);
        }

        Log.Error($"BTeamTBL UID not Exist!! UID : {teamUID}");
        return WORLD_TEAM.E_NONE;
    }
}
