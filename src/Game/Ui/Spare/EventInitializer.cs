namespace Longball.Game.Ui;

/// <summary>Shows one object and hides another whenever its own is shown.</summary>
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
