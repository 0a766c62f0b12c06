namespace Longball.Engine;

/// <summary>A node, component or list entry of a template whose pieces and repeats have been expanded.</summary>
internal sealed class TemplateElement(string tag, Fault place)
{
    public string Tag { get; } = tag;

    /// <summary>The element's file and line, for error messages.</summary>
    public Fault Place { get; } = place;

    public List<TemplateValue> Values { get; } = [];

    public List<TemplateElement> Children { get; } = [];

    public bool IsNode => Tag is "Node" or "Rect";

    public string? Name => Values.Find(value => value.Name == "name")?.Text;

    /// <summary>Adds a value, or replaces the earlier one of the same name.</summary>
    public void Set(TemplateValue value)
    {
        int index = Values.FindIndex(other => other.Name == value.Name);
        if (index < 0)
        {
            Values.Add(value);
        }
        else
        {
            Values[index] = value;
        }
    }
}

/// <summary>An attribute whose parameters have been filled in.</summary>
internal sealed record TemplateValue(string Name, string Text, Fault Place);
