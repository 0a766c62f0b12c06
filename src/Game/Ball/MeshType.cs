namespace Longball.Game.Ball;

/// <summary>Tags a collider with what it is to a ball. A ray that meets an untagged collider has met nothing.</summary>
public sealed class MeshType : Component
{
    public MESH_TYPE m_MeshType;

    /// <summary>For a derby target its number, from 1.</summary>
    public int m_iValue;

    public E_MESH_TYPE_EVENT MESH_TYPE_EVENT { get; set; }

    /// <summary>Plays a target's reaction to a hit.</summary>
    public ClipPlayer? m_Animator => Owner.Get<ClipPlayer>();
}
