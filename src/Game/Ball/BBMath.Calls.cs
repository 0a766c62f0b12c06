namespace Longball.Game.Ball;

// The umpire's calls: home run, double, foul. Parks differ, so the distance to the fence is measured in the ball's direction.
public static partial class BBMath
{
    private const float ShortestHomeRun = 90;
    private const float FarthestFence = 150;
    private const float WidestFairLaunch = 50;

    public static bool CheckHomeRun(BBHitBall hitBall)
    {
        var landing = hitBall.GetFirstImpactPosition();
        if (landing.Length() < ShortestHomeRun)
        {
            return false;
        }

        float fence = CalcFenceDistance(hitBall.Field, landing);
        if (Flat(landing).Length() > fence || hitBall.GetFirstBoudItem().BOverFence)
        {
            return true;
        }

        return landing.Y > 1 && Vector3.Distance(hitBall.GetLastPosition(), new(0, BallField.AnkleHeight, 0)) > fence;
    }

    /// <summary>Whether the last impact is beyond the fence: a ground-rule double, if the ball is fair and no home run.</summary>
    public static bool Check2BaseRun(BBHitBall hitBall)
    {
        var landing = hitBall.GetLastImpactPosition();
        return Flat(landing).Length() > CalcFenceDistance(hitBall.Field, landing);
    }

    /// <summary>Whether the ball is foul. The position of first base tells how far the infield reaches.</summary>
    public static bool CalcFoulBall2(BBHitBall hitBall, Vector3 v3BasePos) =>
        !hitBall.CheckHomeRun() && CalcFoulBall2_Tool(hitBall, v3BasePos);

    /// <summary>As <see cref="CalcFoulBall2"/>, but does not rule out a home run first.</summary>
    public static bool CalcFoulBall2_Tool(BBHitBall hitBall, Vector3 v3BasePos)
    {
        var rest = hitBall.GetLastPosition();
        if (rest.Z < 0 || MathF.Abs(hitBall.BLRDegree) > WidestFairLaunch)
        {
            return true;
        }

        float infield = v3BasePos.Length();
        var landing = hitBall.GetFirstImpactPosition();
        if (landing.Length() > infield)
        {
            return IsFoulGround(landing);
        }

        if (hitBall.GetLastImpactPosition().Length() > infield && hitBall.GetBoundPositionFromZPos(v3BasePos.Z, out var passing))
        {
            return MathF.Abs(passing.X) > v3BasePos.X;
        }

        return IsFoulGround(rest);
    }

    /// <summary>Whether a point lies outside the foul lines.</summary>
    public static bool IsFoulGround(Vector3 point) => point.Z < MathF.Abs(point.X);

    /// <summary>Seconds after the hit at which fair or foul can be called.</summary>
    public static float CalcFoulTime(BBHitBall hitBall, Vector3 v3BasePos, bool bUseImpactTime)
    {
        float infield = v3BasePos.Length();
        if (hitBall.GetFirstImpactPosition().Length() > infield)
        {
            return hitBall.GetFirstImpactTime();
        }

        if (hitBall.GetLastImpactPosition().Length() <= infield)
        {
            return bUseImpactTime ? hitBall.GetLastImpactTime() + 0.1f : hitBall.BLiveTime;
        }

        return hitBall.GetBoundReachZPos(v3BasePos.Z, out float time) ? time : 1;
    }

    /// <summary>As <see cref="CalcFoulTime"/>, but not before the first impact: until then a fielder may catch a foul.</summary>
    public static float CalcFoulCallTime(BBHitBall hitBall) => MathF.Max(
        CalcFoulTime(hitBall, PlayRules.Of(BASE_ROLE.eBR_1BASE), bUseImpactTime: true), hitBall.GetFirstImpactTime());

    // Distance from home plate to one metre behind the fence; about 1 if there is no fence.
    private static float CalcFenceDistance(BallField field, Vector3 towards)
    {
        var hit = field.CastAtFence(Vector3.Zero, Maths.Normalized(Flat(towards)) * FarthestFence);
        return Vector3.Distance(hit?.Point ?? Vector3.Zero, new(0, BallField.AnkleHeight, 0)) + 1;
    }
}
