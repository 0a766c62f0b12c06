namespace Longball.Game.Ball;

// Where fielders meet a ball, and other calculations for matches with fielders.
public static partial class BBMath
{
    /// <summary>
    /// The ground point where a ball passes nearest to a player, and when. False when the ball stops short of it.
    /// </summary>
    public static bool GetNearestPosition<TArc, TRoll>(
        BallPath<TArc, TRoll> ball, Vector3 playerPos, out Vector3 v3NearPos, out float fballTime)
        where TArc : BallArc
        where TRoll : BallRoll
    {
        var way = ball.GetLastImpactPosition() - ball.BHitPos;
        float along = CalcDistanceAlong(way, playerPos - ball.BHitPos);
        fballTime = ball.GetReachTime(along);
        v3NearPos = Flat(fballTime > 0 ? ball.GetPosition(fballTime) : ball.BHitPos + Flat(way).Normalized() * along);
        return fballTime > 0;
    }

    /// <summary>
    /// Finds when the ball's first arc, continued without a bounce, would reach the player's z. Returns where the ball really is
    /// at that time. The time is 0 if the arc never gets there, or if the ball's path has ended by then.
    /// </summary>
    public static Vector3 GetFirstNearestPosition(BBHitBall ball, Vector3 playerPos, out float fballTime)
    {
        fballTime = ball.GetFirstReachTime(playerPos.Z - ball.BHitPos.Z);
        if (ball.GetCurrentBallItem(fballTime) is null)
        {
            fballTime = 0;
            return -Vector3.One;
        }

        return ball.GetPosition(fballTime);
    }

    /// <summary>Finds the point on the line of a throw that is nearest to a player. The time to it ignores bounces.</summary>
    public static Vector3 GetFirstNearestPosition(BBThrowBall ball, Vector3 playerPos, out float fballTime)
    {
        var way = Flat(ball.GetLastImpactPosition() - ball.BHitPos);
        float along = CalcDistanceAlong(way, playerPos - ball.BHitPos);
        fballTime = ball.GetFirstReachTime(along);
        return Flat(ball.BHitPos) + way.Normalized() * along;
    }

    /// <summary>The point nearest to a player on the line from home plate through a target.</summary>
    public static Vector3 GetPositionFromZero(Vector3 v3PlayerPos, Vector3 v3TargetPos) =>
        v3TargetPos.Normalized() * CalcDistanceAlong(v3TargetPos, v3PlayerPos);

    /// <summary>
    /// Finds the nearest fence between two points. The search ray is level, at the given height. If that height is 0, the ray
    /// runs directly from one point to the other.
    /// </summary>
    public static FieldHit? CalcJustFenceInterSection(Vector3 v3StartPos, Vector3 v3EndPos, float fInitHeight) =>
        WorldInterSection(v3StartPos, v3EndPos, fInitHeight, SCENE_LAYER.eSL_FENCE);

    /// <summary>As <see cref="CalcJustFenceInterSection"/>, but also finds the home-run wall above the fence.</summary>
    public static FieldHit? CalcFenseInterSection(Vector3 v3StartPos, Vector3 v3EndPos, float fInitHeight) =>
        WorldInterSection(v3StartPos, v3EndPos, fInitHeight, SCENE_LAYER.eSL_FENCE, SCENE_LAYER.eSL_HOMERUN_WALL);

    /// <summary>As <see cref="CalcFenseInterSection"/>, but also finds the mound.</summary>
    public static FieldHit? CalcGroundInterSection(Vector3 v3StartPos, Vector3 v3EndPos, float fInitHeight) => WorldInterSection(
        v3StartPos, v3EndPos, fInitHeight, SCENE_LAYER.eSL_FENCE, SCENE_LAYER.eSL_HOMERUN_WALL, SCENE_LAYER.eSL_MOUND);

    /// <summary>Moves a factor farther from 1, by up to 60 %. A higher stat for this pitch moves it more.</summary>
    public static float CalcPitcherRate(TBAEPlayer tPitcher, int BallID, float fSZRate) =>
        1 + (fSZRate - 1) * (1 + 0.6f * Maths.Clamp01(tPitcher.PLAYER_CARD.GetPitcherPitchRate_BallSpeed(BallID)));

    private static FieldHit? WorldInterSection(
        Vector3 start, Vector3 end, float height, params ReadOnlySpan<SCENE_LAYER> layers) =>
        height == 0
            ? BallField.Scene.Cast(start, end, MakeLayer(layers))
            : BallField.Scene.CastLevel(start, end, height, MakeLayer(layers));

    // The distance is positive even if the point lies behind the start.
    private static float CalcDistanceAlong(Vector3 way, Vector3 point) =>
        MathF.Abs(Vector3.Dot(Flat(way).Normalized(), Flat(point)));
}
