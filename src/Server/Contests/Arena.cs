namespace Longball.Server;

/// <summary>Who waits for a versus opponent, and the matches between people. None of it outlives the server.</summary>
internal sealed class Arena(TimeProvider time, TBLManager2 tables)
{
    private readonly List<Search> _waiting = [];
    private readonly List<Contest> _contests = [];

    /// <summary>The matches with results that have to be stored.</summary>
    public IEnumerable<Contest> Due => _contests.Where(contest => contest.Due.Any());

    /// <summary>Unlike the time of day this never jumps, so a clock that is set costs nobody a match.</summary>
    private TimeSpan Now => time.GetElapsedTime(0);

    /// <summary>In the order in which they came. Whose game is silent is gone, though his line may still stand.</summary>
    public IEnumerable<int> WaitingIn(int league) => _waiting
        .Where(search => search.League == league && Now - search.HeardAt <= Contest.LongestSilence)
        .Select(search => search.UserIndex);

    public void Wait(int userIndex, int league)
    {
        Leave(userIndex);
        _waiting.Add(new(userIndex, league) { HeardAt = Now });
    }

    public void StopWaiting(int userIndex) => _waiting.RemoveAll(search => search.UserIndex == userIndex);

    public void Open(int matchUid, int league, int away, int home)
    {
        Leave(away);
        Leave(home);
        _contests.Add(new(matchUid, league, away, home, hits => PerfectGame.Score(tables, hits), Now));
    }

    /// <summary>The latest match of a player that has not been forgotten yet.</summary>
    public Contest? Find(int userIndex) => _contests.FindLast(contest => contest.Players.Contains(userIndex));

    public bool IsPlaying(int userIndex) => Find(userIndex)?.IsPlaying(userIndex) == true;

    /// <summary>A game tells another something. Answers what is to be sent, and to whom.</summary>
    public IEnumerable<(int To, object Packet)> Take(int from, object packet) => Find(from)?.Take(from, packet, Now) ?? [];

    /// <summary>A sign of life.</summary>
    public void Hear(int userIndex)
    {
        Find(userIndex)?.Hear(userIndex, Now);
        _waiting.FindAll(search => search.UserIndex == userIndex).ForEach(search => search.HeardAt = Now);
    }

    /// <summary>Ends what has come to a standstill, and forgets what is over.</summary>
    public void Check()
    {
        _contests.RemoveAll(contest => contest.IsDone);
        _contests.ForEach(contest => contest.Check(Now));
    }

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

    private sealed record Search(int UserIndex, int League)
    {
        public TimeSpan HeardAt { get; set; }
    }
}
