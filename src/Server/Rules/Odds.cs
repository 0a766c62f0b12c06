namespace Longball.Server;

/// <summary>Random draws by weight.</summary>
internal static class Odds
{
    /// <summary>Draws a share, with a probability in proportion to its size, and returns its index.</summary>
    public static int Roll(this Random random, float[] shares)
    {
        double left = random.NextDouble() * shares.Sum(share => (double)share);
        for (int i = 0; i < shares.Length; i++)
        {
            left -= shares[i];
            if (left < 0)
            {
                return i;
            }
        }

        return 0;
    }
}
