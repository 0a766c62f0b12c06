namespace Longball.Game.Actions;

/// <summary>Calculations for fielders, runners and the computer's at-bats. Also decides what follows a play.</summary>
public static partial class PLAYER_AI
{
    private const float SteepestLob = 20;
    private const float HiddenThrowHeight = 1.6f;

    /// <summary>The least force with which the catcher throws the ball back to the pitcher.</summary>
    private const float ReturnForce = 180;

    /// <summary>Builds the throw of a catcher who is not shown.</summary>
    public static void BuildCatcherThrowBall(BBThrowBall throwBall, Vector3 receiver) =>
        Launch(
            throwBall, new Vector3(0, HiddenThrowHeight, -2), receiver with { Y = 1.8f }, BBMath.ConvertForce(ReturnForce),
            SteepestLob);

    private static void Launch(BBThrowBall ball, Vector3 start, Vector3 target, float force, float steepest)
    {
        ball.BHitPos = start;
        ball.BForce = force;
        ball.BLRDegree = BBMath.XZAngle360(start, target);
        ball.BLHDegree = BBMath.CalcThrowAngle(start, target, force, steepest) - BBMath.CalcLHAngleFrom2Vector(start, target);
        ball.BuildBall(bApplyVornStandard: true, BBMath.BALL_RATE);
    }
}
