namespace Longball.Game.Ui;

/// <summary>Lets only one of its toggles have a value above 0.</summary>
public class P_ToggleGroup : Component
{
    public List<P_ToggleObject> m_ToggoleList { get; } = [];

    public void AddToggleObject(P_ToggleObject toggle) => m_ToggoleList.Add(toggle);

    /// <summary>Called by a toggle of the group after its value has changed.</summary>
    public void SetToggle(P_ToggleObject toggle)
    {
        if (toggle.TValue > 0)
        {
            m_ToggoleList.FindAll(other => other != toggle).ForEach(other => other.Set(0));
        }
        else if (!m_ToggoleList.Exists(other => other.TValue > 0))
        {
            toggle.SendNotSelect();
        }
    }
}
