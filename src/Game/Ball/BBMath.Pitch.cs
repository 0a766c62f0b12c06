namespace Longball.Game.Ball;

public static partial class BBMath
{
    // The first point of a pitch's curve is moved to the pitcher's hand. The next two points move by a fraction of that.
    private static ReadOnlySpan<float> HandPull => [1, 0.6f, 0.2f];

    /// <summary>Whether a pitch that crosses the plate at this point is a strike.</summary>
    public static bool CalcInSideStrikeZone(Vector3 v3Pos) => PlateArea.StrikeZone.Contains(v3Pos.AsVector2());

    /// <summary>Position over the plate relative to the strike zone: 0 is its centre, ±1 its edges. Not clamped.</summary>
    public static Vector2 CalcZoneOffset(Vector2 point) => new(point.X / 0.26f, (point.Y - ZoneCenterY) / 0.33f);

    /// <summary>Converts a contact point to the two values that blend the swing animations.</summary>
    public static Vector2 CalcSZoneRate(Vector2 v2ContactPos) =>
        Vector2.Clamp(CalcZoneOffset(v2ContactPos), -Vector2.One, Vector2.One) - new Vector2(0, 0.2f);

    /// <summary>Flight time in seconds, stretched by a factor that depends on the pitcher's stat.</summary>
    public static float CalcFlightTime(
        PLAYER_PITCH ePitch, float fKMSpeed, float fStatRate, float fDistance = cfPitcherThrowDistance)
    {
        var weakest = GameUtil.IsFastBall(ePitch)
            ? ADJUST_RULE.eAR_FASTBALL_SPEED_RATE_MIN
            : ADJUST_RULE.eAR_BREAKING_BALL_SPEED_RATE_MIN;
        return fDistance / (fKMSpeed / 3.6f) * Lerp(PlayRules.Of(weakest), PlayRules.Of(weakest + 1), fStatRate);
    }

    /// <summary>
    /// A pitch's curve in its own frame, between its worst (0) and best (1) shape, starting at the pitcher's hand.
    /// </summary>
    public static BBSpline BuildRealSpline(SI2SplineTBL weights, Vector3 v3ThrowPos, SIBallData ballData, float fRatio)
    {
        Vector3[] points = Blend(ballData, fRatio);

        // The curve's x axis points opposite to the field's, because the curve's frame faces home plate.
        var toHand = new Vector3(-v3ThrowPos.X, v3ThrowPos.Y, points[0].Z) - points[0];
        for (int i = 0; i < HandPull.Length; i++)
        {
            points[i] += toHand * HandPull[i];
        }

        return new BBSpline(weights, points);
    }

    private static Vector3[] Blend(SIBallData ballData, float ratio) =>
    [
        .. ballData.POINT_LIST1.Zip(
            ballData.POINT_LIST2, (best, worst) => Vector3.Lerp(worst, best, Math.Clamp(ratio, 0, 1))),
    ];
}
