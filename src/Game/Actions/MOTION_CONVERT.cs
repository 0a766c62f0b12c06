namespace Longball.Game.Actions;

/// <summary>Finds the clips of a player's motions, and how long they take him.</summary>
public static partial class MOTION_CONVERT
{
    private const float PickOffShare = 0.98f;

    // Parts of a motion's name, and what replaces them in the name of its fielding clip.
    private static readonly (string Motion, string Clip)[] s_renamed =
    [
        ("C_THROW_RETURN", "C_throw_end"),
        ("DC_SLIDINGCATCH_L_", "DC_SlidingcatchL_"),
        ("DC_SLIDINGCATCH_R_", "DC_SlidingcatchR_"),
        ("DC_GESTURE_", "D_Gesture_"),
        ("DI_BASECATCH_TAG", "DI_Tag"),
    ];

    private static readonly PLAYER_MOTION[] s_defenderTable =
        [.. Enumerable.Range(0, (int)PLAYER_MOTION_TYPE.ePMT_MAX).Select(type => FindFieldingClip((PLAYER_MOTION_TYPE)type))];

    public static PLAYER_MOTION ATTACKER_L_MOTION(PLAYER_MOTION_TYPE type) => AttackerMotion(type, PLAYER_MOTION.B_L_hit);

    public static PLAYER_MOTION ATTACKER_R_MOTION(PLAYER_MOTION_TYPE type) => AttackerMotion(type, PLAYER_MOTION.B_R_hit);

    public static PLAYER_MOTION DEFENDER_MOTION(PLAYER_MOTION_TYPE type) =>
        (uint)type < s_defenderTable.Length ? s_defenderTable[(int)type] : PLAYER_MOTION.ePM_NONE;

    public static PLAYER_MOTION_TYPE ForThrowingHand(PlayerCard card, PLAYER_MOTION_TYPE type) =>
        card.IS_LEFT_DEFENDER ? CheckSWAPMotion(type) : type;

    public static SIAnimationNameData? FindClip(PLAYER_MOTION id) =>
        KOV.TBL.Get<SI2AnimationNameTBL>().FindFromAnimIDTBL((int)id, out var clip) ? clip : null;

    /// <summary>The seconds that a motion takes this player, without the skipped start of its clip.</summary>
    public static float GetMotionTime(TBAEPlayer player, PLAYER_MOTION_TYPE type)
    {
        type = ForThrowingHand(player.PLAYER_CARD, type);
        float ratio = CHECK_D_STAT_MOTION(type) ? player.CalcDEFMotionRatio() : 1;
        return FindClip(player.GetOwnMotion(type)) is { } clip ? ratio * clip.Length * (1 - clip.StartRate) : 0;
    }

    /// <summary>
    /// The seconds that a motion takes a menu figure: the length of the whole clip, or 98 % of it for a pick-off.
    /// </summary>
    public static float GetMotionTime(TBAEUIPlayer figure, PLAYER_MOTION_TYPE type)
    {
        type = ForThrowingHand(figure.GetPlayerCard(), type);
        float share = IsPickOff(type) ? PickOffShare : 1;
        return share * (FindClip(figure.GetOwnMotion(type))?.Length ?? 0);
    }

    /// <summary>Where a throwing motion releases the ball, relative to the player.</summary>
    public static Vector3 GetThrowPosition(TBAEPlayer player, PLAYER_MOTION_TYPE type)
    {
        if (!KOV.TBL.Get<SI2ThrowCatchTBL>().FindFromTBL(player.GetOwnMotion(type), out var row))
        {
            return Vector3.Zero;
        }

        bool left = player.IsPitching ? player.PLAYER_CARD.IS_LEFT_PITCHER : player.PLAYER_CARD.IS_LEFT_DEFENDER;
        return left ? row.v3LPos : row.v3RPos;
    }

    private static PLAYER_MOTION AttackerMotion(PLAYER_MOTION_TYPE type, PLAYER_MOTION firstOfSide)
    {
        const int Gestures = PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_1 - PLAYER_MOTION_TYPE.ePMT_B_GESTURE_GOOD;
        return type switch
        {
            < PLAYER_MOTION_TYPE.ePMT_B_HIT => PLAYER_MOTION.ePM_NONE,
            <= PLAYER_MOTION_TYPE.ePMT_B_FEVER_END => firstOfSide + (int)type,
            <= PLAYER_MOTION_TYPE.ePMT_B_GESTURE_DANCE =>
                PLAYER_MOTION.B_Gesture_Good + (type - PLAYER_MOTION_TYPE.ePMT_B_GESTURE_GOOD),
            <= PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_3 => firstOfSide + ((int)type - Gestures),
            _ => IsRunning(type) ? PLAYER_MOTION.R_run + (type - PLAYER_MOTION_TYPE.ePMT_R_RUN) : PLAYER_MOTION.ePM_NONE,
        };
    }

    public static bool IsRunning(PLAYER_MOTION_TYPE type) =>
        type is >= PLAYER_MOTION_TYPE.ePMT_R_RUN and <= PLAYER_MOTION_TYPE.ePMT_R_HOMEIN_3D;

    private static PLAYER_MOTION FindFieldingClip(PLAYER_MOTION_TYPE type)
    {
        if (type <= PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_3 || IsRunning(type))
        {
            return PLAYER_MOTION.ePM_NONE;
        }

        string name = type.ToString()["ePMT_".Length..];
        foreach (var (motion, clip) in s_renamed)
        {
            name = name.Replace(motion, clip, StringComparison.Ordinal);
        }

        // Some motions depend on the pitcher's delivery. Their default clips are those of a right-handed overhand pitcher.
        return Enum.Parse<PLAYER_MOTION>(CheckOverrideMotion(type) ? name.Insert("P_".Length, "RO_") : name, ignoreCase: true);
    }
}
