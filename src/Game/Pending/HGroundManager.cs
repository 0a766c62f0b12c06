namespace Longball.Game.Scene;

public class HGroundManager
{
    public void Execute(int command) { }
    public void Destroy() { }
    public void DestoryMainLobby3D() { }
    public void SetGroundStatus(TPUI2_GROUP screen) { }
    public enum enumLightType { day, night, after }
    public enum E_HGROUND_TYPE { eGRT_NORMAL, eGRT_PRACTICE, eGRT_PATCH_PRACTICE, eGRT_HDERBY }
    public void InitializeFromHomeTeamUID2(uint groundNo, E_HGROUND_TYPE eType, enumLightType eLight) { }
    public SceneObject? GetGroundObject(E_GROUND_OBJECT_TYPE eType) => null;
    public void AddHDerbyPoint() { }
    public void ShowPointTarget() { }
    public void HDERBY_ClearCrashedObject() { }
    public void SetActiveEScreenCrashEffect(bool bActive, Vector3 position) { }
    public void SetActiveBatterFeverEffect(bool bActive, Vector3 position) { }
    public void BAtterFeverAnim(E_GROUND_COMMAND eCommand) { }
}

public enum E_GROUND_OBJECT_TYPE { eGOT_SCORE_BOARD, eGOT_CREATE_PLAYER_HEAD }

public enum E_GROUND_COMMAND { eGC_PLAY_FEVER_INTRO = 14, eGC_PLAY_FEVER_OVER_DRIVE, eGC_PLAY_FEVER_END }
