namespace Longball.Server;

/// <summary>Moving, growing and releasing cards.</summary>
internal static class Growth
{
    private const int PointsPerLevel = 5;
    private const int PointsPerGrade = 10;
    private const int Reserve = (int)NMPLAYER_STAT.E_RESERVE;

    /// <summary>Replaces a pitcher in the rotation. If he holds a stage won in battle, the new pitcher takes it over.</summary>
    public static A_TEAMCARD_SWAP Swap(Call call, R_TEAMCARD_SWAP request)
    {
        Account player = call.Player;
        Card leaving = player.Card(request.FirstUid);
        Card coming = player.Card(request.SecondUid);
        Refusal.Unless(leaving.Place == PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER
            && coming.Place == PLAYERCARD_SLOT_TYPE.ePCT_INVEN);
        byte place = Blocks.Order(player, leaving);
        Refusal.Unless(place <= Occupations.ExtraPitcherSlots(player), SwapResult.PlaceClosed);
        int first = player.Cards.IndexOf(leaving);
        int second = player.Cards.IndexOf(coming);
        player.Cards[first] = coming;
        player.Cards[second] = leaving;
        (leaving.Place, coming.Place) = (coming.Place, leaving.Place);
        Occupations.HandOver(call, place, leaving, coming);
        return new(
            (byte)coming.Place, leaving.Uid, (byte)leaving.Place, coming.Uid, request.ChangeType, 0,
            Blocks.Order(player, leaving), (byte)leaving.Position, Blocks.Order(player, coming), (byte)coming.Position);
    }

