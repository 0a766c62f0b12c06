/*
 * Searches the attributes of every element in all templates for numbers that may be text ids, and
 * looks them up in the string table, the system messages or both.
 */
using System.Xml.Linq;

namespace Longball.Content;

/// <summary>Checks text ids in layouts: a label whose text does not exist would show a bare number.</summary>
public sealed class LayoutTextCheck : TableCheck
{
    /// <summary>The attributes that are checked for text ids.</summary>
    private static readonly string[] s_parameters = ["id", "id1", "id2", "title", "body", "label", "hint"];

    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var texts = tables.Get<SI2StringTBL>();
        var messages = new SISystemStringTBL();
        messages.Load(new TableFiles());

        // The element's name decides which table must have the id. Other elements are tested only
        // if they have a use attribute, and then either table will do, as the attribute does not
        // tell which one is meant.
        bool Exists(XElement user, uint id) => user.Name.LocalName switch
        {
            nameof(UIStringIndex) => texts.HasKey(id),
            nameof(UISystemStringIndex) => messages.HasKey(id),
            _ => user.Attribute("use") is null || texts.HasKey(id) || messages.HasKey(id),
        };

        // Values that are not whole numbers, such as literal text, are passed over, and so is 0.
        return from layout in Assets.List("", Template.Extension)
               from element in XElement.Parse(Assets.ReadText(layout, Template.Extension)!).DescendantsAndSelf()
               from attribute in element.Attributes()
               where s_parameters.Contains(attribute.Name.LocalName)
               where uint.TryParse(attribute.Value, out uint id) && id != 0 && !Exists(element, id)
               select $"{layout} shows text {attribute.Value}, which does not exist";
    }
}
