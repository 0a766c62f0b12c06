namespace Longball.Game.Ui;

/// <summary>Counts the object's label down; at the end it calls back once, with 1, and hides the object.</summary>
public abstract class Countdown : Component
{
    private Action<int>? _callback;
    private bool _counting;
    private int _shown;

    protected abstract int SecondsLeft { get; }

    protected abstract string Describe(uint seconds);

    protected void Begin(Action<int>? callback) => (_callback, _counting, _shown) = (callback, true, int.MinValue);

    protected override void Update()
    {
        if (!_counting || SecondsLeft == _shown)
        {
            return;
        }

        _shown = SecondsLeft;
        Owner.Get<Text>()?.Value = _shown > 0 ? Describe((uint)_shown) : "";
        if (_shown <= 0)
        {
            // In this order the callback may start the next countdown.
            _counting = false;
            Owner.SetActive(false);
            _callback?.Invoke(1);
        }
    }
}

/// <summary>A countdown to a moment of the unscaled clock.</summary>
public sealed class UI_Time_Count_Text : Countdown
{
    private float _endTime;

    protected override int SecondsLeft => (int)(_endTime - Clock.UnscaledTime);

    public void Show(float EndTime, Action<int>? CallBack)
    {
        _endTime = EndTime;
        Begin(CallBack);
        Owner.SetActive(true);
    }

    protected override string Describe(uint seconds) => GameUtil.GetRemainSecStr(seconds);
}

/// <summary>A countdown to a date of the server. Showing its object is left to the caller.</summary>
public sealed class UI_Time_End_Text : Countdown
{
    private DateTime _endTime;

    protected override int SecondsLeft => (int)(_endTime - GameUtil.ServerNowTime).TotalSeconds;

    public void Show(DateTime EndTime, Action<int>? CallBack)
    {
        _endTime = EndTime;
        Begin(CallBack);
    }

    protected override string Describe(uint seconds) => GameUtil.GetTradeRemainTimeStr(seconds);
}
