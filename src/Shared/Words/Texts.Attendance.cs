namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId NextGiftIn = new(1101302);
}
