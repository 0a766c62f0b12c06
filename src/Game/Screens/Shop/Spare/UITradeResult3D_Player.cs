namespace Longball.Game.Screens.Shop;

/// <summary>Dresses a figure in the uniforms of several clubs, one at a time.</summary>
public sealed class UITradeResult3D_Player(TBAEUIPlayer figure)
{
    /// <summary>Added to a club's number to get the club's id in the table of team uniforms.</summary>
    private const int FirstTeamID = 1000;

    private readonly List<byte> m_TeamIDList = [];

    public void AddTeamID(int id) => m_TeamIDList.Add((byte)(id - FirstTeamID));

    /// <param name="idx">Index of the club, in the order in which they were added.</param>
    public void ChangeUniform(int idx)
    {
        figure.BuildEquipByDisplay(
            figure.GetPlayerCard(), TEAM_TYPE.eTM_HOME, E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_NO_GLOVE, m_TeamIDList[idx]);
        figure.ApplyLook();
    }
}
