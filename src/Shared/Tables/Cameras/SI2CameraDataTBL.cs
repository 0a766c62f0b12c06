using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>The camera settings, grouped by camera type.</summary>
public sealed class SI2CameraDataTBL : RowTable<SICameraData>
{
    private readonly SICameraGroup?[] m_CameraGroup = new SICameraGroup?[(int)E_CAMERA_TYPE2.eCT_MAX];

    protected override IEnumerable<SICameraData> StoredRows => Rows.OrderBy(row => row.m_eCameraType);

    public bool FindFromTBL(E_CAMERA_TYPE2 cameraGroup, [NotNullWhen(true)] out SICameraGroup? pData)
    {
        pData = m_CameraGroup.ElementAtOrDefault((int)cameraGroup);
        return pData != null;
    }

    protected override void Add(SICameraData row)
    {
        int type = (int)row.m_eCameraType;
        bool known = type >= 0 && type < m_CameraGroup.Length;
        if (!known && ReadsBinary)
        {
            Log.Error($" camera_type < m_CameraGroup.Length  {type}");
            return;
        }

        if (!known)
        {
            throw new InvalidDataException($"column 0 type: {type} is no camera type");
        }

        if (row.m_ShadowProject is not (0 or 1))
        {
            Log.Error(" SI2CameraTBL m_ShadowProject Miss Match!! " +
                $"Type =  {row.m_eCameraType}, Index = {row.m_CameraIndex}, Vlaue = {row.m_ShadowProject}");
        }

        (m_CameraGroup[type] ??= new SICameraGroup()).AddCamera(row);
        base.Add(row);
    }
}
