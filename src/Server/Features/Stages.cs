namespace Longball.Server;

/// <summary>The stage map: progress, stars and their rewards.</summary>
internal static class Stages
{
    private const E_GAME_MODE Mode = E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE;
    private const byte Waiting = 1;
    private const byte Collected = 2;
    private const int StagesPerLevel = 10;
    private const int StarsPerReward = 10;
    private const int UidsPerLevel = 1000;
    private const int FirstStage = 1001;
    private const int LastStage = 10010;
    private const int StarsForIcon = 270;

    public static A_VXROAD_SELECT_LIST Progress(Call call, R_VXROAD_SELECT_LIST request)
    {
        Account player = call.Player;
        (byte level, byte stage) = Furthest(player);
        return new(
            0, level, stage, Occupations.HeldBySlot(call),
            [.. player.Stages.Select(entry => new StageBlock(entry.Key, entry.Value.BestScore, entry.Value.Stars))],
            [.. Enumerable.Range(1, SI2SingleStageTBL.LastLevel).Select(number => LevelRewards(player, number))],
            [.. Boosters.ForSale.Select(id => new BoosterStock(id, player.Boosters.GetValueOrDefault(id)))],
            Derby.Standing(call), [.. Derby.Ranking(call, call.Week).Top(3).Select(Blocks.Short)]);
    }

    public static A_VXROAD_GAME_START Start(Call call, R_VXROAD_GAME_START request)
    {
        SI_SINGLE_STAGE stage = call.Tables.Stage(request.TeamId);
        Refusal.Unless(stage.m_btLevel == request.Level && stage.m_btStage == request.Stage);
        Refusal.Unless(call.Tables.Goals(request.TeamId).m_btMode != SI_SINGLE_TEAM.RankingMode && IsOpen(call.Player, stage));
        return new(0, Games.Begin(call, Mode, stage.m_usTeamID, stage.m_btSingleStaminaCost, gold: 0));
    }

    [GameReport]
    public static A_VXROAD_GAME_END End(Call call, R_VXROAD_GAME_END report)
    {
        Refusal.Unless(Games.End(call, Mode, report.Score) == report.StageUid);
        Games.Tally(call, report.Score.Counts, report.Achievements);
        SINGLE_GOAL_CONDITION goals = call.Tables.Goals(report.StageUid).m_stCondition;
        bool[] met = [.. report.Missions.Select((done, i) => done != 0 && goals[i].Condition != 0
            && Games.Allows(report.Score, (E_SINGLE_GOAL_TYPE)goals[i].Condition, goals[i].Value))];
        return met.Contains(true)
            ? Clear(call, call.Tables.Stage(report.StageUid), met, report.Score.TotalScore)
            : Fail(call, report.StageUid, report.Score.TotalScore);
    }

    public static A_SINGLE_LEVEL_REWARD CollectStarReward(Call call, R_SINGLE_LEVEL_REWARD request)
    {
        Account player = call.Player;
        Refusal.Unless(request.Slot is >= 1 and <= 3 && LevelRewards(player, request.Level).States[request.Slot - 1] == Waiting);
        player.Claimed.Add(RewardName(request.Level, request.Slot));

        SINGLE_GROUP_REWARD_DATA level = call.Tables.Get<SI2SingleGroupRewardTBL>().GetData(request.Level);
        int[] rewardIds = [level.iReward10, level.iReward20, level.iReward30];
        SINGLE_GROUP_REWARD_SLOT[] slots =
            Refusal.UnlessFound(call.Tables.Get<SI2SingleGroupRewardDPTBL>().GetData(rewardIds[request.Slot - 1])).m_Slot;
        Balances before = player.Wallet.Totals;
        var loot = new Loot(call);
        Array.ForEach(slots, slot => Give(player, loot, slot));

        Wallet wallet = player.Wallet;
        int packageId =
            slots.FirstOrDefault(slot => slot.eDPType >= E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_PITCHER_PACKAGE).itemUID;
        Mailbox.ForwardRubies(player, before);
        return new(
            0, LevelRewards(player, request.Level), wallet.Gold, wallet.Gems, wallet.Gold - before.Gold,
            wallet.Gems - before.Gems,
            packageId, loot.Contents);
    }

    /// <summary>Whether a stage is open: the one before it is cleared, and the player has enough stars.</summary>
    public static bool IsOpen(Account player, SI_SINGLE_STAGE stage)
    {
        int before = stage.m_btStage > 1 ? stage.m_usTeamID - 1 : SI2SingleStageTBL.KeyOf(stage.m_btLevel - 1, StagesPerLevel);
        bool first = stage is { m_btLevel: <= 1, m_btStage: 1 };
        return player.Stars >= stage.m_usNeedGroupStar && (first || player.Stages.ContainsKey(before));
    }

