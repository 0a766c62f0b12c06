namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId ProductGone = new(1100150);
    public static readonly TextId PurchaseFailed = new(1101385);
}
