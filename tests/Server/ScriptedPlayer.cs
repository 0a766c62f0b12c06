namespace Longball.Server.Tests;

/// <summary>How somebody plays. The chances of the three stars are in percent, for areas 1, 4, 7 and 10.</summary>
public sealed record Habits(int GamesADay, int DerbyScore, int[][] Chances);

/// <summary>The wealth and progress of a user at the end of a day. Ace is the overall rating of his own player.</summary>
public sealed record Standing(Balances Money, int Ace, int Stars, int Pitchers, int Gear)
{
    public int Progress => Ace + Stars + Pitchers + Gear;

    public override string ToString() =>
        $"gold {Money.Gold,6}  gems {Money.Gems,4}  rubies {Money.Rubies,4}  rank balls {Money.RankBalls,2}  "
        + $"ace {Ace,3}  stars {Stars,3}  pitchers {Pitchers,3}  gear {Gear,2}";
}

/// <summary>
/// A simulated user, who takes gifts, plays, and upgrades his own player before his pitchers. His stars are drawn at random.
/// </summary>
public sealed class ScriptedPlayer(Player client, TBLManager2 tables, Habits habits, Action<double> wait)
{
    private const int DerbyNight = 901;
    private const int GoldPack = 41003;
    private const int ScoutPack = 41001;
    private const int SavedGold = 3000;
    private const int LeastGradeToTrain = 3;
    private const int StartingOverall = 60;
    private const double AcePointsPerArea = 5.5;

    private static readonly ScoreBlock s_flawless = ScoreBlock.Of(300_000, 1, 0, new(8, 12, 10, 5, 1), 180);

    private readonly Ledger _ledger = new(client, tables);
    private readonly Random _random = new(1);
    private int _games;
    private int _overall = StartingOverall;

    public int Area => Map.LastLevel;

