namespace Longball.Game.Tests;

/// <summary>The time texts, labels, price checks and colours of <see cref="GameUtil"/>.</summary>
public sealed class GameUtilTests : CardFixture
{
    [Theory]
    [InlineData(0, "0s", "", "")]
    [InlineData(59, "59s", "59s", "")]
    [InlineData(61, "1m 1s", "1m", "1m")]
    [InlineData(120, "2 min", "2m", "2m")]
    [InlineData(7230, "2 hours", "2h", "2h")]
    [InlineData(7260, "2h 1m", "2h", "2h 1m")]
    [InlineData(86400 + 1800, "1 days", "30m", "1d")]
    [InlineData(90061, "1d 1h", "1h", "1d 1h")]
    public void TheShortTimeFormatsShowAtMostTwoUnits(uint seconds, string compact, string brief, string full) => Assert.Equal(
        (compact, brief, full),
        (GameUtil.ConvertTimeSecCompact(seconds), GameUtil.GetRemainTimeStr(seconds), GameUtil.GetRemainTimeStr_Long(seconds)));

    [Theory]
    [InlineData(0)]
    [InlineData(GameUtil.GAME_MIN_TIME - 1)]
    [InlineData(GameUtil.GAME_MAX_TIME + 1)]
    [InlineData(20261301000000)]
    public void AnInvalidTimeStampDoesNotChangeTheServerClock(long stamp)
    {
        SetDate(new DateTime(2026, 3, 1));
        GameUtil.SetServerTimeSync(20260301123456);
        GameUtil.SetServerTimeSync(stamp);
        SetDate(new DateTime(2026, 3, 2));
        Assert.Equal(20260302123456, GameUtil.NowTimeLong());
    }

    [Theory]
    [InlineData(20260301123456, "2026y 3mo 1d 12h 34m 56s")]
    [InlineData(20260301000000, "2026y 3mo 1d 0h ")]
    [InlineData(120000, "12h 0m ")]
    [InlineData(0, "")]
    public void ATimeTextShowsAZeroOnlyDirectlyAfterANonzeroUnit(long stamp, string text) =>
        Assert.Equal(text, GameUtil.GetFullTimeString(stamp));

    [Fact]
    public void CardCountsAndGoldAndPitchTypesAndTimesHaveShortLabels()
    {
        Assert.Equal(["999", "1K", "1K"], new uint[] { 999, 1000, 1999 }.Select(GameUtil.ConvertCardCount));
        Assert.Equal(["", "99,999", "1,000K"], new uint[] { 0, 99_999, 1_000_000 }.Select(GameUtil.ConvertGold));
        Assert.Equal(["4FB", "4FB", "CHG", "4FB"], new uint[] { 10, 11, 18, 19 }.Select(GameUtil.GetPitchTypeEngNameByUID));
        Assert.Equal("2026y 3mo 1d 12h 34m", GameUtil.GetTimeString(202603011234));
    }

    [Fact]
    public void MissionTextsCanShowDistancesInFeet()
    {
        GAME_OPTION_MANAGER.METRIC_SYSTEM = true;
        string feet = GameUtil.GetSingleClearConditionShortStringID(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_DIST, 900, 10, 100);
        GAME_OPTION_MANAGER.METRIC_SYSTEM = false;
        Assert.Equal("32 of 328", feet);
    }

    [Fact]
    public void AMissionTextWithABrokenPatternIsReplaced() =>
        Assert.Equal("NO_RESULT", GameUtil.GetSingleClearConditionStringID(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HIT, 901, 3));

