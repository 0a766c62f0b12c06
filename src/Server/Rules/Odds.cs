namespace Longball.Server;

/// <summary>Random draws by weight.</summary>
internal static class Odds
{
    /// <summary>Returns the index of a share, each with a probability in proportion to its size.</summary>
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
