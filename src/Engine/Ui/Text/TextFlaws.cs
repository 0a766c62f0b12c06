namespace Longball.Engine;

/// <summary>What went wrong when a text was set into its rectangle.</summary>
[Flags]
public enum TextFlaws
{
    None = 0,

    /// <summary>A single line ends in dots.</summary>
    Cut = 1,

    /// <summary>Several lines reach out of the rectangle, even at their smallest.</summary>
    Spills = 2,

    /// <summary>A line ends in the middle of a word.</summary>
    SplitWord = 4,

    /// <summary>No typeface of the game has one of the letters. Another machine may have none either.</summary>
    MissingLetter = 8,
}
