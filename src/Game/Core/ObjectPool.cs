namespace Longball.Game.Core;

/// <summary>Pools idle objects in first-in first-out queues, one for each class.</summary>
public abstract class ObjectPool<TBase> where TBase : class, TPCacheObject
{
    private readonly Dictionary<Type, Queue<TBase>> m_Queues = [];
    private readonly HashSet<TBase> m_Idle = new(ReferenceEqualityComparer.Instance);

    /// <summary>Takes the object that was returned longest ago, or creates one.</summary>
    protected T Pop<T>() where T : TBase, new()
    {
        T taken = QueueOf(typeof(T)).TryDequeue(out TBase? idle) ? (T)idle : new T();
        m_Idle.Remove(taken);
        OnTaken(taken);
        return taken;
    }

    /// <summary>Returns an object to the pool. Refuses one that is already there, as two callers would then share it.</summary>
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

    /// <summary>Destroys the idle objects. Those in use are left to their owners.</summary>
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
