namespace Longball.Engine;

/// <summary>A node, component or list entry of a template after pieces and repeats have been unfolded.</summary>
internal sealed class TemplateElement(string tag, Fault place)
{
    public string Tag { get; } = tag;

    /// <summary>Where it was written; a fault about it is this with a message.</summary>
    public Fault Place { get; } = place;

    public List<TemplateValue> Values { get; } = [];

    public List<TemplateElement> Children { get; } = [];

    public bool IsNode => Tag is "Node" or "Rect";

    public string? Name => Values.Find(value => value.Name == "name")?.Text;

    /// <summary>A later value takes the place of an earlier one of the same name.</summary>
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

/// <summary>One attribute, with its parameters filled in.</summary>
internal sealed record TemplateValue(string Name, string Text, Fault Place);
