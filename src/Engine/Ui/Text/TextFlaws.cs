namespace Longball.Engine;

[Flags]
public enum TextFlaws
{
    None = 0,

    /// <summary>A single line was too long, so dots replace its end.</summary>
    Cut = 1,

    /// <summary>The text is too wide or has too many lines, even after shrinking and cutting.</summary>
    Spills = 2,

    /// <summary>A line ends where no break is allowed, for example inside an English word.</summary>
    SplitWord = 4,

    /// <summary>The game's fonts lack one of the letters, so a computer without another font for it cannot show it.</summary>
    MissingLetter = 8,
}
