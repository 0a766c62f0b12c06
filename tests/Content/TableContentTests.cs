/*
 * Loads the shipped tables and tests them in two ways. The table checks must find no problem in
 * them, and must find one after a deliberate mistake from a dictionary of spoiling actions. The
 * other tests compare chosen rows, names, filter results and curve data with expected values. The
 * test runner builds a new instance for each case, so the constructor loads fresh tables and a
 * spoiled table does not reach the next case. Small lookup helpers find the rows that both kinds
 * of test need.
 */
namespace Longball.Content.Tests;

/// <summary>Whether the shipped tables are sound, and each mistake made on purpose is found.</summary>
public sealed class TableContentTests
{
    /// <summary>
    /// Pairs a check with the smallest change that it must notice, under the name that the test
    /// case shows. The actions address shipped rows by index or ID, so changing those rows can make
    /// a mistake harmless and fail its case. For example, the third mission of stage 5-3 is copied
    /// to 5-4 to make two in a row. The swap of the name IDs of items 24000002 and 24000003 uses a
    /// tuple, which reads both values before it writes either.
    /// </summary>
    private static readonly Dictionary<string, (TableCheck Check, Action<TBLManager2> Spoil)> s_mistakes = new()
    {
        ["an empty translation"] = (new LanguageCheck(), t => t.Get<SI2StringTBL>().Rows[0].m_stringJP = ""),
        ["a lost hole"] = (new LanguageCheck(), t => t.Get<SI2StringTBL>().Rows[0].m_stringEN = "{0}"),
        ["a filter that bans a club"] = (new WordFilterCheck(), t => t.Get<SI2StringChatModTBL>().Rows[0].Word = "crow"),
        ["a layout without its text"] = (new LayoutTextCheck(), t =>
            t.ReloadTBL(TBL2.eTBL_SISTRING_TBL, new EmptyTables())),
        ["a name without its text"] = (new NamedTextCheck(), t => t.ReloadTBL(TBL2.eTBL_SISTRING_TBL, new EmptyTables())),
        ["a short daily board"] = (new ShapeCheck(), t => t.Get<SI2AttendanceTBL>().Rows[0].m_MonthType = 1),
        ["odds above 100"] = (new PackCheck(), t => Pack(t, 7101).m_GradeShowRate[5] += 1),
        ["a gift too large to show"] = (new GiftCheck(), t => Pack(t, 7211).m_TotalCount = 9),
        ["gold beside gems"] = (new GiftCheck(), t =>
            t.Get<SI2SingleGroupRewardDPTBL>().Rows[0].m_Slot[3].eDPType = E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_GEM),
        ["a season pack that is none"] = (new GiftCheck(), t =>
            t.Get<SI2HRDerbyRewardsTBL>().Rows[0].m_RewardDP1[2].m_ItemCount = 1),
        ["a steep gate"] = (new MapCheck(), t => Stage(t, 10, 10).m_usNeedGroupStar = 290),
        ["a target mission without targets"] = (new MapCheck(), t => Stage(t, 1, 8).m_usSingleObjectID = 0),
        ["missions that another stage has"] = (new MapCheck(), t => Team(t, 9, 3).m_stCondition = Team(t, 2, 5).m_stCondition),
        ["a third mission twice in a row"] = (new MapCheck(), t =>
            (Team(t, 5, 4).m_stCondition.m_btCondition3, Team(t, 5, 4).m_stCondition.m_Value3) =
            (Team(t, 5, 3).m_stCondition.m_btCondition3, Team(t, 5, 3).m_stCondition.m_Value3)),
        ["points before the first level"] = (new CardCheck(), t =>
            t.Get<SI2PlayerBaseTBL>().Rows[0].m_BaseStatOrigin[(int)NMPLAYER_STAT.E_RESERVE] = 60),
        ["a stranger in a line-up"] = (new MapCheck(), t => t.Get<SI2CreateTeamTBL>().Rows[1].m_PitcherList[1] = 12101),
        ["a card off its grade"] = (new CardCheck(), t => t.Get<SI2PitchingStyleTBL>().Rows[0].m_Value[0] += 9),
        ["a pack that pays for itself"] = (new ProfitCheck(), t => Pack(t, 7101).m_Gold = 700),
        ["gems for gold"] = (new ProfitCheck(), t => Pack(t, 7105).m_GemMax = 1),
        ["gear that sells too well"] = (new ProfitCheck(), t => Item(t, 24000002).m_SellPriceGold = 1000),
        ["a talent for gems"] =
            (new ReachCheck(), t => t.Get<SI2LatentCostTBL>()[1]!.m_Refresh_Cost_Type = E_ITEM_ID_TYPE.E_ITEM_ID_GEM),
        ["a pack that nothing gives"] = (new ReachCheck(), t => t.Get<SI2ShopTBL>().GetItem(41004)!.m_Visible = 0),
        ["gear without a model"] = (new NamedAssetCheck(), t => Item(t, 24000002).m_PartsGroupID = 9),
        ["a motion over at once"] = (new MotionCheck(), t => t.Get<SI2AnimationNameTBL>().Rows[0].Length = 0),
        ["gear that takes another's number"] = (new SavedIdCheck(), t =>
            (Item(t, 24000002).m_NameStrID, Item(t, 24000003).m_NameStrID) =
            (Item(t, 24000003).m_NameStrID, Item(t, 24000002).m_NameStrID)),
        ["a coupon with another's number"] = (new SavedIdCheck(), t => t.Get<SI2CouponTBL>().Rows[1].m_UID = 1),
        ["a stage that saved games know"] = (new SavedIdCheck(), t => Stage(t, 10, 10).m_usTeamID = 9999),
        ["a misspelt icon"] = (new NamedAssetCheck(), t => t.Get<SI2LatentDPTBL>().Rows[0].m_Icon_imgID = "talent_pwoer"),
    };

