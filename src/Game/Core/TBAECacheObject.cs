namespace Longball.Game.Core;

/// <summary>An object of the match pool, <see cref="TBAECache"/>.</summary>
public abstract class TBAECacheObject : TPCacheObject
{
    public virtual Vector3 GetPosition() => GetBaseObject()?.Transform.Position ?? Vector3.Zero;

    /// <summary>The scene object that shows this object; null if there is none.</summary>
    public virtual SceneObject? GetBaseObject() => null;

    public virtual void Destroy() { }

    /// <summary>Resets the object when it leaves the pool, if its class needs that.</summary>
    public virtual void OnTaken() { }

    /// <summary>Resets the object when it enters the pool, if its class needs that.</summary>
    public virtual void OnReturned() { }
}
