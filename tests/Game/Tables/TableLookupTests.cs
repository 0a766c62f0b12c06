/*
 * Checks what the tables answer when the game asks them for a row, a price, a name or a random
 * pick, including keys they do not hold. Most tests load a few lines through Load, which hands
 * them to TableFormatTests and fails on any fault; the others initialize a shipped table from
 * HDataManager. A few go on to code that uses tables, such as TeamNames and BBMath, and the last
 * two cover how TxtLoader reads and opens files. ApplyPhysicParameter writes static values, so its
 * test has to put the shipped ones back.
 */
using Longball.Game.Tools;

namespace Longball.Game.Tests;

/// <summary>Table lookups, and the <see cref="TxtLoader"/> of the developer tools.</summary>
public sealed class TableLookupTests : GameTest
{
    [Fact]
    public void AMissingTranslationIsEmpty()
    {
        // The backslashes are doubled, so the table holds a backslash and a letter. FindString
        // turns \n into a line break but leaves \t as it stands. An empty column gives an empty
        // text, while an id with no row gives the id itself as text.
        var texts = Load<SI2StringTBL>("1|가|a\\nb\\t||es|简|繁");
        Assert.Equal("a\nb\\t", texts.FindString(1, SI_LANGUAGE_TYPE.E_MAX));
        Assert.Equal("", texts.FindString(1, SI_LANGUAGE_TYPE.E_JP));
        Assert.Equal("1100114", texts.FindString(1100114, SI_LANGUAGE_TYPE.E_KR));
    }

    /// <summary>
    /// The result is in lower case throughout, and the word is also masked inside RATS, whose last
    /// letter stays. A blank line taken as a word would match everywhere.
    /// </summary>
    [Fact]
    public void TheWordFilterMasksEveryOccurrenceAndIgnoresBlankLinesInItsTable() =>
        Assert.Equal("a =^^= and =^^=s", Load<SI2StringChatModTBL>("\nrat\n\n").Change("A Rat and RATS"));

    [Fact]
    public void ANewTeamsFlagFollowsTheDesktopsCountryOrLanguageOrIsRandom()
    {
        var countries = new SI2CountryTBL();
        Assert.True(countries.Initialize("TBL/NMCountryTBL", new HDataManager()));
        Assert.Equal(
            ["jp", "kr", "cn"],
            new[] { SI_LANGUAGE_TYPE.E_JP, SI_LANGUAGE_TYPE.E_KR, SI_LANGUAGE_TYPE.E_CN1 }
                .Select(device => countries.GetFlagFilename(countries.GetRandomCountryCode(device))));
        // The country in the locale decides if the table knows it. Otherwise the language does: ko
        // has no country and gives kr, and zh_XX has an unknown one and gives cn. The script in
        // zh-Hant-TW is passed over.
        string FlagOf(string locale) => countries.GetFlagFilename(
            countries.GetRandomCountryCode(DeviceLanguage.FromLocale(locale), DeviceLanguage.CountryOf(locale)));
        Assert.Equal(
            ["us", "mx", "ch", "tw", "kr", "cn"],
            new[] { "en_US.UTF-8", "es-MX", "de_CH@euro", "zh-Hant-TW", "ko", "zh_XX" }.Select(FlagOf));
        // This locale has neither a country nor a known language, so the pick is random and the
        // test can rule out just the flag for unknown codes.
        Assert.NotEqual("world", FlagOf("C.UTF-8"));
        Assert.Equal("world", countries.GetFlagFilename(9999));
        Assert.NotNull(countries.GetCountryInfoByIndex(countries.GetCountryCount() - 1));
        Assert.Null(countries.GetCountryInfoByIndex(countries.GetCountryCount()));
    }

    [Fact]
    public void TheColourTableOverridesTheColourOfAHexCode()
    {
        // The row for 0055C1 replaces the colour that the code spells. 0055C180 has no row, since
        // the whole code is the key, and is parsed instead.
        var colours = Load<SI2HexToColorTBL>("0055C1|0|1|0|0.5");
        Assert.Equal(new Color(0, 1, 0, 0.5f), colours.FindData("0055C1"));
        Assert.Equal(Color.Parse("0055C180"), colours.FindData("0055C180"));
        Assert.False(new SI2HexToColorTBL().Load("TBL/Test", TableFormatTests.Text("a|0|0|0|0\na|1|1|1|1")));
    }

