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
    public Task Enter(IPAddress from) => Join(from).Task;

    /// <summary>The same for one who may hang up. If he does so before his turn, it throws, and nothing has to follow.</summary>
    public async Task Enter(IPAddress from, CancellationToken hungUp)
    {
        TaskCompletionSource turn = Join(from);
        using (hungUp.Register(() => turn.TrySetCanceled(hungUp)))
        {
            await turn.Task;
        }
    }

    /// <summary>Hands the turn on.</summary>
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
                    // Whoever has hung up is passed over.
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
