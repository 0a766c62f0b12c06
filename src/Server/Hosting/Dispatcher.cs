using System.Net;
using Microsoft.Data.Sqlite;

namespace Longball.Server;

/// <summary>
/// Handles requests one at a time, each all or nothing: its changes are on the disk before its answer goes out.
/// </summary>
internal sealed class Dispatcher(AccountStore store, TBLManager2 tables, TimeProvider time, Random random)
{
    private readonly Lock _turn = new();
    private readonly Dictionary<int, Session> _online = [];
    private int _connections;

    public int NextConnectionIndex() => Interlocked.Increment(ref _connections);

    public void Leave(Session session)
    {
        lock (_turn)
        {
            LogOut(session);
        }
    }

    /// <summary>Sending happens after the turn, so that a client that is slow to read holds up nobody else.</summary>
    public void Handle(Session session, Frame frame)
    {
        List<(Session To, object? Packet)> post;
        Session? ousted;
        lock (_turn)
        {
            post = Answer(session, frame, out ousted);
        }

        ousted?.Dismiss();
        foreach ((Session to, object? packet) in post)
        {
            if (packet is not null)
            {
                to.Send(packet);
            }
        }
    }

    /// <summary>
    /// A web request takes its turn like any other, and is as much all or nothing. Nobody is logged in with it.
    /// </summary>
    public T Serve<T>(IPEndPoint address, Func<Call, T> handle)
    {
        lock (_turn)
        {
            using AccountStore.Change change = store.Begin();
            T answer = handle(new Call(change, tables, time.GetLocalNow(), random, address, Guid.Empty, _online.Keys));
            change.Commit();
            return answer;
        }
    }

    private List<(Session To, object? Packet)> Answer(Session session, Frame frame, out Session? ousted)
    {
        ousted = null;
        if (Route.For(frame.Type) is not { } route)
        {
            Log.Warning($"Server: no handler for {frame.Type}.");
            return [(session, new N_NOT_GAMESERVER_PACKET(0, (int)frame.Type))];
        }

        object? request = null;
        try
        {
            request = PacketReader.Decode(route.Request.Record, frame.Payload);
            using AccountStore.Change change = store.Begin();
            var call = new Call(change, tables, time.GetLocalNow(), random, session.Address, session.Id,
                _online.Keys)
            {
                UserIndex = session.UserIndex,
            };
            object? answer = route.Run(call, request);
            change.Commit();
            ousted = LogIn(session, call.UserIndex);
            return
            [
                (session, answer),
                .. call.Pushes.Select(packet => (session, (object?)packet)),
                .. from news in call.News
                   from player in _online
                   where news.Nation is not { } nation || change.Lists.IsFrom(player.Key, nation)
                   select (player.Value, (object?)news.Words),
                .. from account in change.Loaded
                   where account.HasNewMail && _online.ContainsKey(account.UserIndex)
                   select (_online[account.UserIndex], (object?)new E_NEW_MAIL()),
            ];
        }
        catch (Exception error) when (error is Refusal or EndOfStreamException)
        {
            Log.Warning($"Server: refused {frame.Type}: {error.Message}");
            return [(session, route.Refuse(request, (error as Refusal)?.Result ?? Refusal.Invalid))];
        }
        catch (SqliteException error)
        {
            Log.Warning($"Server: refused {frame.Type}, because it could not be saved: {error.Message}");
            return [(session, route.Refuse(request, Refusal.Unavailable))];
        }
        catch (Exception error)
        {
            Log.Error($"Server: {frame.Type} failed.", error);
            return [(session, route.Refuse(request, Refusal.Unavailable))];
        }
    }

    /// <summary>An account is played in one place at a time. Answers the older session, which has lost it.</summary>
    private Session? LogIn(Session session, int userIndex)
    {
        if (session.UserIndex == userIndex)
        {
            return null;
        }

        LogOut(session);
        session.LogIn(userIndex);
        if (userIndex == 0)
        {
            return null;
        }

        Session? older = _online.GetValueOrDefault(userIndex);
        older?.LogIn(0);
        _online[userIndex] = session;
        return older;
    }

    private void LogOut(Session session)
    {
        if (_online.GetValueOrDefault(session.UserIndex) == session)
        {
            _online.Remove(session.UserIndex);
        }
    }
}
