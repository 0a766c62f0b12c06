namespace Longball.Game.Players;

/// <summary>Holds the bones of its rig, and tells where on the ground the figure stands.</summary>
public sealed class PlayerPos : Component
{
    public ObjectFinder? m_OBJFiner { get; private set; }

    public Vector3 Standing => m_OBJFiner?.FindObject("Bip001 Footsteps")?.Transform.Position ?? Transform.Position;

    protected override void Started() => m_OBJFiner = Owner.Get<ObjectFinder>();
}
