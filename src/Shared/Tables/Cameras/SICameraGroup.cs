namespace Longball.Game.Tables;

/// <summary>Cycles through the settings of one camera type.</summary>
public sealed class SICameraGroup
{
    public readonly List<SICameraData> m_CameraList = [];
    public int m_Index;

    public SICameraData CURR_DATA => m_CameraList[m_Index];

    public void AddCamera(SICameraData camData) => m_CameraList.Add(camData);

    /// <summary>Advances to the next setting, or from the last to the first, and returns it.</summary>
    public SICameraData GetNextCamera()
    {
        m_Index = (m_Index + 1) % m_CameraList.Count;
        return CURR_DATA;
    }

    public SICameraData? GetCamera(int index) => m_CameraList.ElementAtOrDefault(index);
}
