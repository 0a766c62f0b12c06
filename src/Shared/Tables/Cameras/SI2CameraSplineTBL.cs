namespace Longball.Game.Tables;

/// <summary>A camera path: the four control points of a cubic Bézier curve.</summary>
public sealed class SICameraSplineData : ITableRow
{
    public int m_Key;
    public Vector3[] m_VectorArray = new Vector3[4];

    public void Define(Columns c)
    {
        c.Add("id", ref m_Key);
        c.Skip();
        for (int i = 0; i < m_VectorArray.Length; i++)
        {
            c.Add($"point{i + 1}", ref m_VectorArray[i]);
        }
    }
}

/// <summary>Paths for cameras that follow a hit ball.</summary>
public sealed class SI2CameraSplineTBL() : KeyedTable<SICameraSplineData>(row => row.m_Key)
{
    public SICameraSplineData? FindFromTBL(int keyIndex) => Find(keyIndex);
}
