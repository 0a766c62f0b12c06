using System.Reflection;

namespace Longball.Content;

/// <summary>Every text that code names exists, and has one name.</summary>
public sealed class NamedTextCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var messages = new SISystemStringTBL();
        messages.Load(new HDataManager());
        return
        [
            .. ProblemsOf(typeof(Texts), tables.Get<SI2StringTBL>()),
            .. ProblemsOf(typeof(SystemTexts), messages),
        ];
    }

    private static IEnumerable<string> ProblemsOf(Type names, StringTable texts)
    {
        var named = names.GetFields()
            .SelectMany(field => IdsOf(field).Select(id => (Id: id, Name: $"{names.Name}.{field.Name}")))
            .ToLookup(text => text.Id, text => text.Name);
        return
        [
            .. named.Where(text => !texts.HasKey(text.Key)).Select(text => $"{text.First()} names text {text.Key}, which does not exist"),
            .. named.Where(text => text.Count() > 1).Select(text => $"text {text.Key} has several names: {string.Join(", ", text)}"),
        ];
    }

    private static IEnumerable<uint> IdsOf(FieldInfo field) => field.GetValue(null) switch
    {
        TextId text => [text.Id],
        TextId[] series => series.Select(text => text.Id),
        SystemTextId message => [message.Id],
        _ => throw new InvalidOperationException($"{field.Name} is no text"),
    };
}
