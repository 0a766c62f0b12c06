namespace Longball.Game.Match;

/// <summary>What earns one of the four Icons.</summary>
public enum Feat
{
    Stamps,
    LastStage,
    Stars,
    FinishedAce,
}

/// <summary>The pitchers whom no pack holds. Each comes in a letter of his own, whose description names his feat.</summary>
public static class Icons
{
    private const int FirstCard = 12107;
    private const int FirstLetter = 7411;

    public static int CardOf(Feat feat) => FirstCard + (int)feat;

    public static int LetterOf(Feat feat) => FirstLetter + (int)feat;

    /// <summary>Null for anybody else.</summary>
    public static Feat? FeatOfCard(long cardId) => Known(cardId - FirstCard);

    /// <summary>Null for anything else.</summary>
    public static Feat? FeatOfLetter(long itemId) => Known(itemId - FirstLetter);

    private static Feat? Known(long number) => number is >= 0 and <= (int)Feat.FinishedAce ? (Feat)number : null;
}
