using System.Reflection;

namespace Longball.Engine;

/// <summary>
/// Builds scene objects from XML: screens, shared pieces and 3D objects. The format is in docs/architecture.md.
/// </summary>
public static class Template
{
    public const string Extension = ".xml";

    private static readonly Dictionary<string, TemplateElement?> s_expanded = [];

    /// <summary>Lets templates name the components of another assembly.</summary>
    public static void Register(Assembly assembly) => TemplateTypes.Register(assembly);

    public static bool Exists(string path) =>
        s_expanded.GetValueOrDefault(path) is not null || Assets.Locate(path, Extension) is not null;

    /// <summary>
    /// Returns a new instance, named after the last part of the path. Logs errors in reading the file or building the instance.
    /// </summary>
    public static SceneObject? Load(string path, SceneObject? parent = null)
    {
        List<Fault> faults = [];
        if (!s_expanded.TryGetValue(path, out TemplateElement? source))
        {
            source = new TemplateReader(faults).Read(path);
            s_expanded[path] = source;
        }

        SceneObject? root = source is null ? null : new TemplateBuilder(faults).Build(source, Path.GetFileName(path), parent);
        faults.ForEach(fault => Log.Error(fault.ToString()));
        if (root is not null)
        {
            List<Component> components = root.GetAllInChildren<Component>();
            components.ForEach(static component => component.Wake());
            components.ForEach(static component => component.SyncRunning());
        }

        return root;
    }

    /// <summary>Drops a folder's templates from the cache; the next instance reads its file again.</summary>
    public static void ReleaseFolder(string folder)
    {
        foreach (string path in s_expanded.Keys.Where(path => path.StartsWith(folder + '/', StringComparison.Ordinal)).ToArray())
        {
            s_expanded.Remove(path);
        }
    }

    /// <summary>Returns a template's faults, but none if it needs arguments. Starts no components, and needs no window.</summary>
    /// <param name="examine">Called with the built objects, for further checks.</param>
    public static List<Fault> Check(string path, Action<SceneObject>? examine = null)
    {
        List<Fault> faults = [];
        if (new TemplateReader(faults).Read(path, standAlone: true) is { } source)
        {
            SceneObject root = new TemplateBuilder(faults).Build(source, path, null);
            examine?.Invoke(root);
            root.DestroyNow();
        }

        return faults;
    }
}

/// <summary>The attribute name of a member in templates, if it differs from the member's own name.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class TemplateNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
