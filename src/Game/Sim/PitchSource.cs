namespace Longball.Game.Sim;

/// <summary>
/// Decides what pitcher and batter do in a computed game. This class follows the tables, which are made for a derby; <see
/// cref="ModelPitches"/> is tuned to real baseball.
/// </summary>
public class PitchSource
{
    /// <summary>Builds the next pitch, and decides how the batter reacts. May order steals and pick-offs.</summary>
    /// <returns>
    /// A swing or a bunt, a pitch that the batter lets pass or that hits him, an intentional walk, or a throw to a base instead
    /// of the pitch.
    /// </returns>
    public virtual SI_RESULT Pitch(TBEEngine engine) => PLAYER_AI.BuildSIResultFromBallByBall(engine.TPLAY_INFO);

    /// <summary>Decides how bat and ball meet. The launch values of a hit go into the pitch calculator.</summary>
    public virtual AIBATTER_RESULT Swing(TBEEngine engine, bool bBunt) =>
        PLAYER_AI.CalcBatterResultByBall(engine.TPLAY_INFO, engine.HitBall, bBunt);
}
