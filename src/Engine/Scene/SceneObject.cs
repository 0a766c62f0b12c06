using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>A named node of the scene tree, with a transform and components. Showing and hiding run callbacks at once.</summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];

    public SceneObject(string name, SceneObject? parent = null, Transform? transform = null)
    {
        Name = name;
        Transform = transform ?? new Transform();
        Transform.Owner = this;
        Parent = parent;
        Layer = parent?.Layer ?? 0;
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        Siblings.Add(this);
    }

    public string Name { get; set; }

    /// <summary>0 to 31; cameras and rays choose layers by a mask of <c>1 &lt;&lt; layer</c>.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    public SceneObject? Parent { get; private set; }

    public bool ActiveSelf { get; private set; } = true;

    public bool ActiveInHierarchy { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Do not iterate while children are added or removed; use <see cref="GetChild"/> then.</summary>
    public ReadOnlySpan<SceneObject> Children => CollectionsMarshal.AsSpan(_children);

    public ReadOnlySpan<Component> Components => CollectionsMarshal.AsSpan(_components);

    public int ChildCount => _children.Count;

    /// <summary>The index among the parent's children. Setting a number beyond the end makes it the last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (Siblings.Remove(this))
            {
                Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            }
        }
    }

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    private List<SceneObject> Siblings => Parent?._children ?? World.RootList;

    public SceneObject GetChild(int index) => _children[index];

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public void SetActive(bool active)
    {
        if (ActiveSelf != active && !IsDestroyed)
        {
            ActiveSelf = active;
            Refresh();
        }
    }

    public void SetLayerRecursively(int layer)
    {
        Layer = layer;
        foreach (SceneObject child in _children)
        {
            child.SetLayerRecursively(layer);
        }
    }

    /// <summary>
    /// Becomes a new parent's last child. Keeps its local transform, or with <paramref name="keepWorld"/> its world transform.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (parent == Parent || IsDestroyed)
        {
            return;
        }

        if (parent is not null && parent.IsWithin(this))
        {
            throw new ArgumentException($"{Path} cannot hang under itself", nameof(parent));
        }

        Vector3 position = Transform.Position;
        Quaternion rotation = Transform.Rotation;
        Vector3 scale = Transform.WorldScale;
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        Transform.Invalidate();
        if (keepWorld)
        {
            Transform.SetWorld(position, rotation, scale);
        }

        Refresh();
    }

    public bool IsWithin(SceneObject ancestor) => this == ancestor || (Parent?.IsWithin(ancestor) ?? false);

    /// <summary>
    /// Follows "A/B/C" by exact names, through inactive children too; ".." is the parent, "." the object itself.
    /// </summary>
    public SceneObject? Find(string path)
    {
        SceneObject? node = this;
        foreach (Range step in path.AsSpan().Split('/'))
        {
            node = path.AsSpan(step) switch
            {
                "" or "." => node,
                ".." => node?.Parent,
                var name => node?.ChildNamed(name),
            };
        }

        return node;
    }

    public T? Find<T>(string path) where T : class => Find(path)?.Get<T>();

    /// <summary>The first object of that name in this branch, depth first, inactive ones included.</summary>
    public SceneObject? FindDeep(string name)
    {
        SceneObject? found = Name == name ? this : null;
        for (int i = 0; found is null && i < _children.Count; i++)
        {
            found = _children[i].FindDeep(name);
        }

        return found;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component whose fields are already set. Its Created and, if active, Shown callbacks run at once.</summary>
    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        component.Wake();
        component.SyncRunning();
        return component;
    }

    /// <summary>The first component of that type, else the transform if it has that type.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T wanted)
            {
                return wanted;
            }
        }

        return Transform as T;
    }

    /// <summary>For a type known only at run time; also finds the object itself and its transform.</summary>
    public object? Get(Type type)
    {
        object[] candidates = [this, Transform, .. _components];
        return Array.Find(candidates, type.IsInstanceOfType);
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? component) where T : class
    {
        component = Get<T>();
        return component is not null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>Searches this object, then its descendants in tree order, including inactive ones.</summary>
    public T? GetInChildren<T>() where T : class
    {
        T? found = Get<T>();
        for (int i = 0; found is null && i < _children.Count; i++)
        {
            found = _children[i].GetInChildren<T>();
        }

        return found;
    }

    /// <summary>Appends every component of that type in this branch, in tree order, inactive ones included.</summary>
    public List<T> GetAllInChildren<T>(List<T>? into = null) where T : class
    {
        into ??= [];
        foreach (Component component in _components)
        {
            if (component is T wanted)
            {
                into.Add(wanted);
            }
        }

        foreach (SceneObject child in _children)
        {
            child.GetAllInChildren(into);
        }

        return into;
    }

    /// <summary>Destroys the branch at the end of the frame.</summary>
    public void Destroy() => World.DestroyLater(this);

    public void DestroyNow()
    {
        if (IsDestroyed)
        {
            return;
        }

        SetActive(false);
        IsDestroyed = true;
        while (_components.Count > 0)
        {
            _components[0].Remove();
        }

        while (_children.Count > 0)
        {
            SceneObject child = _children[^1];
            child.DestroyNow();
            _children.Remove(child);
        }

        Siblings.Remove(this);
    }

    public override string ToString() => Path;

    internal void Attach(Component component)
    {
        component.Owner = this;
        _components.Add(component);
    }

    internal void Detach(Component component) => _components.Remove(component);

    private SceneObject? ChildNamed(ReadOnlySpan<char> name)
    {
        foreach (SceneObject child in _children)
        {
            if (name.SequenceEqual(child.Name))
            {
                return child;
            }
        }

        return null;
    }

    /// <summary>
    /// Sets the flags of the whole branch before the first callback, so that every callback sees a consistent tree.
    /// </summary>
    private void Refresh()
    {
        if (SettleFlags())
        {
            RefreshComponents();
        }
    }

    private bool SettleFlags()
    {
        bool active = ActiveSelf && (Parent?.ActiveInHierarchy ?? true);
        if (active == ActiveInHierarchy)
        {
            return false;
        }

        ActiveInHierarchy = active;
        foreach (SceneObject child in _children)
        {
            child.SettleFlags();
        }

        return true;
    }

    private void RefreshComponents()
    {
        for (int i = 0; i < _components.Count; i++)
        {
            _components[i].SyncRunning();
        }

        for (int i = 0; i < _children.Count; i++)
        {
            if (_children[i].ActiveSelf)
            {
                _children[i].RefreshComponents();
            }
        }
    }
}
