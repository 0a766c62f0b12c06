namespace Longball.Game.Sim;

/// <summary>
/// Who decides what pitcher and batter do in a computed game. As it is, they go by the tables, which are made for a derby;
/// <see cref="ModelPitches"/> play baseball.
/// </summary>
public class PitchSource
{
    /// <summary>
    /// Builds the next pitch, gives the orders for steals and pick-offs, and says what the batter does with it.
    /// </summary>
    /// <returns>
    /// A swing or a bunt, a pitch that he lets pass or that hits him, a walk given away, or a throw to a base in place of the
    /// pitch.
    /// </returns>
    public virtual SI_RESULT Pitch(TBEEngine engine) => PLAYER_AI.BuildSIResultFromBallByBall(engine.TPLAY_INFO);

    /// <summary>How bat and ball meet. The launch values of a hit go into the pitch calculator.</summary>
    public virtual AIBATTER_RESULT Swing(TBEEngine engine, bool bBunt) =>
        PLAYER_AI.CalcBatterResultByBall(engine.TPLAY_INFO, engine.HitBall, bBunt);
}
