namespace Longball.Game.Ui;

/// <summary>Shows a countdown in the object's label. At the end, hides the object and calls the callback with 1.</summary>
public abstract class Countdown : Component
{
    private Action<int>? m_Callback;
    private bool m_Counting;
    private int m_Shown;

    protected abstract int SecondsLeft { get; }

    protected abstract string Describe(uint seconds);

    protected void Begin(Action<int>? callback)
    {
        m_Callback = callback;
        m_Counting = true;
        m_Shown = int.MinValue;
    }

    protected override void Update()
    {
        if (!m_Counting || SecondsLeft == m_Shown)
        {
            return;
        }

        m_Shown = SecondsLeft;
        Owner.Get<Text>()?.Value = m_Shown > 0 ? Describe((uint)m_Shown) : "";
        if (m_Shown <= 0)
        {
            // The callback comes last, since it may start the next countdown.
            m_Counting = false;
            Owner.SetActive(false);
            m_Callback?.Invoke(1);
        }
    }
}

/// <summary>A countdown to a moment of real time.</summary>
public sealed class UI_Time_Count_Text : Countdown
{
    private double m_EndTime;
    private Slider? m_Slider;
    private float m_fMaxTime;

    protected override int SecondsLeft => (int)(m_EndTime - Clock.RealTime);

    public void Show(double EndTime, Action<int>? CallBack)
    {
        m_EndTime = EndTime;
        m_Slider = null;
        Begin(CallBack);
        Owner.SetActive(true);
    }

    /// <summary>Shows a countdown with a gauge that empties meanwhile.</summary>
    /// <param name="fMaxTime">The remaining seconds at which the gauge is full.</param>
    public void SetSlider(Slider slider, float fMaxTime, double EndTime, Action<int>? CallBack)
    {
        Show(EndTime, CallBack);
        (m_Slider, m_fMaxTime) = (slider, fMaxTime);
    }

    protected override string Describe(uint seconds) => GameUtil.GetRemainSecStr(seconds);

    protected override void Update()
    {
        m_Slider?.Normalized = (float)((m_EndTime - Clock.RealTime) / m_fMaxTime);
        base.Update();
    }
}