    [Fact]
    public void AMotionIsFoundByEitherOfItsIds()
    {
        // Both lookups must give the same object and not two equal ones. The second id has to be
        // unique too, so two motions that share 10 make the table invalid.
        var motions = Load<SI2AnimationNameTBL>("1|10|Swing|2|0.25\n2|20|Wait|1|0");
        Assert.True(motions.FindFromAnimIDTBL(2, out SIAnimationNameData? wait));
        Assert.True(motions.FindFromNameIDTBL(20, out SIAnimationNameData? same));
        Assert.Same(wait, same);
        Assert.False(new SI2AnimationNameTBL().Load("TBL/Test", TableFormatTests.Text("1|10|a|1|0\n2|10|b|1|0")));
    }

    [Fact]
    public void MotionsThatMoveTheBodyAreListedWithTheirDistances()
    {
        // The distance is the length of the offset: 3 and 4 give 5, and 0 and 0 give 0.
        var moves = Load<SI2RepositionTBL>("5|Dive|3|4|0|0");
        Assert.True(moves.CheckExist((PLAYER_MOTION)5) && !moves.CheckExist((PLAYER_MOTION)6));
        Assert.Equal((5, 0), (moves.Rows[0].GetStartDist(), moves.Rows[0].GetEndDist()));
    }

    [Fact]
    public void CommentaryIsListedInTheOrderOfItsFile()
    {
        // The two lines share the id 9 and both are kept. The range runs from -1 to 2, one step
        // past each end, where the name is empty and nothing is thrown.
        var lines = Load<SI2CommentaryTBL>("9|play\n9|ball");
        Assert.Equal(["", "play", "ball", ""], Enumerable.Range(-1, lines.GetCommentaryCount() + 2).Select(lines.GetFileName));
    }

    [Fact]
    public void ARandomTeamWordIsAsLongAsTheFirstListedWordThatIsShortEnough()
    {
        // For a limit of 7, Pine is the first word that fits, so the draw is among words of 4
        // letters. Willow would fit as well but has 6, which leaves Pine as the sole answer. No
        // word fits into 3.
        var names = Load<SI2TeamNameTBL>("|Pine|\n|Lanterns|\n|Willow|");
        Assert.Equal(("Pine", "", ""), (names.RandomString1(7), names.RandomString1(3), names.GetRandomSep()));
    }

    /// <summary>
    /// The columns are the last word, the first word and the ending. Copper Crows has exactly 12
    /// characters and gets no padding, Red Owl has 7 and gets 5. Lanterns Herons would have 15, so
    /// the last word is dropped and the 8 letters left are padded by 4. Copper Heronss has 14, so
    /// twelve is not an upper limit.
    /// </summary>
    [Theory]
    [InlineData("Crow|Copper|s", "^Copper Crows$")]
    [InlineData("Owl|Red|", "^Red Owl[0-9A-Za-z]{5}$")]
    [InlineData("Herons|Lanterns|s", "^Lanterns[0-9A-Za-z]{4}$")]
    [InlineData("Herons|Copper|s", "^Copper Heronss$")]
    public void AShortProposedTeamNameIsPaddedToTwelveCharacters(string words, string pattern) =>
        Assert.Matches(pattern, TeamNames.Propose(Load<SI2TeamNameTBL>(words)));

    /// <summary>
    /// Spaces at the ends are cut off. Where a banned word is taken out, the rest comes back in
    /// lower case with one space left in the gap; a name without one keeps its capitals.
    /// </summary>
    [Theory]
    [InlineData(" Owls ", "Owls")]
    [InlineData("Big Rat Owls", "big owls")]
    [InlineData("RAT", "")]
    public void BannedWordsAreRemovedFromATypedName(string typed, string allowed) =>
        Assert.Equal(allowed, TeamNames.GetInputString(typed, Load<SI2StringChatModTBL>("rat")));

