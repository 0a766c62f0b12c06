using System.Collections;

namespace Longball.Game.Ui;

/// <summary>How a <see cref="CountRolling"/> formats its number.</summary>
public enum ROLLING_TYPE
{
    /// <summary>Shows a stat, in a colour that depends on its value.</summary>
    eRT_NORMAL,
    eRT_MONEY,
}

/// <summary>Counts a label up in a fixed time, and enlarges it meanwhile if it has a scale tween.</summary>
public sealed class CountRolling : Component
{
    /// <summary>Seconds that the count takes.</summary>
    public float m_fFixedTime = 0.5f;

    /// <summary>Seconds before the count begins.</summary>
    public float m_fCommonDelay;

    private Text? m_Label;
    private VGUITweenRTScale? m_Tween;
    private int m_Start;
    private int m_Destination;
    private ROLLING_TYPE m_Type;

    public void Setup(SceneObject target, int start, int destination, ROLLING_TYPE type)
    {
        m_Label = target.Get<Text>();
        m_Start = start;
        m_Destination = destination;
        m_Type = type;
    }

    public void FillData_TweenRTScale(float toScale, float duration)
    {
        m_Tween = m_Label?.Owner.Get<VGUITweenRTScale>();
        if (m_Tween is not null)
        {
            m_Tween.from = Vector2.One;
            m_Tween.to = new Vector2(toScale);
            m_Tween.duration = duration;
            m_Tween.delay = m_fCommonDelay;
            m_Tween.Enabled = false;
        }
    }

    public void Play()
    {
        StopRoutines();
        m_Tween?.PlayFromBeginning();
        StartRoutine(RollingStart());
    }

    public void Stop()
    {
        StopRoutines();
        m_Tween?.PlayReverse();
    }

    private IEnumerator RollingStart()
    {
        yield return Wait.ClipSeconds(m_fCommonDelay);
        for (float time = Clock.ClipDelta; time < m_fFixedTime && m_Start < m_Destination; time += Clock.ClipDelta)
        {
            Show(m_Start + (int)((m_Destination - m_Start) * time / m_fFixedTime));
            yield return null;
        }

        Show(m_Destination);
        Stop();
    }

    private void Show(int count)
    {
        if (m_Type == ROLLING_TYPE.eRT_MONEY)
        {
            m_Label?.Value = Texts.Amount.Format(count.Grouped());
        }
        else
        {
            m_Label?.Value = count.Text();
            m_Label?.Color = GameUtil.GetStatColor(count);
        }
    }
}
