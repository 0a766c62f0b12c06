namespace Longball.Game.Match;

/// <summary>One target in the outfield.</summary>
public sealed class VexilPoint : Component
{
    public MeshType? m_MeshType;
    public Text? m_Text;

    /// <summary>The parts that take the colour of the target's kind.</summary>
    public Graphic[] m_Tinted = [];

    /// <summary>Tells the screen, with the slot number, that the target's hit animation is over.</summary>
    public TPUI2Event? m_Event;

    /// <summary>The target's label; null for a kind that keeps the text of the layout.</summary>
    public static string? Label(E_DERBY_POINT_TYPE eType, int value) => eType switch
    {
        E_DERBY_POINT_TYPE.eDPT_POINT => $"{value / 1000}k",
        E_DERBY_POINT_TYPE.eDPT_MULTIPLE => $"x{value}",
        E_DERBY_POINT_TYPE.eDPT_GOLD or E_DERBY_POINT_TYPE.eDPT_BALL => $"{value}",
        _ => null,
    };

    /// <summary>Gives the target its look and its slot number, and turns it to face home plate.</summary>
    public void Place(int slotNumber, SI_DERBY_OBJECT row)
    {
        Transform.LocalScale = new Vector3(row.GetScale());
        Transform.LookAt(new Vector3(0, Transform.Position.Y, 0));
        m_MeshType?.m_iValue = slotNumber;
        m_Event?.m_iPram = (uint)slotNumber;
        Array.ForEach(m_Tinted, graphic => graphic.Color = ColorOf(row.m_btType));
        if (m_Text is not null)
        {
            m_Text.Color = row.m_FontColor;
            m_Text.OutlineColor = row.m_OutlineColor;
            m_Text.Value = Label(row.m_btType, row.m_usValue) ?? m_Text.Value;
        }
    }

    public void ClearCrash() => m_MeshType?.MESH_TYPE_EVENT = E_MESH_TYPE_EVENT.eMTE_NORMAL;

    private static Color ColorOf(E_DERBY_POINT_TYPE eType) => Color.Hex(eType switch
    {
        E_DERBY_POINT_TYPE.eDPT_MULTIPLE => 0xF07A24,
        E_DERBY_POINT_TYPE.eDPT_GOLD => 0xF2B01E,
        E_DERBY_POINT_TYPE.eDPT_BALL => 0xE9443A,
        E_DERBY_POINT_TYPE.eDPT_GEM => 0xA24BE0,
        _ => 0x2E7BF6,
    });
}