    [Fact]
    public void IfTheTableGivesTheCentreZeroPercentOnePitchInAHundredStillGoesThere()
    {
        var course = Load<SI2BallCourseTBL>("1|10|0|0|0|0|0|0|0|90").Rows[0];
        // Each of the hundred possible draws is used once, so the counts are exact and not a
        // matter of chance. The centre's one draw is taken from the 10 of the first course, which
        // keeps 9.
        var draws = Enumerable.Range(1, 100).CountBy(course.CourseOf).ToDictionary();
        Assert.Equal((9, 1, 90), (draws[THROW_COURSE.eTC_LU], draws[THROW_COURSE.eTC_C], draws[THROW_COURSE.eTC_RD]));
    }

    [Fact]
    public void StageTeamsAreReadAsGroupsOfTwelveLines()
    {
        // Line i has the id i and the second number 1000 + i.
        static string Players(int count) =>
            string.Join('\n', Enumerable.Range(0, count).Select(i => $"{i}|{1000 + i}|1|0|0|0|0|0|0|75|76|0|0|0|0|0|0|0"));

        Assert.Equal(75, Load<SI2SinglePlayerTBL>(Players(24)).GetTeamPlayer(1012)!.GetPlayer(23)!.m_PitcherOverall);
        Assert.False(new SI2SinglePlayerTBL().Load("TBL/Test", TableFormatTests.Text(Players(23))));
    }

    [Fact]
    public void TheCamerasOfAGroupTakeTurnsStartingWithTheSecond()
    {
        var cameras = Load<SI2CameraDataTBL>(
            string.Join('\n', Enumerable.Range(0, 3).Select(i => $"7|{i}|-|0|0|0|0|0|0|-|1|20|3|300|40|1|0|0|0")));
        Assert.True(cameras.FindFromTBL((E_CAMERA_TYPE2)7, out var group));
        // The group moves on before it gives a camera, so the first call gives index 1, and after
        // index 2 it wraps round to 0.
        Assert.Equal([1, 2, 0, 1], Enumerable.Range(0, 4).Select(_ => (int)group.GetNextCamera().m_CameraIndex));
        Assert.False(cameras.FindFromTBL(E_CAMERA_TYPE2.eCT_NONE, out _));
    }

    [Fact]
    public void CopyingACameraRowAlsoCopiesItsTargetAndFieldOfView()
    {
        // The values after P12 end up in m_PData, an object of their own inside the row. The
        // checks below therefore read the copy through it.
        SICameraData camera = Load<SI2CameraDataTBL>("7|0|-|0|0|0|0|0|0|-|1|20|3|300|40|1|0|P12|6|5|Head|1|2|3|0.5|30|2").Rows[0];
        var copy = new SICameraData();
        copy.Copy(camera);
        CAMERA_DATA follow = copy.m_PData;
        Assert.Equal((12, SIPLAYER_ROLE.eSR_SSMAN, "Head"), (copy.m_PostEffectID, follow.eLookPlayer, follow.targetName));
        Assert.Equal((new Vector3(1, 2, 3), 0.5f), (follow.v3DeltaPos1, follow.fTargetRate));
        Assert.Equal((30, 2), (follow.fStartFOV, follow.fFOVAnimDur));
    }

    [Fact]
    public void ApplyPhysicParameterChangesHowTheBallBounces()
    {
        try
        {
            // Line n holds the value n, so 127 and 138 show which lines the two constants are read
            // from.
            Load<SI2RuleDefineTBL>(string.Join('\n', Enumerable.Range(0, 180))).ApplyPhysicParameter();
            Assert.Equal((127, 138), (BBMath.cfBoundAtten1, BBMath.cfRollingFense));
        }
        finally
        {
            // The constants are static and shared by whatever test runs next. They are restored
            // even if the check above fails, and the last line proves that the shipped values are
            // back.
            var shipped = new SI2RuleDefineTBL();
            Assert.True(shipped.Initialize("TBL/SIRuleDefineTBL", new HDataManager()));
            shipped.ApplyPhysicParameter();
        }

        Assert.Equal((1.04f, 0.2f), (BBMath.cfBoundAtten1, BBMath.cfRollingFense));
    }

