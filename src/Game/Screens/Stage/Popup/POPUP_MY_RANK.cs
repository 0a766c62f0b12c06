namespace Longball.Game.Screens.Stage;

/// <summary>The player's rank in the season, on a pyramid of three bands, and the reward for it.</summary>
public sealed class POPUP_MY_RANK : TPUIObject
{
    private static readonly int[] s_bands = [30, 60, 100];

    [At("Pyramid/{1..3}/On")] private readonly SceneObject[] m_ObjPyramidPercent = [];
    [At("RewardGroup")] private readonly REWARD_ITEM_GROUP m_RewardGroup = new();
    [At("NoData")] private readonly SceneObject m_ObjNoneData = null!;
    [At("MyPerRank")] private readonly SceneObject m_ObjMyRankData = null!;
    [At("MyPerRank/TextPercent")] private readonly Text m_TextMyRankRatio = null!;
    [At("MyPerRank/TextMyRank")] private readonly Text m_TextMyRank = null!;
    [At("MyHighScore/TextHighScore")] private readonly Text m_TextMyBestScore = null!;

    /// <summary>Returns the rank as a percentage of the season's players, 1 to 100.</summary>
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
}
