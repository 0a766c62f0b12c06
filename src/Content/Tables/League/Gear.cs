namespace Longball.Content;

/// <summary>A piece of gear. It changes how a player looks, never how he hits.</summary>
public sealed record Gear(SheetRow Slot, int Number, byte Grade, Phrase Style, Gear.Source From)
{
    private const byte KitGrade = 3;

    public enum Source
    {
        StartSet,
        Shop,
        ClubKit,
    }

    public uint Id => Slot.Number<uint>("prefix") * 1_000_000 + (uint)Number;

    /// <summary>
    /// Lists, for each slot, a piece in every style and, if the slot is part of club kits, a piece for every club.
    /// </summary>
    public static List<Gear> LoadAll()
    {
        var styles = Sheet.Load("Design/GearStyles");
        var clubs = Club.LoadAll().FindAll(club => club.Area > 0);
        List<Gear> all = [];
        foreach (var slot in Sheet.Load("Design/GearSlots"))
        {
            all.Add(Styled(slot, styles[0]) with { Number = slot.Number<int>("first"), From = Source.StartSet });
            all.AddRange(styles.Skip(1).Select(style => Styled(slot, style)));
            all.AddRange(clubs
                .Where(_ => slot.Number<int>("in_kit") != 0)
                .Select(club => new Gear(slot, club.KitNumber, KitGrade, club.Name, Source.ClubKit)));
        }

        return all;
    }

    public static Phrase NameOf(SheetRow style) => Phrase.Of($"gear.style.{style.Number<int>("number"):00}");

    /// <summary>The styles that are sold as emblems too, with the emblems' ids.</summary>
    public static IEnumerable<(uint Id, SheetRow Style)> EmblemsForSale() =>
        from style in Sheet.Load("Design/GearStyles")
        where style["emblem"] != ""
        select (Club.FirstEmblem + style.Number<uint>("emblem"), style);

    private static Gear Styled(SheetRow slot, SheetRow style) => new(
        slot,
        style.Number<int>("number"),
        style.Number<byte>("grade"),
        NameOf(style),
        Source.Shop);
}
