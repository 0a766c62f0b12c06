namespace Longball.Content.Figures;

/// <summary>A number at every point of space. For a solid it is the distance from its surface, negative inside.</summary>
public delegate double Field(double x, double y, double z);

/// <summary>The functions that shape files may call, by the same names in capitals or lower case.</summary>
public static class ShapeMaths
{
    public static double Sqrt(double v) => Math.Sqrt(Math.Max(v, 0));

    public static double Abs(double v) => Math.Abs(v);

    public static double Sign(double v) => v < 0 ? -1 : 1;

    public static double Sin(double v) => Math.Sin(v);

    public static double Cos(double v) => Math.Cos(v);

    public static double Exp(double v) => Math.Exp(v);

    public static double Atan2(double y, double x) => Math.Atan2(y, x);

    public static double Min(double a, double b) => a < b ? a : b;

    public static double Max(double a, double b) => a > b ? a : b;

    public static double Sat(double v) => Min(Max(v, 0), 1);

    public static double Fr(double v) => v - Math.Floor(v);

    public static double Mix(double a, double b, double t) => a + ((b - a) * t);

    public static double Ramp(double from, double to, double v)
    {
        double t = Sat((v - from) / (to - from));
        return t * t * (3 - (2 * t));
    }

    /// <summary>A bell curve: 1 at 0, and 1/e at w.</summary>
    public static double G(double d, double w) => Math.Exp(-d * d / (w * w));

    public static double Smin(double a, double b, double k)
    {
        double h = k > 0 ? Max(k - Math.Abs(a - b), 0) / k : 0;
        return Min(a, b) - (h * h * k / 4);
    }

    public static double Smax(double a, double b, double k) => -Smin(-a, -b, k);

    /// <summary>A Catmull-Rom curve through evenly spaced values, t from 0 to 1.</summary>
    public static double Cr(double t, double[] values) => Curve(t, values);

    /// <summary>A superellipse of half width w, half depth d and exponent e.</summary>
    public static double Ring(double across, double deep, double w, double d, double e)
    {
        double a = Math.Abs(across / w);
        double b = Math.Abs(deep / d);
        double slopeA = Math.Pow(a, e - 1);
        double slopeB = Math.Pow(b, e - 1);
        double sum = (slopeA * a) + (slopeB * b);
        double k = Math.Pow(sum, 1 / e);
        return k < .05 ? -Min(w, d) : (k - 1) * sum / (k * Length(slopeA / w, slopeB / d, 0));
    }

    public static double Ball(Point p, double x, double y, double z, double r) => Length(p.X - x, p.Y - y, p.Z - z) - r;

    public static double Ell(Point p, double x, double y, double z, double rx, double ry, double rz)
    {
        (double a, double b, double c) = ((p.X - x) / rx, (p.Y - y) / ry, (p.Z - z) / rz);
        double k = Length(a, b, c);
        return k < 1e-9 ? -Min(rx, Min(ry, rz)) : k * (k - 1) / Length(a / rx, b / ry, c / rz);
    }

    /// <summary>A box of the given half sizes whose edges are rounded by e.</summary>
    public static double Box(Point p, double x, double y, double z, double hx, double hy, double hz, double e)
    {
        (double a, double b, double c) = (Math.Abs(p.X - x) - hx + e, Math.Abs(p.Y - y) - hy + e, Math.Abs(p.Z - z) - hz + e);
        return Length(Max(a, 0), Max(b, 0), Max(c, 0)) + Min(Max(a, Max(b, c)), 0) - e;
    }

    /// <summary>A rounded cone: the coordinates of its two ends, then the radius at each end.</summary>
    public static double Cone(Point p, double[] n) => FromLine(p, n, 1, out double t) - Mix(n[6], n[7], Sat(t));

    /// <summary>A tube: the coordinates of its two ends, then evenly spaced radii.</summary>
    public static double Tube(Point p, double[] n) => FromLine(p, n, 1, out double t) - RadiusAt(t, n);

    /// <summary>A tube flattened to 90 % along z.</summary>
    public static double TubeFlat(Point p, double[] n) => FromLine(p, n, .9, out double t) - RadiusAt(t, n);

    /// <summary>
    /// Returns the height of cloth folds at a point. Each of the <paramref name="strokes"/> is one fold: its two ends, width and
    /// height. The fold is repeated on the body's other side, slightly wider and flatter.
    /// </summary>
    internal static double Folds(Point p, double[][] strokes)
    {
        double height = 0;
        foreach (double[] stroke in strokes)
        {
            height += Stroke(p, stroke, 1) + (.92 * Stroke(p with { X = -p.X }, stroke, 1.08));
        }

        return height;
    }

    private static double Curve(double t, ReadOnlySpan<double> values)
    {
        int last = values.Length - 1;
        double place = Sat(t) * last;
        int i = Math.Min((int)place, last - 1);
        double u = place - i;
        (double a, double b, double c, double d) =
            (values[Math.Max(i - 1, 0)], values[i], values[i + 1], values[Math.Min(i + 2, last)]);
        return b + (.5 * u * (c - a + (u * ((2 * a) - (5 * b) + (4 * c) - d + (u * ((3 * (b - c)) + d - a))))));
    }

    private static double Stroke(Point p, double[] stroke, double widening)
    {
        double distance = FromLine(p, stroke, 1, out double t);
        double width = stroke[6] * widening;
        return distance > 3 * width ? 0 : stroke[7] * Ramp(0, 1, Sat((t + .1) / .45) * Sat((1.1 - t) / .55)) * G(distance, width);
    }

    private static double RadiusAt(double t, double[] numbers) => Curve(t, numbers.AsSpan(6));

    private static double FromLine(Point p, double[] ends, double flatness, out double t)
    {
        (double x, double y, double z) = (p.X - ends[0], p.Y - ends[1], p.Z - ends[2]);
        (double dx, double dy, double dz) = (ends[3] - ends[0], ends[4] - ends[1], ends[5] - ends[2]);
        t = ((x * dx) + (y * dy) + (z * dz)) / ((dx * dx) + (dy * dy) + (dz * dz));
        double along = Sat(t);
        return Length(x - (dx * along), y - (dy * along), (z - (dz * along)) / flatness);
    }

    private static double Length(double x, double y, double z) => Math.Sqrt((x * x) + (y * y) + (z * z));

    /// <summary>The point at which a shape is evaluated. Shape files leave this argument out.</summary>
    public readonly record struct Point(double X, double Y, double Z);
}
