namespace Longball.Game.Players;

public static partial class CustUtil
{
    private const byte FirstSignatureDelivery = 60;

    /// <summary>The template that names a batting form's motions; null for the standard form.</summary>
    public static string? BatterOverridePath(byte formType, bool bLeft) => formType switch
    {
        0 => null,
        1 or 2 => $"Player_P/Override/BT{formType}_{(bLeft ? 'L' : 'R')}",
        _ => $"Player/Override/BT_{formType}",
    };

    /// <summary>
    /// Gives an animator the stance and swing of a batting form. Returns the ids of the new clips; null when nothing changed.
    /// </summary>
    public static BATTER_OVERIDE_MOTION? ReplaceBatterAnimController(Animator? anim, byte formType, bool bLeft)
    {
        if (anim is null || LoadSet<BatterAnimOverrider>(BatterOverridePath(formType, bLeft)) is not { } set)
        {
            return null;
        }

        // The batter's own swing also replaces the clips for a hit and for a practice swing.
        char side = bLeft ? 'L' : 'R';
        PLAYER_MOTION[]? ids = Replace(
            anim,
            ($"B_{side}_ready", set.m_B_Ready),
            ($"B_{side}_wait", set.m_B_Wait),
            ($"B_{side}_swing", set.m_B_Swing),
            ($"B_{side}_hit", set.m_B_Swing),
            ($"B_{side}_hit_Blend", set.m_B_Swing),
            ($"B_{side}_Practiceswing_01", set.m_B_Swing));
        return ids is null ? null : new BATTER_OVERIDE_MOTION { B_Ready = ids[0], B_Wait = ids[1], B_Swing = ids[2] };
    }

    /// <summary>
    /// Replaces an animator's clips with those for a pitching form or arm angle. Returns the ids of the new clips; null when
    /// nothing changed.
    /// </summary>
    public static PITCHER_OVERIDE_MOTION? ReplaceAnimController(Animator? anim, PITCHER_HAND hand, byte formType)
    {
        string? path = hand switch
        {
            _ when formType >= FirstSignatureDelivery => $"Player/Override/PT_{formType}",
            PITCHER_HAND.ePH_RP_SIDE or PITCHER_HAND.ePH_LP_SIDE => "Player/Override/PS",
            PITCHER_HAND.ePH_RP_UNDER or PITCHER_HAND.ePH_LP_UNDER => "Player/Override/PU",
            _ => null,
        };
        if (anim is null || LoadSet<PitcherAnimOverrider>(path) is not { } set)
        {
            return null;
        }

        PLAYER_MOTION[]? ids = Replace(
            anim,
            ("P_RO_wait_1", set.m_P_wait_1), ("P_RO_wait_2", set.m_P_wait_2),
            ("P_RO_throw_1", set.m_P_throw_1), ("P_RO_throw_2", set.m_P_throw_2),
            ("P_RO_throw_end1", set.m_P_throw_end1), ("P_RO_throw_end2", set.m_P_throw_end2),
            ("P_RO_return1", set.m_P_return1), ("P_RO_return2", set.m_P_return2),
            ("P_RO_return_end_1", set.m_P_return_end1), ("P_RO_return_end_2", set.m_P_return_end2),
            ("P_RO_start1", set.m_P_start1), ("P_RO_start2", set.m_P_start2),
            ("P_RO_throw_end_wait", set.m_P_throw_end_wait));
        return ids is null ? null : new PITCHER_OVERIDE_MOTION
        {
            P_wait_1 = ids[0], P_wait_2 = ids[1],
            P_throw_1 = ids[2], P_throw_2 = ids[3],
            P_throw_end1 = ids[4], P_throw_end2 = ids[5],
            P_return1 = ids[6], P_return2 = ids[7],
            P_return_end1 = ids[8], P_return_end2 = ids[9],
            P_start1 = ids[10], P_start2 = ids[11],
            P_throw_end_wait = ids[12],
        };
    }

    // Loads the clips of a batting or pitching form. Returns null if the form uses only the standard clips.
    private static T? LoadSet<T>(string? path)
        where T : Component
    {
        SceneObject? holder = path is not null && Template.Exists(path) ? HDATA.IF.LoadObject(path) : null;
        T? set = holder?.Get<T>();
        holder?.DestroyNow();
        return set;
    }

    // Replaces the clips, and returns the ids of the new ones. If any new clip is unknown, changes nothing and returns null.
    private static PLAYER_MOTION[]? Replace(Animator anim, params (string State, string Clip)[] pairs)
    {
        var ids = new PLAYER_MOTION[pairs.Length];
        for (int i = 0; i < pairs.Length; i++)
        {
            if (!Enum.TryParse(pairs[i].Clip, out ids[i]) || anim.Set.Find(pairs[i].Clip) is null)
            {
                Log.Error($"The override clip \"{pairs[i].Clip}\" for {pairs[i].State} is no player motion.");
                return null;
            }
        }

        foreach ((string state, string clip) in pairs)
        {
            anim.Override(state, anim.Set.Find(clip)!);
        }

        return ids;
    }
}
