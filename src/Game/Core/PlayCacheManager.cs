namespace Longball.Game.Core;

/// <summary>An object that can be pooled.</summary>
public interface TPCacheObject
{
    /// <summary>Releases what the object holds. Its pool may hand out the object again afterwards.</summary>
    void Destroy() { }
}

/// <summary>Pools the 3D scenes behind screens and the player figures of the menus. Does not reset them.</summary>
public sealed class PlayCacheManager : ObjectPool<TPCacheObject>
{
    public T PopCache<T>() where T : TPCacheObject, new() => Pop<T>();

    public void PushCache(TPCacheObject? tScript) => Push(tScript);
}
