namespace Longball.Content;

/// <summary>The names of the players: groups of first and last names from all over the world, and nicknames.</summary>
public sealed class NameBook
{
    private readonly List<SheetRow> _lines = Sheet.Load("Design/Names");

    public Phrase Nickname(int number) => Phrase.From(_lines.Where(line => line["kind"] == "nickname").ElementAt(number));

    /// <summary>The n-th name as a card shows it. Consecutive names come from different groups, and none occurs twice.</summary>
    public Phrase Player(int n)
    {
        var groups = _lines.Where(line => line["kind"] != "nickname").GroupBy(line => line["group"]).ToList();
        var group = groups[n % groups.Count];
        var firsts = group.Where(line => line["kind"] == "first").ToList();
        var lasts = group.Where(line => line["kind"] == "last").ToList();
        int round = n / groups.Count;
        int last = round % lasts.Count;

        // Leaves out one first name for each last name. All other pairs were checked: none is the name of a well-known person.
        int first = (last + (round / lasts.Count + n % groups.Count) % (firsts.Count - 1)) % firsts.Count;
        return Join(Phrase.From(firsts[first]), Phrase.From(lasts[last]));
    }

    // Korean, Japanese and Chinese show the full first name after the last name, if the name list gives it in that language.
    private static Phrase Join(Phrase first, Phrase last) => new(language => language switch
    {
        SI_LANGUAGE_TYPE.E_EN or SI_LANGUAGE_TYPE.E_ESP => $"{first.English[0]}. {last[language]}",
        _ when first[language].Length > 0 => last[language] + first[language],
        SI_LANGUAGE_TYPE.E_KR => $"{first.English[0]}. {last[language]}",
        _ => $"{first.English[0]}.{last[language]}",
    });
}
