namespace Longball.Game.Screens.Stage;

/// <summary>Where the player stands in the season, on a pyramid of three bands, and what his rank will bring.</summary>
public sealed class POPUP_MY_RANK : TPUIObject
{
    private static readonly int[] s_bands = [30, 60, 100];

    private readonly SceneObject[] m_ObjPyramidPercent = new SceneObject[s_bands.Length];
    private readonly REWARD_ITEM_GROUP m_RewardGroup = new();
    private SceneObject m_ObjNoneData = null!;
    private SceneObject m_ObjMyRankData = null!;
    private Text m_TextMyRankRatio = null!;
    private Text m_TextMyRank = null!;
    private Text m_TextMyBestScore = null!;

    /// <summary>The share of the season's players, in percent, that the rank belongs to: 1 to 100.</summary>
    public static int PercentOf(int rank, int players) =>
        Math.Clamp((int)MathF.Round((float)rank / (players + 1) * 100, MidpointRounding.ToEven), 1, 100);

    public void FillData()
    {
        HHomerunDerbyManager derby = KOV.DERBY_MANAGER;
        bool played = derby.Rank_MyBestScore > 0;
        int percent = PercentOf(derby.Rank_MyRank, derby.Rank_SeasonTotalUserCnt);
        int band = played ? Array.FindIndex(s_bands, limit => percent <= limit) : -1;
        m_ObjNoneData.SetActive(!played);
        m_ObjMyRankData.SetActive(played);
        m_TextMyRankRatio.Value = played ? $"{percent}%" : "-%";
        m_TextMyRank.Value = played ? derby.Rank_MyRank.Text() : "-";
        m_TextMyBestScore.Value = played ? derby.Rank_MyBestScore.Grouped() : "-";
        for (int i = 0; i < s_bands.Length; i++)
        {
            m_ObjPyramidPercent[i].SetActive(i == band);
        }

        m_RewardGroup.SetActive(played);
        m_RewardGroup.FillData(KOV.TBL.Get<SI2HRDerbyRewardsTBL>().FindMyData(derby.Rank_MyRank));
    }

    protected override void OnBind()
    {
        Bind(out m_ObjNoneData, "NoData");
        Bind(out m_ObjMyRankData, "MyPerRank");
        Bind(out m_TextMyRankRatio, "MyPerRank/TextPercent");
        Bind(out m_TextMyRank, "MyPerRank/TextMyRank");
        Bind(out m_TextMyBestScore, "MyHighScore/TextHighScore");
        for (int i = 0; i < s_bands.Length; i++)
        {
            Bind(out m_ObjPyramidPercent[i], $"Pyramid/{i + 1}/On");
        }

        Attach(m_RewardGroup, "RewardGroup");
    }
}
