namespace Longball.Engine;

/// <summary>The game's random numbers. Each thread has its own generator, so seeded tests can run side by side.</summary>
public static class Rng
{
    private const int Steps = 1 << 24;

    [ThreadStatic]
    private static Random? s_generator;

    private static Random Generator => s_generator ??= new Random(0);

    /// <summary>0 to 1, both included.</summary>
    public static float Value => Generator.Next(Steps + 1) / (float)Steps;

    public static Vector3 InsideUnitSphere
    {
        get
        {
            Vector3 point;
            do
            {
                point = new(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
            }
            while (point.LengthSquared() > 1);
            return point;
        }
    }

    public static void Seed(int seed) => s_generator = new Random(seed);

    /// <summary>
    /// <paramref name="from"/> is included, <paramref name="to"/> is not. Returns <paramref name="from"/> if both are equal.
    /// </summary>
    public static int Range(int from, int to) => from <= to ? Generator.Next(from, to) : from - Generator.Next(from - to);

    /// <summary>Both ends are included, in either order.</summary>
    public static float Range(float from, float to) => float.Lerp(from, to, Value);
}
