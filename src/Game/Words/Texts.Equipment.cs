namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId AllGear = new(1101456);
}
