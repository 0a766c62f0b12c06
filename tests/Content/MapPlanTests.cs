using Longball.Content.Maps;

namespace Longball.Content.Tests;

/// <summary>The plans of the tour's maps, as read from their sheets.</summary>
public sealed class MapPlanTests
{
    /// <summary>Where two rivers or lakes only just miss each other, a speck of land would be left between them.</summary>
    [Fact]
    public void NoMapHasASpeckOfLandInItsWater()
    {
        const int Step = 10;
        const int Smallest = 100;
        foreach (MapPlan plan in MapPlan.LoadAll())
        {
            HashSet<(int X, int Y)> land =
            [
                .. from x in Enumerable.Range(-MapPlan.Margin / Step, (MapPlan.Column + 2 * MapPlan.Margin) / Step)
                   from y in Enumerable.Range(0, MapPlan.Height / Step)
                   where MapPlan.Gap(plan.Water, new(x * Step, y * Step)) > -Step
                   select (x, y),
            ];
            while (land.Count > 0)
            {
                (int X, int Y) start = land.First();
                int size = 0;
                var shore = new Stack<(int X, int Y)>([start]);
                while (shore.TryPop(out (int X, int Y) at))
                {
                    if (land.Remove(at))
                    {
                        size++;
                        shore.Push((at.X - 1, at.Y));
                        shore.Push((at.X + 1, at.Y));
                        shore.Push((at.X, at.Y - 1));
                        shore.Push((at.X, at.Y + 1));
                    }
                }

                Assert.True(size > Smallest, $"area {plan.Area} has a speck of land at {start.X * Step} {start.Y * Step}");
            }
        }
    }
}
