using System.Text.RegularExpressions;

namespace Longball.Play;

/// <summary>
/// Finds labels on the screen that do not fit, are too small or need a letter that the fonts lack, in any language. Looks up a
/// label's text in the tables, and puts each translation into the label for a moment.
/// </summary>
internal sealed partial class Proofreader
{
    public static readonly SI_LANGUAGE_TYPE[] Languages =
        [.. Enum.GetValues<SI_LANGUAGE_TYPE>().Where(language => language != SI_LANGUAGE_TYPE.E_MAX)];

    /// <summary>Text of a smaller font size is hard to read.</summary>
    private const float SmallestSize = 16;

    private readonly SI_LANGUAGE_TYPE _language = GAME_OPTION_MANAGER.LANGUAGE_TYPE;
    private readonly HashSet<(string Path, string Words)> _read = [];
    private readonly ILookup<string, LANG_PACK> _plain;
    private readonly (Regex Pattern, LANG_PACK Text)[] _withHoles;

    public Proofreader()
    {
        LANG_PACK[] texts = [.. KOV.TBL.Get<SI2StringTBL>().Rows, .. KOV.SYS_STRING.Rows];
        _plain = texts.ToLookup(text => Words(text, _language));
        _withHoles =
        [
            .. texts.Where(text => Hole.IsMatch(text[_language]) && Hole.Replace(text[_language], "").Any(char.IsLetter))
                .Select(text => (PatternOf(Words(text, _language)), text)),
        ];
    }

    public bool IsOutOfDate => _language != GAME_OPTION_MANAGER.LANGUAGE_TYPE;

    [GeneratedRegex(@"\{(\d)(?::[^}]*)?\}")]
    private static partial Regex Hole { get; }

    [GeneratedRegex(@"\p{L} :")]
    private static partial Regex BlankBeforeColon { get; }

    /// <summary>The reason why a label is hard to read in its present rectangle, if there is one.</summary>
    public static string? FlawOf(Text label) =>
        label.Flaws != TextFlaws.None ? $"{label.Flaws}" : label.FittedSize < SmallestSize ? $"Size {label.FittedSize:0}" : null;

    /// <summary>The flaws of the visible labels, except those already checked with the same text.</summary>
    public List<string> ReadScreen()
    {
        List<string> flaws = [];
        foreach (Text label in World.Roots.SelectMany(root => root.GetAllInChildren<Text>()))
        {
            // Text that players have typed may be cut off.
            if (label is { IsRunning: true, RichText: true, Value.Length: > 0 } && _read.Add((label.Owner.Path, label.Value)))
            {
                Read(label, flaws);
            }
        }

        return flaws;
    }

    private static string Words(LANG_PACK text, SI_LANGUAGE_TYPE language) =>
        text[language].Replace("\\n", "\n", StringComparison.Ordinal);

    // Every second piece is a placeholder's number. A placeholder before an English letter matches only text that ends in a
    // digit: "{0}h" matches "12h", but not "Fifth".
    private static Regex PatternOf(string format)
    {
        string[] pieces = Hole.Split(format);
        return new($"^{string.Concat(pieces.Select(Part))}$");

        string Part(string piece, int i) => i % 2 == 0 ? Regex.Escape(piece) : $"(?<h{piece}>{Filling(i)})";

        string Filling(int i) => pieces[i + 1] is [var next, ..] && char.IsAsciiLetter(next) ? @".*?\d" : ".+?";
    }

    private static void Set(Text label, SI_LANGUAGE_TYPE language, string words)
    {
        GAME_OPTION_MANAGER.LANGUAGE_TYPE = language;
        label.Value = words;
        LayoutGroup.Rebuild(label.Owner.Parent ?? label.Owner);
    }

    /// <summary>
    /// Whether the label is a part of a mission's text, which the match splits differently in each language. <see
    /// cref="WindowShapesScene"/> checks the missions of all stages.
    /// </summary>
    private static bool IsPartOfMission(Text label) =>
        label.Owner.Path.Contains("/DMissionClearGroup/", StringComparison.Ordinal);

    private void Read(Text label, List<string> flaws)
    {
        string shown = label.Value;
        uint? id = label.Owner.Get<UIStringIndex>()?.StringIndex;
        var versions = (IsPartOfMission(label) ? [] : Languages)
            .SelectMany(language => Translations(shown, language, id).Select(words => (language, words)));
        foreach ((SI_LANGUAGE_TYPE language, string words) in versions.Append((_language, shown)).Distinct())
        {
            Set(label, language, words);
            string? flaw = FlawOf(label) ?? (BlankBeforeColon.IsMatch(words) ? "Blank before a colon" : null);
            if (flaw is not null)
            {
                flaws.Add($"{flaw} in {language}: \"{words}\" at {label.Owner.Path}");
            }
        }

        Set(label, _language, shown);
    }

    /// <summary>The possible translations of a label's text into a language; none if no text in the tables matches.</summary>
    private IEnumerable<string> Translations(string shown, SI_LANGUAGE_TYPE language, uint? id = null)
    {
        if (_plain.Contains(shown))
        {
            bool known = _plain[shown].Any(text => text.m_ID == id);
            return _plain[shown].Where(text => !known || text.m_ID == id).Select(text => Words(text, language));
        }

        return _withHoles.Select(each => (Match: each.Pattern.Match(shown), each.Text))
            .Where(each => each.Match.Success)
            .Select(each => Hole.Replace(Words(each.Text, language), hole => Filling(each.Match, hole)));

        string Filling(Match whole, Match hole)
        {
            string filling = whole.Groups[$"h{hole.Groups[1].Value}"].Value;
            return _plain[filling].Select(text => Words(text, language)).FirstOrDefault(filling);
        }
    }
}
