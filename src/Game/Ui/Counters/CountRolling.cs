using System.Collections;

namespace Longball.Game.Ui;

/// <summary>How a rolling number is written.</summary>
public enum ROLLING_TYPE
{
    /// <summary>A stat, in the colour of its value.</summary>
    eRT_NORMAL,
    eRT_MONEY,
}

/// <summary>Counts a label up in a fixed time, and lets it swell meanwhile when it has a scale tween.</summary>
public sealed class CountRolling : Component
{
    private const uint MoneyPattern = 20021;

    /// <summary>Seconds for the whole roll.</summary>
    public float m_fFixedTime = 0.5f;

    /// <summary>Seconds before it begins.</summary>
    public float m_fCommonDelay;

    private Text? _label;
    private VGUITweenRTScale? _tween;
    private int _start;
    private int _destination;
    private ROLLING_TYPE _type;

    public void Setup(SceneObject target, int start, int destination, ROLLING_TYPE type)
    {
        _label = target.Get<Text>();
        (_start, _destination, _type) = (start, destination, type);
    }

    public void FillData_TweenRTScale(float toScale, float duration)
    {
        _tween = _label?.Owner.Get<VGUITweenRTScale>();
        if (_tween is not null)
        {
            (_tween.from, _tween.to) = (Vector2.One, new Vector2(toScale));
            (_tween.duration, _tween.delay) = (duration, m_fCommonDelay);
            _tween.Enabled = false;
        }
    }

    public void Play()
    {
        StopRoutines();
        _tween?.PlayFromBeginning();
        StartRoutine(RollingStart());
    }

    public void Stop()
    {
        StopRoutines();
        _tween?.PlayReverse();
    }

    private IEnumerator RollingStart()
    {
        yield return Wait.Seconds(m_fCommonDelay);
        for (float time = Clock.Delta; time < m_fFixedTime && _start < _destination; time += Clock.Delta)
        {
            Show(_start + (int)((_destination - _start) * time / m_fFixedTime));
            yield return null;
        }

        Show(_destination);
        Stop();
    }

    private void Show(int count)
    {
        if (_type == ROLLING_TYPE.eRT_MONEY)
        {
            _label?.Value = Fmt.Format(SI2StringTBL.GetString(MoneyPattern), count.Grouped());
        }
        else
        {
            _label?.Value = count.Text();
            _label?.Color = GameUtil.GetStatColor(count);
        }
    }
}
