using Microsoft.Data.Sqlite;

namespace Longball.Server;

// Matches between people. What their games tell each other goes past the accounts; only a result is stored.
internal sealed partial class Dispatcher
{
    private readonly Arena _arena = new();

    /// <summary>The server stops, which is nobody's defeat: open matches are paid back later.</summary>
    public void AbandonContests() => Take(_arena.Clear);

    private bool IsContestFrame(Session session, Frame frame)
    {
        if (frame.Type == PACKET_TYPE.R_BSERVER_CLIENT_PING)
        {
            _arena.Find(session.UserIndex)?.Hear(session.UserIndex, time.GetLocalNow());
            _arena.Check(time.GetLocalNow());
            Post(session, default(A_BSERVER_CLIENT_PING));
            return true;
        }

        if (!Contest.Takes(frame.Type))
        {
            return false;
        }

        if (_arena.Find(session.UserIndex) is { } contest)
        {
            Relay(contest, session, frame);
        }

        return true;
    }

    private void Relay(Contest contest, Session session, Frame frame)
    {
        try
        {
            object packet = PacketReader.Decode(PacketInfo.Find(frame.Type)!.Record, frame.Payload);
            foreach ((int to, object answer) in contest.Take(session.UserIndex, packet, time.GetLocalNow()))
            {
                Post(_online.GetValueOrDefault(to), answer);
            }
        }
        catch (EndOfStreamException)
        {
            Log.Warning($"Server: dropped a damaged {frame.Type}.");
        }
    }

    /// <summary>
    /// A result that cannot be stored now is tried again in a later turn. Who has been missed loses the line, or his game would
    /// wait for the next pitch for ever.
    /// </summary>
    private void SettleContests()
    {
        foreach (Contest contest in _arena.Ended.ToArray())
        {
            try
            {
                using AccountStore.Change change = store.Begin();
                Call call = CallFor(change, new(0, 0), Guid.Empty);
                Versus.Settle(call, contest);
                change.Commit();
                Deliver(call);
                foreach (int player in contest.Missed)
                {
                    _online.GetValueOrDefault(player)?.Close();
                }
            }
            catch (SqliteException error)
            {
                Log.Warning($"Server: a versus result could not be saved yet: {error.Message}");
            }
        }
    }
}
