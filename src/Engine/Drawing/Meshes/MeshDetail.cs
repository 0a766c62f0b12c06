namespace Longball.Engine;

/// <summary>The levels of detail of a skinned mesh, from close-ups to small figures in the distance.</summary>
public enum MeshDetail
{
    Fine,
    Medium,
    Coarse,
    Rough,
}
