namespace Longball.Server;

/// <summary>The box that collects the gold of held stages.</summary>
internal static class GoldBox
{
    public static A_VEXIL_GOLDBOX_INFO Look(Call call, R_VEXIL_GOLDBOX_INFO request)
    {
        Account player = call.Player;
        Fill(call, player);
        return new(0, player.GoldBoxLevel, RowOf(call, player).nMaxGold, (int)player.GoldBoxGold);
    }

    public static A_VEXIL_GOLDBOX_RECV Empty(Call call, R_VEXIL_GOLDBOX_RECV request)
    {
        Account player = call.Player;
        Fill(call, player);
        player.Wallet.Add(gold: (int)player.GoldBoxGold);
        player.GoldBoxGold %= 1;
        return new(0, player.Wallet.Gold);
    }

    public static A_VEXIL_GOLDBOX_UPGRADE Enlarge(Call call, R_VEXIL_GOLDBOX_UPGRADE request)
    {
        Account player = call.Player;
        Refusal.Unless(player.GoldBoxLevel + 1 < call.Tables.Get<SI2SafeBoxTBL>().Rows.Count);
        Fill(call, player);
        SAFEBOX_DATA box = RowOf(call, player);
        bool inGold = box.btMoneyType == SHOP_SELL_TYPE.E_GOLD;
        int gems = player.Pay(box.btMoneyType, box.nPrice, inGold ? GoldBoxResult.NotEnoughGold : GoldBoxResult.NotEnoughGems);
        player.GoldBoxLevel++;
        return new(0, player.GoldBoxLevel, RowOf(call, player).nMaxGold, gems, player.Wallet.Gold, player.Wallet.Gems);
    }

    /// <summary>Ends a player's hold on a stage. Adds its last income to his gold box, and sends him a letter.</summary>
    public static void Lose(Call call, Account owner, int stageUid)
    {
        if (owner.Holdings.FindIndex(held => held.StageUid == stageUid && held.LastsAt(call.Now)) is >= 0 and var lost)
        {
            owner.Holdings[lost] = owner.Holdings[lost] with { Until = call.Now };
        }

        Fill(call, owner);
        owner.Holdings.RemoveAll(held => held.StageUid == stageUid);
    }

    /// <summary>Adds the unpaid income to the gold box, and sends letters about lost stages.</summary>
    public static void Fill(Call call, Account owner)
    {
        foreach (Holding held in owner.Holdings.Where(held => !held.IsLost))
        {
            SI_SINGLE_STAGE stage = call.Tables.Stage(held.StageUid);
            DateTimeOffset upTo = held.Until < call.Now ? held.Until : call.Now;
            if (upTo > held.PaidUpTo)
            {
                double income = (upTo - held.PaidUpTo).TotalHours * stage.m_NeedGold * SharedRules.HourlyShareOfFee;
                owner.GoldBoxGold = Math.Min(owner.GoldBoxGold + income, RowOf(call, owner).nMaxGold);
                held.Earned += income;
                held.PaidUpTo = upTo;
            }

            if (held.Until <= call.Now)
            {
                held.IsLost = true;
                owner.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.StageLost(stage), ItemIds.Tickets, 1);
            }
        }
    }

    private static SAFEBOX_DATA RowOf(Call call, Account owner) => call.Tables.Get<SI2SafeBoxTBL>().GetData(owner.GoldBoxLevel);
}
