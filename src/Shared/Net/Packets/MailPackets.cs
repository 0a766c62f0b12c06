/*
 * Defines the messages for reading the mailbox page by page and for taking the gift out of a
 * letter. A request to take a gift repeats the item id, count and grade table id that MailBlock
 * lists beside the letter's Uid. One of six answer types comes back, so a handler must be ready
 * for each of them.
 */
namespace Longball.Game.Net;

/// <summary>Asks for a page of the mailbox, counted from 1.</summary>
[Packet] public readonly record struct R_MAIL_LIST(byte Page, byte PageSize);
[Packet] public readonly record struct A_MAIL_LIST(byte Result, byte Page, int Total, MailBlock[] Mails);

/// <summary>A new letter has arrived.</summary>
[Packet] public readonly record struct E_NEW_MAIL(byte Unused = 0);

/// <summary>A letter and its gift.</summary>
public readonly record struct MailBlock(
    int Uid, byte Type, string Title, int ItemId, int ItemCount, int RandomGradeTableId, ushort RemainHours);

/// <summary>
/// Takes a letter's gift. The type of the answer depends on the gift; <see cref="A_MAIL_RECV"/> means a refusal.
/// </summary>
[AlsoAnsweredBy(
    typeof(A_MAIL_RECV_CASH_AND_GOLD), typeof(A_MAIL_RECV_ITEM), typeof(A_MAIL_RECV_PLAYER_CARD), typeof(A_MAIL_RECV_PACKAGE),
    typeof(A_MAIL_RECV_SET_PACKAGE))]
[Packet]
public readonly record struct R_MAIL_RECV(
    byte ReceiveAll, int MailUid, int ItemId, int ItemCount, int RandomGradeTableId);
/// <summary>
/// Holds no MailUid, so the answer alone does not tell which letter was refused. MailResult names
/// the codes, such as 2 for full storage.
/// </summary>
[Packet] public readonly record struct A_MAIL_RECV(byte Result, [Always] byte ReceiveAll);
[Packet]
public readonly record struct A_MAIL_RECV_CASH_AND_GOLD(
    byte Result, [Always] byte ReceiveAll, int AddedGold, int AddedGems, int AddedRubies, int AddedTickets, int MailUid,
    int Gold, int Gems, int Rubies, int Tickets);
[Packet]
public readonly record struct A_MAIL_RECV_ITEM(
    byte Result, [Always] byte ReceiveAll, int MailUid, [Gap(4)] int ItemUid, int ItemTableId, byte Grade, byte Level,
    int LevelExp, byte OptionType, byte OptionValue, int Count);
/// <summary>
/// CardType, CardUid and CardTableId match the start of CardHead, but no skills follow.
/// </summary>
[Packet]
public readonly record struct A_MAIL_RECV_PLAYER_CARD(
    byte Result, [Always] byte ReceiveAll, int MailUid, [Gap(4)] byte CardType, int CardUid, int CardTableId, byte Order,
    byte Position, byte Level, short Count, byte Condition, [Gap(4)] byte RestCount);
[Packet]
public readonly record struct A_MAIL_RECV_PACKAGE(
    byte Result, [Always] byte ReceiveAll, int MailUid, int Gold, int Gems, int Rubies, int GoldLeftOut,
    [Gap(4)] PackageContents Contents);
/// <summary>
/// Totals comes before Added, the reverse of A_MAIL_RECV_CASH_AND_GOLD. Both are Balances, so the
/// compiler does not notice if they are swapped.
/// </summary>
[Packet]
public readonly record struct A_MAIL_RECV_SET_PACKAGE(
    byte Result, [Always] byte ReceiveAll, int MailUid, Balances Totals, int GoldLeftOut, [Gap(4)] Balances Added,
    PackageContents Contents);
