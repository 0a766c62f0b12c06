namespace Longball.Game.Ui;

/// <summary>Shows the one object of its list that belongs to its value.</summary>
public class P_ToggleObject : P_Toggle
{
    [TemplateName("objects")]
    public SceneObject[] m_ObjectList = [];

    [TemplateName("group")]
    public P_ToggleGroup? m_ToggleGroup;

    protected override int ValueCount => m_ObjectList.Length;

    // From the start, not from its first frame: screens set their tabs before they show them.
    protected override void Created() => m_ToggleGroup?.AddToggleObject(this);

    protected override void ShowValue() => Show(m_ObjectList, m_ToggleValue, m_ToggleValue);

    protected override void TellGroup() => m_ToggleGroup?.SetToggle(this);
}

/// <summary>Shows the objects of its list up to the one that belongs to its value.</summary>
public sealed class P_ToggleAddObject : P_ToggleObject
{
    /// <summary>Joins its group only through <see cref="RegistToGroup"/>.</summary>
    public bool m_ManualGroupRegist;

    public void RegistToGroup()
    {
        if (m_ManualGroupRegist && m_ToggleGroup is null)
        {
            Log.Error($"토글그룹 = null {Owner.Path}");
        }
        else if (m_ManualGroupRegist)
        {
            base.Created();
        }
    }

    protected override void Created()
    {
        if (!m_ManualGroupRegist)
        {
            base.Created();
        }
    }

    protected override void ShowValue() => Show(m_ObjectList, 0, m_ToggleValue);
}
