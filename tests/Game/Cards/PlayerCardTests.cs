namespace Longball.Game.Tests;

/// <summary>A card's stats, skills and growth.</summary>
public sealed class PlayerCardTests : CardFixture
{
    [Theory]
    [InlineData(30, 1f, 40)]
    [InlineData(200, 1f, 140)]
    [InlineData(100, 0.5f, 50)]
    [InlineData(60, 0.5f, 40)]
    [InlineData(200, 0.5f, 100)]
    public void AStatIsReducedBeforeItIsCapped(int sum, float reduce, int expected)
    {
        var card = Card(Shortstop);
        card.SetHomerunDerbyStat(NMPLAYER_STAT.E_POWER, sum);
        card.UpdateReduce(reduce);
        Assert.Equal(expected, card.GetStat(NMPLAYER_STAT.E_POWER, true));
    }

    [Fact]
    public void LevelsAndBuffsAndSkillsAddWholePointsToAStat()
    {
        var card = Card(Shortstop, level: 5);
        var skill = Skill((SKILL_VALUE_TYPE.E_POWER_STAT, 2.9f), (SKILL_VALUE_TYPE.E_HOMERUN_JUMSU_2, 2.5f));
        card.ApplyBuff(new NMBuffData { m_Power = 5.9f, m_Contact = -3, m_Control = 4 });
        card.ApplyStatSkill(skill);
        card.ApplySkillTemp(skill);

        Assert.Equal(71 + 8 + 5 + 2 + 2, card.GetStat(NMPLAYER_STAT.E_POWER));
        Assert.Equal(71 + 8, card.GetStat_PureDP(NMPLAYER_STAT.E_POWER));
        Assert.Equal(70 + 12, card.GetStat(NMPLAYER_STAT.E_CONTACT));
        Assert.Equal(4, card.GetStat(NMPLAYER_STAT.E_RESERVE));
        Assert.Equal(2.5f + 2, card.GetAllSkillStat(NMPLAYER_SKILL_STAT.E_HOMERUN_JUMSU_2));

        card.ClearSkillTempStat();
        Assert.Equal(71 + 8 + 5 + 2, card.GetStat(NMPLAYER_STAT.E_POWER));
    }

    [Fact]
    public void ABattingSkillHelpsOnlyAgainstItsKindOfPitch()
    {
        var card = Card(Shortstop);
        card.SkillData.AddApplySkill(
            SKILL_VALUE_TYPE.E_BATTER_HITTING_A_FASTBALL,
            Skill((SKILL_VALUE_TYPE.E_CONTACT_STAT, 0), (SKILL_VALUE_TYPE.E_POWER_STAT, 5.7f)));
        card.Apply_Batter_Skill(PLAYER_PITCH.eP_PITCH4_CURVE);
        Assert.Equal(71, card.GetStat(NMPLAYER_STAT.E_POWER));
        card.Apply_Batter_Skill(PLAYER_PITCH.eP_PITCH6_SINKER);
        Assert.Equal(76, card.GetStat(NMPLAYER_STAT.E_POWER));

        card.SkillData.AddApplySkill(SKILL_VALUE_TYPE.E_STEALING_RUN, Skill((SKILL_VALUE_TYPE.E_POWER_STAT, 10)));
        Assert.Equal(0.1f, card.GetPhysicsStatRate_StealBase(NMPLAYER_STAT.E_SPEED));
    }

    [Theory]
    [InlineData(Shortstop, 1, 67)]
    [InlineData(Pitcher, 1, 60)]
    [InlineData(Pitcher, 3, 65)]
    [InlineData(BaldCatcher, 1, 0)]
    public void TheOverallRatingAveragesDifferentStatsForBattersAndPitchers(uint id, byte level, int expected) =>
        Assert.Equal(expected, Card(id, level).GetOverAll());

    [Theory]
    [InlineData(Shortstop, 1f, 56)]
    [InlineData(Shortstop, 0.5f, 40)]
    [InlineData(Pitcher, 1f, 57)]
    [InlineData(BaldCatcher, 1f, 0)]
    public void ThePracticeRatingUsesItsOwnStatsAndDropsWithTiredness(uint id, float reduce, int expected)
    {
        PlayerCard card = Card(id);
        card.UpdateReduce(reduce);
        Assert.Equal(expected, card.GetOverall_BatterPractice(true));
    }