    [Fact]
    public void LooksWithReservedIdsAreLeftOutOfTheList()
    {
        // Both rows have the same columns after the id, so the id alone decides that 11000 is left
        // out.
        const string rest = "|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|1815|0|0|0|0|0|0|0|0|0|0|0";
        Load<SI2PlayerLookTBL>($"11000{rest}\n11001{rest}").GetAllPlayerLookData(out List<NM_PLAYER_LOOK> looks);
        Assert.Equal(11001u, Assert.Single(looks).m_UID);
    }

    [Fact]
    public void AGradesExperienceLimitIsInTheRowOfTheNextGrade()
    {
        // The level limit of grade 1 is the 5 in its own row, but its experience limit is the 20
        // in the row of grade 2. Moving or removing a row thus changes the grade below it.
        var grades = Load<SI2PlayerGradeUpTBL>("1|10|0|0|0|5|0|0|0|0|0|0|0|0\n2|20|0|0|0|6|0|0|0|0|0|0|0|0");
        Assert.Equal((5u, 20u), (grades.GetGradeLVLimit(1), grades.GetGradeMaxExp(1)));
    }

    [Fact]
    public void LookupsOutsideATableReturnDefaults()
    {
        var upgrades = Load<SI2UpGradePitcherTBL>("1" + string.Concat(Enumerable.Repeat("|4", 24)));
        // Grade 8 is the last one in the row, and the 4 in the table gives 3 here. Grade 9 is past
        // the end and gives 0 without an exception.
        Assert.Equal((3, 0), (upgrades.GetMaxUpgradeCount(8, 1, 1), upgrades.GetMaxUpgradeCount(9, 1, 1)));
        Assert.Equal(0, Load<SI2GradeUPBatterTBL>("6|1|1|600").GetEmitCost(8));
        Assert.Equal(0, Load<SI2ItemGradeTBL>("1|25|9").GetExchangeRate(0));
        // The lookup gives an empty row rather than null, so callers can read its fields without a
        // check.
        Assert.Equal(0, Load<SI2SafeBoxTBL>("0|1000|2|20").GetData(1).nMaxGold);
        Assert.Equal(0, Load<SI2AIBatterRuleTBL>("").GetData(255).fHutSwingRate);
        var bands = Load<SI2AutoContactTBL>("9|1|40|0|0");
        Assert.Equal((40, 0), (bands.GetData(E_AUTO_CONTACT.e4_DN).fAngle, bands.GetData(E_AUTO_CONTACT.eMax).fAngle));
        var settings = Load<SI2AISettingTBL>("0|7|1|1|1\n3|8|1|1|1");
        // Groups -1 and 11 are out of range and fall back to the row of group 0, with mix 7. Group
        // 1 is in range but has no row, and gets an empty one with mix 0.
        Assert.Equal([7, 0, 8, 7], new[] { -1, 1, 3, 11 }.Select(group => (int)settings.GetSettingData(group).usBallMixID));
        // The upper bound of a row is not part of it: 9 ends the first row and the second begins
        // at 10, so no row is found.
        Assert.Equal(-1, Load<SI2OverallGroupTBL>("0|1|9\n1|10|20").FindIndex(9));
    }

