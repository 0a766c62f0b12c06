namespace Longball.Engine;

/// <summary>Shortcuts for components, and for references to objects that may have been destroyed.</summary>
public static class SceneExtensions
{
    public static void SetActive(this Component component, bool active) => component.Owner.SetActive(active);

    /// <summary>Null once the object has been destroyed.</summary>
    public static SceneObject? Alive(this SceneObject? node) => node is { IsDestroyed: false } ? node : null;

    /// <summary>Null once the component or its object has been destroyed.</summary>
    public static T? Alive<T>(this T? component) where T : Component => component is { IsDestroyed: false } ? component : null;
}
