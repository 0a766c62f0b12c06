namespace Longball.Content.Wardrobe;

/// <summary>The colours and pattern of a set of gear, mostly derived from the two colours of a style or club.</summary>
internal sealed record Kit(uint Number, Color Jersey, Color Trim, Color Accent, Color Cap, Color Pants)
{
    public const uint Start = 1;
    public const uint UmpireNumber = 99;
    public const uint FirstClub = 100;

    public static readonly Color Cream = Color.Hex(0xF4F0E6);
    public static readonly Color Dark = Color.Hex(0x23262E);

    public static readonly Kit Umpire = new(
        UmpireNumber, Color.Hex(0x1B2230), Color.Hex(0x3C4658), Color.Hex(0x8A94A4), Color.Hex(0x141922), Color.Hex(0x565E6C));

    /// <summary>The style's symbol on item pictures; only styles of the shop have one.</summary>
    public string? Mark { get; private init; }

    public bool Pinstripes { get; private init; }

    public bool Raglan { get; private init; }

    public Color Wood { get; private init; } = Color.Hex(0xDBA869);

    public Color Leather { get; private init; } = Color.Hex(0xB5692F);

    public Color Shoes { get; private init; } = Dark;

    /// <summary>Returns a kit for each shop style, each club, and each number that an item of the start set has.</summary>
    public static List<Kit> LoadAll()
    {
        List<SheetRow> styles = Sheet.Load("Design/GearStyles");
        Palette start = Palette.From(styles[0]);
        IEnumerable<uint> startNumbers = Sheet.Load("Design/GearSlots").Select(slot => slot.Number<uint>("first")).Distinct();
        return
        [
            .. startNumbers.Select(number => new Kit(number, Cream, start.Main, Color.Hex(0xCC3A2C), start.Main, Cream)),
            .. styles.Skip(1).Select(
                style => Styled(style.Number<uint>("number"), Palette.From(style)) with { Mark = style["mark"] }),
            .. Club.LoadAll().Select(club => Coloured((uint)club.KitNumber, club.Colours)),
        ];
    }

    public static float Brightness(Color colour) => Vector3.Dot(colour.Rgb, new Vector3(.3f, .59f, .11f));

    public static bool IsLight(Color colour) => Brightness(colour) > .6f;

    private static Kit Coloured(uint number, Palette colours) =>
        new(number, colours.Main, colours.Second, Cream, colours.Main, Color.Lerp(Cream, colours.Second, .15f))
        {
            Pinstripes = number % 4 == 0,
            Raglan = number % 3 == 0 && number % 4 != 0,
        };

    private static Kit Styled(uint number, Palette colours) => Coloured(number, colours) with
    {
        Wood = colours.Main,
        Leather = colours.Main,
        Shoes = colours.Main,
        Accent = colours.Main,
    };
}
