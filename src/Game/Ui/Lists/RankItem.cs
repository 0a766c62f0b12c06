namespace Longball.Game.Ui;

/// <summary>A team in a ranking: its rank, its flag and its name. The first three have a medal.</summary>
public abstract class RankItem : Component
{
    private static readonly string[] s_medals = ["badge_gold", "badge_silver", "badge_bronze"];

    public SceneObject m_MyRankGroup = null!;
    public Image m_ImgFlag = null!;
    public Image m_ImgTopRankMedal = null!;
    public Text m_TextRank = null!;
    public Text m_TextTeamName = null!;
    public BTClickEvent2 m_ClickEvent = null!;

    protected static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    protected static Sprite? Badge(string name) => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, name);

    protected static bool HasMedal(int rank) => rank >= 1 && rank <= s_medals.Length;

    /// <param name="rank">The team's entry in the ranking.</param>
    /// <param name="isMe">Whether this is the user's team. Its row is highlighted, and shows the team's current name.</param>
    protected void ShowTeam(HRDerbyRankData rank, bool isMe)
    {
        m_MyRankGroup.SetActive(isMe);
        m_TextTeamName.Value = isMe ? Account.m_TeamName : rank.m_TeamName;
        m_ImgFlag.Sprite = GameUtil.GetNationFlag(rank.m_Nation);
        m_TextRank.Value = $"{rank.m_CurRank}";
        m_ImgTopRankMedal.SetActive(HasMedal(rank.m_CurRank));
        if (HasMedal(rank.m_CurRank))
        {
            m_ImgTopRankMedal.Sprite = Badge(s_medals[rank.m_CurRank - 1]);
        }
    }
}
