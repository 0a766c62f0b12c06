namespace Longball.Game.Scene;

/// <summary>Spins its object about its own y axis.</summary>
public sealed class Rotate3D : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 5;

    protected override void Update() =>
        Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Maths.Euler(0, speed * Clock.Delta, 0));
}
