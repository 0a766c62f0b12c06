namespace Longball.Game.Core;

// Small rules of baseball.
public static partial class GameUtil
{
    public static bool IsFastBall(PLAYER_PITCH pitch) => NM_PITCHING_STYLE.IsFast(pitch);

    public static PLAYER_HAND GetPitcherHandType(PITCHER_HAND arm) =>
        arm is >= PITCHER_HAND.ePH_LP_OVER and < PITCHER_HAND.ePH_MAX ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH;

    public static SIPLAYER_ROLE ConvertDefRole2AiRole(DEF_POSITION position) => position switch
    {
        DEF_POSITION.ePDP_PITCHER or DEF_POSITION.ePDP_SUB_PITCHER => SIPLAYER_ROLE.eSR_PITCHER,
        DEF_POSITION.ePDP_CATCHER => SIPLAYER_ROLE.eSR_CATCHER,
        _ => (SIPLAYER_ROLE)(position - 1),
    };

    /// <summary>The sum of a team's ratings, which decides how the computer plays for that team.</summary>
    public static int CalcTeamOverall(IEnumerable<PlayerCard> cards) => cards.Sum(card => card.GetOverAll());

    /// <summary>One of the four ways to swing and miss, at random.</summary>
    public static PLAYER_MOTION_TYPE CalcSwingMissMotionType() => Rng.Range(0f, 100f) switch
    {
        > 75 => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS,
        > 50 => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_1,
        > 25 => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_2,
        _ => PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS_3,
    };
}
