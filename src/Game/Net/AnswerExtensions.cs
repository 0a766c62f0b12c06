namespace Longball.Game.Net;

/// <summary>Copies the blocks that many answers share into the game's records.</summary>
public static class AnswerExtensions
{
    /// <summary>Sets the given totals and leaves the others as they are. The top bar updates itself.</summary>
    public static void SetBalances(
        this SD_GAME_ACCOUNT_INFO account, int? gold = null, int? gems = null, int? rubies = null, int? rankBalls = null)
    {
        account.GOLD = (uint?)gold ?? account.GOLD;
        account.CASH = (uint?)gems ?? account.CASH;
        account.m_Ruby = (uint?)rubies ?? account.m_Ruby;
        account.m_RB = (uint?)rankBalls ?? account.m_RB;
    }

    public static void SetBalances(this SD_GAME_ACCOUNT_INFO account, Balances totals) =>
        account.SetBalances(totals.Gold, totals.Gems, totals.Rubies, totals.RankBalls);

    /// <summary>Sets the totals of the currencies that a talent was paid with.</summary>
    public static void SetBalances(this SD_GAME_ACCOUNT_INFO account, TalentBlock talent)
    {
        (TalentMoney spent, TalentMoney totals) = (talent.Spent, talent.Totals);
        account.SetBalances(
            spent.Gold > 0 ? totals.Gold : null, spent.Gems > 0 ? totals.Gems : null, spent.Rubies > 0 ? totals.Rubies : null,
            spent.RankBalls > 0 ? totals.RankBalls : null);
    }

    public static void SetTickets(this SD_GAME_ACCOUNT_INFO account, TicketBlock tickets)
    {
        account.PLAY_TICKET = (uint)tickets.Count;
        account.PLAY_TICKET_RECHARGE_SEC = tickets.RechargeSeconds;
    }

    /// <summary>
    /// Converts a package's card to the form of the card list. Leaves out the level stats, which a new card does not have.
    /// </summary>
    public static CardBlock ToCardBlock(this PackageCard card) => new(
        card.Head, card.SkillPoints, card.RemainAP, card.StatChanges, card.Level, card.Count, card.Exp, card.Grade,
        card.GradeExp, card.Order, card.Position, card.Stamina, card.Condition, 0, card.LastStat, card.RestCount, []);

    /// <summary>Converts a package's item to one of the inventory.</summary>
    public static ItemBlock ToItemBlock(this PackageItem item) => new(
        item.Uid, item.TableId, item.Grade, item.Level, item.LevelExp, item.OptionType, item.OptionValue, 0, 0, 0,
        item.Training, item.Count, 0, item.Duration, item.ExpireTime);

    public static ItemBlock ToItemBlock(this A_MAIL_RECV_ITEM item) => new()
    {
        Uid = item.ItemUid,
        TableId = item.ItemTableId,
        Grade = item.Grade,
        Level = item.Level,
        LevelExp = item.LevelExp,
        OptionType = item.OptionType,
        OptionValue = item.OptionValue,
        Training = [],
        Count = item.Count,
    };

    public static MAKE_PLAYERCARD_INFO ToInfo(this A_MAIL_RECV_PLAYER_CARD card, uint teamKey, uint teamTableId) => new()
    {
        m_CardType = (PLAYERCARD_SLOT_TYPE)card.CardType,
        m_CardUID = (uint)card.CardUid,
        m_TblCardID = (uint)card.CardTableId,
        m_TeamDBKey = teamKey,
        m_TeamTableUID = teamTableId,
        m_Grade = KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase((uint)card.CardTableId)?.m_Grade ?? 1,
        m_Level = card.Level,
        m_CardCount = (ushort)card.Count,
        m_BattingOrder = card.Order,
        m_DefPosition = (DEF_POSITION)card.Position,
        m_Condition = card.Condition,
        m_RestCount = card.RestCount,
    };
}
