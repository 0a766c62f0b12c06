using System.Collections;

namespace Longball.Engine;

/// <summary>
/// Behaviour of a scene object. Callbacks come in the order they are declared here, except that Quit comes before Hidden. If one
/// throws an exception, it is logged and the frame goes on.
/// </summary>
public abstract class Component
{
    private bool _enabled = true;
    private bool _created;
    private bool _started;
    private List<Routine>? _routines;

    internal enum Callback
    {
        Created, Shown, Started, FixedUpdate, Update, Routines, Animate, LateUpdate, Hidden, Destroyed, Quit,
    }

    public SceneObject Owner { get; internal set; } = null!;

    public Transform Transform => Owner.Transform;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            SyncRunning();
        }
    }

    /// <summary>
    /// Enabled, on an object that is active in the hierarchy. True from <see cref="Shown"/> to <see cref="Hidden"/>.
    /// </summary>
    public bool IsRunning { get; private set; }

    public bool IsDestroyed { get; private set; }

    internal bool IsListed { get; set; }

    /// <summary>Within one phase of a frame, lower numbers run first; equal ones in the order they were shown.</summary>
    public virtual int UpdateOrder => 0;

    /// <summary>Runs the first step now, then one a frame while the component is shown. Hiding it stops the routine.</summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(steps);
        (_routines ??= []).Add(routine);
        routine.Resume();
        return routine;
    }

    public void StopRoutines() => _routines?.ForEach(static routine => routine.Stop());

    /// <summary>Removes the component from its object at once.</summary>
    public void Remove()
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        Owner.Detach(this);
        SyncRunning();
        if (_created)
        {
            Call(Callback.Destroyed);
        }
    }

    /// <summary>Called once when added, also on an inactive object. A template's values are set by then.</summary>
    protected virtual void Created() { }

    protected virtual void Shown() { }

    /// <summary>Called once, before the first of the updates below.</summary>
    protected virtual void Started() { }

    protected virtual void FixedUpdate() { }

    protected virtual void Update() { }

    /// <summary>
    /// Called after the <see cref="Update"/> and the routines of all components, for animations to write their poses.
    /// </summary>
    protected virtual void Animate() { }

    protected virtual void LateUpdate() { }

    protected virtual void Hidden() { }

    protected virtual void Destroyed() { }

    protected virtual void Quit() { }

    internal void Wake()
    {
        if (!_created && !IsDestroyed)
        {
            _created = true;
            Call(Callback.Created);
        }
    }

    internal void Start()
    {
        if (IsRunning && !_started)
        {
            _started = true;
            Call(Callback.Started);
        }
    }

    internal void SyncRunning()
    {
        bool running = _created && _enabled && !IsDestroyed && Owner.ActiveInHierarchy;
        if (running == IsRunning)
        {
            return;
        }

        IsRunning = running;
        if (running)
        {
            World.StartLater(this);
        }
        else
        {
            StopRoutines();
        }

        Call(running ? Callback.Shown : Callback.Hidden);
    }

    internal void Call(Callback callback)
    {
        try
        {
            switch (callback)
            {
                case Callback.Created: Created(); break;
                case Callback.Shown: Shown(); break;
                case Callback.Started: Started(); break;
                case Callback.FixedUpdate when _started: FixedUpdate(); break;
                case Callback.Update when _started: Update(); break;
                case Callback.Routines: ResumeRoutines(); break;
                case Callback.Animate when _started: Animate(); break;
                case Callback.LateUpdate when _started: LateUpdate(); break;
                case Callback.Hidden: Hidden(); break;
                case Callback.Destroyed: Destroyed(); break;
                case Callback.Quit: Quit(); break;
            }
        }
        catch (Exception exception)
        {
            Log.Error($"{GetType().Name}.{callback} failed on {Owner.Path}", exception);
        }
    }

    private void ResumeRoutines()
    {
        if (_routines is null)
        {
            return;
        }

        for (int i = 0; i < _routines.Count; i++)
        {
            _routines[i].Resume();
        }

        _routines.RemoveAll(static routine => routine.IsDone);
    }
}
