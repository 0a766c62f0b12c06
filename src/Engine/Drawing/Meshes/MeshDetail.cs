namespace Longball.Engine;

/// <summary>The versions of a skinned mesh, from the one for close-ups to the one for a figure a thumb high.</summary>
public enum MeshDetail
{
    Fine,
    Medium,
    Coarse,
    Rough,
}
