namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId RightHand = new(900415);
    public static readonly TextId LeftHand = new(900416);
}
