namespace Longball.Game.Tests;

/// <summary>Flights against the colliders of a real park.</summary>
public sealed class ParkFlightTests : GameTest
{
    // Scoring and the umpire's call detect home runs with different calculations.
    [Fact]
    public void ScoringAndTheUmpireAgreeOnHomeRunsInARealPark()
    {
        Assert.NotNull(Template.Load("Field/10101/Prefabs/10101"));
        var ball = new BBHitBall { BHitPos = new Vector3(0, 0.8f, 0) };
        var disputed = new List<string>();
        int homeRuns = 0;
        for (int i = 0; i < 3000; i++)
        {
            Launch(Rng.Range(200f, 450), Rng.Range(-10f, 65), Rng.Range(-60f, 60));

            Assert.InRange(ball.BLiveTime, 0.1f, 20);
            Assert.InRange(ball.GetLastPosition().Y, 0, 60);
            bool called = !BBMath.CalcFoulBall2(ball, new Vector3(19.28f, 0, 19.28f)) && BBMath.CheckHomeRun(ball);
            homeRuns += called ? 1 : 0;
            if (called != ball.CheckHomeRun())
            {
                string launch = $"{ball.BForce:0}/{ball.BLHDegree:0.0}/{ball.BLRDegree:0.0}";
                disputed.Add($"{launch} lands at {ball.GetFirstImpactPosition()}");
            }
        }

        // The search for obstacles divides a flight into straight segments. Here, two segments meet exactly on the home-run wall.
        Launch(428.4326f, 34.666107f, 9.995941f);
        Assert.True(ball.CheckHomeRun() && BBMath.CheckHomeRun(ball));

        // This foul ball hits the seats beside the pole, and bounces over the home-run wall.
        Launch(303, 58.4f, -45.2f);
        Assert.True(ball.GetBoundItem(1).BOverFence);
        Assert.False(ball.CheckHomeRun());

        // This ball hits the seats beside the plate, at nearly the same z as its previous bounce.
        Launch(400, -23, 90.3f);
        Assert.InRange(ball.GetBoundItem(1).Duration, 0.1f, 5);

        Assert.InRange(homeRuns, 400, 1200);
        Assert.True(disputed.Count == 0, string.Join('\n', disputed));

        void Launch(float force, float elevation, float direction)
        {
            (ball.BForce, ball.BLHDegree, ball.BLRDegree) = (force, elevation, direction);
            ball.BuildBall();
        }
    }
}
