namespace Longball.Game.Hud;

/// <summary>The one piece of advice that a batter gets on his swing.</summary>
public enum SwingAdvice
{
    Sweet,
    Early,
    Late,
    AimHigher,
    AimLower,
    AimLeft,
    AimRight,
}

/// <summary>Finds what went wrong with a swing. Timing comes first: at an early swing, the mark is still moving.</summary>
public static class SwingVerdict
{
    // Metres in front of the plate. While the ball is farther away, its mark is visibly off the point where it will cross.
    private const float EarlyReach = 0.7f;

    /// <param name="ballZ">Metres that the ball was in front of the plate at the swing.</param>
    /// <param name="ballFromBat">Metres from the middle of the sweet spot to the ball's mark.</param>
    /// <param name="sweetSpot">The size of the sweet spot from bottom to top, in metres.</param>
    public static SwingAdvice Of(BATTER_SWING_JUDGMENT timing, float ballZ, Vector2 ballFromBat, float sweetSpot)
    {
        if (timing != BATTER_SWING_JUDGMENT.eBSJ_GOOD)
        {
            return timing == BATTER_SWING_JUDGMENT.eBSJ_FAST ? SwingAdvice.Early : SwingAdvice.Late;
        }

        if (ContactRings.Distance(Vector2.Zero, ballFromBat) <= sweetSpot / 2)
        {
            return SwingAdvice.Sweet;
        }

        if (ballZ > EarlyReach && ballFromBat.Y > 0)
        {
            return SwingAdvice.Early;
        }

        if (MathF.Abs(ballFromBat.X) / BBMath.cfEllipseRate > MathF.Abs(ballFromBat.Y))
        {
            return ballFromBat.X > 0 ? SwingAdvice.AimRight : SwingAdvice.AimLeft;
        }

        return ballFromBat.Y > 0 ? SwingAdvice.AimHigher : SwingAdvice.AimLower;
    }
}
