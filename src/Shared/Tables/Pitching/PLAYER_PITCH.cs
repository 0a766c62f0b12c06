/*
 * The values serve as array indexes and eP_MAX as the arrays' length, so order matters.
 */
namespace Longball.Game.Tables;

/// <summary>The eight pitch kinds.</summary>
public enum PLAYER_PITCH
{
    eP_PITCH1_4SEAM,
    eP_PITCH2_CUTTER,
    eP_PITCH3_SLIDER,
    eP_PITCH4_CURVE,
    eP_PITCH5_FORK,
    eP_PITCH6_SINKER,
    eP_PITCH7_2SEAM,
    eP_PITCH8_CHANGE_UP,
    eP_MAX,
}
