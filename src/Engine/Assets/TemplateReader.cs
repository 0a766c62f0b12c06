using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Scope = System.Collections.Generic.Dictionary<string, Longball.Engine.TemplateValue>;

namespace Longball.Engine;

/// <summary>Reads a template file and expands <c>use</c>, <c>Param</c>, <c>Repeat</c>, <c>Edit</c> and <c>if</c>.</summary>
internal sealed partial class TemplateReader(List<Fault> faults)
{
    private readonly Stack<string> _open = new();
    private readonly Dictionary<string, XElement?> _files = [];

    /// <summary>
    /// With <paramref name="standAlone"/>, returns null for a piece that needs arguments: it is checked where it is used.
    /// </summary>
    public TemplateElement? Read(string path, bool standAlone = false)
    {
        XElement? root = Parse(path, new(FileOf(path), 0, ""));
        bool needsArguments = root?.Elements("Param").Any(parameter => parameter.Attribute("default") is null) ?? false;
        return root is null || (standAlone && needsArguments) ? null : ReadFile(path, root, []);
    }

    /// <summary>Matches {name}, {name+1}, {name*20} and {name*20+5}; .NET patterns such as {0:n0} are left alone.</summary>
    [GeneratedRegex(@"\{([A-Za-z]\w*)(?:\*(-?[\d.]+))?([+-][\d.]+)?\}")]
    private static partial Regex Placeholder { get; }

    private static string FileOf(string path) => $"assets/{path}{Template.Extension}";

    private Fault PlaceOf(XObject xml, string message = "") => new(FileOf(_open.Peek()), ((IXmlLineInfo)xml).LineNumber, message);

    private XElement? Parse(string path, Fault asker)
    {
        if (_files.TryGetValue(path, out XElement? known))
        {
            return known;
        }

        try
        {
            if (Assets.Locate(path, Template.Extension) is { } file)
            {
                _files[path] = XElement.Parse(Assets.ReadText(file), LoadOptions.SetLineInfo);
                return _files[path];
            }

            faults.Add(asker with { Message = $"there is no template {path}" });
        }
        catch (XmlException exception)
        {
            faults.Add(new(FileOf(path), exception.LineNumber, exception.Message));
        }

        _files[path] = null;
        return null;
    }

    private TemplateElement ReadFile(string path, XElement root, Scope arguments)
    {
        _open.Push(path);
        Scope scope = [];
        foreach (XElement parameter in root.Elements("Param"))
        {
            string name = (string?)parameter.Attribute("name") ?? "";
            if (arguments.TryGetValue(name, out TemplateValue? given))
            {
                scope[name] = given;
            }
            else if (parameter.Attribute("default") is { } fallback)
            {
                scope[name] = ValueOf(fallback, scope);
            }
        }

        TemplateElement element = ReadElement(root, scope);
        _open.Pop();
        return element;
    }

    private TemplateElement ReadElement(XElement xml, Scope scope)
    {
        Scope arguments = [];
        TemplateElement element = ReadPiece(xml, scope, arguments) ?? new(xml.Name.LocalName, PlaceOf(xml));
        Apply(xml, element, scope, skip: name => name == "use" || arguments.ContainsKey(name));
        return element;
    }

    private TemplateElement? ReadPiece(XElement xml, Scope scope, Scope arguments)
    {
        if (xml.Attribute("use") is not { } use)
        {
            return null;
        }

        string path = Fill(use, scope);
        if (_open.Contains(path))
        {
            faults.Add(PlaceOf(use, $"{path} uses itself"));
            return null;
        }

        if (Parse(path, PlaceOf(use)) is not { } piece)
        {
            return null;
        }

        foreach (XElement parameter in piece.Elements("Param"))
        {
            string name = (string?)parameter.Attribute("name") ?? "?";
            if (xml.Attributes().FirstOrDefault(attribute => attribute.Name == name) is { } argument)
            {
                arguments[name] = ValueOf(argument, scope);
            }
            else if (parameter.Attribute("default") is null)
            {
                faults.Add(PlaceOf(xml, $"{path} needs '{name}'"));
            }
        }

        return ReadFile(path, piece, arguments);
    }

