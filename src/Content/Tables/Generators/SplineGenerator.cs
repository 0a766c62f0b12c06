namespace Longball.Content;

/// <summary>
/// The blending weights of a uniform cubic B-spline, and the matrices that turn path points into control points. Beyond both ends
/// the control points are mirrored.
/// </summary>
public sealed class SplineGenerator : TableGenerator
{
    private const int Sweeps = 60;

    private static readonly Func<double, double>[] s_blends =
    [
        u => u * u * u / 6,
        u => (-3 * u * u * u + 3 * u * u + 3 * u + 1) / 6,
        u => (3 * u * u * u - 6 * u * u + 4) / 6,
        u => (1 - u) * (1 - u) * (1 - u) / 6,
    ];

    public override void Generate(TableSet tables)
    {
        var weights = s_blends.SelectMany(blend =>
            Enumerable.Range(0, SI2SplineTBL.Samples).Select(i => blend(i / (SI2SplineTBL.Samples - 1.0))));
        var matrices = Enumerable.Range(SI2SplineTBL.MinPoints, SI2SplineTBL.MaxPoints - SI2SplineTBL.MinPoints + 1)
            .SelectMany(ControlMatrix);
        tables.AddRaw<SI2SplineTBL>([.. weights.Concat(matrices).SelectMany(value => BitConverter.GetBytes((float)value))]);
    }

    // Path point i is (c[i-1] + 4 * c[i] + c[i+1]) / 6. Solves this for the control points c by Gauss-Seidel iteration: each
    // sweep at least halves the error.
    private static IEnumerable<double> ControlMatrix(int n)
    {
        double[,] matrix = new double[n, n];
        for (int sweep = 0; sweep < Sweeps; sweep++)
        {
            for (int i = 0; i < n; i++)
            {
                int before = i > 0 ? i - 1 : 1;
                int after = i < n - 1 ? i + 1 : n - 2;
                for (int j = 0; j < n; j++)
                {
                    matrix[i, j] = ((i == j ? 6 : 0) - matrix[before, j] - matrix[after, j]) / 4;
                }
            }
        }

        return matrix.Cast<double>();
    }
}
