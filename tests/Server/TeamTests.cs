namespace Longball.Server.Tests;

/// <summary>Growing cards, buying and wearing gear, and changing looks and names.</summary>
public class TeamTests : ServerTest
{
    private const int AceUid = 1;

    [Fact]
    public void TheUsersOwnPlayerReachesTheTopGradeAndLevelForTheExpectedPrice()
    {
        Player player = NewTeam();
        Assert.Equal(6, player.Ask<A_TEAMCARD_LEVELUP>(new R_TEAMCARD_LEVELUP(AceUid)).Result);
        Assert.Equal(6, player.Ask<A_TEAMCARD_GRADEUP>(new R_TEAMCARD_GRADEUP(AceUid)).Result);
        Grant("Cards[0].Spares", 1866 + 4);
        Grant("Wallet.Gold", (21 * (150 + 500 + 1500 + 3500 + 7000)) + 1500 + 6000 + 20_000 + 50_000);
        A_TEAM_ACECARD_LEVELUP last = default;
        for (int grade = 1; grade <= 5; grade++)
        {
            for (int level = 1; level < 7; level++)
            {
                last = player.Ask<A_TEAM_ACECARD_LEVELUP>(new R_TEAMCARD_LEVELUP(AceUid));
            }

            Assert.Equal(6, player.Ask<A_TEAMCARD_LEVELUP>(new R_TEAMCARD_LEVELUP(AceUid)).Result);
            Assert.Equal(grade < 5 ? 0 : 6, player.Ask<A_TEAMCARD_GRADEUP>(new R_TEAMCARD_GRADEUP(AceUid)).Result);
        }

        Assert.Equal(new A_TEAM_ACECARD_LEVELUP(0, 7, new(9, 190), AceUid, 0, 0), last);
        Assert.Equal([(2, 2000), (7414, 1)], player.Mails.Select(mail => (mail.ItemId, mail.ItemCount)));
        Assert.Equal(0, player.Play(1001, 1, 0, 0).FirstClearCards);
        Assert.Contains(player.Mails, mail => (mail.ItemId, mail.ItemCount) == (3, 150));

        A_ACECARD_STAT_REDISTRIBUTE Share(params ushort[] added) =>
            player.Ask<A_ACECARD_STAT_REDISTRIBUTE>(new R_ACECARD_STAT_REDISTRIBUTE(AceUid, 0, added));
        Assert.NotEqual(0, Share(50, 50, 0, 0, 0, 0, 0, 0, 91).Result);
        Assert.NotEqual(0, Share(81, 0, 0, 0, 0, 0, 0, 0, 109).Result);
        Assert.NotEqual(0, Share(0, 0, 90, 0, 0, 0, 0, 0, 100).Result);
        Assert.Equal(0, Share(80, 70, 0, 0, 0, 0, 30, 0, 10).Result);
        Assert.Equal([new(1, 80), new(2, 70), new(7, 30), new(9, 10)], player.Belongings().Roster.Cards[0].LevelStats);
        Assert.Equal(80L, Sql("SELECT json_extract(state, '$.Tallies.E_B_CONTACT_STAT_UP') FROM accounts"));
        Grant("Wallet.Gold", 1000);
        var reset = player.Ask<A_TEAMCARD_STAT_REDISTRIBUTE_RESET>(new R_TEAMCARD_STAT_REDISTRIBUTE_RESET(AceUid));
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 0, 190], reset.Points);
    }

    [Fact]
    public void APitcherCanBeTrainedLevelledUpBenchedAndReleased()
    {
        Player player = NewTeam();
        int pitcher = player.Belongings().Roster.Cards[^2].Head.Uid;
        byte Train() => player.Ask<A_TRAINING_PLAYER>(new R_TRAINING_PLAYER(pitcher, 1)).Result;
        Assert.Equal((0, 0, 40), (Train(), Train(), Train()));
        Assert.Equal(new(0, 2, pitcher, 0, 2700), player.Ask<A_TEAMCARD_LEVELUP>(new R_TEAMCARD_LEVELUP(pitcher)));
        Assert.NotEqual(0, player.Ask<A_EMIT_PLAYER>(new R_EMIT_PLAYER(pitcher)).Result);

        var pack = player.Ask<A_REWARD_PACKAGE_OPEN>(new R_REWARD_PACKAGE_OPEN(5, 0));
        int epic = pack.Contents.Cards.First(card => card.Grade == 4).Head.Uid;
        Assert.NotEqual(0, player.Ask<A_TEAMCARD_SWAP>(new R_TEAMCARD_SWAP(2, AceUid, 3, epic)).Result);
        A_TEAMCARD_SWAP Replace(int who) => player.Ask<A_TEAMCARD_SWAP>(new R_TEAMCARD_SWAP(1, who, 3, epic));
        Assert.Equal(4, Replace(pitcher).Result);
        player.Clear(7);
        Assert.Contains(player.Mails, mail => mail.Title == "904003,927001");
        Assert.Equal(1, Replace(pitcher).FirstOrder);
        CardBlock[] cards = player.Belongings().Roster.Cards;
        Assert.Equal(epic, cards.Where(card => card.Head.Type == 1).ElementAt(1).Head.Uid);
        int copies = 2 + cards.Single(card => card.Head.Uid == pitcher).Count;
        Assert.Equal(player.Money.Gold + (copies * 20), player.Ask<A_EMIT_PLAYER>(new R_EMIT_PLAYER(pitcher)).Gold);
    }

    [Fact]
    public void ANewPitcherTakesOverTheStageOfTheOneHeReplaces()
    {
        Player player = NewTeam();
        player.Clear(2);
        player.Ask<A_VEXIL_GAME_START>(new R_VEXIL_GAME_START(1, 1002));
        player.Ask<A_VEXIL_GAME_END>(new R_VEXIL_GAME_END(1002, 1, 0, 0, 300_000, 0, Player.GreatGame.Counts, []));
        Time.Pass(hours: 10);
        int newcomer = player.Ask<A_REWARD_PACKAGE_OPEN>(new R_REWARD_PACKAGE_OPEN(5, 0)).Contents.Cards
            .First(card => card.Head.TableId != 10044).Head.Uid;
        int holder = player.Belongings().Roster.Cards.First(card => card.Head.Type == 1).Head.Uid;
        double days = DaysAfterTheFirst();
        Assert.Equal(0, player.Ask<A_TEAMCARD_SWAP>(new R_TEAMCARD_SWAP(1, holder, 3, newcomer)).Result);
        Assert.Equal(days * (3 + GradeOf(newcomer)) / (3 + GradeOf(holder)), DaysAfterTheFirst(), tolerance: 0.001);
        Assert.Equal(0, player.Ask<A_EMIT_PLAYER>(new R_EMIT_PLAYER(holder)).Result);

        Time.Pass(hours: 10);
        Assert.Equal([1002, 0, 0], player.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST()).OccupiedStages);
        Assert.Equal(200, player.Ask<A_VEXIL_GOLDBOX_INFO>(new R_VEXIL_GOLDBOX_INFO()).BoxGold);

        int GradeOf(int uid) => player.Belongings().Roster.Cards.Single(card => card.Head.Uid == uid).Grade;

        double DaysAfterTheFirst() => Convert.ToDouble(Sql(
            "SELECT julianday(json_extract(state, '$.Holdings[0].Until'))"
            + " - julianday(json_extract(state, '$.Holdings[0].TakenAt')) - 1 FROM accounts"));
    }

    [Fact]
    public void APitcherDrawsNoTalentForPitchesThatHeNeverThrows()
    {
        Player player = NewTeam();
        CardBlock[] cards = player.Belongings().Roster.Cards;
        int pitcher = cards[^1].Head.Uid;
        NM_PITCHING_STYLE onlyFast = Tables.Get<SI2PitchingStyleTBL>().Rows.First(row => !row.HasChangeBall);
        Grant($"Cards[{cards.Length - 1}].TableId", (int)onlyFast.m_UID);
        Grant("Wallet.Rubies", 200 * 60);
        player.Ask<A_TEAMCARD_SKILL_LEARN>(new R_TEAMCARD_SKILL_LEARN(pitcher, 0));
        int[] drawn = [.. Enumerable.Range(0, 60).Select(_ =>
            player.Ask<A_TEAMCARD_SKILL_CHANGE>(new R_TEAMCARD_SKILL_CHANGE(pitcher, 0)).Talent.SkillId % 1000 / 10)];
        Assert.Equal([51, 52, 55, 56], drawn.Distinct().Order());
    }

    [Fact]
    public void WithFullStatsTheUsersOwnPlayerDrawsNoTalentThatRaisesThem()
    {
        const int Targets = 8, Homeruns = 9, Charged = 10;
        Player player = NewTeam();
        Grant("Wallet.Rubies", 200 * 65);
        player.Ask<A_TEAMCARD_SKILL_LEARN>(new R_TEAMCARD_SKILL_LEARN(AceUid, 0));
        foreach (int stat in (int[])[(int)NMPLAYER_STAT.E_CONTACT, (int)NMPLAYER_STAT.E_POWER])
        {
            Grant($"Cards[0].Points[{stat}]", 100);
        }

        Assert.True(Draw(30).Length > 3, "talents for full stats are missing, although the batter still tires");
        Grant($"Cards[0].Points[{(int)NMPLAYER_STAT.E_MENTAL}]", 100);
        Assert.Equal([Targets, Homeruns, Charged], Draw(30));
        Grant("Cards[0].Grade", 5);
        Grant("Cards[0].Skills[1]", 3_200_001 + (10 * Targets));
        Grant("Cards[0].Skills[2]", 3_200_001 + (10 * Homeruns));
        Assert.Equal([Charged], Draw(5));

        int[] Draw(int times) => [.. Enumerable.Range(0, times)
            .Select(_ => player.Ask<A_TEAMCARD_SKILL_CHANGE>(new R_TEAMCARD_SKILL_CHANGE(AceUid, 0)).Talent.SkillId % 1000 / 10)
            .Distinct().Order()];
    }

    [Fact]
    public void ARedrawnTalentIsOfAnotherKindIfPossible()
    {
        Player player = NewTeam();
        A_TEAMCARD_SKILL_LEARN Learn(byte slot) => player.Ask<A_TEAMCARD_SKILL_LEARN>(new R_TEAMCARD_SKILL_LEARN(AceUid, slot));
        Assert.Equal((100, 2000, 100), (Learn(1).Result, Learn(0).Talent.Spent.Gold, Learn(0).Result));
        int[] drawn = Redraw(player);
        Assert.All(drawn.Zip(drawn[1..]), pair => Assert.NotEqual(pair.First / 10, pair.Second / 10));
        Assert.All(drawn, id => Assert.InRange(id / 10, 1, 50));
    }

    [Fact]
    public void FourTalentsInARowNeverAllHaveTheLowestBadge()
    {
        Player player = NewTeam();
        player.Ask<A_TEAMCARD_SKILL_LEARN>(new R_TEAMCARD_SKILL_LEARN(AceUid, 0));
        Assert.DoesNotContain("1111", string.Concat(Redraw(player).Select(id => id % 10)));
    }

    [Fact]
    public void GearCannotBeBoughtWhileOwnedOrSoldWhileWornAndAClubEmblemCannotBeBought()
    {
        Player player = NewTeam();
        var bat = player.Ask<A_BUY_EQUIP_ITEM>(new R_SHOP_BUY(24000002, AceUid));
        Assert.Equal(60, bat.Totals.Gems);
        Assert.All([24000002, (int)SharedRules.BlankEmblemItem + 1], product =>
            Assert.NotEqual(0, player.Ask<A_SHOP_BUY>(new R_SHOP_BUY(product, AceUid)).Result));
        int oldBat = player.Ask<A_ITEM_EQUIP>(new R_ITEM_EQUIP(bat.ItemUid, 3)).TakenOffUid;
        Assert.NotEqual(0, player.Ask<A_ITEM_SELL>(new R_ITEM_SELL(bat.ItemUid)).Result);
        player.Ask<A_ITEM_EQUIP>(new R_ITEM_EQUIP(oldBat, 3));
        Assert.Equal(3100, player.Ask<A_ITEM_SELL>(new R_ITEM_SELL(bat.ItemUid)).Gold);
    }

    [Fact]
    public void AnInvalidLookOrUnpaidNameIsRefused()
    {
        Player player = NewTeam();
        FigureBlock figure = new(2, new byte[20], 30, [30001001, 30004001, 30006001, 30005001], 1, 1, 1, 0, 0, 0, 1, 9, 3, 11);
        A_TEAMCARD_CUSTOMIZE Restyle(FigureBlock wanted) =>
            player.Ask<A_TEAMCARD_CUSTOMIZE>(new R_TEAMCARD_CUSTOMIZE(AceUid, wanted));
        A_TEAMCARD_CUSTOMIZE look = Restyle(figure);
        Assert.Equal((0, 2000, 30, 0), (look.Result, look.Gold, look.Figure.Body, look.Figure.Form));
        Assert.Equal(100, Restyle(figure with { Costume = [30006001, 30005001, 30004001, 30001001] }).Result);
        Assert.Equal(100, player.Ask<A_TEAMCARD_CUSTOMIZE_BACK_NUMBER>(new R_TEAMCARD_CUSTOMIZE_BACK_NUMBER(AceUid, 100)).Result);

        byte Rename(string name) => player.Ask<A_TEAMINFO_TEAMNAME>(new R_TEAMINFO_TEAMNAME(AceUid, name)).Result;
        Assert.Equal((0, 0, 2), (Rename("Meteors"), Rename("Comets"), Rename("Rovers")));
        Assert.Equal(1500,
            player.Ask<A_TEAMCARD_CUSTOMIZE_BACK_NUMBER>(new R_TEAMCARD_CUSTOMIZE_BACK_NUMBER(AceUid, 42)).Receipt.Paid.Gold);
        byte Pose(ushort id) => player.Ask<A_ACECARD_PHOTO_ID_UPDATE>(new R_ACECARD_PHOTO_ID_UPDATE(AceUid, id)).Result;
        Tables.Get<SI2PlayerLookTBL>().GetBatterPosMotionID(0, out ushort pose);
        Assert.Equal((100, 0), (Pose(ushort.MaxValue), Pose(pose)));
        (A_GAME_BASEINFO team, A_PLAYERCARD_LIST roster, _) = player.Belongings();
        Assert.Equal(("Comets", "Comets", 42), (team.TeamName, roster.AceLook.PlayerName, roster.AceLook.BackNo));
    }

    /// <summary>
    /// Replaces the first talent of the user's own player 60 times. In each returned number, the last digit is the badge of the
    /// new talent, and the digits before it are the talent's kind.
    /// </summary>
    private int[] Redraw(Player player)
    {
        Grant("Wallet.Rubies", 200 * 60);
        return [.. Enumerable.Range(0, 60).Select(_ =>
            player.Ask<A_TEAMCARD_SKILL_CHANGE>(new R_TEAMCARD_SKILL_CHANGE(AceUid, 0)).Talent.SkillId - 3_200_000)];
    }
}
