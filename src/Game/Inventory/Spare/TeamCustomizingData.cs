namespace Longball.Game.Inventory;

/// <summary>The values of one line of lettering.</summary>
public enum LETTERING_VALUE
{
    E_FONT_SIZE,
    E_POSITION,
    E_FONT_SPACE,
    E_CURVE,
    E_MAIN_COLOR_R,
    E_MAIN_COLOR_G,
    E_MAIN_COLOR_B,
    E_OUTLINE_COLOR_R,
    E_OUTLINE_COLOR_G,
    E_OUTLINE_COLOR_B,
}

/// <summary>One line of lettering: its style, and values that are set as fractions and kept in percent.</summary>
public sealed class LETTERING_DATA
{
    private readonly byte[] m_Value = [.. Enum.GetValues<LETTERING_VALUE>().Select(_ => (byte)50)];

    public byte m_FontType;
    public byte m_Curve;
    public byte m_Outline;

    /// <summary>For chest lettering, the position of the number; for back lettering, whether the name is shown.</summary>
    public byte m_Show;

    public float this[LETTERING_VALUE index]
    {
        get => m_Value[(int)index] * 0.01f;
        set => m_Value[(int)index] = (byte)(value * 100f);
    }

    /// <summary>Converts a stored value from 0..1 to its own range, such as -1..1 for the text's curvature.</summary>
    public float SizeOf(LETTERING_VALUE index) => index switch
    {
        LETTERING_VALUE.E_FONT_SIZE => float.Lerp(60, 100, this[index]),
        LETTERING_VALUE.E_POSITION => float.Lerp(-30, 30, this[index]),
        LETTERING_VALUE.E_FONT_SPACE => float.Lerp(-10, 10, this[index]),
        LETTERING_VALUE.E_CURVE => float.Lerp(-1, 1, this[index]),
        _ => this[index],
    };

    public void CopyData(LETTERING_DATA source)
    {
        (m_FontType, m_Curve, m_Outline, m_Show) = (source.m_FontType, source.m_Curve, source.m_Outline, source.m_Show);
        source.m_Value.CopyTo(m_Value, 0);
    }
}

/// <summary>
/// All of a team's lettering, with settings for each line. <see cref="CompactTeamCustomizingData"/> has only one set for the
/// uniform and one for the cap.
/// </summary>
public sealed class TeamCustomizingData
{
    /// <summary><see cref="CopyData"/> does not copy this count.</summary>
    public byte m_ChangedCount;
    public bool m_UsedCustomizing;
    public string m_TeamEmblemName = "";

    /// <summary>The lettering on the chests of the home and the away uniform.</summary>
    public readonly LETTERING_DATA[] m_BodyFrontData = [new(), new()];

    /// <summary>The lettering on the backs of the home and the away uniform.</summary>
    public readonly LETTERING_DATA[] m_BodyBackData = [new(), new()];
    public readonly LETTERING_DATA m_CapLogoData = new();

    private IEnumerable<LETTERING_DATA> Lines => [.. m_BodyFrontData, .. m_BodyBackData, m_CapLogoData];

    public void CopyData(TeamCustomizingData source)
    {
        m_UsedCustomizing = source.m_UsedCustomizing;
        m_TeamEmblemName = source.m_TeamEmblemName;
        foreach ((LETTERING_DATA line, LETTERING_DATA from) in Lines.Zip(source.Lines))
        {
            line.CopyData(from);
        }
    }
}