    private void Apply(XElement xml, TemplateElement element, Scope scope, Func<string, bool> skip)
    {
        foreach (XAttribute attribute in xml.Attributes())
        {
            string name = attribute.Name.LocalName;
            if (name is not ("if" or "unless") && !skip(name))
            {
                element.Set(ValueOf(attribute, scope));
            }
        }

        AddChildren(xml, element, scope, inherited: [.. element.Children]);
    }

    private void AddChildren(XElement xml, TemplateElement parent, Scope scope, List<TemplateElement> inherited)
    {
        foreach (XElement child in xml.Elements().Where(child => child.Name != "Param" && IsWanted(child, scope)))
        {
            if (child.Name == "Repeat")
            {
                Repeat(child, parent, scope, inherited);
            }
            else if (child.Name == "Edit")
            {
                Edit(child, parent, scope);
            }
            else if (parent.IsNode && inherited.Find(other => !other.IsNode && other.Tag == child.Name) is { } component)
            {
                Apply(child, component, scope, skip: _ => false);
            }
            else
            {
                parent.Children.Add(ReadElement(child, scope));
            }
        }
    }

    private bool IsWanted(XElement xml, Scope scope)
    {
        return (xml.Attribute("if") is not { } condition || Holds(condition))
            && (xml.Attribute("unless") is not { } veto || !Holds(veto));

        bool Holds(XAttribute attribute) => Fill(attribute, scope) is not ("" or "false");
    }

    private void Repeat(XElement xml, TemplateElement parent, Scope scope, List<TemplateElement> inherited)
    {
        string[] values;
        if (xml.Attribute("each") is { } each)
        {
            values = Fill(each, scope).Split(',', StringSplitOptions.TrimEntries);
        }
        else if (xml.Attribute("count") is { } count && int.TryParse(Fill(count, scope), out int times) && times >= 0)
        {
            values = [.. Enumerable.Range(0, times).Select(index => index.Text())];
        }
        else
        {
            faults.Add(PlaceOf(xml, "Repeat needs count=\"3\" or each=\"a, b\""));
            return;
        }

        string variable = (string?)xml.Attribute("as") ?? "i";
        foreach ((int index, string value) in values.Index())
        {
            Scope inner = new(scope)
            {
                ["index"] = new("index", index.Text(), PlaceOf(xml)),
                [variable] = new(variable, value, PlaceOf(xml)),
            };
            AddChildren(xml, parent, inner, inherited);
        }
    }

    private void Edit(XElement xml, TemplateElement parent, Scope scope)
    {
        string path = xml.Attribute("path") is { } attribute ? Fill(attribute, scope) : "";
        TemplateElement? target = path.Split('/').Aggregate(
            (TemplateElement?)parent, (node, name) => node?.Children.Find(child => child.IsNode && child.Name == name));
        if (target is null)
        {
            faults.Add(PlaceOf(xml, $"there is no node '{path}' to edit"));
            return;
        }

        Apply(xml, target, scope, skip: name => name == "path");
    }

    /// <summary>Faults in a value such as "{width}" are reported at the place where that argument was written.</summary>
    private TemplateValue ValueOf(XAttribute attribute, Scope scope)
    {
        Match whole = Placeholder.Match(attribute.Value);
        TemplateValue? given = whole.Value == attribute.Value ? scope.GetValueOrDefault(whole.Groups[1].Value) : null;
        return new(attribute.Name.LocalName, Fill(attribute, scope), given?.Place ?? PlaceOf(attribute));
    }

    private string Fill(XAttribute attribute, Scope scope) => Placeholder.Replace(attribute.Value, match =>
    {
        string name = match.Groups[1].Value;
        Group factor = match.Groups[2];
        Group offset = match.Groups[3];
        if (!scope.TryGetValue(name, out TemplateValue? value))
        {
            faults.Add(PlaceOf(attribute, $"there is no parameter '{name}'"));
            return "";
        }

        if (!factor.Success && !offset.Success)
        {
            return value.Text;
        }

        if (!float.TryParse(value.Text, Fmt.Culture, out float number))
        {
            faults.Add(value.Place with { Message = $"'{name}' is '{value.Text}', not a number" });
        }

        number *= factor.Success ? Fmt.Float(factor.Value) : 1;

        // Adding 0 turns -0 into 0.
        return (number + (offset.Success ? Fmt.Float(offset.Value) : 0) + 0f).Text();
    });
}