    [Fact]
    public void APoorReleaseReducesAPitchsSpeedAndQuality()
    {
        PlayerCard card = Card(Pitcher);
        var pitch = new SIBallData { m_fMinSpeed = 100, m_fMaxSpeed = 100 };
        float good = card.CalcBallSpeed(pitch, PITCHER_RELEASE.ePR_PERFECT, out float power);
        float bad = card.CalcBallSpeed(pitch, PITCHER_RELEASE.ePR_BAD, out float lessPower);
        Assert.Equal((187.5f, 0.95f, 0.95f), (power, lessPower / power, good / bad));
        Assert.Equal((0.3f, 0), (card.CalcBallQualityApplyReleaseTime(PITCHER_RELEASE.ePR_BAD),
            card.CalcBallQualityApplyReleaseTime(PITCHER_RELEASE.ePR_NONE)));
    }

    [Fact]
    public void TeamAndItemBonusesDoNotChangeAStatButLevelAndPositionBonusesDo()
    {
        const NMPLAYER_STAT power = NMPLAYER_STAT.E_POWER;
        PlayerCard card = Card(Shortstop);
        card.SetTeamDeckStat(power, 5);
        card.AddEquipItemStat(power, 3);
        Assert.Equal((71, 5, 5), (card.GetStat(power), card.GetAddStat(power), card.GetTeamDeckStat(power)));
        Assert.True(card.IsAddStat(power) && !card.IsAddStat(NMPLAYER_STAT.E_CONTACT));

        card.SetCalcLevelStat(power, 90, bRandomValue: false);
        card.AddLevelStat(power, 2);
        card.SetPositionStat(power, -12);
        Assert.Equal((80, -12), (card.GetStat(power), card.GetPositionStat(power)));
        card.ApplyPositionStat();
        card.ResetLevelStat();
        Assert.Equal(71, card.GetStat(power));
        card.SetCalcLevelStat(NMPLAYER_STAT.E_PACE, 0, bRandomValue: true);
        Assert.InRange(card.GetStat(NMPLAYER_STAT.E_PACE), 40, 140);
    }

    [Fact]
    public void AStatThatADerbyChangesCanBeRestored()
    {
        PlayerCard card = Card(Shortstop);
        int With(float share)
        {
            card.SetHomerunDerbyPowerStatRate(NMPLAYER_STAT.E_POWER, share);
            return card.GetStat(NMPLAYER_STAT.E_POWER);
        }

        Assert.Equal(NMPLAYER_STAT.E_POWER, card.GetMaxHighStat());
        Assert.Equal((106, 140, 140), (With(1.5f), With(3), With(-1)));
        card.RecoverHomerunDerbyStat(NMPLAYER_STAT.E_POWER);
        Assert.Equal(71, card.GetStat(NMPLAYER_STAT.E_POWER));

        for (var stat = NMPLAYER_STAT.E_CONTACT; stat < NMPLAYER_STAT.E_MAX; stat++)
        {
            card.SetHomerunDerbyStat(stat, 0);
        }

        Assert.Equal(NMPLAYER_STAT.E_MAX, card.GetMaxHighStat());
    }

    [Fact]
    public void ThePracticeStatRaisesEveryPitchAndRestartingAPitchMixKeepsItsId()
    {
        PlayerCard card = Card(Pitcher);
        card.SetPracticeStat(70);
        Assert.Equal((140, 70), (card.GetPitchingBasicStat(PLAYER_PITCH.eP_PITCH1_4SEAM),
            card.GetPitchingBasicStat(PLAYER_PITCH.eP_PITCH2_CUTTER)));
        Assert.Equal(PITCHER_RELEASE.ePR_BAD, card.CalcPitcherRandomRelease());

        card.SetPitcherBallMixID(3);
        card.m_BallmixBallCount = 6;
        card.GetPitchingBallType();
        Assert.Equal(6, card.m_BallmixBallCount);
        card.BuildPitcherBallMixData();
        Assert.Equal((3, 0), (card.m_usBallmixID, card.m_BallmixBallCount));
    }

