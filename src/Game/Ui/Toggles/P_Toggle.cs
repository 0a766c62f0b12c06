namespace Longball.Game.Ui;

/// <summary>A control with a whole-number value that steps on with each tap and starts over after the last.</summary>
public abstract class P_Toggle : Selectable, IValueControl
{
    [TemplateName("value")]
    public int m_ToggleValue;

    public event Action<int>? onValueChanged;

    /// <summary>Raised with -1 when no toggle of the group is left above 0.</summary>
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

    /// <summary>Adds one without showing or reporting it.</summary>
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

/// <summary>Counts up to a limit and shows nothing by itself.</summary>
public sealed class P_ToggleMaxValue : P_Toggle
{
    public int MValue { get; set; }

    protected override int ValueCount => MValue;
}

/// <summary>Shows the object of its value in each of two lists.</summary>
public class P_ToggleMultiObject : P_Toggle
{
    public SceneObject[] m_FObjectList = [];
    public SceneObject[] m_SObjectList = [];

    protected override int ValueCount => m_FObjectList.Length;

    protected override void ShowValue()
    {
        Show(m_FObjectList, m_ToggleValue, m_ToggleValue);
        Show(m_SObjectList, m_ToggleValue, m_ToggleValue);
    }
}

/// <summary>Shows all of its first list at 0, and all of its second otherwise.</summary>
public sealed class P_ToggleMultiObject2 : P_ToggleMultiObject
{
    protected override void ShowValue()
    {
        Show(m_FObjectList, 0, m_ToggleValue == 0 ? int.MaxValue : -1);
        Show(m_SObjectList, 0, m_ToggleValue == 0 ? -1 : int.MaxValue);
    }
}
