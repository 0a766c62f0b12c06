namespace Longball.Game.Scene;

/// <summary>The places of a dugout or a locker room, and who takes them.</summary>
public sealed class DugoutGroup : Component
{
    [TemplateName("players")]
    public DugoutPlayer[] m_PlayerList = [];

    /// <summary>Seats the team in the order of its roster, until places or players run out.</summary>
    public void BuildTeam(TBDTeam team, TEAM_TYPE side, E_DUGOUT_BUILD_TYPE build)
    {
        byte teamNo = GameUtil.GetTeamNo(team.TEAM_TABLE_ID);
        foreach ((DugoutPlayer place, TBDPlayer player) in m_PlayerList.Zip(team.m_PlayerList.Values))
        {
            place.Initialize(player.PLAYER_CARD, side, teamNo, build);
        }
    }

    public DugoutPlayer? GetPlayer(int index) => m_PlayerList.ElementAtOrDefault(index);

    public void DestoryGroup() => Array.ForEach(m_PlayerList, static place => place.Release());
}
