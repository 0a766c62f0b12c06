namespace Longball.Game.Core;

/// <summary>The pool of match objects. It is filled at start-up, so that a match rarely has to create more.</summary>
public sealed class TBAECache : ObjectPool<TBAECacheObject>
{
    public void Initialize()
    {
        Preallocate<TBDPlayer>(100);
        Preallocate<PlayerCard>(100);
        Preallocate<TBAE_BBPlayer>(30);
        Preallocate<TBAE3DObject>(60);
        Preallocate<TBAEAIObject>(100);
        Preallocate<TBE_BBPlayer>(30);
        Preallocate<TBEMessage>(200);
        Preallocate<TBAEPlayer>(200);
        Preallocate<TBAStatus>(300);
        Preallocate<TBA_BOPlayer>(30);
        Preallocate<TBE_BOPlayer>(30);
        Preallocate<TPTimelineActor>(10);
        Preallocate<TMatchPlayQRZ7HomerunDerbyPlay>(1);
        Preallocate<TMatchPlayQRZ7VXVSPlay_AI>(1);
        Preallocate<TMatchPlayQRZ7VXVSPlay>(1);
        Preallocate<TMatchPlayQRZ7PracticePitcherPlay>(1);
    }

    public T PopTBAECache<T>() where T : TBAECacheObject, new() => Pop<T>();

    public void PushTBAECache(TBAECacheObject? tPlayer) => Push(tPlayer);

    protected override void OnTaken(TBAECacheObject taken) => taken.OnTaken();

    protected override void OnReturned(TBAECacheObject returned) => returned.OnReturned();
}
