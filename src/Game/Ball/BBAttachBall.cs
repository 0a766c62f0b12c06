namespace Longball.Game.Ball;

/// <summary>The ball while a player holds it. It hangs in his rig, and goes with the rig if that is destroyed.</summary>
public sealed class BBAttachBall : Component, BObject
{
    public TBAEPlayer? AttachedPlayer { get; set; }

    /// <summary>Where the holder stands.</summary>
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
