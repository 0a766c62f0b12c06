namespace Longball.Game.Net;

/// <summary>
/// Buys gear or an emblem. Only a refusal comes as <c>A_SHOP_BUY</c>. Result 3: not enough money; 4: no such product.
/// </summary>
[AlsoAnsweredBy(typeof(A_BUY_EQUIP_ITEM))]
[Packet] public readonly record struct R_SHOP_BUY(int ShopId, int CardUid);
[Packet] public readonly record struct A_SHOP_BUY(byte Result, [Gap(16)] Balances Totals, [Gap(12)] PackageContents Contents);
[Packet]
public readonly record struct A_BUY_EQUIP_ITEM(
    byte Result, [Gap(4)] int GemsSpent, [Gap(8)] Balances Totals, int ItemUid, int ItemTableId, [Gap(4)] byte Container,
    byte EquipSlot, [Gap(4)] int Duration, byte Unused = 0);

/// <summary>Asks a sponsor for a free product, which arrives by mail.</summary>
[Packet] public readonly record struct R_SHOP_PRODUCT_BUY(int ShopId);
[Packet] public readonly record struct A_SHOP_PRODUCT_BUY(byte Result);

/// <summary>Buys gold with gems. Result 1: refused.</summary>
[Packet] public readonly record struct R_EXCHANGE_CASHTOPOINT(int ShopId);
[Packet] public readonly record struct A_EXCHANGE_CASHTOPOINT(byte Result, int GemsSpent, int Gems, int Gold);

/// <summary>Buys rubies with gems. Result 1: refused.</summary>
[Packet] public readonly record struct R_EXCHANGE_CASHTORUBY(int ShopId);
[Packet] public readonly record struct A_EXCHANGE_CASHTORUBY(byte Result, int Gems, int Rubies);

/// <summary>Takes the free play tickets of package slot 8.</summary>
[Packet] public readonly record struct R_STAMINA_ADS_OPEN(byte Slot);
[Packet]
public readonly record struct A_STAMINA_ADS_OPEN(
    byte Result, [When(0, PackageResult.TooEarly)] byte Slot, [When(0, PackageResult.TooEarly)] byte State,
    [When(0, PackageResult.TooEarly)] int RemainSeconds, TicketBlock Tickets);

/// <summary>Buys play tickets. PriceId is always 8.</summary>
[Packet] public readonly record struct R_STAMINA_BUY(byte PriceId);
[Packet]
public readonly record struct A_STAMINA_BUY(
    byte Result, [Gap(4)] int GemsSpent, int Gold, int Gems, TicketBlock Tickets);

/// <summary>Redeems a coupon that the account web API has accepted.</summary>
[Packet] public readonly record struct R_CUPON_USE(int Id, int Count, string Coupon);
[Packet] public readonly record struct A_CUPON_USE(byte Result, [Always, Fixed(4)] int[] Unused);
