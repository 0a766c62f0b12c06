namespace Longball.Game.Ui;

/// <summary>Moves a gauge to its value, by at least a tenth of the remaining distance each frame.</summary>
public sealed class SliderAnim1 : Component
{
    private const float SmallestStep = 0.005f;

    public float VALUE { get; set; }

    /// <summary>The gauge; if not set, the one on this object.</summary>
    public Slider SLIDER
    {
        get => field ??= Owner.Get<Slider>()!;
        set;
    }

    public void SetValueForce(float fValue) => SLIDER.Value = VALUE = fValue;

    protected override void Update()
        => SLIDER.Value = Maths.MoveTowards(SLIDER.Value, VALUE, MathF.Max(MathF.Abs(SLIDER.Value - VALUE) * 0.1f, SmallestStep));
}
