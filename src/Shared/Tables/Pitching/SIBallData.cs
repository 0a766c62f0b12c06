namespace Longball.Game.Tables;

/// <summary>The path and speed of one pitch. Points are in metres; z grows from the pitcher's plate to home plate.</summary>
public sealed class SIBallData : ITableRow
{
    public const int iPointSize = 7;

    public uint m_UID;
    public string m_strName = "";
    public uint m_strNameUID;
    public string m_strDesc = "";
    public float m_fMaxSpeed;
    public float m_fMinSpeed;
    public float m_fCenterRate;
    public float m_fEndRate;
    public float m_fHeightMinY;
    public float m_fHeightMaxY;
    public float m_fHeightMinX;
    public float m_fHeightMaxX;

    /// <summary>The path of the best pitch.</summary>
    public Vector3[] POINT_LIST1 { get; } = new Vector3[iPointSize];

    /// <summary>The path of the worst pitch.</summary>
    public Vector3[] POINT_LIST2 { get; } = new Vector3[iPointSize];

    /// <summary>Reads the text that <see cref="ToText"/> writes.</summary>
    /// <exception cref="InvalidDataException">The text is damaged.</exception>
    public static SIBallData? Parse(string name, byte[] bytes)
    {
        var file = new RowFile<SIBallData>();
        return file.Load(name, bytes) ? file.Rows.ElementAtOrDefault(^1) : throw new InvalidDataException($"{file.Faults[0]}");
    }

    /// <summary>Returns the record as a line of its table's text form, plus a last field that nothing reads.</summary>
    public byte[] ToText()
    {
        var writer = new TextColumnWriter();
        Define(writer);
        writer.Skip();
        return writer.ToBytes();
    }

    /// <summary>Returns another record with the same values.</summary>
    public SIBallData Copy() => Parse($"{m_UID}", ToText())!;

    public void SetPointList1(ReadOnlySpan<Vector3> PointList) => PointList[..iPointSize].CopyTo(POINT_LIST1);

    public void SetPointList2(ReadOnlySpan<Vector3> PointList) => PointList[..iPointSize].CopyTo(POINT_LIST2);

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        if (c.IsText)
        {
            c.Add("name", ref m_strName);
        }

        c.StringId("name_text", ref m_strNameUID);
        if (c.IsText)
        {
            c.Add("description", ref m_strDesc);
        }

        c.Add("max_speed", ref m_fMaxSpeed);
        c.Add("min_speed", ref m_fMinSpeed, min: 1);
        c.Add("centre_rate", ref m_fCenterRate, 0, 1);
        c.Add("end_rate", ref m_fEndRate, 0, 1);
        if (c.IsText)
        {
            c.Add("min_y", ref m_fHeightMinY);
            c.Add("max_y", ref m_fHeightMaxY);
            c.Add("min_x", ref m_fHeightMinX);
            c.Add("max_x", ref m_fHeightMaxX);
        }

        for (int i = 0; i < iPointSize; i++)
        {
            c.Add($"best{i + 1}", ref POINT_LIST1[i]);
            c.Add($"worst{i + 1}", ref POINT_LIST2[i]);
        }
    }
}
