namespace Longball.Content;

/// <summary>The two colours of a club or of a style of gear.</summary>
public readonly record struct Palette(Color Main, Color Second)
{
    public static Palette From(SheetRow line) => new(line.Color("main"), line.Color("second"));
}
