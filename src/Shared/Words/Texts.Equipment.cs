namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId[] GearPlaces = TextId.Series(900431, 8);
    public static readonly TextId AllGear = new(1101456);
    public static readonly TextId CannotWear = new(1101395);
    public static readonly TextId BuyGear = new(2200043);
}
