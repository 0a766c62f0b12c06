namespace Longball.Game.Core;

/// <summary>The parabola a·x² + b·x + c.</summary>
public readonly record struct QuadraticEquation(float A, float B, float C)
{
    /// <summary>Finds x for a given y. Returns the number of solutions; two are in ascending order.</summary>
    public int Calc(float y, out float fRet1, out float fRet2)
    {
        fRet1 = 0;
        fRet2 = 0;
        if (A == 0)
        {
            fRet1 = (y - C) / B;
            return 1;
        }

        float discriminant = B * B - 4 * A * (C - y);
        if (discriminant < 0)
        {
            return 0;
        }

        if (discriminant == 0)
        {
            fRet1 = -B / (2 * A);
            return 1;
        }

        float spread = MathF.Sqrt(discriminant) * MathF.Sign(A);
        fRet1 = (-B - spread) / (2 * A);
        fRet2 = (spread - B) / (2 * A);
        return 2;
    }

    public override string ToString() => $"QE A = {A} B = {B} C = {C}";
}
