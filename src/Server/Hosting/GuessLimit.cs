using System.Net;

namespace Longball.Server;

/// <summary>
/// Whoever guesses at a secret soon has to wait, twice as long each time. That goes by where he sits, so that he locks out nobody
/// else. A server that starts anew has forgotten it.
/// </summary>
internal sealed class GuessLimit(TimeProvider time)
{
    private const int FreeGuesses = 5;
    private const int MostDoublings = 4;
    private static readonly TimeSpan s_firstPause = TimeSpan.FromSeconds(30);

    /// <summary>Whoever waits for so long to begin anew has fewer guesses than one who goes on.</summary>
    private static readonly TimeSpan s_memory = TimeSpan.FromDays(1);

    private readonly Dictionary<(IPAddress From, string Secret), (int Count, long LastAt)> _wrong = [];

    public bool MayTry(IPAddress from, string secret)
    {
        (int count, long lastAt) = _wrong.GetValueOrDefault((from, secret));
        return count < FreeGuesses
            || time.GetElapsedTime(lastAt) >= s_firstPause * (1 << Math.Min(count - FreeGuesses, MostDoublings));
    }

    public void Note(IPAddress from, string secret, bool isRight)
    {
        if (isRight)
        {
            _wrong.Remove((from, secret));
        }
        else
        {
            foreach (var old in _wrong.Where(guess => time.GetElapsedTime(guess.Value.LastAt) > s_memory))
            {
                _wrong.Remove(old.Key);
            }

            _wrong[(from, secret)] = (_wrong.GetValueOrDefault((from, secret)).Count + 1, time.GetTimestamp());
        }
    }
}