    private readonly TBLManager2 _tables = new();

    /// <summary>
    /// The load runs before the second argument is evaluated, so the failure message shows the
    /// error of this very load.
    /// </summary>
    public TableContentTests() => Assert.True(_tables.Initilaize(false, new HDataManager()), _tables.LoadError);

    /// <summary>
    /// Hands over only the names, since a plain string identifies a case in the runner while a
    /// check and its action would not. The test looks the pair up again.
    /// </summary>
    public static TheoryData<string> MistakeNames => [.. s_mistakes.Keys];

    [Theory]
    [MemberData(nameof(MistakeNames))]
    public void ATableCheckAcceptsTheShippedTablesAndFindsAMistake(string mistake)
    {
        var (check, spoil) = s_mistakes[mistake];
        // Without this first look, a problem already in the shipped tables could pass for the
        // mistake found below.
        Assert.Empty(check.Problems(_tables));
        spoil(_tables);
        Assert.NotEmpty(check.Problems(_tables));
    }

    /// <summary>
    /// The columns are area, stage number, value of the third mission, the pitcher's overall
    /// strength and the pitcher's ID. The strength may differ by 2, so the first case accepts 46 to
    /// 50; the other values must match exactly.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 50_000, 48, 11101)]
    [InlineData(3, 3, 105_000, 64, 11303)]
    [InlineData(10, 5, 120_000, 119, 12005)]
    public void ThreeStagesHaveTheExpectedTargetScoreAndPitcher(int area, int number, int score, int overall, uint pitcher)
    {
        // The stage's team ID is the key to the mission, line-up and player tables alike, so this
        // also shows that the three agree about the stage.
        uint key = Stage(_tables, area, number).m_usTeamID;
        Assert.Equal(score, Team(_tables, area, number).m_stCondition.m_Value3);
        Assert.Equal(pitcher, _tables.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(key)!.m_PitcherList[0]);
        var opponent = _tables.Get<SI2SinglePlayerTBL>().GetTeamPlayer(key)!.GetPlayer(pitcher)!;
        Assert.InRange(opponent.m_PitcherOverall, overall - 2, overall + 2);
    }

