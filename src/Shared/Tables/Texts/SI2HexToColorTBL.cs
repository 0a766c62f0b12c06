namespace Longball.Game.Tables;

/// <summary>A colour that replaces the one that a hex code describes.</summary>
public sealed class ColorOverride : ITableRow
{
    public string Code = "";
    public float R;
    public float G;
    public float B;
    public float A;

    public void Define(Columns c)
    {
        c.Add("code", ref Code);
        c.Add("r", ref R, 0, 1);
        c.Add("g", ref G, 0, 1);
        c.Add("b", ref B, 0, 1);
        c.Add("a", ref A, 0, 1);
    }
}

/// <summary>Colours by hex code. A code without a row is parsed.</summary>
public sealed class SI2HexToColorTBL : RowTable<ColorOverride>
{
    private readonly Dictionary<string, Color> m_ByCode = [];

    public Color FindData(string code) => m_ByCode.TryGetValue(code, out var color) ? color : HexToColor(code);

    /// <summary>Parses "RRGGBB" or "RRGGBBAA", with or without "#". Logs an invalid code and returns white.</summary>
    public static Color HexToColor(string hex)
    {
        if (Color.TryParse(hex, out var color))
        {
            return color;
        }

        Log.Error($"\"{hex}\" is no colour code");
        return Color.White;
    }

    protected override void Add(ColorOverride row)
    {
        if (!m_ByCode.TryAdd(row.Code, new Color(row.R, row.G, row.B, row.A)))
        {
            throw new InvalidDataException($"code {row.Code} occurs twice");
        }

        base.Add(row);
    }
}