    [Fact]
    public void ACardKeepsACountForEachKindOfPitch()
    {
        PlayerCard card = Card(Pitcher);
        card.AddAutoPitchFrequencyCount(40);
        Assert.Equal(40, card.m_PitchingCount);
        Assert.Equal(40, Enumerable.Range(0, 8).Sum(pitch => card.GetPitchFrequencyCount((PLAYER_PITCH)pitch)));
        card.ResetPitchingCount();
        card.SetPitchFrequencyCount(PLAYER_PITCH.eP_PITCH1_4SEAM, 2);
        card.SetPitchFrequencyCount(PLAYER_PITCH.eP_PITCH4_CURVE, 1);
        Assert.Equal((66, 33), (card.GetPitchFrequencyRate(PLAYER_PITCH.eP_PITCH1_4SEAM),
            card.GetPitchFrequencyRate(PLAYER_PITCH.eP_PITCH4_CURVE)));
        card.SetPitchAdaptationCount(PLAYER_PITCH.eP_PITCH4_CURVE, 7);
        card.AddPitchAdaptationCount(PLAYER_PITCH.eP_PITCH4_CURVE);
        Assert.Equal(8, card.GetPitchAdaptationCount(PLAYER_PITCH.eP_PITCH4_CURVE));
    }

    [Theory]
    [InlineData(70, 0.30f)]
    [InlineData(100, 0.19f)]
    [InlineData(40, 0.60f)]
    public void AStatCountsMoreAgainstAWeakerOpponent(int opponent, float rate) =>
        Assert.Equal(rate, Card(Shortstop).GetStat2Rate(NMPLAYER_STAT.E_CONTACT, opponent, 0, 1, false), 3);

    [Fact]
    public void ExperienceBarsShowTheProgressOfLevelAndGrade()
    {
        PlayerCard card = Card(Ace, level: 5);
        card.EXP = 30;
        card.EXP = 50;
        Assert.Equal((0.5f, 0.3f, 100, 120), (card.GetExpRate(), card.GetPrevExpRate(), card.GetMaxExp(), card.GetNextMaxExp()));
        card.EXP = 10;
        Assert.Equal(0, card.GetPrevExpRate());

        card.GRADE_EXP = 2;
        card.GRADE_EXP = 5;
        Assert.Equal((0.5f, 0.2f, 1), (card.GetGradeExpRate(), card.GetPrevGradeExpRate(), card.GetPredictGradeExpRate(5)));
        Assert.Equal((10u, 20u), (card.GetGradeMaxExp(), card.GetNextGradeMaxExp()));
        Assert.Equal((true, false), (card.IsEnabledGradeUp(), card.IsUpgradeCard()));
        card.GRADE_EXP = 10;
        Assert.Equal((false, true), (card.IsEnabledGradeUp(), card.IsUpgradeCard()));

        card.CUR_LEVEL = 59;
        card.CUR_GRADE = 6;
        Assert.Equal((1180, 0), (card.GetMaxExp(), card.GetNextMaxExp()));
        Assert.Equal((60u, 0u), (card.GetGradeMaxExp(), card.GetNextGradeMaxExp()));
        Assert.True(card.IsLevelUp() && card.IS_SUPERSTAR_CARD && card.IsCustomizingCard());
        card.CUR_GRADE = 7;
        Assert.False(card.IsEnabledGradeUp() || card.IsUpgradeCard());
    }

    [Fact]
    public void ACardCanBeChangedIfItHasUnspentPointsAFullGradeBarOrStatsToRedistribute()
    {
        KOV.ITEM_MANAGER = new();
        PlayerCard card = Card(Shortstop);
        Assert.False(card.IsPossibleAction());
        card.m_RemainSP = 1;
        Assert.True(card.IsPossibleAction());
        card.m_RemainSP = 0;
        card.GRADE_EXP = 30;
        Assert.True(card.IsPossibleAction());
        card.GRADE_EXP = 0;
        card.CUR_LEVEL = 2;
        Assert.True(card.IsPossibleAction());
        card.m_StatChangedCount = 1;
        Assert.False(card.IsPossibleAction());
    }

