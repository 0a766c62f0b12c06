namespace Longball.Game.Ui;

/// <summary>Counts a label up or down to a target.</summary>
public class CountRollingText : Component
{
    /// <summary>The label to use; if null, the one on this object.</summary>
    public Text? m_Text;

    private int m_Target;
    private RollPace m_Pace;
    private E_DIRECTION m_Direction;

    public enum E_DIRECTION
    {
        eD_UP,
        eD_DOWN,
    }

    /// <summary>The number shown.</summary>
    public int CUR { get; private set; }

    /// <summary>Counts to a target, in at most about three quarters of <paramref name="duration"/> seconds.</summary>
    public void Set(int cur, int target, float duration, E_DIRECTION direction) =>
        Roll(cur, target, (duration > 0 ? duration : 1) / 1.3f, direction);

    public void SetValue(int value) => SetValue("{0:n0}", value);

    public void SetValue(string format, int value)
    {
        CUR = m_Target = value;
        m_Text?.Value = Fmt.Format(format, value);
    }

    public void SetColor(Color color) => m_Text?.Color = color;

    public void SetDirection(E_DIRECTION direction) => m_Direction = direction;

    protected void Roll(int cur, int target, float seconds, E_DIRECTION direction)
    {
        CUR = cur;
        m_Target = target;
        m_Direction = direction;
        m_Pace = new(target - cur, seconds);
    }

    protected virtual void OnArrived() { }

    protected override void Created() => m_Text ??= Owner.Get<Text>();

    protected override void Update()
    {
        if (m_Direction == E_DIRECTION.eD_UP ? CUR < m_Target : CUR > m_Target)
        {
            int step = m_Pace.Next();
            CUR += Math.Clamp(m_Target - CUR, -step, step);
            m_Text?.Value = CUR.Grouped();
            if (CUR == m_Target)
            {
                OnArrived();
            }
        }
    }
}
