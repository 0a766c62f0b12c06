namespace Longball.Game.Tables;

/// <summary>A font for one kind of lettering, with its sizes and spacing.</summary>
public sealed class CustomizingFontInfo : ITableRow
{
    public int m_Font;
    public FONT_TARGET_TYPE m_Target;
    public int m_SizeMin;
    public int m_SizeMax;
    public int m_Space;
    public int m_YPos;
    public string m_Name = "";

    public void Define(Columns c)
    {
        c.Skip();
        c.Stored<int, byte>("font", ref m_Font);
        c.ByteEnum("target", ref m_Target);
        c.Add("min_size", ref m_SizeMin);
        c.Add("max_size", ref m_SizeMax);
        c.Add("spacing", ref m_Space);
        c.Add("y", ref m_YPos);
        c.Add("name", ref m_Name);
    }
}

/// <summary>The fonts for uniforms, caps, emblems, and the names on players' backs.</summary>
public sealed class SI2CustomizingFontTBL : RowTable<CustomizingFontInfo>
{
    public CustomizingFontInfo? GetFontInfo(FONT_TARGET_TYPE type, int index) =>
        Rows.Where(row => row.m_Target == type).ElementAtOrDefault(index);

    public int GetFontCount() => Rows.Count;

    public CustomizingFontInfo? GetFont(int idx) => At(idx);
}
