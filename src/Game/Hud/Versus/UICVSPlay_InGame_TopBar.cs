namespace Longball.Game.Hud;

/// <summary>The score block of a versus match: both teams with their boosts and totals.</summary>
public sealed class UICVSPlay_InGame_TopBar() : TopBarBlock("Versus")
{
    private readonly UICVSPlay_InGame_TopBar_TeamInfo m_Away = new();
    private readonly UICVSPlay_InGame_TopBar_TeamInfo m_Home = new();

    /// <summary>The team that bats now has the game's running score.</summary>
    public override void UpdateScore(int CurScore)
    {
        bool away = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.AWAY_TEAM.IS_ATTACK_TEAM;
        (away ? m_Away : m_Home).SetScore(CurScore);
    }

    protected override void OnBind()
    {
        Attach(m_Away, "Away");
        Attach(m_Home, "Home");
        TBAEPlayInfo info = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;
        (info.MY_TEAM.IS_AWAY_TEAM ? m_Away : m_Home).FillMyTeam(info.MY_TEAM);
        (info.MY_TEAM.IS_AWAY_TEAM ? m_Home : m_Away).FillVSTeam(info.OTHER_TEAM);
    }
}

/// <summary>One of the two teams in the top bar.</summary>
public sealed class UICVSPlay_InGame_TopBar_TeamInfo : TPUIObject
{
    private readonly UICIGTopbarBuffBoosterGroup m_BuffBoosterGroup = new();
    private HPlayerProfile m_PlayerProfile = null!;
    private CountFontImgRoling m_Score = null!;
    private Text m_TeamName = null!;

    public void FillMyTeam(TBAETeam team)
    {
        m_TeamName.Value = KOV.ACCOUNT.m_AccountInfo.m_TeamName;
        m_PlayerProfile.SetMyBattleTeamInfo();
        m_BuffBoosterGroup.FillData(team, KOV.BOOSTER.m_UseItemList_For_Play);
    }

    public void FillVSTeam(TBAETeam team)
    {
        VEXIL_TEAM_INFO opponent = KOV.VSPLAY.VSTEAM_INFO;
        m_TeamName.Value = opponent.m_TeamName;
        m_PlayerProfile.SetBattleTeamInfo(opponent);
        m_BuffBoosterGroup.FillData(
            team, [opponent.m_BoosterItemID1, opponent.m_BoosterItemID2, opponent.m_BoosterItemID3]);
    }

    public void SetScore(int score) => m_Score.CheckSetMax(score);

    protected override void OnBind()
    {
        Bind(out m_PlayerProfile, "Profile");
        Bind(out m_Score, "Score");
        Bind(out m_TeamName, "Name");
        Attach(m_BuffBoosterGroup, "Boosts");
        m_Score.Setup();
    }
}
