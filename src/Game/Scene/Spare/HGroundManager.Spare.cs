namespace Longball.Game.Scene;

// The locker room, the big screen on request, and the baked light of a template.
public sealed partial class HGroundManager
{
    private SceneObject? m_GroundObject;
    private PrefabLightmapData? m_CurrLightMap;

    /// <summary>Who sits in the locker room; null outside it.</summary>
    public DugoutGroup? m_LockerRoomPlayerDugout { get; private set; }

    /// <summary>The place in the locker room for the player whom it is all about.</summary>
    public SceneObject? m_PlayerCreatePosition { get; private set; }

    /// <summary>Lets the park's big screen cheer a home run, or go back to what it showed.</summary>
    public void ActionDisplay(bool bHomerun) => (m_pGround as HGround_VXPractice)?.ActionDisplay(bHomerun);

    /// <summary>Sends players and crowd home.</summary>
    public void DestoryDugout()
    {
        (m_pGround as HGround_VXPractice)?.ClearDugouts();
        KOV.CROWD_MANAGER?.SetActiveCrowdGroup(false);
    }

    /// <summary>Shows the away team in its locker room, with its clothes on display, in place of any ground.</summary>
    public void InitializeFromCreatePlayer(TBDGameInfo play)
    {
        DestoryMainLobby3D();
        if (HDATA.IF.LoadObject("UIPrefabs/UIPlayerCreateGroup") is not { } room)
        {
            return;
        }

        m_GroundObject = room;
        m_PlayerCreatePosition = room.Find("Player");
        m_LockerRoomPlayerDugout = room.Get<DugoutGroup>();
        if (Quality.Level == QualityLevel.Low)
        {
            room.Get<MapLowDeleteList>()?.Delete();
        }

        TBDTeam team = play.AWAY_TEAM;
        m_LockerRoomPlayerDugout?.BuildTeam(team, TEAM_TYPE.eTM_HOME);
        if (team.m_PlayerList.Values.FirstOrDefault() is { } first)
        {
            m_LockerRoomPlayerDugout?.ApplyPropMaterial(first.PLAYER_CARD, GameUtil.GetTeamNo(team.TEAM_TABLE_ID));
        }
    }

    public void SetCurrLightMap(PrefabLightmapData light)
    {
        if (m_CurrLightMap != light)
        {
            m_CurrLightMap?.TakeAway();
            m_CurrLightMap = light;
        }
    }

    public bool IsCurrLightMap(PrefabLightmapData light) => m_CurrLightMap == light;

    public void ClearCurrLightMap(PrefabLightmapData light)
    {
        if (m_CurrLightMap == light)
        {
            light.TakeAway();
            m_CurrLightMap = null;
        }
    }

    private void LeaveLockerRoom()
    {
        m_GroundObject?.SetActive(false);
        m_GroundObject?.Destroy();
        m_GroundObject = m_PlayerCreatePosition = null;
        m_LockerRoomPlayerDugout = null;
    }
}
