/*
 * Numbers the rows of SI2OBJPositionTBL, so the members must keep the order of its lines.
 */
namespace Longball.Game.Tables;

/// <summary>The fixed points of the park.</summary>
public enum OBJECT_POSITION
{
    eOP_BASE_1B,
    eOP_BASE_2B,
    eOP_BASE_3B,
    eOP_BATTER_POS_R,
    eOP_BATTER_POS_L,
    eOP_DUGOUT_1ST,
    eOP_DUGOUT_3ST,
    eOP_HOME_BASE,
    eOP_UMPIRE_1B_1,
    eOP_UMPIRE_1B_2,
    eOP_UMPIRE_2B_1,
    eOP_UMPIRE_2B_2,
    eOP_UMPIRE_2B_3,
    eOP_UMPIRE_3B_1,
    eOP_UMPIRE_3B_2,
    eOP_TIMELINE_PITCHER,
    /// <summary>
    /// Equals 16, the number of points above, and is that table's row limit.
    /// </summary>
    eOP_MAX,
}
