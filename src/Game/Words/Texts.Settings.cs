namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId CouponRefused = new(1100230);
}