    [Fact]
    public void AnAbilitysFirstLevelCanBeFoundAndItsEffectsDescribed()
    {
        static string Ability(int id, int category, int group, int level) =>
            $"{id}|{category}|0|{group}|{level}|0|0|0|0|0|0|0|0|0";

        var abilities = Load<SI2AbilityGetTBL>($"{Ability(1, 1, 5, 1)}\n{Ability(2, 1, 5, 2)}\n{Ability(3, 2, 6, 1)}");
        // The argument is the id of an ability, not a category. Ability 2 is level 2 of group 5,
        // and the first level of that group is ability 1. An unknown id gives 0.
        Assert.Equal((1u, 0u), (abilities.GetFirstSkillID(2), abilities.GetFirstSkillID(9)));
        // Abilities 1 and 2 both have category 1, but the list has just the one at level 1.
        Assert.Equal([1u], abilities.GetSkillIDList(1));
        Assert.Equal(2, abilities.GetData(2)!.m_Level);
        // After the first two columns come groups of three: 1|0|5 is shown as +5, 2|1|-3 as -3%,
        // and 0|0|0 adds nothing. The codes in brackets colour a gain and a loss differently.
        var effects = Load<SI2PlayerAbilityEffectTBL>("1|0|1|0|5|2|1|-3|0|0|0");
        Assert.Equal(("[308E07]  +5[-][B20B0B]  -3%[-]", ""), (effects.GetEffectDesc(1), effects.GetEffectDesc(2)));
        Assert.Equal(-3, effects.GetData(1)!.m_EffectInfo[1].m_Value);
    }

    [Fact]
    public void UpgradeCostsAndGainsCanBeLookedUp()
    {
        static string Repeat(string field, int times) => string.Concat(Enumerable.Repeat(field, times));

        var levels = Load<SI2UpGradePitcherTBL>($"1{Repeat("|4", 24)}\n2{Repeat("|5", 24)}");
        Assert.Equal((4, null), (levels.GetUpgradeData(1)?.m_CardCount[0], levels.GetUpgradeData(2)));
        var gear = Load<SI2ItemLevelExpTBL>($"1|1|2|3{Repeat("|9", 21)}\n2|4|5|6{Repeat("|9", 21)}");
        // Three columns belong to each grade. For level 1 the experience and the cost are the 2
        // and 3 of its own row, but the maximum is the 4 in the row of level 2.
        Assert.Equal((2u, 3u, 4u), (gear.GetItemEnchantExp(1, 1), gear.GetItemEnchantCost(1, 1), gear.GetItemMaxExp(1, 1)));
        // There is no row for level 0, nor one after level 2 to hold its maximum, so both give 0.
        Assert.Equal((0u, 0u), (gear.GetItemEnchantExp(1, 0), gear.GetItemMaxExp(1, 2)));
        Assert.Equal(9u, Load<SI2ItemGradeTBL>("1|25|9").GetUpgradeCost(1));
        // The columns after the id come in pairs of which the second is the value: 1|2, 3|4, 5|6,
        // 7|8. Index 2 is therefore 6.
        Assert.Equal(6, Load<SI2EquipEffectTBL>("8|1|2|3|4|5|6|7|8").GetEquipEffectData(8)!.m_Value[2]);
        Assert.Equal(4, Load<SI2PlayerGradeUpTBL>("1|10|0|0|0|5|0|4|0|0|0|0|0|0").GetGradeRewardSP(1));

        var batter = new NM_PLAYER_ENCHANT_DATA { m_EnchantData = [3, 2, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0] };
        Assert.Equal((3, 0), (batter.GetBatterHighStat(0), batter.GetBatterHighStat(1)));
    }

    [Fact]
    public void PitchesAreFoundByKindAndArm()
    {
        // The 99 belongs to a slot whose m_Pitch is 0 and is not counted, so the total is 70 + 60
        // = 130.
        var style = new NM_PITCHING_STYLE { m_Pitch = [1, 0, 1, 0, 0, 0, 0, 0], m_Value = [70, 99, 60, 0, 0, 0, 0, 0] };
        Assert.Equal((130, PLAYER_PITCH.eP_PITCH1_4SEAM), (style.GetTotalPitchingValue(), style.GetFastballType()));
        Assert.Equal(PLAYER_PITCH.eP_PITCH1_4SEAM, style.GetPitchType(1));

        var balls = new SI2BallDataTBL();
        Assert.True(balls.Initialize("TBL/SIBallDataTBL", new HDataManager()));
        int slider = balls.GetBallID((int)PLAYER_PITCH.eP_PITCH3_SLIDER, PITCHER_HAND.ePH_LP_SIDE);
        // The id is a number of seven digits put together from the arm and the kind. The checks
        // cover the first three and the last, and leave open the digits between.
        Assert.Equal((202, 3), (slider / 10000, slider % 10));
        // A kind that is not in the table gives this fixed id and no error, even for the other
        // arm.
        Assert.Equal(1010001, balls.GetBallID(99, PITCHER_HAND.ePH_LP_SIDE));
        Assert.Equal(2010003, new SI2HDerbyHitTHrowTBL().CalcDerbyBalllTypeID(bLeftPitcher: true, PLAYER_PITCH.eP_PITCH3_SLIDER));
    }

