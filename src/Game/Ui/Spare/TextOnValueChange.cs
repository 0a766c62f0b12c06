namespace Longball.Game.Ui;

/// <summary>The format of a slider's value.</summary>
public enum E_TEXT_VALUECHANGE_TYPE
{
    eTVT_FLOAT,
    eTVT_FLOAT_1,
    eTVT_FLOAT_2,
    eTVT_INT,
    eTVT_PERCENTAGE,
    eTVT_PERCENTAGE_NOT,
}

/// <summary>Shows a slider's value in the object's label.</summary>
public sealed class TextOnValueChange : Component
{
    public E_TEXT_VALUECHANGE_TYPE eDisplayType;

    private float? m_Shown;

    /// <summary>
    /// The slider whose value is shown, also after a change without an event. If null, code calls <see cref="OnvalueChanged"/>.
    /// </summary>
    public Slider? Slider { get; set; }

    public void OnvalueChanged(float fValue)
    {
        m_Shown = fValue;
        Owner.Get<Text>()?.Value = eDisplayType switch
        {
            E_TEXT_VALUECHANGE_TYPE.eTVT_FLOAT => fValue.Text("F3"),
            E_TEXT_VALUECHANGE_TYPE.eTVT_FLOAT_1 => fValue.Text("F1"),
            E_TEXT_VALUECHANGE_TYPE.eTVT_FLOAT_2 => fValue.Text("F2"),
            E_TEXT_VALUECHANGE_TYPE.eTVT_INT => ((int)fValue).Text(),
            E_TEXT_VALUECHANGE_TYPE.eTVT_PERCENTAGE => fValue.Text("F0") + "%",
            _ => fValue.Text("F0"),
        };
    }

    protected override void LateUpdate()
    {
        if (Slider is not null && Slider.Value != m_Shown)
        {
            OnvalueChanged(Slider.Value);
        }
    }
}
