using System.Net;

namespace Longball.Server;

/// <summary>
/// Lets one request through at a time. Addresses take turns, so nobody can block the others by sending requests without pause.
/// </summary>
internal sealed class TurnQueue
{
    private readonly Lock _lock = new();
    private readonly Dictionary<IPAddress, Queue<TaskCompletionSource>> _waiting = [];
    private readonly Queue<IPAddress> _order = [];
    private bool _isTaken;

    /// <summary>Waits for a turn. <see cref="Leave"/> has to be called afterwards.</summary>
    public Task Enter(IPAddress from) => Join(from).Task;

    /// <summary>
    /// As <see cref="Enter(IPAddress)"/>, but throws if the client disconnects. Then <see cref="Leave"/> must not follow.
    /// </summary>
    public async Task Enter(IPAddress from, CancellationToken hungUp)
    {
        TaskCompletionSource turn = Join(from);
        using (hungUp.Register(() => turn.TrySetCanceled(hungUp)))
        {
            await turn.Task;
        }
    }

    /// <summary>Ends the current turn, and begins the next one.</summary>
    public void Leave()
    {
        lock (_lock)
        {
            _isTaken = false;
            while (!_isTaken && _order.TryDequeue(out IPAddress? from))
            {
                Queue<TaskCompletionSource> own = _waiting[from];
                while (!_isTaken && own.TryDequeue(out TaskCompletionSource? next))
                {
                    // Skips requests that were cancelled.
                    _isTaken = next.TrySetResult();
                }

                if (own.Count > 0)
                {
                    _order.Enqueue(from);
                }
                else
                {
                    _waiting.Remove(from);
                }
            }
        }
    }

    private TaskCompletionSource Join(IPAddress from)
    {
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (_lock)
        {
            if (!_isTaken)
            {
                _isTaken = true;
                turn.SetResult();
                return turn;
            }

            if (!_waiting.TryGetValue(from, out Queue<TaskCompletionSource>? own))
            {
                _waiting[from] = own = [];
                _order.Enqueue(from);
            }

            own.Enqueue(turn);
            return turn;
        }
    }
}
