/*
 * Hands out screen objects by id and takes them back on closing. PopGroupCache removes the kept
 * object from m_Closed or creates one, so an open screen is not in the cache; PushGroupCache
 * strips it of layout, panels and events before storing it.
 */
using System.Reflection;

namespace Longball.Game.Ui;

/// <summary>Creates screens by id, and keeps closed ones, without their layouts, for their next use. Also pools panels.</summary>
public sealed class TPUI2CacheManager : ObjectPool<TPUIObject>
{
    private readonly Dictionary<TPUI2_GROUP, TPUI2Group> m_Closed = [];

    /// <summary>
    /// A repeated id makes ToDictionary throw; a class with several attributes gets one entry for
    /// each.
    /// </summary>
    public static IReadOnlyDictionary<TPUI2_GROUP, (Type Class, ScreenAttribute Place)> Screens { get; } =
        typeof(TPUI2Group).Assembly.GetTypes()
            .SelectMany(type => type.GetCustomAttributes<ScreenAttribute>().Select(place => (Class: type, Place: place)))
            .ToDictionary(screen => screen.Place.Id);

    public T PopCache<T>() where T : TPUIObject, new() => Pop<T>();

    public void PushCache(TPUIObject? tScript) => Push(tScript);

    public TPUI2Group PopGroupCache(TPUI2_GROUP eCType)
    {
        if (!m_Closed.Remove(eCType, out TPUI2Group? screen))
        {
            screen = (TPUI2Group)Activator.CreateInstance(Screens[eCType].Class)!;
            screen.UI_GROUP = eCType;
        }

        screen.EnableState = true;
        screen.ReSet_Init();
        return screen;
    }

    public void PushGroupCache(TPUI2Group tGroup)
    {
        // Comes first, so that a screen closed by its own event handler drops out of the loop in
        // Update.
        tGroup.EnableState = false;
        try
        {
            if (tGroup.IsLoaded)
            {
                tGroup.Release();
            }

            tGroup.ReleasePanels();
        }
        finally
        {
            // Runs even if Release throws, so the layout still goes and ClearEvent still lifts a
            // fade-in's input lock.
            tGroup.Destroy();
            tGroup.ClearEvent();
            m_Closed[tGroup.UI_GROUP] = tGroup;
        }
    }

    protected override void OnReturned(TPUIObject returned) => returned.Destroy();
}
