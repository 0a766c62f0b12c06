namespace Longball.Game.Core;

/// <summary>
/// First-in first-out queues of idle objects, one queue a class, so an object can never come back as another kind.
/// </summary>
public abstract class ObjectPool<TBase> where TBase : class, TPCacheObject
{
    private readonly Dictionary<Type, Queue<TBase>> m_Queues = [];
    private readonly HashSet<TBase> m_Idle = new(ReferenceEqualityComparer.Instance);

    /// <summary>The object that has waited longest, or a new one.</summary>
    protected T Pop<T>() where T : TBase, new()
    {
        T taken = QueueOf(typeof(T)).TryDequeue(out TBase? idle) ? (T)idle : new T();
        m_Idle.Remove(taken);
        OnTaken(taken);
        return taken;
    }

    /// <summary>A second return of the same object is refused: two takers would share it.</summary>
    protected void Push(TBase? returned)
    {
        if (returned is null)
        {
            return;
        }
        if (!m_Idle.Add(returned))
        {
            Log.Error($"A {returned.GetType().Name} was returned to its pool twice");
            return;
        }
        OnReturned(returned);
        QueueOf(returned.GetType()).Enqueue(returned);
    }

    public int GetCacheSize<T>() where T : TBase => QueueOf(typeof(T)).Count;

    /// <summary>Destroys the idle objects; those in use stay their holders'.</summary>
    public void Destroy()
    {
        TBase[] idle = [.. m_Idle];
        m_Idle.Clear();
        m_Queues.Clear();
        Array.ForEach(idle, static item => item.Destroy());
    }

    protected void Preallocate<T>(int count) where T : TBase, new()
    {
        for (int i = 0; i < count; i++)
        {
            Push(new T());
        }
    }

    protected virtual void OnTaken(TBase taken) { }

    protected virtual void OnReturned(TBase returned) { }

    private Queue<TBase> QueueOf(Type type) => m_Queues.GetOrAdd(type);
}
