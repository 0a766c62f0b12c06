namespace Longball.Game.Tests;

/// <summary>The rows of the rankings.</summary>
public sealed class RankItemTests : GameTest
{
    private const uint Me = 7;

    public RankItemTests()
    {
        HPlayManager.Boot();
        KOV.ACCOUNT.m_AccountInfo.m_UserIndex = Me;
        KOV.ACCOUNT.m_AccountInfo.m_TeamName = "Moonshots";
    }

    [Theory]
    [InlineData(0, "0", null)]
    [InlineData(1, "1", "badge_gold")]
    [InlineData(3, "3", "badge_bronze")]
    [InlineData(99, "99", null)]
    [InlineData(100, "-", null)]
    public void AStageRankingHasMedalsForTheTopThreeAndRanksUpTo99(int rank, string text, string? medal)
    {
        StageRankItem row = Load<StageRankItem>();
        row.ItemInit(new() { m_CurRank = rank, m_IsMe = true, m_TeamName = "Old name" });
        Assert.Equal(text, row.m_TextRank.Value);
        Assert.Equal(medal, row.m_ImgTopRankMedal.Owner.ActiveSelf ? row.m_ImgTopRankMedal.Sprite!.Name : null);
        Assert.Equal("Moonshots", row.m_TextTeamName.Value);
    }

    /// <summary>Rows are reused while the list is scrolled.</summary>
    [Fact]
    public void AReusedRankingRowKeepsNothingOfThePreviousTeam()
    {
        CommonRankItem row = Load<CommonRankItem>();
        row.ItemInt_HomrunDerby_RankingList(0, new()
        {
            m_CurRank = 1, m_UserIndex = Me, m_nHartCount = 1200, m_BestScore = 12_500, m_Nation = 410, m_TeamIndex = 5,
        });
        Assert.Equal("1,200", row.m_TextLikeValue.Value);
        Assert.StartsWith("12,500 ", row.m_TextBestScore.Value);
        Assert.Equal(["Mine", "Medal", "NoEmblem", "Grade", "Flag", "Name", "Hearts", "Score"], Shown(row));

        row.ItemInt_HomrunDerby_RankingList(1, new()
        {
            m_CurRank = 4, m_eRankType = E_VX_RANK_TYPE.eHRT_VSPLAY, m_BestScore = 2600, m_TeamIndex = 6,
            m_nEmblemItemID = (int)SharedRules.BlankEmblemItem,
        });
        Assert.Equal(["Rank", "NoEmblem", "Grade", "Flag", "Name", "Trophies"], Shown(row));
        Assert.Equal("2,600", row.m_TextTrophyValue.Value);
        Assert.Equal(6, row.m_ClickEvent.BTEventValue);
    }

    [Fact]
    public void ARankWithoutATeamShowsDashes()
    {
        CommonRankItem row = Load<CommonRankItem>();
        row.ItemInt_HomrunDerby_RankingList(0, new() { m_CurRank = 2, m_UserIndex = Me, m_nHartCount = 3 });
        row.ItemClear_HomrunDerby_RankingList();
        Assert.Equal(["Rank", "NoEmblem", "Name", "Score"], Shown(row));
        Assert.Equal(["-", "-", "-"], [row.m_TextRank.Value, row.m_TextTeamName.Value, row.m_TextBestScore.Value]);
    }

    [Theory]
    [InlineData(SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_GOLD, 12_500, "+12,500")]
    [InlineData(SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_NONE, 5, null)]
    [InlineData((SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE)9, 5, null)]
    public void ARankRewardWithoutAKnownKindIsHidden(SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE kind, int count, string? amount)
    {
        RewardCell cell = Template.Load("Pieces/RewardCell")!.Get<RewardCell>()!;
        cell.Show(new HDRewardData { m_ItemID = (int)kind, m_ItemCount = count });
        Assert.Equal(amount, cell.Owner.ActiveSelf ? cell.m_Amount.Value : null);
    }

    private static T Load<T>() where T : Component =>
        Template.Load($"Jq_Sample/New/Ranking/{(typeof(T) == typeof(StageRankItem) ? "StageRankItem" : "RankItem")}")!.Get<T>()!;

    private static IEnumerable<string> Shown(Component row) =>
        row.Owner.Children.ToArray().Where(part => part.ActiveSelf).Select(part => part.Name);
}
