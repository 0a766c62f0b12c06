namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId PackFailed = new(919001);
    public static readonly TextId PlayerCards = new(8000131);
    public static readonly TextId AutoSwap = new(1101341);
    public static readonly TextId AutoSwapped = new(1101446);
    public static readonly TextId PiecesOfGear = new(8001009);
}
