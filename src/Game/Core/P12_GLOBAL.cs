namespace Longball.Game.Core;

/// <summary>
/// The play side's own clock, which a replay can set and rewind. Its managers are the registry's: read <see cref="KOV"/>.
/// </summary>
public static partial class P12_GLOBAL
{
    /// <summary>Seconds; it stays at 0 in a live match.</summary>
    public static float FIXED_TIME { get; set; }

    /// <summary>The umpires of the match in play; null for one without.</summary>
    public static UmpireManager? UMPIRE => KOV.TMATCH_MANAGER?.CURR_MATCH?.MATCH_PLAYER?.UP_MANAGER;

    public static void FixedUpdate() => FIXED_TIME += KOV.UPDATE_TIME;

    /// <summary>Moves a replay past a moment that it has just reached.</summary>
    public static void FixedTimeAdjustUpdate() => FIXED_TIME += 0.001f;

    /// <summary>Parents before their children. The handler may add or remove children on the way.</summary>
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