    [Fact]
    public void AllowedPitchesAreFoundByCombo()
    {
        var throws = Load<SI2HDerbyHitTHrowTBL>("5|1|0|0|0|0|0|0|0|0\n10|0|0|0|0|0|0|0|1|0");
        // The row taken is the first whose combo is greater than the one asked for: 4 is still
        // below 5, but 5 already needs the row of 10. Past the last limit the last row stays in
        // force.
        Assert.Equal([5, 5, 10, 10], new[] { 0, 4, 5, 25 }.Select(combo => (int)throws.FindData(combo)!.m_MaxCombo));
        // The row for combo 9 allows a single pitch, so the random choice has one outcome.
        Assert.Equal(PLAYER_PITCH.eP_PITCH8_CHANGE_UP, throws.CalcPitch(throws.FindData(9)!));
        // First means the first line of the file, and not the lowest id, which is 2.
        Assert.Equal(5, Load<SI2SingleThrowTBL>("5|0|0\n2|0|0\n9|0|0").GetFirstThrowData()!.m_btID);
    }

    [Fact]
    public void OutfitsAndKitsAreFoundByTeamNumber()
    {
        static string Zeros(int count) => string.Concat(Enumerable.Repeat("|0", count));

        var outfits = Load<SI2PartsGroupTBL>($"1|4{Zeros(14)}\n2|5{Zeros(13)}|77");
        // Just the low byte of 0x105 is the team number, which is 5, and that finds the second
        // row.
        Assert.True(outfits.GetEmblemData(0x105, out SI_PARTS_GROUP_INFO? outfit) && outfits.FindFromTBL(2, out _));
        Assert.Equal((2u, 77u), (outfit.m_UID, outfit.GetEquip(13)));
        Assert.False(outfits.GetEmblemData(6, out _));

        var items = Load<SI2TeamUniformTBL>($"1005|5{Zeros(5)}");
        Assert.Same(items.Get(0), items.GetTeamItems(0x105));
        Assert.Equal((1005, -1, null), (items.GetID(0), items.GetID(-1), items.Get(1)));
        var kits = Load<SI2SelectTeamTBL>($"5|1{Zeros(9)}\n1005|2{Zeros(9)}");
        // The argument's type picks the overload: the plain 5 finds the row with id 5, the byte
        // finds the row 1000 higher. Dropping the cast would change the row without an error.
        Assert.Equal((1, 2), (kits.GetCreateTeamItems(5)!.m_TeamNo, kits.GetCreateTeamItems((byte)5)!.m_TeamNo));
    }

    [Fact]
    public void UniformFontsAndColoursCanBeLookedUp()
    {
        var fonts = Load<SI2CustomizingFontTBL>("-|1|1|0|0|0|0|a\n-|2|2|0|0|0|0|b\n-|3|1|0|0|0|0|c");
        // GetFontInfo counts within one target, so index 1 of the body skips font b and gives c.
        // GetFont counts through the whole table, where index 1 is b.
        Assert.Equal("c", fonts.GetFontInfo(FONT_TARGET_TYPE.E_BODY, 1)!.m_Name);
        Assert.Null(fonts.GetFontInfo(FONT_TARGET_TYPE.E_CAP, 1));
        Assert.Equal(("b", null), (fonts.GetFont(1)?.m_Name, fonts.GetFont(fonts.GetFontCount())));
        Assert.True(Load<SI2TeamColorTBL>("3|0|1|0").FindFromTBL(3, out SI_TEAM_COLOR_INFO? green) && green.m_GValue == 1);
    }

