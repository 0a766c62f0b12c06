namespace Longball.Game.Tables;

/// <summary>A park's mood and the three ambient colours that go with it.</summary>
public struct LIGHT_MATERIAL()
{
    public string m_Material = "";
    public Color m_SkyColor;
    public Color m_EQuatorColor;
    public Color m_GroundColor;

    public void Define(Columns c, string time)
    {
        c.Add(time + "_material", ref m_Material);
        DefineColor(c, time + "_sky", ref m_SkyColor);
        DefineColor(c, time + "_equator", ref m_EQuatorColor);
        DefineColor(c, time + "_ground", ref m_GroundColor);
    }

    private static void DefineColor(Columns c, string name, ref Color color)
    {
        string hex = color.ToHex()[..6];
        c.Add(name, ref hex);
        if (!Color.TryParse(hex, out color))
        {
            throw new InvalidDataException($"column {name}: \"{hex}\" is no colour");
        }
    }
}

/// <summary>The light of one ground by day, by night and in the evening.</summary>
public sealed class SIGroundData : ITableRow
{
    public ushort m_usID;
    public LIGHT_MATERIAL m_DayLight = new();
    public LIGHT_MATERIAL m_NightLight = new();
    public LIGHT_MATERIAL m_AfterLight = new();

    public void Define(Columns c)
    {
        c.Add("id", ref m_usID);
        m_DayLight.Define(c, "day");
        m_NightLight.Define(c, "night");
        m_AfterLight.Define(c, "after");
    }
}

/// <summary>The lighting of every stadium.</summary>
public sealed class SI2GroundTBL() : KeyedTable<SIGroundData>(row => row.m_usID)
{
    public SIGroundData? GetGroundData(int groundID) => Find((ushort)groundID);
}
