using System.Diagnostics;

namespace Longball.Play;

/// <summary>
/// Measures what a frame of the night park with two moving figures costs, against an empty frame of the same window.
/// <c>./scene Speed medium</c> measures another level.
/// </summary>
[ByHand]
internal sealed class SpeedScene : ParkViewScene
{
    private const int Samples = 60;

    protected override void Look()
    {
        Camera.Enabled = false;
        double empty = Measure("empty window", 0);
        Camera.Enabled = true;
        long start = Stopwatch.GetTimestamp();
        Open(10107, HGroundManager.enumLightType.night);
        App.Draw();
        Console.WriteLine($"Park, figures and first picture: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        foreach (Viewpoint view in new[] { Batting, Opening, Hit, Batter, Follow })
        {
            Aim(view);
            Measure(view.Name, empty);
        }

        OpenTeamCreation();
        Aim(Lobby);
        Measure("clubhouse", empty);
    }

    private double Measure(string name, double empty)
    {
        double[] times = new double[Samples];
        long allocated = 0;
        for (int i = -Samples / 2; i < Samples; i++)
        {
            allocated = i == 0 ? GC.GetAllocatedBytesForCurrentThread() : allocated;
            long start = Stopwatch.GetTimestamp();
            Frames();
            App.Draw();
            Rendering.Finish();
            times[Math.Max(i, 0)] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        long bytes = (GC.GetAllocatedBytesForCurrentThread() - allocated) / Samples;
        Array.Sort(times);
        double median = times[Samples / 2];
        string details = empty > 0
            ? $"{median / empty:0.0} x empty, {Rendering.Count.Draws} draws, {Rendering.Count.Triangles} triangles," : "";
        Console.WriteLine($"{name,-16} best {times[0],5:0.0} ms, median {median,5:0.0} ms, {details} {bytes} bytes a frame");
        return median;
    }
}
