namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId Practice = new(900154);
}
