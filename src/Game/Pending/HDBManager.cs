namespace Longball.Game.Account;

public class HDBManager
{
    public void OpenAccountDB() { }
    public bool IsExistPlayerImage(PlayerCard card) => false;
    public bool IsExistGameAccountInfoByLoginID(SD_GAME_ACCOUNT_INFO info, string name) => false;
    public void InsertGameAccountInfo2(SD_GAME_ACCOUNT_INFO info) { }
    public void UpdateGameAccountInfo(string name, SD_GAME_ACCOUNT_INFO info) { }
    public void UpdateGameAccountInfo(string name, string column, GAME_ACCOUNT_TYPE kind) { }
    public void UpdateAllGameaccountLogout() { }
    public void DeleteGameAccountTBL(SD_GAME_ACCOUNT_INFO info, GAME_ACCOUNT_TYPE kind) { }
    public void InsertTeamProfile(uint teamKey, byte[] png) { }
    public void UpdatePlayerImage(PlayerCard card, string column, byte[] png) { }
    public bool QueryProfileImage(uint teamKey, out Texture? texture) { texture = null; return false; }
    public bool QueryPlayerFaceImage(PlayerCard card, out Texture? texture) { texture = null; return false; }
    public bool QueryPlayerBacknameImage(PlayerCard card, out Texture? texture) { texture = null; return false; }
    public int QueryLoginCount() => 0;
    public void UpdateLoginCount(int count) { }
    public bool QueryLocalSaveData(out int[] values) { values = []; return false; }
    public void InsertDefaultLocalSaveData() { }
    public int QueryShowAttendancePopup() => -1;
    public void UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE type, int value) { }
}
