namespace Longball.Server;

/// <summary>Who waits for a versus opponent, and the matches between people. None of it outlives the server.</summary>
internal sealed class Arena
{
    private readonly List<(int UserIndex, int League)> _waiting = [];
    private readonly List<Contest> _contests = [];

    /// <summary>The matches whose result has still to be stored.</summary>
    public IEnumerable<Contest> Ended => _contests.Where(contest => contest is { IsOver: true, IsSettled: false });

    /// <summary>In the order in which they came.</summary>
    public IEnumerable<int> WaitingIn(int league) =>
        _waiting.Where(entry => entry.League == league).Select(entry => entry.UserIndex);

    public void Wait(int userIndex, int league)
    {
        Leave(userIndex);
        _waiting.Add((userIndex, league));
    }

    public void StopWaiting(int userIndex) => _waiting.RemoveAll(entry => entry.UserIndex == userIndex);

    public void Open(Contest contest)
    {
        foreach (int player in contest.Players)
        {
            Leave(player);
        }

        _contests.Add(contest);
    }

    /// <summary>The latest match of a player that has not been forgotten yet.</summary>
    public Contest? Find(int userIndex) => _contests.FindLast(contest => contest.Players.Contains(userIndex));

    public bool IsPlaying(int userIndex) => Find(userIndex) is { IsOver: false };

    public void Leave(int userIndex)
    {
        StopWaiting(userIndex);
        Find(userIndex)?.Leave(userIndex);
    }

    public void Clear()
    {
        _waiting.Clear();
        _contests.Clear();
    }

    /// <summary>Ends what has come to a standstill, and forgets what is over.</summary>
    public void Check(DateTimeOffset now)
    {
        _contests.RemoveAll(contest => contest.IsDone);
        _contests.ForEach(contest => contest.Check(now));
    }
}
