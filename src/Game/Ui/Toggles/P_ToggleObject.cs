namespace Longball.Game.Ui;

/// <summary>A toggle that shows only the object at the index of its value.</summary>
public class P_ToggleObject : P_Toggle
{
    [TemplateName("objects")]
    public SceneObject[] m_ObjectList = [];

    [TemplateName("group")]
    public P_ToggleGroup? m_ToggleGroup;

    protected override int ValueCount => m_ObjectList.Length;

    // Joins the group when created, not when first shown, since its value may be set before that.
    protected override void Created() => m_ToggleGroup?.AddToggleObject(this);

    protected override void ShowValue() => Show(m_ObjectList, m_ToggleValue, m_ToggleValue);

    protected override void TellGroup() => m_ToggleGroup?.SetToggle(this);
}

/// <summary>A toggle that shows the objects up to the index of its value.</summary>
public sealed class P_ToggleAddObject : P_ToggleObject
{
    /// <summary>Whether the toggle joins its group only through <see cref="RegistToGroup"/>.</summary>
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
