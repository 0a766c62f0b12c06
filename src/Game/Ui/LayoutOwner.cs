namespace Longball.Game.Ui;

/// <summary>What screens and panels share: a layout, and finding its parts by path.</summary>
public abstract class LayoutOwner
{
    /// <summary>Only to be used while <see cref="IsLoaded"/>.</summary>
    public SceneObject Root { get; protected set; } = null!;

    public bool IsLoaded => Root is { IsDestroyed: false };

    /// <summary>Finds the layout's parts. This is the one place where a screen's or panel's paths stand.</summary>
    protected virtual void OnBind() { }

    /// <summary>
    /// Asks the server, and holds the input until the answer is there. A success goes to <paramref name="onSuccess"/>. A
    /// refusal brings a box: the text that stands beside its result, or else one that names the packet. Nothing is called
    /// once this layout has been closed.
    /// </summary>
    protected void Ask<TAnswer>(
        ValueType request, Action<TAnswer> onSuccess, params (byte Result, TextId? Text)[] refusals) where TAnswer : notnull =>
        NetworkClient.Ask(this, request, onSuccess, onRefused: null, refusals);

    /// <param name="onRefused">Called after the box, and also when no answer can come any more.</param>
    protected void Ask<TAnswer>(
        ValueType request, Action<TAnswer> onSuccess, Action onRefused, params (byte Result, TextId? Text)[] refusals)
        where TAnswer : notnull => NetworkClient.Ask(this, request, onSuccess, onRefused, refusals);

    /// <summary>The node or component at a path below the root. A missing one is an error.</summary>
    protected T Find<T>(string path) where T : class => Root.Require<T>(path);

    protected void Bind<T>(out T part, string path) where T : class => part = Find<T>(path);
}

/// <summary>Lookups for parts that a layout must have.</summary>
public static class LayoutExtensions
{
    /// <summary>
    /// The node (for <see cref="SceneObject"/>) or the component at a path. A missing one is an error that names it.
    /// </summary>
    public static T Require<T>(this SceneObject root, string path) where T : class
    {
        SceneObject? node = root.Find(path);
        T? part = node as T ?? node?.Get<T>();
        if (part is null)
        {
            Log.Error($"{root.Path} has no {typeof(T).Name} at {path}");
        }
        return part!;
    }
}
