using System.Reflection;
using System.Text.RegularExpressions;

namespace Longball.Game.Ui;

/// <summary>A field that is bound to a path in the layout. The game fills it, and the content build checks the path.</summary>
public sealed partial class LayoutPart
{
    /// <summary>Selects the fields that a class itself declares.</summary>
    public const BindingFlags Fields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, LayoutPart[]> s_parts = [];

    private readonly FieldInfo m_Field;
    private readonly string[] m_Paths;

    private LayoutPart(FieldInfo field, AtAttribute place)
    {
        m_Field = field;
        m_Paths = Expand(place.Path);
        Place = place;
        Kind = field.FieldType.GetElementType() ?? field.FieldType;
    }

    public AtAttribute Place { get; }

    /// <summary>The type of the field, or of the items if it is an array.</summary>
    public Type Kind { get; }

    public bool IsPanel => Kind.IsSubclassOf(typeof(TPUIObject));

    /// <summary>The class that declares the field.</summary>
    public Type Owner => m_Field.DeclaringType!;

    [GeneratedRegex(@"\{(?:(\d+)\.\.(\d+)|(.+))\}")]
    private static partial Regex Choice { get; }

    /// <summary>The parts of a class, after those of its base classes. Panels come last, as they may call their owner.</summary>
    public static IReadOnlyList<LayoutPart> Of(Type owner)
    {
        if (!s_parts.TryGetValue(owner, out LayoutPart[]? parts))
        {
            // Sorts the fields as in the source, since reflection guarantees no order.
            IEnumerable<LayoutPart> declared =
                from field in owner.GetFields(Fields)
                let place = field.GetCustomAttribute<AtAttribute>()
                where place is not null
                orderby Path.GetFileNameWithoutExtension(place.File), place.Line
                select new LayoutPart(field, place);
            IEnumerable<LayoutPart> inherited = owner.BaseType is { } parent ? Of(parent) : [];
            parts = [.. inherited.Concat(declared).OrderBy(part => part.IsPanel)];
            s_parts[owner] = parts;
        }

        return parts;
    }

    /// <summary>Returns one path for each number or name in the braces, or the path itself if it has none.</summary>
    public static string[] Expand(string path)
    {
        if (Choice.Match(path) is not { Success: true } choice)
        {
            return [path];
        }

        string[] choices = choice.Groups[3].Value.Split(',');
        if (choice.Groups[1].Success)
        {
            int first = Fmt.Int(choice.Groups[1].Value);
            int last = Fmt.Int(choice.Groups[2].Value);
            choices = [.. Enumerable.Range(first, last - first + 1).Select(number => number.Text())];
        }

        return Array.ConvertAll(choices, chosen => path.Replace(choice.Value, chosen));
    }

    /// <summary>Returns the components or nodes that belong in the field; for a panel, its node.</summary>
    /// <param name="report">Called with a message for each missing part.</param>
    public List<object?> FindIn(SceneObject root, Action<string>? report)
    {
        Type kind = IsPanel ? typeof(SceneObject) : Kind;
        bool takesAll = m_Field.FieldType.IsArray && m_Paths.Length == 1;
        List<object?> found = [];
        foreach (string path in m_Paths)
        {
            SceneObject? node = root.Find(path);
            object?[] parts = takesAll && node is not null
                ? [.. node.GetAllInChildren<Component>().Where(kind.IsInstanceOfType)]
                : [node?.Get(kind)];
            if (parts is [] or [null])
            {
                report?.Invoke($"{root.Path} has no {kind.Name} at {path}");
            }

            found.AddRange(parts);
        }

        return found;
    }

    /// <summary>
    /// Sets this part's field in a screen or panel whose layout has just been loaded. If the part is a panel, also attaches it.
    /// </summary>
    internal void Fill(LayoutOwner owner)
    {
        List<object?> found = FindIn(owner.Root, Place.Optional ? null : message => Log.Error(message));
        object?[] items = IsPanel ? PanelsOf(owner, found.Count) : [.. found];
        if (m_Field.FieldType.IsArray)
        {
            var array = Array.CreateInstance(Kind, items.Length);
            Array.Copy(items, array, items.Length);
            m_Field.SetValue(owner, array);
        }
        else
        {
            m_Field.SetValue(owner, items[0]);
        }

        if (IsPanel)
        {
            foreach ((object? panel, object? node) in items.Zip(found).Where(pair => pair.Second is not null || !Place.Optional))
            {
                owner.Attach((TPUIObject)panel!, (SceneObject)node!);
            }
        }
    }

    /// <summary>Returns the panels that the field already holds, and creates the missing ones.</summary>
    private object?[] PanelsOf(LayoutOwner owner, int count)
    {
        object? value = m_Field.GetValue(owner);
        object?[] own = value as object?[] ?? [value];
        return [.. Enumerable.Range(0, count).Select(i => own.ElementAtOrDefault(i) ?? Activator.CreateInstance(Kind)!)];
    }
}
