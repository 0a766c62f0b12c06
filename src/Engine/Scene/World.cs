using Callback = Longball.Engine.Component.Callback;

namespace Longball.Engine;

/// <summary>Holds all scene objects, and calls their components in order in each frame. Main thread only.</summary>
public static class World
{
    private static readonly List<Component> s_running = [];
    private static readonly Queue<Component> s_toStart = new();
    private static readonly Queue<SceneObject> s_toDestroy = new();
    private static float s_fixedBacklog;

    public static IReadOnlyList<SceneObject> Roots => RootList;

    internal static List<SceneObject> RootList { get; } = [];

    /// <summary>Returns the first result of <see cref="FindAll"/>, or null.</summary>
    public static SceneObject? Find(string path) => FindAll(path).FirstOrDefault();

    /// <summary>Returns all active objects with this name; for "A/B", the first B in each active A, if it is active.</summary>
    public static IEnumerable<SceneObject> FindAll(string path)
    {
        string[] parts = path.Split('/', 2);
        return RootList.SelectMany(ActiveBranch)
            .Where(node => node.Name == parts[0])
            .Select(node => parts.Length == 1 ? node : node.Find(parts[1]))
            .OfType<SceneObject>()
            .Where(node => node.ActiveInHierarchy);

        static IEnumerable<SceneObject> ActiveBranch(SceneObject node) =>
            node.ActiveSelf ? node.Children.ToArray().SelectMany(ActiveBranch).Prepend(node) : [];
    }

    /// <summary>Runs one frame that lasts <paramref name="seconds"/> of real time.</summary>
    public static void Step(float seconds)
    {
        Clock.Advance(seconds);
        s_fixedBacklog += Clock.Delta;
        while (Clock.FixedDelta > 0 && s_fixedBacklog >= Clock.FixedDelta)
        {
            s_fixedBacklog -= Clock.FixedDelta;
            Run(Callback.FixedUpdate);
        }

        Run(Callback.Update);
        Run(Callback.Routines);
        Run(Callback.Animate);
        Run(Callback.LateUpdate);
        while (s_toDestroy.TryDequeue(out SceneObject? node))
        {
            node.DestroyNow();
        }

        foreach (Component component in s_running)
        {
            component.IsListed = component.IsRunning;
        }

        s_running.RemoveAll(static component => !component.IsListed);
    }

    /// <summary>Calls the running components' <c>Quit</c>, then destroys everything.</summary>
    public static void Quit()
    {
        Run(Callback.Quit);
        Clear();
    }

    /// <summary>Destroys everything and resets the clock.</summary>
    public static void Clear()
    {
        while (RootList.Count > 0)
        {
            RootList[^1].DestroyNow();
        }

        s_running.Clear();
        s_toStart.Clear();
        s_toDestroy.Clear();
        s_fixedBacklog = 0;
        Clock.Reset();
        Pointer.Forget();
    }

    internal static void StartLater(Component component) => s_toStart.Enqueue(component);

    internal static void DestroyLater(SceneObject node) => s_toDestroy.Enqueue(node);

    private static void Run(Callback phase)
    {
        StartNew();
        foreach (Component component in s_running)
        {
            if (component.IsRunning)
            {
                component.Call(phase);
            }
        }
    }

    private static void StartNew()
    {
        while (s_toStart.TryDequeue(out Component? component))
        {
            if (component.IsRunning && !component.IsListed)
            {
                int place = s_running.Count;
                while (place > 0 && s_running[place - 1].UpdateOrder > component.UpdateOrder)
                {
                    place--;
                }

                s_running.Insert(place, component);
                component.IsListed = true;
            }

            component.Start();
        }
    }
}