    [Fact]
    public void PlayersAreListedInFileOrder()
    {
        const string rest = "|x|1|4|0|3|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0|0";
        var players = Load<SI2PlayerBaseTBL>($"9{rest}\n7{rest}");
        Assert.Equal([9u, 7u], players.GetCardPlayerIDList());
        // Both rows have the same grade, so the result does not depend on which one is drawn. An
        // empty table still gives a player, made up of defaults, and not null.
        Assert.Equal(PLAYER_GRADE.E_EPIC, players.GetRandomPlayer().GRADE_TYPE);
        Assert.Equal(DEF_POSITION.ePDP_CATCHER, Load<SI2PlayerBaseTBL>("").GetRandomPlayer().m_MainPosition);
    }

    [Fact]
    public void RewardsBoostsGoalsAndProductsCanBeLookedUp()
    {
        Assert.Equal(60, Load<SI2HRDerbySetTBL>("1|0|2.5|60|0").GetItem(1)!.Pitching_count);
        var buffs = Load<SI2BuffTBL>("1|1|2|0|0|0|0|0|0|0|0|0|0|0|0|0||0\n2|1|3|0|0|0|0|0|0|0|0|0|0|0|0|0||-1");
        // The nation picks one of the two rows. Its -1 is read into an unsigned field and becomes
        // the largest value.
        Assert.Equal(uint.MaxValue, Assert.Single(buffs.GetCustomBuffList(enumBuffGroupType.nation, 3)).m_ItemID);
        Assert.Equal(7u, Load<SI2AttendanceTBL>("0|1|5|1\n1|1|7|1").GetAttendanceData(1, 1)!.m_ItemID);
        var goals = new SI2AchievementTBL();
        Assert.True(goals.Initialize("TBL/NMAchievementTBL", new HDataManager()));
        // The count and the rows below come from the list this call builds, so it has to run
        // first. The upper bound shows that some achievements are left out.
        goals.SortAchievementList(2);
        Assert.InRange(goals.GetSortedAchievementListCount(), 1, goals.Rows.Count - 1);
        Assert.Equal(2, goals.GetSortedAchievementData(0)!.m_Level);

        var shop = new SI2ShopTBL();
        Assert.True(shop.Initialize("TBL/SIShopTBL", new HDataManager()));
        // A type without products gives an empty list and not null.
        Assert.False(shop.GetProductList(SHOP_PRODUCT_TYPE2.E_NONE).ExistProduct());
        SISHOP_ITEM bat = shop.GetProductList(SHOP_PRODUCT_TYPE2.E_BAT).m_List[0];
        Assert.Same(bat, shop.GetShopItemFromItemUID(SHOP_PRODUCT_TYPE2.E_BAT, bat.m_ItemUID));
        List<uint> alike = [];
        shop.GetSameItemShopCodeList(SHOP_PRODUCT_TYPE2.E_BAT, bat.m_Group, alike);
        Assert.Contains(bat.m_UID, alike);
    }

    /// <summary>
    /// Each pick reports an empty table in the way its result type allows: null, false, 0 or an
    /// empty text. Callers have to test for the right one.
    /// </summary>
    [Fact]
    public void ARandomPickFromAnEmptyTableIsEmpty()
    {
        Assert.Null(Load<SI2CountryTBL>("").GetRandomNation());
        Assert.False(Load<SI2PlayerLookTBL>("").GetRandomFromTBL(0, 0, out _));
        Assert.Equal(0u, Load<SI2ItemTBL>("").GetRandomEquipItem(ITEM_EQUIP_SLOT2.E_BAT));
        Assert.Equal("", Load<SI2TeamNameTBL>("").RandomString2(12));
    }

