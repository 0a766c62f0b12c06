namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId TradeNeedsGems = new(420);
    public static readonly TextId BoostRunsAlready = new(506);
    public static readonly TextId IsReady = new(513);
    public static readonly TextId BoostUntil = new(515);
    public static readonly TextId GoldBought = new(55004);
    public static readonly TextId StartBoost = new(55005);
    public static readonly TextId StartBoostForAll = new(55007);
    public static readonly TextId BoostWaits = new(918010);
    public static readonly TextId RubiesBought = new(56004);
    public static readonly TextId SponsorPaid = new(918002);
    public static readonly TextId SponsorWaits = new(918003);
    public static readonly TextId OnlyMissingGear = new(918004);
    public static readonly TextId SponsorHasPaid = new(918011);
    public static readonly TextId ProductGone = new(1100150);
    public static readonly TextId PurchaseFailed = new(1101385);
    public static readonly TextId TradeFailed = new(1101414);
    public static readonly TextId Bought = new(514);
}
