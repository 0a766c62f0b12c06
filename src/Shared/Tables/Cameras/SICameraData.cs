namespace Longball.Game.Tables;

/// <summary>One camera setting: position, lens, shadows and behaviour.</summary>
public sealed class SICameraData : ITableRow
{
    public E_CAMERA_TYPE2 m_eCameraType;
    public ushort m_CameraIndex;
    public Vector3 m_v3Position;
    public Vector3 m_v3Rotation;

    /// <summary>1 is orthographic, anything else perspective.</summary>
    public byte m_btProjection;
    public float m_fFOV = 20;
    public float m_fNear = 3;
    public float m_fFar = 300;
    public float m_fShadowDistance = 40;

    /// <summary>This field and the next have no effect on the shadows.</summary>
    public int m_ShadowCascade = 1;
    public int m_ShadowProject;
    public ushort m_PostEffectID;
    public CAMERA_DATA m_PData;

    public SICameraData() => m_PData.Initialize();

    public void Copy(SICameraData from)
    {
        m_eCameraType = from.m_eCameraType;
        m_CameraIndex = from.m_CameraIndex;
        m_v3Position = from.m_v3Position;
        m_v3Rotation = from.m_v3Rotation;
        m_btProjection = from.m_btProjection;
        m_fFOV = from.m_fFOV;
        m_fNear = from.m_fNear;
        m_fFar = from.m_fFar;
        m_fShadowDistance = from.m_fShadowDistance;
        m_ShadowCascade = from.m_ShadowCascade;
        m_ShadowProject = from.m_ShadowProject;
        m_PostEffectID = from.m_PostEffectID;
        m_PData = from.m_PData;
    }

    public void Define(Columns c)
    {
        c.IntEnum("type", ref m_eCameraType);
        c.Add("index", ref m_CameraIndex);
        c.Skip();
        c.Add("position", ref m_v3Position);
        c.Add("rotation", ref m_v3Rotation);
        c.Skip();
        c.Add("projection", ref m_btProjection);
        c.Add("fov", ref m_fFOV);
        c.Add("near", ref m_fNear);
        c.Add("far", ref m_fFar);
        c.Add("shadow_distance", ref m_fShadowDistance);
        c.Add("shadow_cascades", ref m_ShadowCascade);
        c.Add("shadow_projection", ref m_ShadowProject, 0, 1);
        DefinePostEffect(c);
        m_PData.Define(c);
    }

    // The text form may write the id with a leading P.
    private void DefinePostEffect(Columns c)
    {
        if (!c.IsText)
        {
            c.Add("post_effect", ref m_PostEffectID);
            return;
        }

        string id = $"{m_PostEffectID}";
        c.Add("post_effect", ref id);
        if (!TextColumnReader.TryParse(id.Replace("P", "", StringComparison.Ordinal), out m_PostEffectID))
        {
            throw new InvalidDataException($"column 17 post_effect: \"{id}\" is no post effect");
        }
    }
}
