namespace Longball.Game.Scene;

// The locker room, the park's big screen, and lightmaps.
public sealed partial class HGroundManager
{
    private SceneObject? m_GroundObject;
    private PrefabLightmapData? m_CurrLightMap;

    /// <summary>The figures in the locker room; null outside it.</summary>
    public DugoutGroup? m_LockerRoomPlayerDugout { get; private set; }

    /// <summary>Where a newly created player stands in the locker room.</summary>
    public SceneObject? m_PlayerCreatePosition { get; private set; }

    /// <summary>Shows or hides the home-run picture on the park's big screen.</summary>
    public void ActionDisplay(bool bHomerun) => (m_pGround as HGround_VXPractice)?.ActionDisplay(bHomerun);

    /// <summary>Removes the players from the dugouts and hides the crowd.</summary>
    public void DestoryDugout()
    {
        (m_pGround as HGround_VXPractice)?.ClearDugouts();
        KOV.CROWD_MANAGER?.SetActiveCrowdGroup(false);
    }

    /// <summary>Replaces the ground by the away team's locker room, with the team and its clothes on display.</summary>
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
