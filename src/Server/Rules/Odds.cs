namespace Longball.Server;

/// <summary>Draws by weights.</summary>
internal static class Odds
{
    /// <summary>The index of one of the shares, each as likely as it is large.</summary>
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