    [Fact]
    public void RowsWithTheSameKeyAreMergedDroppedOrRefusedDependingOnTheTable()
    {
        static string Aims(int motion, int x) => $"7|{motion}" + string.Concat(Enumerable.Repeat($"|label|{x}|0", 8));

        // The lines for motion 1 and motion 7 are merged into one entry for the type 7. Motion 1
        // occurs twice and its later line wins, so x is 3; motion 7 fills the second set with 2.
        Assert.True(Load<SI2PitcherThrowAdjustTBL>($"{Aims(1, 1)}\n{Aims(7, 2)}\n{Aims(1, 3)}").FindFromTBL(7, out var aims));
        Assert.Equal((3, 2), (aims.m_v2Adjust1[7].X, aims.m_v2Adjust2[7].X));
        // Here the first of the two lines is kept.
        Assert.Equal(1, Assert.Single(Load<SI2ThrowCatchTBL>("5|a|1|0|0|0|0|0\n5|b|2|0|0|0|0|0").Rows).v3LPos.X);
        // The batter costs keep the later line, 20 instead of 10, whereas the honours below keep
        // the earlier one, 8 instead of 9.
        Assert.Equal(20, Load<SI2GradeUPBatterTBL>("1|10|0|0\n1|20|0|0").GetGradeUpCost(1));
        Assert.Equal(8u, Load<SI2HonorTBL>("1|1|8|0\n1|1|9|0").GetHonorInfo(1)!.m_TitleStrID);
        Assert.False(new SI2ModuleTimeTBL().Load("TBL/Test", TableFormatTests.Text("misspelt|1\nmispelled|2")));
    }

    [Fact]
    public void AHiddenProductIsFoundByIdButNotListedInTheShop()
    {
        static string Product(int id, int visible) =>
            $"{id}|0|0|5|0|1|1|3|{id}|0|0|{visible}|0|0|0|0|-|-|0|0|0|0|gems|0|0|0";

        var shop = Load<SI2ShopTBL>($"{Product(1, visible: 0)}\n{Product(2, visible: 1)}");
        Assert.NotNull(shop.GetShopItem(SHOP_PRODUCT_TYPE2.E_GEM, 1));
        Assert.Null(shop.GetShopItemData(SHOP_PRODUCT_TYPE2.E_GEM, 1, isAllList: false));
        // Both products have the code gems, and each carries its own id as the number in its row.
        // The 2 shows that the price is that of the product on show.
        Assert.Equal(2u, shop.GetTablePrice("gems"));
    }

    [Fact]
    public void SplittingALineKeepsEmptyFields()
    {
        string file = Path.Combine(App.DataFolder, "list.txt");
        File.WriteAllText(file, "a;;c\n");
        using var loader = new TxtLoader();
        List<string> fields = [];
        Assert.True(loader.OpenStream(file));
        loader.ReadLine(fields);
        Assert.Equal(["a", "", "c"], fields);
        // At the end of the file the result is 0. OpenStream then starts again from the top
        // without a Close in between.
        Assert.Equal(0, loader.ReadLine(fields));
        Assert.True(loader.OpenStream(file));
        // AddReadLine stores the line whole, unsplit. It is at index 0, so the three fields read
        // earlier are gone from the list.
        Assert.Equal((1, "a;;c"), (loader.AddReadLine(fields), fields[0]));
    }

    [Fact]
    public void OpenOnToolRefusesFilesOutsideTheDataFolder()
    {
        using var loader = new TxtLoader();
        DataFiles.Write("list.txt", "x"u8.ToArray());
        DataFiles.Write("Resources/notes.txt", "x"u8.ToArray());
        // OpenFastChange takes a bare name and adds the Resources folder and the .txt ending
        // itself.
        Assert.True(loader.OpenOnTool("list.txt") && loader.OpenFastChange("notes"));
        loader.Close();
        // The path of the neighbouring folder begins with the same characters as that of the data
        // folder. A check that just compares the start of the text would let it through.
        Assert.False(loader.OpenOnTool($"../{Path.GetFileName(App.DataFolder)}-other/list.txt")
            || loader.OpenOnTool("/etc/hosts"));
    }

    /// <summary>
    /// Shortens the calls in this class, where nearly every test needs it.
    /// </summary>
    private static T Load<T>(string lines)
        where T : TBLObject2, new() => TableFormatTests.Load<T>(lines);
}
