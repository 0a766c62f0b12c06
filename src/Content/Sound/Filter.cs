namespace Longball.Content.Sound;

/// <summary>A state-variable filter; it stays stable while its frequency moves.</summary>
public struct Filter
{
    private float _g;
    private float _k;
    private float _a;
    private float _s1;
    private float _s2;

    public void Tune(float frequency, float q)
    {
        _g = MathF.Tan(MathF.PI * MathF.Min(frequency, Signal.Rate * 0.45f) / Signal.Rate);
        _k = 1 / q;
        _a = 1 / (1 + _g * (_g + _k));
    }

    public (float Low, float Band, float High) Next(float x)
    {
        float v1 = _a * (_s1 + _g * (x - _s2));
        float v2 = _s2 + _g * v1;

        // The tiny offset keeps a dying tail out of the denormal numbers, which are very slow.
        _s1 = 2 * v1 - _s1 + 1e-20f;
        _s2 = 2 * v2 - _s2;
        return (v2, _k * v1, x - _k * v1 - v2);
    }
}
