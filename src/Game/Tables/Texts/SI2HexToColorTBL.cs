namespace Longball.Game.Tables;

/// <summary>A colour that stands in for a hex code.</summary>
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

    public static Color GetColor(string code) => KOV.TBL.Get<SI2HexToColorTBL>().FindData(code);

    public Color FindData(string code) => m_ByCode.TryGetValue(code, out var color) ? color : GameUtil.HexToColor(code);

    protected override void Add(ColorOverride row)
    {
        if (!m_ByCode.TryAdd(row.Code, new Color(row.R, row.G, row.B, row.A)))
        {
            throw new InvalidDataException($"code {row.Code} occurs twice");
        }

        base.Add(row);
    }
}
