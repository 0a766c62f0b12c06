namespace Longball.Game.Hud;

/// <summary>The score block of a versus match: both teams with their boosts and totals.</summary>
[Layout("_NR/UI/Prefabs/Unit/TopbarScore_Versus")]
public sealed class UICVSPlay_InGame_TopBar : TopBarBlock
{
    [At("Away")] private readonly UICVSPlay_InGame_TopBar_TeamInfo m_Away = new();
    [At("Home")] private readonly UICVSPlay_InGame_TopBar_TeamInfo m_Home = new();

    /// <summary>Updates the score of the team that is batting.</summary>
    public override void UpdateScore(int CurScore)
    {
        bool away = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.AWAY_TEAM.IS_ATTACK_TEAM;
        (away ? m_Away : m_Home).SetScore(CurScore);
    }

    protected override void OnBind()
    {
        TBAEPlayInfo info = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;
        (info.MY_TEAM.IS_AWAY_TEAM ? m_Away : m_Home).FillMyTeam(info.MY_TEAM);
        (info.MY_TEAM.IS_AWAY_TEAM ? m_Home : m_Away).FillVSTeam(info.OTHER_TEAM);
    }
}

/// <summary>One of the two teams in the top bar.</summary>
public sealed class UICVSPlay_InGame_TopBar_TeamInfo : TPUIObject
{
    [At("Boosts")] private readonly UICIGTopbarBuffBoosterGroup m_BuffBoosterGroup = new();
    [At("Profile")] private readonly HPlayerProfile m_PlayerProfile = null!;
    [At("Score")] private readonly CountFontImgRoling m_Score = null!;
    [At("Name")] private readonly Text m_TeamName = null!;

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

    protected override void OnBind() => m_Score.Setup();
}
