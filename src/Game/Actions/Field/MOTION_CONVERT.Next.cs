using static Longball.Game.Players.PLAYER_MOTION_TYPE;

namespace Longball.Game.Actions;

// Which motion follows another one.
public static partial class MOTION_CONVERT
{
    private static readonly PLAYER_MOTION_TYPE[] s_next =
        [.. Enumerable.Range(0, (int)ePMT_MAX).Select(type => FindNext((PLAYER_MOTION_TYPE)type))];

    public static PLAYER_MOTION_TYPE GetNext(PLAYER_MOTION_TYPE type) =>
        (uint)type < s_next.Length ? s_next[(int)type] : ePMT_NONE;

    private static readonly PLAYER_MOTION_TYPE[] s_throwEnds =
        [.. Enumerable.Range(0, (int)ePMT_MAX).Select(type => FindThrowEnd((PLAYER_MOTION_TYPE)type))];

    /// <summary>The follow-through of a throw.</summary>
    public static PLAYER_MOTION_TYPE GetThrowEnd(PLAYER_MOTION_TYPE type) =>
        (uint)type < s_throwEnds.Length ? s_throwEnds[(int)type] : ePMT_DC_THROW_NORMAL_END;

    public static bool IsPickOff(PLAYER_MOTION_TYPE type) => type is ePMT_P_PICKOFF1B or ePMT_P_PICKOFF2B or ePMT_P_PICKOFF3B;

    private static PLAYER_MOTION_TYPE FindThrowEnd(PLAYER_MOTION_TYPE type)
    {
        string name = type.ToString();
        bool onTheRun = name.Contains("_RUNCATCH", StringComparison.Ordinal) && name.EndsWith("_THROW", StringComparison.Ordinal);
        return type switch
        {
            _ when IsPickOff(type) => Enum.Parse<PLAYER_MOTION_TYPE>(name + "_THROW"),
            ePMT_DC_GROUNDCATCH_BACKTHROW => ePMT_DO_THROW_NORMAL_END,
            _ when onTheRun && name.Contains("_DO_", StringComparison.Ordinal) => ePMT_DO_THROW_NORMAL_END,
            _ when name.Contains("THROW", StringComparison.Ordinal)
                && Enum.TryParse(name + "_END", out PLAYER_MOTION_TYPE end) => end,
            _ when onTheRun => ePMT_DI_THROW_NORMAL_END,
            _ => ePMT_DC_THROW_NORMAL_END,
        };
    }

    private static PLAYER_MOTION_TYPE FindNext(PLAYER_MOTION_TYPE type)
    {
        string name = type.ToString();
        return type switch
        {
            ePMT_DC_FLYBALLCATCH_END => ePMT_DC_FLYBALLCATCH_CATCH_INNINGCHANGE,
            ePMT_DC_SLIDINGCATCH_END => ePMT_DC_SLIDINGCATCH_OUT_THROW,
            ePMT_DC_RELAYCATCH_READY => ePMT_DC_RELAYCATCH,
            ePMT_DC_RELAYCATCH => ePMT_DI_BASECATCH_OUT,
            ePMT_DC_RUN => ePMT_DI_CATCH_NORMAL_END,
            ePMT_DC_RUNCATCH_STOP or ePMT_DI_CATCH_NORMAL_END or ePMT_DI_CATCH_NORMALL_END or ePMT_DI_CATCH_NORMALR_END =>
                ePMT_DC_WAIT_00_C,
            ePMT_DI_BASECATCH_READY_1 => ePMT_DI_BASECATCH_1,
            ePMT_DI_BASECATCH_READY_2 => ePMT_DI_BASECATCH_2,
            ePMT_DI_BASECATCH_READY_3 => ePMT_DI_BASECATCH_3,
            ePMT_DI_FORCEPLAY_READY => ePMT_DI_FORCEPLAY_CATCH,
            ePMT_DI_FORCEPLAY_CATCH => ePMT_DI_FORCEPLAY_OUT,
            ePMT_DI_2B_DOUBLEPLAY_READY => ePMT_DI_2B_DOUBLEPLAY_CATCH,
            ePMT_DI_2B_DOUBLEPLAY_CATCH => ePMT_DI_2B_DOUBLEPLAY_THROW_END,
            ePMT_DI_SS_DOUBLEPLAY_READY => ePMT_DI_SS_DOUBLEPLAY_CATCH,
            ePMT_DI_SS_DOUBLEPLAY_CATCH => ePMT_DI_SS_DOUBLEPLAY_THROW_END,
            ePMT_C_TAG or ePMT_P_DODGE_HIGHBALL or ePMT_P_DODGE_LOWBALL or ePMT_DI_BASECATCH_TAGL or ePMT_DI_BASECATCH_TAGR
                or ePMT_R_SLIDING_1 or ePMT_R_SLIDING_2 => Enum.Parse<PLAYER_MOTION_TYPE>(name + "_END"),
            _ when name.EndsWith("_READY", StringComparison.Ordinal)
                && Enum.TryParse(name.Replace("_READY", "_END", StringComparison.Ordinal), out PLAYER_MOTION_TYPE end) => end,
            _ when name.Contains("_RUNCATCH", StringComparison.Ordinal) && name.EndsWith("_END", StringComparison.Ordinal)
                && !name.Contains("THROW", StringComparison.Ordinal) => ePMT_DC_RUNSTOP,
            _ => ePMT_NONE,
        };
    }
}
