namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId AboutBook = new(900449);
    public static readonly TextId JoinsFor = new(916001);
}
