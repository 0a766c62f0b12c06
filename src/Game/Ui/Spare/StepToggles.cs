namespace Longball.Game.Ui;

/// <summary>A toggle without a display. Taps count from 0 to <see cref="MValue"/> - 1, and then start again at 0.</summary>
public sealed class P_ToggleMaxValue : P_Toggle
{
    public int MValue { get; set; }

    protected override int ValueCount => MValue;
}

/// <summary>Shows only the object whose index is the toggle's value, in each of two lists.</summary>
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

/// <summary>A toggle that shows all objects of its first list at 0, and all of its second list otherwise.</summary>
public sealed class P_ToggleMultiObject2 : P_ToggleMultiObject
{
    protected override void ShowValue()
    {
        Show(m_FObjectList, 0, m_ToggleValue == 0 ? int.MaxValue : -1);
        Show(m_SObjectList, 0, m_ToggleValue == 0 ? -1 : int.MaxValue);
    }
}
