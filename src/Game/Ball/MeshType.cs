namespace Longball.Game.Ball;

/// <summary>Tags a collider as a kind of obstacle. Balls do not hit colliders without this tag.</summary>
public sealed class MeshType : Component
{
    public MESH_TYPE m_MeshType;

    /// <summary>The number of a derby target, from 1.</summary>
    public int m_iValue;

    public E_MESH_TYPE_EVENT MESH_TYPE_EVENT { get; set; }

    /// <summary>Plays a target's reaction to a hit.</summary>
    public ClipPlayer? m_Animator => Owner.Get<ClipPlayer>();
}