    [Fact]
    public void NoTwoPlayersShareANameInAnyLanguage()
    {
        var players = _tables.Get<SI2PlayerBaseTBL>().Rows;
        var texts = _tables.Get<SI2StringTBL>();
        // Compares the translated names within one language at a time, so the same spelling may
        // occur in two different languages.
        Assert.All(Enum.GetValues<SI_LANGUAGE_TYPE>(), language =>
            Assert.Distinct(players.Select(player => texts.FindString(player.m_LocalizationString, language))));
    }

    /// <summary>
    /// Ordinary names may contain a banned word by chance, as Scunthorpe famously does, and must
    /// still pass. The string is split at spaces and its words are judged one by one, so a single
    /// wrong verdict fails the case.
    /// </summary>
    [Theory]
    [InlineData("Kinoshita Scunthorpe Sussex Bastardo Hancock Dickens Assassins Cumberland", true)]
    [InlineData("Computadora Disputa Cono Maricopa Cabrera", true)]
    [InlineData("시발점 새끼곰 ぱちんこ ファックス 体操队 妈妈队 印度支那", true)]
    [InlineData("BullShit GiliPollas 개새끼팀 クソ野郎 傻逼队 幹你娘", false)]
    public void TheWordFilterRefusesAbuseButNoOrdinaryNames(string names, bool allowed) =>
        Assert.All(names.Split(' '), name =>
            Assert.Equal(allowed, _tables.Get<SI2StringChatModTBL>().Remove(name).Length == name.Length));

    [Fact]
    public void ACurveballsPathHasTheExpectedMiddlePoint()
    {
        Assert.True(_tables.Get<SI2BallDataTBL>().FindFromTBL(1010004, out var curve));
        // Index 3 is the fourth point of the path, and the distance allows for the rounding of the
        // expected coordinates.
        Assert.InRange(Vector3.Distance(new Vector3(0.221f, 1.752f, 11.30f), curve.POINT_LIST1[3]), 0, 0.002f);
    }

    [Fact]
    public void SplinesPassThroughTheirPathPoints()
    {
        var spline = _tables.Get<SI2SplineTBL>();
        float[] path = [3, -1, 4, 1, -5, 9, 2];
        float[] matrix = spline.GetRapGTable(path.Length)!;
        // The table is a square matrix in row order, here 7 by 7. Multiplying it by the seven path
        // points gives seven inner control values.
        float[] inner = [.. matrix.Chunk(path.Length).Select(row => row.Zip(path, (m, p) => m * p).Sum())];
        // Mirrors the second and the second-last value beyond the ends, so the curve has
        // neighbours there. The last 0 fills index 9, which the sum below reads for the seventh
        // point (6 + 3).
        float[] control = [inner[1], .. inner, inner[^2], 0];
        Assert.All(path, (point, i) =>
            Assert.Equal(point, Enumerable.Range(0, 4).Sum(k => control[i + k] * spline.GetPositionData(3 - k)![0]), 1e-4f));
    }

    private static SI_SINGLE_STAGE Stage(TBLManager2 tables, int area, int number) =>
        tables.Get<SI2SingleStageTBL>().GetStage(area, number)!;

    /// <summary>
    /// Goes through the stage's team ID, so after a mistake that changes this ID it would look for
    /// another team.
    /// </summary>
    private static SI_SINGLE_TEAM Team(TBLManager2 tables, int area, int number) =>
        tables.Get<SI2SingleTeamTBL>().GetTeam(Stage(tables, area, number).m_usTeamID)!;

    private static SI_ITEM Item(TBLManager2 tables, uint id) => tables.Get<SI2ItemTBL>().GetItem(id)!;

    private static NM_DP_PACK_INFO Pack(TBLManager2 tables, uint id) => tables.Get<SI2DPPackageInfoTBL>().FindPackInfo(id)!;

    /// <summary>
    /// A source whose tables have no bytes. Reloading the string table from it takes the texts away
    /// while the tables that refer to them stay loaded.
    /// </summary>
    private sealed class EmptyTables : HDataInterface
    {
        public override SceneObject? LoadObject(string strName, SceneObject? parent = null) => null;

        public override byte[]? LoadTBL(string tblName) => [];
    }
}
