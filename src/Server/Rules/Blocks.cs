namespace Longball.Server;

/// <summary>Converts accounts to the blocks that packets contain.</summary>
internal static class Blocks
{
    public const byte NormalCondition = 2;
    private const byte FullStamina = 100;

    // Must not be 0, or PlayerCard.IsPossibleAction would be true for every card above level 1.
    private const ushort StatChanges = 1;

    public static short Spares(Card card) => (short)Math.Min(card.Spares, short.MaxValue);

    public static byte Order(Account owner, Card card) => card.Place == PLAYERCARD_SLOT_TYPE.ePCT_INVEN
        ? (byte)0
        : (byte)owner.Cards.TakeWhile(other => other != card).Count(other => other.Place == card.Place);

    public static CardBlock Own(Account owner, Card card) => new(
        Head(card), SkillPoints: [], RemainAP: 0, StatChanges, card.Level, Spares(card), Exp: 0, card.Grade, GradeExp: 0,
        Order(owner, card), (byte)card.Position, FullStamina, NormalCondition, BData: 0, LastStat: 1, RestCount: 0, Points(card));

    public static PackageCard Drawn(Account owner, Card card, int added, int over) => new(
        Head(card), SkillPoints: [], RemainAP: 0, StatChanges, card.Level, Spares(card), Added: (short)added,
        OverCount: (short)over, Exp: 0, card.Grade, GradeExp: 0, Order(owner, card), (byte)card.Position, FullStamina,
        NormalCondition, LastStat: 1, RestCount: 0);

    public static ItemBlock Own(TBLManager2 tables, Item item) => new()
    {
        Uid = item.Uid,
        TableId = item.TableId,
        Grade = tables.Item(item.TableId).m_Grade,
        Container = (byte)item.Container,
        EquipSlot = item.Container == EQUIP_ITEM_CONTAINER_TYPE.E_INVEN ? (byte)0 : (byte)tables.Item(item.TableId).m_EquipType,
        Count = 1,
    };

    public static PackageItem Drawn(TBLManager2 tables, Item item) =>
        new() { Uid = item.Uid, TableId = item.TableId, Count = 1, Grade = tables.Item(item.TableId).m_Grade };

    /// <summary>A team as other players see it: the cards that play, and the gear that is worn.</summary>
    public static TeamBlock Team(TBLManager2 tables, Account team) => new(
        new TeamHead(team.UserIndex, team.UserIndex, team.UserIndex, team.TeamName, team.TeamLevel),
        team.Trophies, team.Nation, team.Ace.TableId, team.Streak,
        [.. from card in team.Cards
            where card.Place != PLAYERCARD_SLOT_TYPE.ePCT_INVEN
            let look = card == team.Ace ? team.AceLook : Outfitter.DefaultLook(tables, card.TableId)
            select new OtherCardBlock(
                Head(card), PositionSkills: [], card.Level, card.Grade, Order(team, card), (byte)card.Position, BData: 0,
                NormalCondition, Points(card), look)],
        [.. from item in team.Items
            where item.Container != EQUIP_ITEM_CONTAINER_TYPE.E_INVEN
            let own = Own(tables, item)
            select new OtherItemBlock(
                own.Uid, own.TableId, own.Grade, Level: 0, OptionType: 0, OptionValue: 0, own.Container, own.EquipSlot,
                EquipCardUid: 0, Count: 1, Duration: 0, ExpireTime: 0)]);

    public static LineupBlock Lineup(TBLManager2 tables, Account team)
    {
        TeamBlock block = Team(tables, team);
        return new(block.Head, block.Nation, block.AceTableId, block.Cards, block.Items);
    }

    /// <summary>Returns a row of a ranking, still without its rank.</summary>
    public static RankRow Row(int userIndex, Nameplate team, int score) =>
        new(userIndex, Rank: 0, score, team.TeamName, team.Nation, TeamIndex: userIndex, team.EmblemItemId, Hearts: 0,
            team.AceGrade, team.AceLevel);

    public static ShortRankRow Short(RankRow row) =>
        new(row.UserIndex, row.Rank, row.BestScore, row.TeamName, row.Nation, row.TeamIndex, row.AceGrade, row.AceLevel);

    private static CardHead Head(Card card) => new((byte)card.Place, card.Uid, card.TableId, card.Skills);

    private static LevelStatBlock[] Points(Card card) =>
        [.. card.Points.Select((value, stat) => new LevelStatBlock((ushort)(stat + 1), value)).Where(block => block.Value > 0)];
}