    public static A_TRAINING_PLAYER Train(Call call, R_TRAINING_PLAYER request)
    {
        Account player = call.Player;
        Card card = player.Card(request.CardUid);
        var table = call.Tables.Get<SI2UpGradePitcherTBL>();
        Refusal.Unless(card != player.Ace && request.Copies > 0);
        Refusal.Unless(
            card.Spares + request.Copies <= table.GetUpgradeCardCount(card.Grade, card.Level), GrowthResult.NoCopyMissing);
        long price = (long)request.Copies * table.GetUpgradeTrainingCost(card.Grade, card.Level);
        player.Pay(SHOP_SELL_TYPE.E_GOLD, price, GrowthResult.TrainingTooDear);
        card.Spares += request.Copies;
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_P_TRAINING);
        return new(0, card.Uid, request.Copies, player.Wallet.Gold, player.Wallet.RankBalls);
    }

    public static object LevelUp(Call call, R_TEAMCARD_LEVELUP request)
    {
        Account player = call.Player;
        Card card = player.Card(request.CardUid);
        bool ace = card == player.Ace;
        IUpgradeTable table = ace ? call.Tables.Get<SI2UpGradeBatterTBL>() : call.Tables.Get<SI2UpGradePitcherTBL>();
        int copies = table.GetUpgradeCardCount(card.Grade, card.Level);
        Refusal.Unless(card.Level < table.GetMaxLevel() && card.Spares >= copies, GrowthResult.NotReady);
        player.Pay(SHOP_SELL_TYPE.E_GOLD, table.GetUpgradeCost(card.Grade, card.Level), GrowthResult.NotEnoughGold);
        card.Spares -= copies;
        card.Level++;
        player.Tally(ace ? E_ACHIEVEMENT_CONDITION_TYPE.E_B_LEVEL_UP : E_ACHIEVEMENT_CONDITION_TYPE.E_P_LEVEL_UP);
        Mailbox.SendIcon(player, Feat.FinishedAce, IsAceFinished(call));
        ExchangeNeedlessCards(call);
        return ace
            ? new A_TEAM_ACECARD_LEVELUP(
                0, card.Level, AddToReserve(card, PointsPerLevel), card.Uid, card.Spares, player.Wallet.Gold)
            : new A_TEAMCARD_LEVELUP(0, card.Level, card.Uid, card.Spares, player.Wallet.Gold);
    }

    public static A_TEAMCARD_GRADEUP GradeUp(Call call, R_TEAMCARD_GRADEUP request)
    {
        Account player = call.Player;
        Card ace = player.Ace;
        Refusal.Unless(
            request.CardUid == ace.Uid && ace.Grade < SharedRules.TopAceGrade && IsAceAtTopLevel(call), GrowthResult.NotReady);
        int price = call.Tables.Get<SI2GradeUPBatterTBL>().GetGradeUpCost(ace.Grade);
        player.Pay(SHOP_SELL_TYPE.E_GOLD, price, GrowthResult.NotEnoughGold);
        ace.Grade++;
        ace.Level = 1;
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_B_GRADE_UP);
        return new(
            0, ace.Uid, ace.Grade, (ushort)Blocks.Spares(ace), player.Wallet.Gold, player.Wallet.Gems,
            AddToReserve(ace, PointsPerGrade));
    }

    /// <summary>Releases a card. Pays for its spare copies and those used in upgrades. Refuses cards of grade Icon.</summary>
    public static A_EMIT_PLAYER Release(Call call, R_EMIT_PLAYER request)
    {
        Account player = call.Player;
        Card card = player.Card(request.CardUid);
        Refusal.Unless(card.Place == PLAYERCARD_SLOT_TYPE.ePCT_INVEN && card.Grade <= NM_DP_PACK_INFO.Grades);
        var table = call.Tables.Get<SI2UpGradePitcherTBL>();
        int copies = card.Spares + Enumerable.Range(1, card.Level - 1).Sum(level => table.GetUpgradeCardCount(card.Grade, level));
        player.Wallet.Add(gold: copies * call.Tables.Get<SI2GradeUPBatterTBL>().GetEmitCost(card.Grade));
        player.Cards.Remove(card);
        return new(0, card.Uid, player.Wallet.Gold);
    }

    public static A_ACECARD_STAT_REDISTRIBUTE SharePoints(Call call, R_ACECARD_STAT_REDISTRIBUTE request)
    {
        Card ace = call.Player.Ace;
        NM_PLAYER_CARD_BASE row = Refusal.UnlessFound(call.Tables.Get<SI2PlayerBaseTBL>().GetPlayerCardBase((uint)ace.TableId));
        Refusal.Unless(request.CardUid == ace.Uid && request.Added.Sum(points => points) == ace.Points[Reserve]);
        foreach ((int stat, ushort added) in request.Added[..Reserve].Index().Where(entry => entry.Item > 0))
        {
            Refusal.Unless(SharedRules.PointGoals.TryGetValue((NMPLAYER_STAT)stat, out E_ACHIEVEMENT_CONDITION_TYPE goal));
            Refusal.Unless(ace.Points[stat] + added <= row.PointsToFull((NMPLAYER_STAT)stat));
            ace.Points[stat] += added;
            call.Player.Tally(goal, added);
        }

        ace.Points[Reserve] = request.Added[Reserve];
        return new(0, ace.Uid, ace.Points);
    }

    public static A_TEAMCARD_STAT_REDISTRIBUTE_RESET TakePointsBack(Call call, R_TEAMCARD_STAT_REDISTRIBUTE_RESET request)
    {
        Account player = call.Player;
        Card ace = player.Ace;
        Refusal.Unless(request.CardUid == ace.Uid);
        call.Pay(E_CUSTOMIZE_PRICE_ITEM.eCPI_STAT_RESET, GrowthResult.NotEnoughGold);
        ace.Points = [.. new ushort[Reserve], (ushort)ace.Points.Sum(points => points)];
        return new(0, ace.Uid, player.Wallet.Gold, player.Wallet.Gems, ace.Points);
    }

    /// <summary>Pays gold for spare copies of the user's own player if he cannot grow any more.</summary>
    public static void ExchangeNeedlessCards(Call call)
    {
        Card ace = call.Player.Ace;
        if (ace.Spares > 0 && IsAceFinished(call))
        {
            long gold = (long)ace.Spares * SharedRules.GoldForNeedlessAceCard;
            call.Player.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.AceCards, ItemIds.Gold, gold);
            ace.Spares = 0;
        }
    }

    public static bool IsAceFinished(Call call) => call.Player.Ace.Grade >= SharedRules.TopAceGrade && IsAceAtTopLevel(call);

    private static bool IsAceAtTopLevel(Call call) =>
        call.Player.Ace.Level >= call.Tables.Get<SI2UpGradeBatterTBL>().GetMaxLevel();

    private static RaisedStat AddToReserve(Card ace, ushort points)
    {
        ace.Points[Reserve] += points;
        return new(Reserve + 1, ace.Points[Reserve]);
    }
}
