namespace Longball.Game.Core;

/// <summary>The replay clock, the current match's umpires, and the records of a league.</summary>
public static partial class P12_GLOBAL
{
    /// <summary>The replay clock in seconds. A new recording resets it. The game neither runs nor reads it.</summary>
    public static float FIXED_TIME { get; set; }

    /// <summary>The current match's umpires; null if it has none.</summary>
    public static UmpireManager? UMPIRE => KOV.TMATCH_MANAGER?.CURR_MATCH?.MATCH_PLAYER?.UP_MANAGER;

    public static void FixedUpdate() => FIXED_TIME += KOV.UPDATE_TIME;

    public static void FixedTimeAdjustUpdate() => FIXED_TIME += 0.001f;

    /// <summary>Visits parents before their children. The handler may add children.</summary>
    public static void IterateChildren(SceneObject root, Action<SceneObject> childHandler, bool recursive)
    {
        for (int i = 0; i < root.ChildCount; i++)
        {
            SceneObject child = root.GetChild(i);
            childHandler(child);
            if (recursive)
            {
                IterateChildren(child, childHandler, recursive);
            }
        }
    }
}
