namespace Longball.Game.Ball;

/// <summary>The ball while a player holds it. It is attached to his figure, and is destroyed with it.</summary>
public sealed class BBAttachBall : Component, BObject
{
    public TBAEPlayer? AttachedPlayer { get; set; }

    /// <summary>The holder's position; without a holder, the ground below the ball.</summary>
    public Vector3 GetPosition() =>
        AttachedPlayer?.GetBaseObject() is null ? BBMath.Flat(Transform.Position) : AttachedPlayer.GetPosition();

    public SceneObject GetBaseObject() => Owner;

    public void LeaveHolder()
    {
        AttachedPlayer?.IsBallAttached = false;
        AttachedPlayer = null;
    }

    protected override void Destroyed() => LeaveHolder();
}
