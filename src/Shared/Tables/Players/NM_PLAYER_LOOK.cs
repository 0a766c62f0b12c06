/*
 * Describes one player's default appearance, from skin and build to gear ids and the photo pose,
 * as a table row. Define binds the fields to columns in call order, which differs from the field
 * order, since the armband comes before the glove. Rearranging the calls would therefore shift the
 * columns, whereas rearranging the fields would not.
 */
namespace Longball.Game.Tables;

/// <summary>How a player looks before anyone changes him.</summary>
public sealed class NM_PLAYER_LOOK : ITableRow
{
    public uint m_UID;
    public int m_Skin;
    public byte m_Face;
    public byte m_Hair;
    public byte m_Beard;
    public byte m_Head;
    public byte[] m_FaceValue = new byte[20];

    /// <summary>Millimetres, 1670 to 1960.</summary>
    public int m_Height;
    public byte m_Fat;
    public byte m_Undershirts;
    public byte m_ShortPants;
    public byte m_BattingForm;
    public uint m_BatItemID;
    public uint m_AttackGloveItemID;
    public uint m_GloveItemID;
    public uint m_GogglesItemID;
    public uint m_ArmbandItemID;
    public ushort m_PhotoMotionID;
    public PLAYER_PHOTO_POSE_TYPE m_PhotoType;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        // Held as an int but stored as a byte, so stored values run from 0 to 255.
        c.Stored<int, byte>("skin", ref m_Skin);
        c.Add("face", ref m_Face);
        c.Add("hair", ref m_Hair);
        c.Add("beard", ref m_Beard);
        c.Add("head", ref m_Head);
        c.Each("shape", m_FaceValue);
        c.Add("height", ref m_Height, 1670, 1960);
        c.Add("build", ref m_Fat, max: 100);
        c.Add("undershirt", ref m_Undershirts);
        c.Add("short_pants", ref m_ShortPants);
        c.Add("batting_form", ref m_BattingForm);
        c.Add("bat", ref m_BatItemID);
        c.Add("batting_glove", ref m_AttackGloveItemID);
        c.Add("armband", ref m_ArmbandItemID);
        c.Add("glove", ref m_GloveItemID);
        c.Add("goggles", ref m_GogglesItemID);
        c.Add("photo_motion", ref m_PhotoMotionID);
        c.ByteEnum("photo_type", ref m_PhotoType);
    }
}
