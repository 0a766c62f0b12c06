/*
 * Reads the public fields of Texts and SystemTexts by reflection and tests their ids against the
 * matching table. IdsOf turns a field into ids, and ProblemsOf groups the names by id to find
 * those that are shared or unknown.
 */
using System.Reflection;

namespace Longball.Content;

/// <summary>Every text named in code exists and has only one name there. Every country's name exists as a text.</summary>
public sealed class NamedTextCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var messages = new SISystemStringTBL();
        messages.Load(new TableFiles());
        var texts = tables.Get<SI2StringTBL>();
        return
        [
            .. ProblemsOf(typeof(Texts), texts),
            .. ProblemsOf(typeof(SystemTexts), messages),
            .. tables.Get<SI2CountryTBL>().Rows.Where(country => !texts.HasKey(country.Name.Id))
                .Select(country => $"{country.m_IsoFullName} lacks its name, text {country.Name.Id}"),
        ];
    }

    /// <summary>
    /// An id repeated within one series counts as one name, since both entries carry the field's
    /// name. An id with several names gets that message even if its text is missing too.
    /// </summary>
    private static IEnumerable<string> ProblemsOf(Type names, StringTable texts)
    {
        var named = names.GetFields()
            .SelectMany(field => IdsOf(field).Select(id => (Id: id, Name: $"{names.Name}.{field.Name}")))
            .ToLookup(text => text.Id, text => text.Name);
        return
            from text in named
            let owners = text.Distinct().ToArray()
            where owners.Length > 1 || !texts.HasKey(text.Key)
            select owners.Length > 1
                ? $"text {text.Key} has several names: {string.Join(", ", owners)}"
                : $"{owners[0]} names text {text.Key}, which does not exist";
    }

    /// <summary>
    /// Passing null reads a static field. A public field of any other type throws, and so stops the
    /// check instead of being passed over.
    /// </summary>
    private static IEnumerable<uint> IdsOf(FieldInfo field) => field.GetValue(null) switch
    {
        TextId text => [text.Id],
        TextId[] series => series.Select(text => text.Id),
        SystemTextId message => [message.Id],
        SystemTextId[] series => series.Select(message => message.Id),
        _ => throw new InvalidOperationException($"{field.Name} is no text"),
    };
}
