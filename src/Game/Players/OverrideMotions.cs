namespace Longball.Game.Players;

/// <summary>The clips of a pitcher's own delivery. An empty slot keeps the standard clip.</summary>
public struct PITCHER_OVERIDE_MOTION
{
    public PLAYER_MOTION P_wait_1;
    public PLAYER_MOTION P_wait_2;
    public PLAYER_MOTION P_throw_1;
    public PLAYER_MOTION P_throw_2;
    public PLAYER_MOTION P_throw_end1;
    public PLAYER_MOTION P_throw_end2;
    public PLAYER_MOTION P_return1;
    public PLAYER_MOTION P_return2;
    public PLAYER_MOTION P_return_end1;
    public PLAYER_MOTION P_return_end2;
    public PLAYER_MOTION P_start1;
    public PLAYER_MOTION P_start2;
    public PLAYER_MOTION P_throw_end_wait;

    public void Initialize() => this = default;

    /// <summary>Returns the replacement for a standard clip, or the clip itself if there is none.</summary>
    public readonly PLAYER_MOTION Apply(PLAYER_MOTION standard)
    {
        var own = standard switch
        {
            PLAYER_MOTION.P_RO_wait_1 => P_wait_1,
            PLAYER_MOTION.P_RO_wait_2 => P_wait_2,
            PLAYER_MOTION.P_RO_throw_1 => P_throw_1,
            PLAYER_MOTION.P_RO_throw_2 => P_throw_2,
            PLAYER_MOTION.P_RO_throw_end1 => P_throw_end1,
            PLAYER_MOTION.P_RO_throw_end2 => P_throw_end2,
            PLAYER_MOTION.P_RO_return1 => P_return1,
            PLAYER_MOTION.P_RO_return2 => P_return2,
            PLAYER_MOTION.P_RO_return_end_1 => P_return_end1,
            PLAYER_MOTION.P_RO_return_end_2 => P_return_end2,
            PLAYER_MOTION.P_RO_start1 => P_start1,
            PLAYER_MOTION.P_RO_start2 => P_start2,
            PLAYER_MOTION.P_RO_throw_end_wait => P_throw_end_wait,
            _ => PLAYER_MOTION.ePM_NONE,
        };
        return own == PLAYER_MOTION.ePM_NONE ? standard : own;
    }
}

/// <summary>The clips of a batter's own stance. An empty slot keeps the standard clip.</summary>
public struct BATTER_OVERIDE_MOTION
{
    public PLAYER_MOTION B_Ready;
    public PLAYER_MOTION B_Wait;
    public PLAYER_MOTION B_Swing;

    public void Initialize() => this = default;

    /// <summary>Returns the replacement for a standard clip, or the clip itself if there is none.</summary>
    public readonly PLAYER_MOTION Apply(PLAYER_MOTION standard)
    {
        var own = standard switch
        {
            PLAYER_MOTION.B_L_ready or PLAYER_MOTION.B_R_ready => B_Ready,
            PLAYER_MOTION.B_L_wait or PLAYER_MOTION.B_R_wait => B_Wait,
            PLAYER_MOTION.B_L_swing or PLAYER_MOTION.B_R_swing => B_Swing,
            _ => PLAYER_MOTION.ePM_NONE,
        };
        return own == PLAYER_MOTION.ePM_NONE ? standard : own;
    }
}
