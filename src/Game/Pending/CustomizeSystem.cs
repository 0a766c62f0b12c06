namespace Longball.Game.Inventory;

public class CustomizeSystem
{
    public Texture? GetPlayerImageData(CUST_PERSONAL_IMAGE_TYPE type, PlayerCard card) => null;
    public Texture? GetVsTeamPlayerData(CUST_PERSONAL_IMAGE_TYPE type, uint cardUID) => null;
    public Texture? GetVexilTeamPlayerImageData(PlayerCard card) => null;
    public EmblemTexture? GetEmblem(uint teamDBKey) => null;
    public void BuildProfile(VEXIL_TEAM_INFO team) { }
    public void BuildVSTeamPlayerData(PlayerCard pCard, PLAYER_PHOTO_VSDATA_TYPE eDataType) { }
    public void DeleteEmblemCacheList(uint teamDBKey) { }
}

public enum CUST_PERSONAL_IMAGE_TYPE { E_BACKNAME, E_FACE }

public class EmblemTexture
{
    public Texture? m_EmblemCap;
    public Texture? m_EmblemUniform;
}
