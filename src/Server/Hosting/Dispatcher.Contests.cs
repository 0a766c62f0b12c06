using System.Net;
using Microsoft.Data.Sqlite;

namespace Longball.Server;

// Matches between people. What their games tell each other goes past the accounts; only a result is stored.
internal sealed partial class Dispatcher
{
    private readonly Arena _arena = new(time, tables);

    /// <summary>The server stops, which is nobody's defeat: open matches are paid back later.</summary>
    public void AbandonContests() => Take(_arena.Clear);

    private bool IsContestFrame(Session session, Frame frame)
    {
        if (frame.Type == PACKET_TYPE.R_BSERVER_CLIENT_PING)
        {
            _arena.Hear(session.UserIndex);
            Post(session, default(A_BSERVER_CLIENT_PING));
            return true;
        }

        if (!Contest.Takes(frame.Type))
        {
            return false;
        }

        Relay(session, frame);
        return true;
    }

    private void Relay(Session session, Frame frame)
    {
        try
        {
            object packet = PacketReader.Decode(PacketInfo.Find(frame.Type)!.Record, frame.Payload);
            foreach ((int to, object answer) in _arena.Take(session.UserIndex, packet))
            {
                Post(_online.GetValueOrDefault(to), answer);
            }
        }
        catch (EndOfStreamException)
        {
            Warn(session, $"dropped a damaged {frame.Type}.");
        }
    }

    /// <summary>
    /// A result that cannot be stored now is tried again in a later turn. Who has been missed loses the line, or his game would
    /// wait for the next pitch for ever.
    /// </summary>
    private void SettleContests()
    {
        _arena.Check();
        foreach (Contest contest in _arena.Due.ToArray())
        {
            try
            {
                int[] missed = [.. contest.Due.Where(contest.IsMissed)];
                using AccountStore.Change change = store.Begin();
                Call call = CallFor(change, new(0, 0), IPAddress.None, Guid.Empty);
                Versus.Settle(call, contest);
                change.Commit();
                Deliver(call);
                Array.ForEach(missed, player => _online.GetValueOrDefault(player)?.Close());
            }
            catch (SqliteException error)
            {
                Log.Warning($"Server: a versus result could not be saved yet: {error.Message}");
            }
        }
    }
}
