namespace Longball.Game.Core;

/// <summary>The pool of match objects. It is filled at start-up, so that a pitch allocates nothing.</summary>
public sealed class TBAECache : ObjectPool<TBAECacheObject>
{
    public void Initialize()
    {
        Preallocate<TBAEPlayer>(200);
        Preallocate<TBAE_BBPlayer>(30);
        Preallocate<TBAE3DObject>(60);
        Preallocate<TBAStatus>(300);
    }

    protected override void OnTaken(TBAECacheObject taken) => taken.OnTaken();

    protected override void OnReturned(TBAECacheObject returned) => returned.OnReturned();
}
