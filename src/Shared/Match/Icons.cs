namespace Longball.Game.Match;

/// <summary>The feats that earn the four Icons, one each.</summary>
public enum Feat
{
    Stamps,
    LastStage,
    Stars,
    FinishedAce,
}

/// <summary>
/// The Icons are pitchers who cannot be drawn from packs. Each comes by mail, in a letter whose description names the
/// feat that earns it.
/// </summary>
public static class Icons
{
    private const int FirstCard = 12107;
    private const int FirstLetter = 7411;

    public static int CardOf(Feat feat) => FirstCard + (int)feat;

    public static int LetterOf(Feat feat) => FirstLetter + (int)feat;

    /// <summary>Returns null if the card is not an Icon's.</summary>
    public static Feat? FeatOfCard(long cardId) => Known(cardId - FirstCard);

    /// <summary>Returns null if the item is not mail from an Icon.</summary>
    public static Feat? FeatOfLetter(long itemId) => Known(itemId - FirstLetter);

    private static Feat? Known(long number) => number is >= 0 and <= (int)Feat.FinishedAce ? (Feat)number : null;
}
