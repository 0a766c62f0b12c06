namespace Longball.Game.Ball;

/// <summary>Something on the field that a camera or a player's eyes can follow.</summary>
public interface BObject
{
    Vector3 GetPosition();

    SceneObject? GetBaseObject();
}
