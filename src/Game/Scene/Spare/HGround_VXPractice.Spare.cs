namespace Longball.Game.Scene;

// Things that a stadium can have besides its park. No kind of game uses these methods yet.
public sealed partial class HGround_VXPractice
{
    private SceneObject? m_PitcherProtector;
    private DugoutGroup?[] m_DugoutGroup = [];
    private EHomerunDerbyScoreBoard? m_Display;

    /// <summary>Shows or hides the home-run picture on the park's big screen. The first call loads the screen.</summary>
    public void ActionDisplay(bool bHomerun)
    {
        if (m_Display is null && m_ScoreBoardObject is not null)
        {
            m_Display = new();
            m_Display.Initialize(m_ScoreBoardObject);
        }

        m_Display?.SetHomerun(bHomerun);
    }

    public void ClearDugouts()
    {
        Array.ForEach(m_DugoutGroup, static group => group?.Owner.Destroy());
        m_DugoutGroup = [];
    }

    /// <summary>Builds the net that protects the pitcher, with a gap for his throwing hand.</summary>
    private void BuildProtector(PITCHER_HAND hand)
    {
        bool throwsFromBelow = hand is PITCHER_HAND.ePH_RP_UNDER or PITCHER_HAND.ePH_LP_UNDER;
        m_PitcherProtector?.Destroy();
        m_PitcherProtector = HDATA.IF.LoadObject($"Field/Common/Prefabs/P_ProtectProbs{(throwsFromBelow ? "_RU" : "")}", m_Root);
        m_PitcherProtector?.Transform.LocalScale = new Vector3(hand >= PITCHER_HAND.ePH_LP_OVER ? -1 : 1, 1, 1);
    }

    /// <summary>Seats both teams of the match: the home team on the first-base side.</summary>
    private void BuildDugouts()
    {
        if (KOV.TMATCH_MANAGER.CURR_MATCH?.GINFO is not { } match)
        {
            return;
        }

        ClearDugouts();
        m_DugoutGroup = [Seat(match.AWAY_TEAM, "3B"), Seat(match.HOME_TEAM, "1B")];
        KOV.CROWD_MANAGER?.SetActiveCrowdGroup(true);
    }

    private DugoutGroup? Seat(TBDTeam team, string line)
    {
        DugoutGroup? group = HDATA.IF.LoadObject($"Field/Common/Prefabs/DugoutGroup_{line}", m_Root)?.Get<DugoutGroup>();
        group?.BuildTeam(team, team.TEAM_TYPE);
        return group;
    }
}
