namespace Longball.Server;

/// <summary>Boosts for all players of a nation.</summary>
internal static class Buffs
{
    public static A_BUFF_NATION_SELECT_LIST List(Call call, R_BUFF_NATION_SELECT_LIST request)
    {
        NationBuffBlock[] running = Running(call);
        return new(0, running, [], [.. call.Player.Hearts.Where(heart => running.Any(buff => buff.Issue == heart.Issue))]);
    }

    public static A_BUFF_NATION_BUY Buy(Call call, R_BUFF_NATION_BUY request)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(request.ItemId, BuffResult.NoSuchProduct, SHOP_PRODUCT_TYPE2.E_NATION_BUFF);
        SI_ITEM item = call.Tables.Item(product.m_ItemUID);
        NMBuffData row = Refusal.UnlessFound(
            call.Tables.Get<SI2BuffTBL>().GetData((int)item.m_EffectCondition), BuffResult.NoSuchProduct);
        Refusal.Unless(Running(call).Length == 0, BuffResult.AlreadyRunning);
        Balances before = player.Wallet.Totals;
        bool inGold = product.m_MoneyType == SHOP_SELL_TYPE.E_GOLD;
        int gems = player.Pay(product, inGold ? BuffResult.NotEnoughGold : BuffResult.NotEnoughGems);

        int issue = call.Accounts.Lists.From(ListId.Boosts).FirstOrDefault().Score + 1;
        int seconds = row.LengthFrom(item);
        player.OlderBuffs = [.. player.Buffs.Where(old => old.Until > call.Now)];
        player.Buff = new(issue, row.m_Index, player.Nation, call.Now.AddSeconds(seconds));
        var news = new N_BROAD_CAST(
            issue, (byte)E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_NATION_BUFF, issue, row.m_Index, player.UserIndex, seconds,
            player.EmblemItemId, player.Nation, player.TeamName, StartMinute: player.Nation, 0);
        call.News.Add((news, player.Nation));
        (int gold, _, int rubies, _) = player.Wallet.Totals;
        return new(0, request.ItemId, new(before.Gold - gold, gems, before.Rubies - rubies, player.Wallet.Gems, gold, rubies));
    }

    public static A_SOCIAL_ADD GiveHeart(Call call, R_SOCIAL_ADD request)
    {
        HeartBlock heart = request.Heart;
        NationBuffBlock[] running = Running(call);
        Refusal.Unless(running.Any(buff => buff.Issue == heart.Issue && buff.Buff.UserIndex == heart.TargetUserIndex));
        List<HeartBlock> given = call.Player.Hearts;
        int before = given.Count(old => old.Issue == heart.Issue && old.Heart != 0);
        given.RemoveAll(old => old.Issue == heart.Issue || !running.Any(buff => buff.Issue == old.Issue));
        given.Add(heart);
        if (heart.TargetUserIndex != call.UserIndex)
        {
            Hearts.Add(call, heart.TargetUserIndex, (heart.Heart == 0 ? 0 : 1) - before);
        }

        return new(0, heart);
    }

    /// <summary>Returns the table id of a player's boost: one bought for his nation, else the Saturday gift; 0 if none.</summary>
    public static int Of(Call call, Account player) => Running(call, player).FirstOrDefault().Buff.TableId;

    private static NationBuffBlock[] Running(Call call) => Running(call, call.Player);

    /// <summary>Returns the boosts that run for a player. He can buy one for his nation only while there are none.</summary>
    private static NationBuffBlock[] Running(Call call, Account player) =>
        call.Accounts.Find(ListId.BoostsOf(player.Nation)) is { } buyer
        && buyer.Buffs.Last(buff => buff.Nation == player.Nation) is var latest && latest.Until > call.Now
            ? [Block(call, latest, Blocks.Row(buyer.UserIndex, buyer.Nameplate, 0)), .. SaturdayGift(call, player)]
            : SaturdayGift(call, player);

    /// <summary>
    /// On Saturdays, one of the computer's clubs gives a boost that ends at midnight. A team gets none on the day on which it
    /// was founded.
    /// </summary>
    private static NationBuffBlock[] SaturdayGift(Call call, Account player)
    {
        if (call.Now.DayOfWeek != DayOfWeek.Saturday || call.Day == player.FoundedDay)
        {
            return [];
        }

        NMBuffData[] boosts = [.. call.Tables.Get<SI2BuffTBL>().Rows.Where(row => row.m_eType == enumBuffGroupType.nation)];
        NMBuffData row = boosts[call.Week % boosts.Length];
        int length = row.LengthFrom(call.Tables.Item((int)row.m_ItemID));
        if (call.SecondsToMidnight > length)
        {
            return [];
        }

        var buff = new Buff(call.Day, row.m_Index, player.Nation, call.Now.AddSeconds(call.SecondsToMidnight));
        return [Block(call, buff, Rivals.Row(call.Tables, new(call.Week % Rivals.Count, 0)))];
    }

    /// <summary>Returns how long a boost lasts, in seconds.</summary>
    public static int Duration(TBLManager2 tables, Buff buff) =>
        tables.Get<SI2BuffTBL>().GetData(buff.TableId) is { } row ? row.LengthFrom(tables.Item((int)row.m_ItemID)) : 0;

    private static NationBuffBlock Block(Call call, Buff buff, RankRow buyer) => new(
        buff.Issue, (short)buff.Nation,
        new(buff.TableId, buyer.UserIndex, buyer.EmblemItemId, buyer.TeamName, "", "", call.SecondsUntil(buff.Until)));
}
