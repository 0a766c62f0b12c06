namespace Longball.Game.Ui;

/// <summary>Eases a gauge towards its value: a tenth of the gap each frame.</summary>
public sealed class SliderAnim1 : Component
{
    private const float SmallestStep = 0.005f;

    public float VALUE { get; set; }

    /// <summary>Unless set, the object's own.</summary>
    public Slider SLIDER
    {
        get => field ??= Owner.Get<Slider>()!;
        set;
    }

    public void SetValueForce(float fValue) => SLIDER.Value = VALUE = fValue;

    protected override void Update()
        => SLIDER.Value = Maths.MoveTowards(SLIDER.Value, VALUE, MathF.Max(MathF.Abs(SLIDER.Value - VALUE) * 0.1f, SmallestStep));
}
