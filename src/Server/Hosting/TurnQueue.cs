using System.Net;

namespace Longball.Server;

/// <summary>
/// Lets one request through at a time. The addresses take turns: whoever asks without pause waits behind his own requests, and
/// nobody else behind more than one of them.
/// </summary>
internal sealed class TurnQueue
{
    private readonly Lock _lock = new();
    private readonly Dictionary<IPAddress, Queue<TaskCompletionSource>> _waiting = [];
    private readonly Queue<IPAddress> _order = [];
    private bool _isTaken;

    /// <summary>Ends when the turn has come. Then <see cref="Leave"/> has to follow.</summary>
    public Task Enter(IPAddress from)
    {
        lock (_lock)
        {
            if (!_isTaken)
            {
                _isTaken = true;
                return Task.CompletedTask;
            }

            if (!_waiting.TryGetValue(from, out Queue<TaskCompletionSource>? own))
            {
                _waiting[from] = own = [];
                _order.Enqueue(from);
            }

            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            own.Enqueue(turn);
            return turn.Task;
        }
    }

    /// <summary>Hands the turn on.</summary>
    public void Leave()
    {
        lock (_lock)
        {
            if (!_order.TryDequeue(out IPAddress? from))
            {
                _isTaken = false;
                return;
            }

            Queue<TaskCompletionSource> own = _waiting[from];
            own.Dequeue().SetResult();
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
