namespace Longball.Game.Ui;

/// <summary>A control whose value goes up by 1 with each tap, and from the highest value back to 0.</summary>
public abstract class P_Toggle : Selectable, IValueControl
{
    [TemplateName("value")]
    public int m_ToggleValue;

    public event Action<int>? onValueChanged;

    /// <summary>Raised with -1 when this toggle is set to 0 and all others of its group are at 0.</summary>
    public event Action<int>? onAllCleared;

    event Action<int>? IValueControl.ValueChanged
    {
        add
        {
            onValueChanged += value;
            onAllCleared += value;
        }

        remove
        {
            onValueChanged -= value;
            onAllCleared -= value;
        }
    }

    public int TValue
    {
        get => m_ToggleValue;
        set => Set(value);
    }

    protected abstract int ValueCount { get; }

    public void Set(int value, bool sendCallback = true)
    {
        if (value == m_ToggleValue)
        {
            return;
        }

        m_ToggleValue = value;
        ShowValue();
        TellGroup();
        if (sendCallback)
        {
            onValueChanged?.Invoke(value);
        }
    }

    /// <summary>Adds 1 to the value without showing or reporting it.</summary>
    public void ToggleValeu() => m_ToggleValue++;

    public void SendNotSelect() => onAllCleared?.Invoke(-1);

    protected static void Show(SceneObject[] objects, int first, int last)
    {
        for (int i = 0; i < objects.Length; i++)
        {
            objects[i].SetActive(i >= first && i <= last);
        }
    }

    protected virtual void ShowValue()
    {
    }

    protected virtual void TellGroup()
    {
    }

    protected override void Shown() => ShowValue();

    protected override void OnClick() => Set(m_ToggleValue + 1 < ValueCount ? m_ToggleValue + 1 : 0);
}
