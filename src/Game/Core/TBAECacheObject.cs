namespace Longball.Game.Core;

/// <summary>An object of the match pool, <see cref="TBAECache"/>.</summary>
public abstract class TBAECacheObject : TPCacheObject
{
    public virtual Vector3 GetPosition() => GetBaseObject()?.Transform.Position ?? Vector3.Zero;

    /// <summary>What shows the object in the scene, if anything does.</summary>
    public virtual SceneObject? GetBaseObject() => null;

    public virtual void Destroy() { }

    /// <summary>The reset, for a class that wants one when it leaves the pool.</summary>
    public virtual void OnTaken() { }

    /// <summary>The reset, for a class that wants one when it enters the pool.</summary>
    public virtual void OnReturned() { }
}
