namespace Longball.Game.Ui;

/// <summary>Eases the fill of an image towards its value.</summary>
public sealed class UIBar : Component
{
    public Image? m_Content;

    /// <summary>Rate per second at which the remaining distance shrinks.</summary>
    public float m_LerpSpeed;

    public float VALUE { get; set; }

    public float VALUE_FORCE
    {
        set
        {
            VALUE = value;
            m_Content?.FillAmount = value;
        }
    }

    public static float Map(float value, float inMin, float inMax, float outMin, float outMax)
        => (value - inMin) * (outMax - outMin) / (inMax - inMin) + outMin;

    protected override void Update()
        => m_Content?.FillAmount = Maths.Lerp(m_Content.FillAmount, VALUE, Clock.Delta * m_LerpSpeed);
}
