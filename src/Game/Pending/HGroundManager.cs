namespace Longball.Game.Scene;

public class HGroundManager
{
    public void Execute(int command) { }
    public void Destroy() { }
    public void DestoryMainLobby3D() { }
    public void SetGroundStatus(TPUI2_GROUP screen) { }
}
