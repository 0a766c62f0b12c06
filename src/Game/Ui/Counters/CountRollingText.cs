namespace Longball.Game.Ui;

/// <summary>Counts a label up or down to a target, a step each frame.</summary>
public sealed class CountRollingText : Component
{
    /// <summary>Unless set, the object's own.</summary>
    public Text? m_Text;

    private int _current;
    private int _target;
    private int _step = 1;
    private E_DIRECTION _direction;

    public enum E_DIRECTION
    {
        eD_UP,
        eD_DOWN,
    }

    public void Set(int cur, int target, float duration, E_DIRECTION direction)
    {
        (_current, _target, _direction) = (cur, target, direction);
        float frames = App.TargetFrameRate * duration;
        _step = Math.Max(1, (int)(Math.Abs(target - cur) / (frames > 0 ? frames : 30) * 1.3f));
    }

    public void SetValue(int value) => SetValue("{0:n0}", value);

    public void SetValue(string format, int value)
    {
        _current = _target = value;
        m_Text?.Value = Fmt.Format(format, value);
    }

    public void SetColor(Color color) => m_Text?.Color = color;

    public void SetDirection(E_DIRECTION direction) => _direction = direction;

    protected override void Created() => m_Text ??= Owner.Get<Text>();

    protected override void Update()
    {
        if (_direction == E_DIRECTION.eD_UP ? _current < _target : _current > _target)
        {
            _current += Math.Clamp(_target - _current, -_step, _step);
            m_Text?.Value = _current.Grouped();
        }
    }
}