    [Fact]
    public void StrengthIsStoredInHundredthsOfAPercent()
    {
        PlayerCard card = Card(Shortstop);
        card.SetSaveStrength(2550);
        card.SetRemainStrength(40);
        Assert.Equal((25.5f, 2550, 40), (card.m_Strength, card.GetSaveStrength(), card.m_RemainStrength));
        card.ResetUserLeagueStrength();
        Assert.Equal(10000, card.GetSaveStrength());
    }

    [Fact]
    public void SkillsFillFreeSlotsAndCanRaiseStats()
    {
        PlayerCard card = Card(Shortstop);
        card.m_PositionSkillList[0] = 5;
        card.AddPositionSkillID(9, usedPoint: 3);
        Assert.Equal((9u, 3), (card.GetSkillID(bSkill: false, 1), card.m_PositionSkillUsedPointList[1]));

        card.AddSkillStat(NMPLAYER_SKILL_STAT.E_POWER, VALUE_UP_TYPE.E_PERCENT, 0.1f);
        card.AddSkillStat(NMPLAYER_SKILL_STAT.E_POWER, VALUE_UP_TYPE.E_DEFAULT, 3);
        Assert.Equal(71 + 10, card.GetStat(NMPLAYER_STAT.E_POWER));

        NMLatentData skill = Skill((SKILL_VALUE_TYPE.E_SPEED_STAT, 2.9f), (SKILL_VALUE_TYPE.E_POWER_STAT, 4));
        Assert.Equal(2, card.GetSkillTemp(skill, SKILL_VALUE_TYPE.E_SPEED_STAT));
        Assert.Equal(0, card.GetSkillTemp(skill, SKILL_VALUE_TYPE.E_THROW_STAT));

        KOV.TBL = TBLManager2.Of(Table<SI2LatentTBL>(new NMLatentData { m_Index = 9 }));
        card.SetSkill_ID(1, 9);
        card.SkillData.SetSkill_PlayInfo();
        Assert.Equal([null, 9u, null], card.SkillData.m_SkillConditionInfo.Select(row => row?.m_Index));
    }

    [Fact]
    public void ABreakingBallSkillSpeedsUpOnlyBreakingBalls()
    {
        PlayerCard card = Card(Pitcher);
        card.ApplySkillTemp(Skill((SKILL_VALUE_TYPE.E_PITCHER_CHANGE_BALL_SPEED, 5)));
        Assert.Equal(65, card.CalcPitcherBallSpeed_Plus_SkillStat(1010003));
        Assert.Equal(70, card.CalcPitcherBallSpeed_Plus_SkillStat(1010001));
    }

    [Fact]
    public void OnlyTheUsersOwnPlayerChangesGradeAndHasASeparateUpgradeTable()
    {
        var (ace, other) = (Card(Ace), Card(Shortstop));
        ace.CUR_GRADE = other.CUR_GRADE = 6;
        ace.m_Count = other.m_Count = 3;
        Assert.Equal((6, 3), (ace.CUR_GRADE, other.CUR_GRADE));
        Assert.Equal((false, true), (ace.IsUpgrade(), other.IsUpgrade()));

        other.CUR_LEVEL = 2;
        Assert.False(other.IsUpgrade());
    }

