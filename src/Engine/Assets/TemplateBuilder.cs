using System.Collections;
using System.Reflection;

namespace Longball.Engine;

/// <summary>
/// Builds scene objects from an expanded template, without callbacks: first the tree, then the components' fields, so that
/// references can point anywhere.
/// </summary>
internal sealed class TemplateBuilder(List<Fault> faults)
{
    private readonly List<(TemplateElement Source, Component Component)> _components = [];
    private SceneObject? _root;

    public SceneObject Build(TemplateElement source, string name, SceneObject? parent)
    {
        SceneObject root = BuildNode(source, parent);
        root.Name = name;
        _components.ForEach(entry => Fill(entry.Component, entry.Source, entry.Component.Owner));
        return root;
    }

    private SceneObject BuildNode(TemplateElement source, SceneObject? parent)
    {
        var transform = source.Tag == "Rect" ? TemplateTypes.Create("RectTransform") as Transform : null;
        var node = new SceneObject(source.Name ?? source.Tag, parent, transform);
        _root ??= node;
        foreach (TemplateValue value in source.Values)
        {
            Try(value.Place, value.Name, () => SetOnNode(node, value));
        }

        foreach (TemplateElement child in source.Children)
        {
            if (child.IsNode)
            {
                BuildNode(child, node);
            }
            else if (TemplateTypes.Create(child.Tag) is Component component)
            {
                node.Attach(component);
                _components.Add((child, component));
            }
            else
            {
                faults.Add(child.Place with { Message = $"there is no component {child.Tag}" });
            }
        }

        return node;
    }

    private void SetOnNode(SceneObject node, TemplateValue value)
    {
        switch (value.Name)
        {
            case "name": break;
            case "active": node.SetActive(bool.Parse(value.Text)); break;
            case "layer": node.Layer = Fmt.Int(value.Text); break;
            default: Set(node.Transform, value, node); break;
        }
    }

    private void Fill(object target, TemplateElement source, SceneObject node)
    {
        foreach (TemplateValue value in source.Values)
        {
            Try(value.Place, value.Name, () => Set(target, value, node));
        }

        foreach (TemplateElement entry in source.Children)
        {
            Try(entry.Place, entry.Tag, () => AddEntry(target, entry, node));
        }
    }

    private void Set(object target, TemplateValue value, SceneObject node)
    {
        TemplateMember member = TemplateTypes.Member(target.GetType(), value.Name)
            ?? throw new FormatException($"{target.GetType().Name} has no such attribute");
        member.Set(target, Convert(value.Text, member.Type, node));
    }

    /// <summary>Adds an element inside a component to the list of that name: <c>Clip</c> goes into <c>Clips</c>.</summary>
    private void AddEntry(object target, TemplateElement entry, SceneObject node)
    {
        TemplateMember? member =
            TemplateTypes.Member(target.GetType(), entry.Tag + "s") ?? TemplateTypes.Member(target.GetType(), entry.Tag);
        if (member?.Get(target) is not IList list || !member.Type.IsGenericType)
        {
            throw new FormatException($"{target.GetType().Name} has no such list");
        }

        object item = Activator.CreateInstance(member.Type.GenericTypeArguments[0])!;
        Fill(item, entry, node);
        list.Add(item);
    }

    private object? Convert(string text, Type type, SceneObject node)
    {
        if (TemplateTypes.ItemType(type) is { } itemType)
        {
            char[] separators = itemType.IsPrimitive ? [',', ' '] : [','];
            string[] items = text.Split(separators, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            var array = Array.CreateInstance(itemType, items.Length);
            for (int i = 0; i < items.Length; i++)
            {
                array.SetValue(Convert(items[i], itemType, node), i);
            }

            return type.IsArray ? array : Activator.CreateInstance(type, array);
        }

        if (text == "" && !type.IsValueType && type != typeof(string))
        {
            return null;
        }

        return TemplateTypes.IsReference(type) ? Resolve(text, type, node) : TemplateTypes.Parse(text, type);
    }

    private object Resolve(string path, Type type, SceneObject from)
    {
        SceneObject node = (path.StartsWith('/') ? _root! : from).Find(path)
            ?? throw new FormatException($"there is no node '{path}'");
        return node.Get(type) ?? throw new FormatException($"'{path}' has no {type.Name}");
    }

    private void Try(Fault place, string name, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
            when (exception is FormatException or OverflowException or ArgumentException or TargetInvocationException)
        {
            faults.Add(place with { Message = $"{name}: {exception.GetBaseException().Message}" });
        }
    }
}