    private A_VXROAD_SELECT_LIST Map => client.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST());

    private int Gold => _ledger.Money.Gold;

    private CardBlock[] Cards => client.Belongings().Roster.Cards;

    public Standing SpendDay()
    {
        CollectMorningGifts();
        for (int game = 0; game < habits.GamesADay; game++)
        {
            PlayGame();
            wait(300);
        }

        wait(TimeSpan.FromHours(8).TotalSeconds);
        CollectEarnings();
        Buy(GoldPack, _ledger.Money.Gems);
        GrowAce();
        Buy(ScoutPack, Gold - (2 * SavedGold));
        GrowPitchers();
        (_, A_PLAYERCARD_LIST roster, N_GAME_PLAYINFO info) = client.Belongings();
        return new(
            _ledger.Money,
            _overall,
            Map.Stages.Sum(stage => stage.Stars.Sum(star => star)),
            roster.Cards.Count(IsPitcher),
            info.Items.Count(item => tables.Get<SI2ItemTBL>().GetItem((uint)item.TableId)!.m_Type != ITEM_TYPE2.E_EMBLEM));
    }

    private static bool IsPitcher(CardBlock card) => card.Position == (byte)DEF_POSITION.ePDP_PITCHER;

    private void CollectMorningGifts()
    {
        _ledger.Claim(new R_DAILY_REWARD_SELECT());
        _ledger.Claim(new R_REWARD_PACKAGE_OPEN(5, 0));
        if (Map.Season.PreviousRewardReceived == 0)
        {
            _ledger.Claim(new R_VEXIL_RECV_REWARD());
        }

        foreach (SISHOP_ITEM sponsor in tables.Get<SI2ShopTBL>().GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List)
        {
            client.Ask<A_SHOP_PRODUCT_BUY>(new R_SHOP_PRODUCT_BUY((int)sponsor.m_UID));
        }

        for (int step = 0; step < Math.Min(SI_ADS_REWARD_DATA.Steps, 2 + habits.GamesADay); step++)
        {
            _ledger.Claim(new R_ADS_REWARD_REWARD());
            wait(30);
        }
    }

    private void CollectEarnings()
    {
        _ledger.Claim(new R_REWARD_PACKAGE_OPEN(5, 0));
        _ledger.Claim(new R_VEXIL_GOLDBOX_RECV());
        foreach (LevelRewardBlock area in Map.LevelRewards)
        {
            foreach ((int slot, _) in area.States.Index().Where(gift => gift.Item == 1))
            {
                _ledger.Claim(new R_SINGLE_LEVEL_REWARD(area.Level, (byte)(slot + 1)));
            }
        }

        foreach (AchievementBlock goal in client.Belongings().Info.Achievements)
        {
            if (goal.Count == goal.Goal && !goal.Received)
            {
                _ledger.Claim(new R_ACHIEVEMENT_REWARD(goal.Uid));
            }
        }

        Array.ForEach(client.Mails, _ledger.Open);
    }

    /// <summary>
    /// Plays a stage. Of every ten games, the fifth is Derby Night instead and the tenth a stage battle, if possible.
    /// </summary>
    private void PlayGame()
    {
        A_VXROAD_SELECT_LIST map = Map;
        Dictionary<int, byte[]> won = map.Stages.ToDictionary(stage => stage.StageUid, stage => stage.Stars);
        int stars = won.Values.Sum(stage => stage.Sum(star => star));
        var stages = tables.Get<SI2SingleStageTBL>();
        SI_SINGLE_STAGE[] open = [.. stages.Rows.Where(stage => stage.m_btLevel > 0 && stage.m_usNeedGroupStar <= stars)
            .Take(won.Count + 1)];
        SI_SINGLE_STAGE? toHold = open.LastOrDefault(stage => stage.m_btPossibleOccupy == 1
            && won.GetValueOrDefault(stage.m_usTeamID) is [1, 1, 1] && !map.OccupiedStages.Contains(stage.m_usTeamID));
        _games++;
        if (_games % 10 == 5 && stars >= stages.GetStage(DerbyNight)!.m_usNeedGroupStar)
        {
            _ledger.Pay(new R_HDERBY_GAME_START(0, DerbyNight));
            _ledger.Claim(new R_HDERBY_GAME_END(ScoreBlock.Of(DrawScore(), 1, 0, s_flawless.Counts, 150), []));
        }
        else if (_games % 10 == 0 && toHold is not null && Gold >= toHold.m_NeedGold)
        {
            _ledger.Pay(new R_VEXIL_GAME_START(toHold.m_btLevel, toHold.m_usTeamID));
            _ledger.Claim(new R_VEXIL_GAME_END(toHold.m_usTeamID, toHold.m_btLevel, 0, 0, DrawScore(), 0, s_flawless.Counts, []));
        }
        else
        {
            PlayStage(open.MaxBy(stage => Enumerable.Range(0, 3)
                .Where(star => won.GetValueOrDefault(stage.m_usTeamID)?[star] != 1).Sum(star => Chance(stage, star)))!);
        }
    }

    /// <summary>Plays a stage with random stars. Reports average counters, or higher ones if a star requires them.</summary>
    private void PlayStage(SI_SINGLE_STAGE stage)
    {
        byte[] met = [.. Enumerable.Range(0, 3).Select(star => Convert.ToByte(_random.Next(100) < Chance(stage, star)))];
        SINGLE_GOAL_CONDITION goals = tables.Get<SI2SingleTeamTBL>().GetTeam(stage.m_usTeamID)!.m_stCondition;
        int AtLeast(int usual, E_SINGLE_GOAL_TYPE kind) => Enumerable.Range(0, 3)
            .Where(star => met[star] == 1 && goals[star].Condition == (byte)kind).Select(star => goals[star].Value)
            .Append(usual).Max();
        var counts = new HitCounts(
            AtLeast(6, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HOMERUN), 12, AtLeast(4, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_COMBO),
            AtLeast(3, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER_HIT), AtLeast(1, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER));
        _ledger.Pay(new R_VXROAD_GAME_START(stage.m_btLevel, stage.m_btStage, stage.m_usTeamID));
        _ledger.Claim(new R_VXROAD_GAME_END(
            stage.m_btLevel, stage.m_btStage, stage.m_usTeamID, met,
            ScoreBlock.Of(s_flawless.TotalScore, 1, 0, counts, s_flawless.LongestMetres), []));
    }

    private int DrawScore() => (int)(habits.DerbyScore * (0.5 + _random.NextDouble()));

    /// <summary>
    /// Returns the chance to win a star, in percent. If the user's own player is too weak for the area, uses the chance of a
    /// later area; if he is stronger than necessary, uses that of an earlier area.
    /// </summary>
    private double Chance(SI_SINGLE_STAGE stage, int star)
    {
        double area = stage.m_btLevel - 1 + ((stage.m_btStage - 5.5) / 10);
        double lag = area - ((_overall - StartingOverall) / AcePointsPerArea);
        double place = Math.Clamp((area + (lag / 2)) / 3, 0, 2.999);
        int[] chances = habits.Chances[star];
        return double.Lerp(chances[(int)place], chances[(int)place + 1], place % 1);
    }

    private void Buy(int shopId, int budget)
    {
        if (tables.Get<SI2ShopTBL>().GetItem((uint)shopId)!.m_Price <= budget)
        {
            _ledger.Pay(new R_SHOP_PACKAGE_OPEN(shopId));
        }
    }

    private void GrowAce()
    {
        var levels = tables.Get<SI2UpGradeBatterTBL>();
        CardBlock ace = Cards[0];
        while (ace.Level < levels.GetMaxLevel()
            ? _ledger.TryPay(new R_TEAMCARD_LEVELUP(ace.Head.Uid))
            : _ledger.TryPay(new R_TEAMCARD_GRADEUP(ace.Head.Uid)))
        {
            ace = Cards[0];
        }

        _overall = StartingOverall + (int)Math.Round(ace.LevelStats.Sum(points => points.Value) / 3.0);
        if (Array.IndexOf(ace.Head.Skills, 0) is >= 0 and int slot)
        {
            _ledger.TryPay(new R_TEAMCARD_SKILL_LEARN(ace.Head.Uid, (byte)slot));
        }
    }

    /// <summary>Upgrades the pitchers, best first, but keeps enough gold for the next upgrade of the user's own player.</summary>
    private void GrowPitchers()
    {
        var levels = tables.Get<SI2UpGradePitcherTBL>();
        CardBlock[] cards = Cards;
        CardBlock ace = cards[0];
        int saved = SavedGold + (ace.Level < levels.GetMaxLevel()
            ? tables.Get<SI2UpGradeBatterTBL>().GetUpgradeCost(ace.Grade, ace.Level)
            : tables.Get<SI2GradeUPBatterTBL>().GetGradeUpCost(ace.Grade));
        foreach (CardBlock card in cards.Where(card => IsPitcher(card) && card.Level < levels.GetMaxLevel())
            .OrderByDescending(card => card.Grade))
        {
            int missing = Math.Max(0, levels.GetUpgradeCardCount(card.Grade, card.Level) - card.Count);
            int price = levels.GetUpgradeCost(card.Grade, card.Level)
                + (missing * levels.GetUpgradeTrainingCost(card.Grade, card.Level));
            if (Gold - price >= saved && (missing == 0 || card.Grade >= LeastGradeToTrain))
            {
                if (missing > 0)
                {
                    _ledger.Pay(new R_TRAINING_PLAYER(card.Head.Uid, (byte)missing));
                }

                _ledger.Pay(new R_TEAMCARD_LEVELUP(card.Head.Uid));
            }
        }
    }
}
