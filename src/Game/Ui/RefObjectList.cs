namespace Longball.Game.Ui;

/// <summary>Nodes of a layout in an order that code relies on.</summary>
public sealed class RefObjectList : Component
{
    [TemplateName("objects")]
    public SceneObject[] m_ObjectList = [];
}