    [Fact]
    public void ACopiedCardKeepsItsProgressButTakesItsBaseStatsFromTheTable()
    {
        var card = Card(Pitcher, level: 3);
        card.m_CostumeInfo.m_BackNo = 42;
        card.SetHomerunDerbyStat(NMPLAYER_STAT.E_MENTAL, 140);
        card.UpdateReduce(0.5f);
        var copy = new PlayerCard();
        copy.CopyFrom(card);
        card.SetPracticePitchingStyle(PITCHER_HAND.ePH_LP_UNDER, false, PLAYER_PITCH.eP_PITCH8_CHANGE_UP, 140);

        Assert.Equal(64, copy.GetStat(NMPLAYER_STAT.E_MENTAL, true));
        Assert.Equal(72, copy.GetPitcherStat(PLAYER_PITCH.eP_PITCH1_4SEAM));
        Assert.Equal(42, copy.m_CostumeInfo.m_BackNo);
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 2030008], card.PITCHING_STYLE.m_Pitch);
        Assert.Equal(140, card.CalcPitcherPitchValue(2030008));
    }

    [Fact]
    public void AReusedCardLosesItsFormerPlayersPitchesTalentsAndLook()
    {
        var card = Card(Pitcher, level: 3);
        card.SetSkill_ID(0, 9);
        Assert.Equal(600u, card.m_CostumeInfo.m_CInventory[(int)COSTUME_INVENTORY.eCI_HAIR]);

        Assert.True(card.Initialize(BaldCatcher));
        Assert.Equal(0u, card.m_CostumeInfo.m_CInventory[(int)COSTUME_INVENTORY.eCI_HAIR]);
        Assert.Null(card.m_PitchingStyleInfo);
        Assert.False(card.IsLearnSkill(9));
        Assert.Equal(60, card.GetStat(NMPLAYER_STAT.E_MENTAL));
    }

    [Theory]
    [InlineData(999)]
    [InlineData(PitcherWithoutStyle)]
    public void ACardWithoutItsTableRowsIsRefused(uint id) => Assert.False(new PlayerCard().Initialize(id));

    [Fact]
    public void ACardBuiltFromGivenTablesNeedsNoRegistry()
    {
        var tables = KOV.TBL;
        KOV.Clear();
        var card = new PlayerCard();
        Assert.False(card.Initialize(PitcherWithoutStyle, tables));
        Assert.True(card.Initialize(Pitcher, tables));
        card.Apply(new MAKE_PLAYERCARD_INFO { m_Level = 3 });
        Assert.Equal(65, card.GetOverAll());
    }

    [Fact]
    public void EveryPlayerOfTheGameMakesAPlayableCard()
    {
        var tables = new TBLManager2();
        Assert.True(tables.Initilaize(false, new HDataManager()), tables.LoadError);
        var players = tables.Get<SI2PlayerBaseTBL>().Rows;
        Assert.Contains(players, player => player.m_UID == Ace);
        Assert.All(players, player =>
        {
            var card = new PlayerCard();
            Assert.True(card.Initialize(player.m_UID, tables));
            Assert.InRange(card.GetOverAll(), 1, PlayerCard.MaxStat);
        });
    }

    [Fact]
    public void APlayersLookArrivesAsItWasSent()
    {
        var look = Card(Ace).m_CostumeInfo;
        Assert.Equal((0.5f, 52), (look.m_fHeight, look.m_BSBodyValue[0]));
        look.SetFaceData(CS_FACE_VALUE.eCFV_LIP, 0.25f);
        look.m_GogglesType = CS_GOGGLES.E_GOGGLE4;
        look.m_HandType = PLAYER_HAND.ePH_LTBH;
        look.m_FormType = 2;

        var arrived = new PlayerCostumeData();
        arrived.Read(look.ToBlock());
        Assert.Equivalent(look, arrived);
    }

    [Fact]
    public void SurplusSkillsAndInvalidStatsOfAnotherUsersCardAreDropped()
    {
        var block = new OtherCardBlock(
            new CardHead(2, 7, (int)Ace, [1, 2, 3]), [.. Enumerable.Range(1, 20)], 1, 1, 0, 0, 0, 2,
            [new(0, 50), new(2, 5), new(2, 1), new(10, 50)], new PlayerCostumeData().ToBlock());
        var player = block.ToPlayer(teamKey: 1);
        Assert.Equal([4u, 5, 6, 7, 8, 9, 10, 11], player.m_PositionSkillList);
        Assert.Equal([0, 6, 0, 0, 0, 0, 0, 0, 0], player.m_LevelStat);
    }

    private static NMLatentData Skill(params (SKILL_VALUE_TYPE Type, float Value)[] effects) => new()
    {
        m_LatentList = [.. effects.Select(effect => new NMLatentUnitData { LatentType = effect.Type, Value = effect.Value })],
    };
}
