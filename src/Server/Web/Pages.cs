using System.Net;

namespace Longball.Server;

/// <summary>The web pages for players. Their words come from the game's texts.</summary>
internal sealed class Pages(TBLManager2 tables)
{
    public const string News = "news";

    private static readonly string[] s_languageTags = ["ko", "en", "ja", "es", "zh-Hans", "zh-Hant"];

    private static readonly Dictionary<string, (TextId Title, TextId Body)> s_pages = new()
    {
        ["faq"] = (Texts.FaqTitle, Texts.FaqPage),
        ["support"] = (Texts.SupportTitle, Texts.SupportPage),
        ["review"] = (Texts.ReviewTitle, Texts.ReviewPage),
        [News] = (Texts.NewsTitle, Texts.NewsPage),
    };

    /// <param name="language">The number of a language, as in the game. Anything else means English.</param>
    public WebAnswer Find(string name, string? language)
    {
        if (!s_pages.TryGetValue(name, out (TextId Title, TextId Body) page))
        {
            return WebAnswer.NotFound;
        }

        int number = int.TryParse(language, out int known) && known >= 0 && known < s_languageTags.Length
            ? known
            : (int)SI_LANGUAGE_TYPE.E_EN;
        string Text(TextId text) =>
            WebUtility.HtmlEncode(tables.Get<SI2StringTBL>().FindString(text.Id, (SI_LANGUAGE_TYPE)number));
        string sections = string.Concat(Text(page.Body).Split("\n\n")
            .Select(section => $"<section>{section.Replace("\n", "<br>", StringComparison.Ordinal)}</section>"));
        return WebAnswer.Text(
            Assets.ReadText("Account/WebPage", ".html")!
                .Replace("{lang}", s_languageTags[number], StringComparison.Ordinal)
                .Replace("{title}", Text(page.Title), StringComparison.Ordinal)
                .Replace("{body}", sections, StringComparison.Ordinal),
            "text/html");
    }
}