    [Fact]
    public void PositionsLeaguesAndPitchTypesHaveNamesOrIcons()
    {
        KOV.TBL = TBLManager2.Of([Table<SI2TeamTBL>(new SI_TEAM_BASE_INFO { m_UID = 10000103, m_TeamNo = 3 })]);
        (string Expected, string Given)[] codes =
        [
            ("CP", GameUtil.GetPositionName_Eng(PLAYER_POSITION.E_CLOSER)),
            ("None", GameUtil.GetPositionName_Eng(PLAYER_POSITION.E_CLOSER + 1)),
            ("RP", GameUtil.GetMainPositionName(DEF_POSITION.ePDP_SUB_PITCHER, PLAYER_SUB_POSITION.E_RELIEVER)),
            ("P", GameUtil.GetMainPositionName(DEF_POSITION.ePDP_PITCHER, PLAYER_SUB_POSITION.E_NONE)),
            ("SS", GameUtil.GetMainPositionName(DEF_POSITION.ePDP_SSMAN, PLAYER_SUB_POSITION.E_NONE)),
            ("SP", GameUtil.GetDefPositionName(DEF_POSITION.ePDP_PITCHER, 2)),
            ("RP", GameUtil.GetDefPositionName(DEF_POSITION.ePDP_PITCHER, 3)),
            ("league_bronze", GameUtil.GetLeagueEmblemName(USER_LEAGUE_TYPE.E_BRONZE_1 + 3)),
            ("league_gold", GameUtil.GetLeagueEmblemName(USER_LEAGUE_TYPE.E_PLATINUM - 1)),
            ("league_platinum", GameUtil.GetLeagueEmblemName(USER_LEAGUE_TYPE.E_PLATINUM)),
            ("txt_CH", GameUtil.GetPitchTypeSprName(7)),
            ("txt_4F", GameUtil.GetPitchTypeSprName(8)),
            ("skill_breakingball", GameUtil.GetPitchSkillIconName((PLAYER_PITCH)2)),
            ("Btn_Gradering_S", GameUtil.GetPitchLevelRingSprName(7)),
            ("posText_1", GameUtil.GetPosText(8)),
            ("num_9_m", GameUtil.GetBatOrderSpriteString(9)),
            ("", GameUtil.GetBatOrderSpriteString(10)),
            ("3.000", GameUtil.GetTitleHoldValue(SEASON_TITLEHOLD_TYPE.E_ERA, 3)),
            ("3", GameUtil.GetTitleHoldValue(SEASON_TITLEHOLD_TYPE.E_HOLD, 3)),
            ("none", GameUtil.GetTitleHoldValue(SEASON_TITLEHOLD_TYPE.E_HOLD + 1, 3)),
            ("Power, Throw", GameUtil.GetUpgradeStat(1000003)),
            ("2", $"{GameUtil.GetWorldTeamNo(10000103)}"),
            ("E_NONE", $"{GameUtil.GetWorldTeamNo(1)}"),
        ];
        Assert.All(codes, code => Assert.Equal(code.Expected, code.Given));
        Assert.NotNull(GameUtil.GetTeamEmbelmBig(0));
        Assert.NotNull(GameUtil.GetTeamEmbelmBigFromEmblemUID(10000103));
    }

    [Fact]
    public void APriceCanBePaidOnlyWithEnoughOfItsCurrency()
    {
        KOV.ACCOUNT.m_AccountInfo.GOLD = 100;
        Assert.True(GameUtil.CheckMoney(E_ITEM_ID_TYPE.E_ITEM_ID_GOLD, 100));
        Assert.False(GameUtil.CheckMoney(SHOP_SELL_TYPE.E_GOLD, 101));
        Assert.False(GameUtil.CheckMoney(E_ITEM_ID_TYPE.E_ITEM_ID_GEM, 1));
        Assert.False(GameUtil.CheckMoney(SHOP_SELL_TYPE.E_FREE, 0));
    }

    [Fact]
    public void ABadColourCodeGivesWhite()
    {
        Assert.Equal(Color.FromBytes(0, 85, 193, 128), GameUtil.HexToColor("0055C180"));
        Assert.Equal(Color.White, GameUtil.HexToColor("00zz"));
    }
}
