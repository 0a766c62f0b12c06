namespace Longball.Game.Ui;

/// <summary>Counts a label up or down to a target, a step each frame.</summary>
public sealed class CountRollingText : Component
{
    /// <summary>Unless set, the object's own.</summary>
    public Text? m_Text;

    private int m_Current;
    private int _target;
    private int m_Step = 1;
    private E_DIRECTION m_Direction;

    public enum E_DIRECTION
    {
        eD_UP,
        eD_DOWN,
    }

    public void Set(int cur, int target, float duration, E_DIRECTION direction)
    {
        m_Current = cur;
        _target = target;
        m_Direction = direction;
        float frames = App.TargetFrameRate * duration;
        m_Step = Math.Max(1, (int)(Math.Abs(target - cur) / (frames > 0 ? frames : 30) * 1.3f));
    }

    public void SetValue(int value) => SetValue("{0:n0}", value);

    public void SetValue(string format, int value)
    {
        m_Current = _target = value;
        m_Text?.Value = Fmt.Format(format, value);
    }

    public void SetColor(Color color) => m_Text?.Color = color;

    public void SetDirection(E_DIRECTION direction) => m_Direction = direction;

    protected override void Created() => m_Text ??= Owner.Get<Text>();

    protected override void Update()
    {
        if (m_Direction == E_DIRECTION.eD_UP ? m_Current < _target : m_Current > _target)
        {
            m_Current += Math.Clamp(_target - m_Current, -m_Step, m_Step);
            m_Text?.Value = m_Current.Grouped();
        }
    }
}