    private static A_VXROAD_GAME_END Fail(Call call, int stageUid, int score)
    {
        if (call.Player.Stages.GetValueOrDefault(stageUid) is { } won)
        {
            call.Player.Stages[stageUid] = won with { BestScore = Math.Max(won.BestScore, score) };
        }

        // The first three lost games give their ticket back. It comes by letter, as the game ignores tickets in this answer.
        if (Enumerable.Range(1, 3).Any(loss => call.Player.Claimed.Add($"loss {loss}")))
        {
            call.Player.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.EarlyLoss, ItemIds.Tickets, 1);
        }

        return new() { Result = GameResult.NoGoalMet };
    }

    private static A_VXROAD_GAME_END Clear(Call call, SI_SINGLE_STAGE stage, bool[] met, int score)
    {
        Account player = call.Player;
        SI_SINGLE_TEAM team = call.Tables.Goals(stage.m_usTeamID);
        StageProgress before = player.Stages.GetValueOrDefault(stage.m_usTeamID) ?? new(0, new byte[met.Length]);
        byte pitcherPlaces = Occupations.ExtraPitcherSlots(player);
        StageProgress after =
            new(Math.Max(before.BestScore, score), [.. before.Stars.Select((had, i) => met[i] ? (byte)1 : had)]);
        player.Stages[stage.m_usTeamID] = after;

        bool firstClear = before.StarCount == 0;
        bool superClear = after.StarCount == met.Length && before.StarCount < met.Length;
        bool[] earned = [.. after.Stars.Select((star, i) => star != before.Stars[i]), superClear];
        int Earned(StarReward kind) =>
            team.Rewards.Where((reward, i) => earned[i] && reward.Kind == kind).Sum(reward => reward.Amount);

        int gold = stage.m_StageBonus + Earned(StarReward.Gold);
        byte firstCards = firstClear ? team.m_btFirstClearGiveCardCount : (byte)0;
        byte superCards = superClear ? team.m_btSuperClearGiveCardCount : (byte)0;
        player.Wallet.Add(gold, Earned(StarReward.Gems));
        TicketBlock tickets = player.Wallet.AddTickets(Earned(StarReward.Tickets), call.Now);
        Balances beforeCards = player.Wallet.Totals;
        new Loot(call).AddAceCards(firstCards + superCards);
        Mailbox.ForwardRubies(player, beforeCards);
        if (Growth.IsAceFinished(call))
        {
            firstCards = superCards = 0;
        }

        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_SINGLE_LEVEL_OPEN, firstClear ? 1 : 0);
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_GROUP_STAR, after.StarCount - before.StarCount);
        if (Occupations.ExtraPitcherSlots(player) > pitcherPlaces)
        {
            player.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.PitcherPlace, ItemIds.Tickets, 1);
        }

        Mailbox.SendIcon(player, Feat.LastStage, player.Stages.ContainsKey(LastStage));
        Mailbox.SendIcon(player, Feat.Stars, player.Stars >= StarsForIcon);

        (byte lastLevel, byte lastStage) = Furthest(player);
        return new(
            0, stage.m_btLevel, stage.m_btStage, lastLevel, lastStage, gold, Earned(StarReward.Gems), Earned(StarReward.Tickets),
            player.Wallet.Gold, player.Wallet.Gems, tickets.Count, stage.m_usTeamID,
            [.. earned.Select(Convert.ToByte)], after.Stars,
            after.BestScore, firstCards, superCards, LevelRewards(player, stage.m_btLevel));
    }

    private static void Give(Account player, Loot loot, SINGLE_GROUP_REWARD_SLOT slot)
    {
        switch (slot.eDPType)
        {
            case E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_GOLD:
                player.Wallet.Add(gold: slot.itemCount);
                break;
            case E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_GEM:
                player.Wallet.Add(gems: slot.itemCount);
                break;
            case E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_ACE_CARD:
                loot.AddAceCards(slot.itemCount);
                break;
            case E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_PITCHER_PACKAGE or E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_EQUIP_PACKAGE:
                loot.Open(slot.itemUID);
                break;
        }
    }

    private static (byte Level, byte Stage) Furthest(Account player)
    {
        int uid = player.Stages.Keys.DefaultIfEmpty(FirstStage).Max();
        return ((byte)(uid / UidsPerLevel), (byte)(uid % UidsPerLevel));
    }

    private static string RewardName(int level, int slot) => $"stars {level}-{slot}";

    private static LevelRewardBlock LevelRewards(Account player, int level)
    {
        int stars = player.Stages.Where(entry => entry.Key / UidsPerLevel == level).Sum(entry => entry.Value.StarCount);
        return new((byte)level, [State(1), State(2), State(3)]);

        byte State(int slot)
        {
            if (player.Claimed.Contains(RewardName(level, slot)))
            {
                return Collected;
            }

            return stars >= slot * StarsPerReward ? Waiting : (byte)0;
        }
    }
}
