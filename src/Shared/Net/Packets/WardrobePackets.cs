namespace Longball.Game.Net;

/// <summary>Puts on a piece of gear.</summary>
[Packet] public readonly record struct R_ITEM_EQUIP([Gap(4)] int ItemUid, byte Slot, bool Unused = false);
[Packet]
public readonly record struct A_ITEM_EQUIP(
    byte Result, [Always] int TakenOffUid, [Always, Gap(4)] int ItemUid, [Always] byte Slot, [Always] ushort Padding = 0);

/// <summary>Sells a piece of gear that is not worn.</summary>
[Packet] public readonly record struct R_ITEM_SELL(int ItemUid);
[Packet] public readonly record struct A_ITEM_SELL(byte Result, int ItemUid, [Gap(4)] int Gold);

/// <summary>Chooses the team's emblem.</summary>
[Packet] public readonly record struct R_EMBLEM_ITEM_EQUIP(int ItemUid);
[Packet] public readonly record struct A_EMBLEM_ITEM_EQUIP(int ItemUid, byte Result, int EmblemItemId, int TakenOffUid);

/// <summary>Part of an answer: the gems spent on a change, and the new totals. Result 2 means: not enough money.</summary>
public readonly record struct Receipt([Gap(4)] int GemsSpent, int Gold, int Gems);

/// <summary>The payment for a change of look, and the card that was changed.</summary>
public readonly record struct LookReceipt(Receipt Paid, int CardUid, int UsedItemUid, byte Changes);

/// <summary>The part of a look that the editor's face page changes.</summary>
public readonly record struct FaceBlock(byte Skin, [Fixed(20)] byte[] Face, [Fixed(4)] int[] Costume);

/// <summary>The part of a look that the editor's body page changes.</summary>
public readonly record struct BodyBlock(float Height, byte Goggles, byte Body, [Fixed(4)] int[] Costume);

/// <summary>The part of a look that the team screen's style page changes.</summary>
public readonly record struct StyleBlock(byte UnderShirts, byte Pants, byte Helmet);

/// <summary>A whole look without names and numbers.</summary>
public readonly record struct FigureBlock(
    byte Skin, [Fixed(20)] byte[] Face, byte Body, [Fixed(4)] int[] Costume, float Height, byte UnderShirts, byte Pants,
    byte Guards, byte Goggles, byte Armband, byte Helmet, ushort PhotoId, byte Hand, byte Form);

/// <summary>
/// Changes head, body and clothes of the user's own player at the price of a new face. Ignores photo, hand and batting form.
/// </summary>
[Packet] public readonly record struct R_TEAMCARD_CUSTOMIZE(int CardUid, FigureBlock Figure);
[Packet]
public readonly record struct A_TEAMCARD_CUSTOMIZE(
    byte Result, int Gold, int CardUid, int UsedItemUid, byte Changes, FigureBlock Figure);

/// <summary>Paid changes to the look of the user's own player. Each answer repeats the new values.</summary>
[Packet] public readonly record struct R_TEAMCARD_CUSTOMIZE_FACE(int CardUid, FaceBlock Face);
[Packet] public readonly record struct A_TEAMCARD_CUSTOMIZE_FACE(byte Result, LookReceipt Receipt, FaceBlock Face);
[Packet] public readonly record struct R_TEAMCARD_CUSTOMIZE_BODY(int CardUid, BodyBlock Body);
[Packet] public readonly record struct A_TEAMCARD_CUSTOMIZE_BODY(byte Result, LookReceipt Receipt, BodyBlock Body);
[Packet] public readonly record struct R_TEAMCARD_CUSTOMIZE_STYLE(int CardUid, StyleBlock Style);
[Packet] public readonly record struct A_TEAMCARD_CUSTOMIZE_STYLE(byte Result, LookReceipt Receipt, StyleBlock Style);
[Packet] public readonly record struct R_TEAMCARD_CUSTOMIZE_BACK_NAME(int CardUid, string BackName);
[Packet] public readonly record struct A_TEAMCARD_CUSTOMIZE_BACK_NAME(byte Result, LookReceipt Receipt, string BackName);
[Packet] public readonly record struct R_TEAMCARD_CUSTOMIZE_BACK_NUMBER(int CardUid, byte BackNo);
[Packet] public readonly record struct A_TEAMCARD_CUSTOMIZE_BACK_NUMBER(byte Result, LookReceipt Receipt, byte BackNo);
[Packet] public readonly record struct R_ACECARD_PHOTO_ID_UPDATE(int CardUid, ushort PhotoId);
[Packet] public readonly record struct A_ACECARD_PHOTO_ID_UPDATE(byte Result, int CardUid, Receipt Paid, ushort PhotoId);
[Packet] public readonly record struct R_TEAMCARD_FORMTYPE_CHANGE(int CardUid, byte Hand, byte Form);
[Packet] public readonly record struct A_TEAMCARD_FORMTYPE_CHANGE(byte Result, Receipt Paid, int CardUid, byte Hand, byte Form);

/// <summary>The answer to renaming only the user's own player, not the team. The server never sends this answer.</summary>
[Packet]
public readonly record struct A_TEAMCARD_CUSTOMIZE_NAME(
    byte Result, int Gold, int CardUid, int UsedItemUid, byte Changes, string PlayerName);

/// <summary>Renames the team and the user's own player.</summary>
[Packet] public readonly record struct R_TEAMINFO_TEAMNAME(int CardUid, string TeamName);
[Packet] public readonly record struct A_TEAMINFO_TEAMNAME(byte Result, Receipt Paid);
