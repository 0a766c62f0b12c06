namespace Longball.Game.Ui;

/// <summary>When its own object is shown, shows a second object and hides a third.</summary>
public sealed class EventInitializer : Component
{
    public SceneObject? m_ActiveObject;
    public SceneObject? m_DeActiveObject;

    protected override void Shown()
    {
        m_ActiveObject?.SetActive(true);
        m_DeActiveObject?.SetActive(false);
    }
}
