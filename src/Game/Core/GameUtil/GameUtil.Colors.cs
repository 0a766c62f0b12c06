namespace Longball.Game.Core;

/// <summary>The colours of a rich-text tag.</summary>
public enum COLOR_TYPE
{
    eCT_WHITE,
    eCT_GREY,
    eCT_YELLOW,
    eCT_BLUE,
    eCT_CYAN,
    eCT_BACK,
    eCT_RED,
    eCT_GREEN,
    eCT_LIME,
    eCT_ORANGE,
    eCT_SILVER,
    eCT_OLIVE,
    eCT_MAGENTA,
    eCT_LIGHTBLUE,
    eCT_PURPLE,
    eCT_MAROON,
    eCT_PINK,
    eCT_TEAL,
    eCT_BROWN,
    eCT_RECV,
    eCT_SEND,
    eCT_NETWORK,
}

// The colour table can replace the colours of the hex codes below, except in rich-text tags.
public static partial class GameUtil
{
    // The first code serves grade 1 and every grade beyond the list; the others serve grades 2 and up.
    private static readonly string[] s_gradeCodes =
        ["3d4045ff", "2f3a76ff", "a41550ff", "4f1fa6ff", "c86e15ff", "b90fafff", "3d4045ff", "de7d06ff"];
    private static readonly string[] s_detailPopupCodes =
        ["3A3A3A", "0055C1", "9F000B", "7C0EB2", "E5AB00", "b90fafff", "3A3A3A", "de7d06ff"];
    private static readonly string[] s_broadcastCodes =
        ["3d4045ff", "2f3a76ff", "a41550ff", "a97ff6ff", "f9ca06ff", "b90fafff", "3d4045ff", "de7d06ff"];
    private static readonly string[] s_tagCodes =
        ["#ffffffff", "#6078ffff", "#ff4591ff", "#955cfdff", "#ffe05bff", "#b90fafff", "#ffffffff", "#de7d06ff"];
    private static readonly string[] s_openPackCodes = ["dbdbdbff", "86a1ffff", "ff699bff", "cc5fffff", "ffda00ff", "ff5dccff"];
    private static readonly string[] s_quickMatchAmountCodes =
        ["292929ff", "12571aff", "00408cff", "76000cff", "6200a1ff", "c55600ff"];

    public static Color HexToColor(string hex) => SI2HexToColorTBL.HexToColor(hex);

    /// <summary>"RRGGBB", without the alpha.</summary>
    public static string ColorToHex_ForSave(Color32 color) => $"{color.R:X2}{color.G:X2}{color.B:X2}";

    public static string ColorString(COLOR_TYPE color, string text)
    {
        string name = color switch
        {
            COLOR_TYPE.eCT_RECV => "yellow",
            COLOR_TYPE.eCT_SEND => "cyan",
            COLOR_TYPE.eCT_NETWORK => "red",
            COLOR_TYPE.eCT_BACK => "black",
            COLOR_TYPE.eCT_PINK => "Pink",
            _ => Enum.GetName(color)?["eCT_".Length..].ToLowerInvariant() ?? "",
        };
        return $"<color={name}>{text}</color>";
    }

    public static Color GetGradeColor(int grade) => ColorOf(grade, s_gradeCodes);

    public static Color GetGradeColor_DetailPopup(int grade) => ColorOf(grade, s_detailPopupCodes);

    public static Color GetGradeColorBroadcast(int grade) => SI2HexToColorTBL.GetColor(GetGradeColorString(grade));

    public static string GetGradeColorString(int grade) => ByGrade(s_broadcastCodes, grade);

    /// <summary>The hex code with a leading #, for a rich-text tag.</summary>
    public static string GetGradeColorStringSharp(int grade) => ByGrade(s_tagCodes, grade);

    public static Color GetOpenPackGradeColor(int grade) => ColorOf(grade, s_openPackCodes);

    public static Color GetQuickMatchAmountBGColor(int level) => ColorOf(level, s_quickMatchAmountCodes);

    public static Color GetStatColor(int stat) => SI2HexToColorTBL.GetColor(stat switch
    {
        < 40 => "808080ff",
        < 60 => "ffffffff",
        < 80 => "8b9dffff",
        < 100 => "ff8100ff",
        < 119 => "fc3df1ff",
        _ => "ec293dff",
    });

    public static Color GetStatColor(int original, int raise) =>
        SI2HexToColorTBL.GetColor(raise != 0 ? "FF5E31" : original > 0 ? "3F65FF" : "828FB2");

    public static Color GetCostFontColor(bool enough) => SI2HexToColorTBL.GetColor(enough ? "ffffffff" : "de1010ff");

    /// <summary>The colour for a number in the derby targets' colour columns.</summary>
    public static Color GetDerbyPointcolor(int pointCode) => pointCode switch
    {
        11 => new(0.015f, 0.121f, 1),
        12 => new(0.015f, 0.549f, 1),
        13 => new(0.27f, 1, 0.894f),
        14 => new(0, 1, 0.435f),
        15 => new(0.05f, 0.423f, 0),
        16 => new(1, 0.682f, 0.031f),
        17 => new(1, 0.49f, 0.031f),
        18 => new(1, 0.031f, 0.062f),
        19 => new(0.898f, 0.078f, 0.803f),
        20 => new(0.505f, 0, 1),
        41 => new(0, 1, 0.823f),
        42 => new(0.976f, 1, 0.525f),
        43 => new(0, 0.047f, 0.529f),
        44 => Color.Black,
        46 => new(0.925f, 0.176f, 0),
        47 => new(0.925f, 0.88f, 0),
        48 => new(0.623f, 1, 0.27f),
        _ => Color.White,
    };

    private static Color ColorOf(int grade, string[] codes) => SI2HexToColorTBL.GetColor(ByGrade(codes, grade));

    private static T ByGrade<T>(T[] choices, int grade) => choices[grade >= 1 && grade <= choices.Length ? grade - 1 : 0];
}
