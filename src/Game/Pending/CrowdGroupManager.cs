namespace Longball.Game.Scene;

public class CrowdGroupManager
{
    public void SetActiveCrowdGroup(bool bActive) { }
    public void DataClear() { }
}
