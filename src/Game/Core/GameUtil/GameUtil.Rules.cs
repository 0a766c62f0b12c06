namespace Longball.Game.Core;

// Small rules of baseball that several parts of a match share.
public static partial class GameUtil
{
    public static bool IsFastBall(PLAYER_PITCH pitch) => pitch is PLAYER_PITCH.eP_PITCH1_4SEAM or PLAYER_PITCH.eP_PITCH2_CUTTER
        or PLAYER_PITCH.eP_PITCH6_SINKER or PLAYER_PITCH.eP_PITCH7_2SEAM;

    /// <summary>The slider is neither this nor a fast ball.</summary>
    public static bool IsBreakingBall(PLAYER_PITCH pitch) =>
        pitch is PLAYER_PITCH.eP_PITCH4_CURVE or PLAYER_PITCH.eP_PITCH5_FORK or PLAYER_PITCH.eP_PITCH8_CHANGE_UP;

    /// <summary>The direction of a pitch's break in degrees; -90 is straight down.</summary>
    public static float GetPitchRot(bool leftPitcher, PLAYER_PITCH pitch) => pitch switch
    {
        PLAYER_PITCH.eP_PITCH2_CUTTER => leftPitcher ? -30 : -150,
        PLAYER_PITCH.eP_PITCH3_SLIDER => leftPitcher ? -35 : -145,
        PLAYER_PITCH.eP_PITCH6_SINKER => leftPitcher ? -105 : -75,
        PLAYER_PITCH.eP_PITCH7_2SEAM => leftPitcher ? -150 : -30,
        _ => IsBreakingBall(pitch) ? -90 : 0,
    };

    public static int GetTwistValue(PLAYER_PITCH pitch) => pitch switch
    {
        PLAYER_PITCH.eP_PITCH4_CURVE => 4,
        PLAYER_PITCH.eP_PITCH3_SLIDER or PLAYER_PITCH.eP_PITCH5_FORK or PLAYER_PITCH.eP_PITCH6_SINKER => 3,
        _ => 2,
    };

    /// <summary>0 over the top, 1 side-arm, 2 under-arm.</summary>
    public static byte GetPitcherFormType(PITCHER_HAND arm) => (byte)(arm is > 0 and < PITCHER_HAND.ePH_MAX ? (int)arm % 3 : 0);

    public static PLAYER_HAND GetPitcherHandType(PITCHER_HAND arm) =>
        arm is >= PITCHER_HAND.ePH_LP_OVER and < PITCHER_HAND.ePH_MAX ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH;

    public static int ConvertInning(int halfInning) => (halfInning / 2) + 1;

    public static SIPLAYER_ROLE ConvertDefRole2AiRole(DEF_POSITION position) => position switch
    {
        DEF_POSITION.ePDP_PITCHER or DEF_POSITION.ePDP_SUB_PITCHER => SIPLAYER_ROLE.eSR_PITCHER,
        DEF_POSITION.ePDP_CATCHER => SIPLAYER_ROLE.eSR_CATCHER,
        _ => (SIPLAYER_ROLE)(position - 1),
    };

    /// <summary>One of the four ways to swing and miss, at random.</summary>
    public static PLAYER_MOTION_TYPE CalcSwingMissMotionType() => Rng.Range(0f, 100f) switch
    {
        > 75 => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS,
        > 50 => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_1,
        > 25 => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_2,
        _ => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_3,
    };
}
