namespace Longball.Server;

/// <summary>Letters and their gifts.</summary>
internal static class Mailbox
{
    // The pay for the versus wins of a week.
    private const int MostPaidWins = 10;
    private const int RubiesPerWin = 20;
    private const int RankBallsPerWin = 2;

    // The contents of the Monday Letter, by the worst rank that gets them. Rank 0: the player has not played the derby.
    private static readonly (int Rank, int Rubies, int RankBalls)[] s_mondayGifts =
        [(0, 0, 0), (3, 600, 15), (15, 400, 10), (50, 250, 8), (120, 150, 6), (210, 100, 4), (int.MaxValue, 50, 2)];

    /// <summary>Returns a page of letters, without the hours that remain, as letters never expire.</summary>
    public static A_MAIL_LIST List(Call call, R_MAIL_LIST request)
    {
        List<Mail> mails = call.Player.Mails;
        IEnumerable<Mail> page =
            mails.AsEnumerable().Reverse().Skip((request.Page - 1) * request.PageSize).Take(request.PageSize);
        return new(0, request.Page, mails.Count,
            [.. page.Select(mail =>
                new MailBlock(mail.Uid, (byte)mail.Type, mail.Title, mail.ItemId, mail.Count, mail.Detail, RemainHours: 0))]);
    }

    /// <summary>Takes a letter's gift, as the server has stored it, whatever the request claims.</summary>
    public static object Receive(Call call, R_MAIL_RECV request)
    {
        Account player = call.Player;
        Mail mail = Refusal.UnlessFound(player.Mails.Find(mail => mail.Uid == request.MailUid), MailResult.NoSuchMail);
        player.Mails.Remove(mail);
        SI_ITEM gift = call.Tables.Item(mail.ItemId);
        if (gift.m_Type == ITEM_TYPE2.E_CONSUMABLE_ITEM)
        {
            return mail.ItemId == ItemIds.MondayLetter ? OpenMondayLetter(player, mail) : OpenPackage(call, mail);
        }

        return gift.CheckEquipItem()
            ? new A_MAIL_RECV_ITEM(
                Result: 0, request.ReceiveAll, mail.Uid, player.AddItem(mail.ItemId).Uid, mail.ItemId, gift.m_Grade,
                Level: 0, LevelExp: 0, OptionType: 0, OptionValue: 0, Count: 1)
            : TakeMoney(call, mail, gift.m_Type) with { ReceiveAll = request.ReceiveAll };
    }

    public static void SendIcon(Account player, Feat feat, bool achieved)
    {
        if (achieved && player.Claimed.Add($"icon {feat}"))
        {
            player.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.Icon, Icons.LetterOf(feat), 1);
        }
    }

    /// <param name="rank">The rank in the derby; 0 if there is none.</param>
    public static void SendMondayLetter(Account player, int rank, int versusWins) => player.SendMail(
        E_MAIL_TYPE.WITH_RESERVATIONS, rank == 0 ? Letters.VersusWins : Letters.Season, ItemIds.MondayLetter, 1, rank,
        Math.Min(versusWins, MostPaidWins));

    /// <summary>Moves rubies that were just won into a letter, as the answer has no field for them.</summary>
    public static void ForwardRubies(Account player, Balances before)
    {
        if (player.Wallet.Rubies - before.Rubies is > 0 and int rubies)
        {
            player.Wallet.Add(rubies: -rubies);
            player.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.Surplus, ItemIds.Rubies, rubies);
        }
    }

    private static A_MAIL_RECV_CASH_AND_GOLD TakeMoney(Call call, Mail mail, ITEM_TYPE2 kind)
    {
        Refusal.Unless(kind is ITEM_TYPE2.E_GOLD or ITEM_TYPE2.E_GEM or ITEM_TYPE2.E_RUBY or ITEM_TYPE2.E_STAMINA);
        Wallet wallet = call.Player.Wallet;
        int Of(ITEM_TYPE2 currency) => kind == currency ? mail.Count : 0;
        wallet.Add(Of(ITEM_TYPE2.E_GOLD), Of(ITEM_TYPE2.E_GEM), Of(ITEM_TYPE2.E_RUBY));
        return new(
            Result: 0, ReceiveAll: 0, AddedGold: Of(ITEM_TYPE2.E_GOLD), AddedGems: Of(ITEM_TYPE2.E_GEM),
            AddedRubies: Of(ITEM_TYPE2.E_RUBY), AddedTickets: Of(ITEM_TYPE2.E_STAMINA), mail.Uid,
            wallet.Gold, wallet.Gems, wallet.Rubies, wallet.AddTickets(Of(ITEM_TYPE2.E_STAMINA), call.Now).Count);
    }

    private static A_MAIL_RECV_PACKAGE OpenPackage(Call call, Mail mail)
    {
        var loot = new Loot(call);
        for (int i = 0; i < mail.Count; i++)
        {
            loot.Open(mail.ItemId);
        }

        Wallet wallet = call.Player.Wallet;
        return new(
            Result: 0, ReceiveAll: 0, mail.Uid, wallet.Gold, wallet.Gems, wallet.Rubies, GoldLeftOut: 0, loot.Contents);
    }

    private static A_MAIL_RECV_SET_PACKAGE OpenMondayLetter(Account player, Mail mail)
    {
        (_, int rubies, int rankBalls) = s_mondayGifts.First(gift => mail.Detail <= gift.Rank);
        var added = new Balances(0, 0, rubies + (mail.Wins * RubiesPerWin), rankBalls + (mail.Wins * RankBallsPerWin));
        player.Wallet.Add(added);
        return new(
            Result: 0, ReceiveAll: 0, mail.Uid, player.Wallet.Totals, GoldLeftOut: 0, added, Contents: default);
    }
}
