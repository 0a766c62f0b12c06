namespace Longball.Server;

/// <summary>
/// Who is signed in to versus, who of them waits for an opponent, and the matches between people. None of it outlives the server.
/// </summary>
internal sealed class Arena(TimeProvider time, TBLManager2 tables)
{
    /// <summary>For somebody who could join a search, when its game has already asked for the computer.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);

    /// <summary>Whoever has done nothing for longer has probably left his machine alone.</summary>
    private static readonly TimeSpan s_longestRest = TimeSpan.FromMinutes(5);

    /// <summary>For somebody whose line was cut, to be back in the game.</summary>
    private static readonly TimeSpan s_wayBack = TimeSpan.FromMinutes(1);

    /// <summary>Those who wait stand in the order in which they came.</summary>
    private readonly List<Visitor> _visitors = [];
    private readonly List<Contest> _contests = [];

    /// <summary>Whom each has played last, until he has waited for him.</summary>
    private readonly Dictionary<int, int> _lastRivals = [];

    /// <summary>When each left search and match for the last time. Whoever is offline went then.</summary>
    private readonly Dictionary<int, TimeSpan> _leftAt = [];
    private bool _isClosed;

    /// <summary>The matches with results that have to be stored.</summary>
    public IEnumerable<Contest> Due => _contests.Where(contest => contest.Due.Any());

    /// <summary>Who have waited in vain, and now play the computer.</summary>
    public IEnumerable<int> Disappointed => _visitors
        .Where(visitor => visitor.ComputerAt <= Now).Select(visitor => visitor.UserIndex);

    /// <summary>
    /// Unlike the time of day this never jumps, so a clock that is set costs nobody a match; and it counts on while the machine
    /// sleeps, so that both sides have been silent then.
    /// </summary>
    private TimeSpan Now => time.GetElapsedTime(0);

    /// <summary>Whose game is silent is gone, though his line may still stand.</summary>
    private IEnumerable<Visitor> Present => _visitors.Where(visitor => Now - visitor.HeardAt <= Contest.LongestSilence);

    public IEnumerable<int> WaitingIn(int league) =>
        Present.Where(visitor => visitor.League == league).Select(visitor => visitor.UserIndex);

    /// <summary>
    /// Who look for nobody yet, but might soon: those in versus, and whom he has played last, if he could be on his way back.
    /// </summary>
    public IEnumerable<int> AwaitedBy(int userIndex, Predicate<int> isOnline)
    {
        IEnumerable<int> atLeisure = Present.Where(visitor => visitor.League is null && Now - visitor.ActedAt <= s_longestRest)
            .Select(visitor => visitor.UserIndex);
        return _lastRivals.TryGetValue(userIndex, out int rival) && (isOnline(rival) || Now - _leftAt[rival] <= s_wayBack)
            ? atLeisure.Append(rival)
            : atLeisure;
    }

    public void Wait(int userIndex, int league)
    {
        Leave(userIndex);
        _visitors.Add(new(userIndex, Now) { League = league });
    }

    /// <summary>The search goes on for a while. Asking again does not make it longer.</summary>
    public void WaitOn(int userIndex)
    {
        if (VisitorOf(userIndex) is { League: not null } visitor)
        {
            visitor.ComputerAt ??= Now + s_patience;
        }
    }

    /// <summary>He has signed in. Whoever waits for him as his last rival does so for another while.</summary>
    public void Greet(int userIndex)
    {
        foreach (Visitor visitor in _visitors.Where(visitor => visitor.ComputerAt is not null))
        {
            if (_lastRivals.GetValueOrDefault(visitor.UserIndex) == userIndex)
            {
                // Only once, or he could sign in for ever and keep him waiting.
                _lastRivals.Remove(visitor.UserIndex);
                visitor.ComputerAt = Now + s_patience;
            }
        }
    }

    /// <summary>The computer plays instead.</summary>
    public void StopWaiting(int userIndex)
    {
        _lastRivals.Remove(userIndex);
        if (VisitorOf(userIndex) is { } visitor)
        {
            (visitor.League, visitor.ComputerAt) = (null, null);
        }
    }

    public void Open(int matchUid, int league, int away, int home)
    {
        Leave(away);
        Leave(home);
        (_lastRivals[away], _lastRivals[home]) = (home, away);
        if (!_isClosed)
        {
            _contests.Add(new(matchUid, league, away, home, hits => PerfectGame.Score(tables, hits), Now));
        }
    }

    /// <summary>The latest match of a player that has not been forgotten yet.</summary>
    public Contest? Find(int userIndex) => _contests.FindLast(contest => contest.Players.Contains(userIndex));

    /// <summary>
    /// Whether the match that he has paid for comes to nothing when he signs in anew, by no fault of his.
    /// None outlives the server.
    /// </summary>
    public bool IsSpared(int userIndex) => Find(userIndex)?.IsSpared(userIndex, Now) != false;

    public bool IsPlaying(int userIndex) => Find(userIndex)?.IsPlaying(userIndex) == true;

    /// <summary>A game tells another something. Answers what is to be sent, and to whom.</summary>
    public IEnumerable<(int To, object Packet)> Take(int from, object packet) => Find(from)?.Take(from, packet, Now) ?? [];

    /// <summary>A sign of life. Games give it only while they are in versus.</summary>
    public void Hear(int userIndex)
    {
        Find(userIndex)?.Hear(userIndex, Now);
        if (VisitorOf(userIndex) is { } visitor)
        {
            visitor.HeardAt = Now;
        }
        else
        {
            _visitors.Add(new(userIndex, Now));
        }
    }

    /// <summary>He leaves the other alone. A game that only hangs up says no such thing.</summary>
    public void GiveUp(int userIndex) => Find(userIndex)?.Leave(userIndex, Now, givesUp: true);

    /// <summary>He has asked for something, so he is at his machine.</summary>
    public void SeeAct(int userIndex) => VisitorOf(userIndex)?.ActedAt = Now;

    /// <summary>Ends what has come to a standstill, and forgets what is over.</summary>
    public void Check()
    {
        _contests.RemoveAll(contest => contest.IsDone);
        _contests.ForEach(contest => contest.Check(Now));
    }

    /// <summary>He leaves search and match. If he stays in versus, his next sign of life tells.</summary>
    /// <inheritdoc cref="Contest.Leave"/>
    public void Leave(int userIndex, bool isCut = false)
    {
        _visitors.RemoveAll(visitor => visitor.UserIndex == userIndex);
        _leftAt[userIndex] = Now;
        Find(userIndex)?.Leave(userIndex, Now, isCut: isCut);
    }

    /// <summary>From now on every match comes to nothing, also one that is still agreed on.</summary>
    public void Close()
    {
        _isClosed = true;
        _visitors.Clear();
        _contests.Clear();
    }

    private Visitor? VisitorOf(int userIndex) => _visitors.Find(visitor => visitor.UserIndex == userIndex);

    private sealed class Visitor(int userIndex, TimeSpan now)
    {
        public int UserIndex => userIndex;

        public TimeSpan HeardAt { get; set; } = now;

        public TimeSpan ActedAt { get; set; } = now;

        /// <summary>In which he waits for an opponent.</summary>
        public int? League { get; set; }

        /// <summary>Until then somebody is hoped for.</summary>
        public TimeSpan? ComputerAt { get; set; }
    }
}
