using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.Data.Sqlite;

namespace Longball.Server;

/// <summary>The accounts in an SQLite file, one JSON document each, with a backup beside it.</summary>
internal sealed partial class AccountStore : IDisposable
{
    private const string FileName = "server.db";
    private const int Corrupt = 11;
    private const int NotADatabase = 26;
    private static readonly TimeSpan s_backupInterval = TimeSpan.FromMinutes(5);

    // Without this a renamed property would silently lose what was saved under its old name.
    private static readonly JsonSerializerOptions s_format =
        new() { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    private readonly SqliteConnection _database;
    private readonly TimeProvider _time;
    private readonly string _file;
    private readonly AccountLists _lists = new();
    private Task _backup = Task.CompletedTask;
    private long _backedUpAt;

    private AccountStore(SqliteConnection database, string file, TimeProvider time, string? notice)
    {
        _database = database;
        _file = file;
        _time = time;
        Notice = notice;
    }

    /// <summary>Says what was done about a damaged file; null when there was none.</summary>
    public string? Notice { get; }

    /// <exception cref="InvalidDataException">
    /// The file is sound but this version cannot read it. It is left as it is: another version can.
    /// </exception>
    public static AccountStore Open(string folder, TimeProvider time)
    {
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, FileName);
        (SqliteConnection database, string? notice) = OpenOrRestore(file);
        var store = new AccountStore(database, file, time, notice);
        try
        {
            store.ListAll();
        }
        catch
        {
            database.Dispose();
            throw;
        }

        store.StartBackup();
        return store;
    }

    public Change Begin() => new(this);

    public void Dispose()
    {
        _backup.Wait();
        BackUp();
        _database.Dispose();
    }

    private static string Write(Account account) => JsonSerializer.Serialize(account, s_format);

    private static Account Read(int userIndex, string state)
    {
        Account account = JsonSerializer.Deserialize<Account>(state, s_format)!;
        account.UserIndex = userIndex;
        return account;
    }

    private static (SqliteConnection Database, string? Notice) OpenOrRestore(string file)
    {
        // SQLite takes a missing or empty file for a new one, which would then replace the backup.
        string backup = BackupOf(file);
        bool lost = new FileInfo(file) is { Exists: false } or { Length: 0 } && File.Exists(backup);
        if (!lost && OpenIfSound(file) is { } sound)
        {
            return (sound, null);
        }

        string kept = SetAside(file) is { } aside ? $" The damaged file is kept as {aside}." : "";
        SqliteConnection? restored = File.Exists(backup) ? Restore(backup, file) : null;
        string notice = restored is null
            ? $"The saved game was damaged and there is no good backup, so a new one begins.{kept}"
            : $"The saved game was damaged, so the last good backup is used.{kept}";
        Log.Warning($"Server: {notice}");
        return (restored ?? OpenIfSound(file) ?? throw new IOException($"{file} cannot be created."), notice);
    }

    /// <summary>
    /// Null for a damaged file. Other trouble, such as missing rights, is thrown: it is no reason to give one up.
    /// </summary>
    private static SqliteConnection? OpenIfSound(string file)
    {
        SqliteConnection database = Connect(file);
        bool sound = false;
        try
        {
            database.Open();

            // Reading for a backup then holds up nobody who writes.
            Execute(database, "PRAGMA journal_mode = WAL");
            Execute(database, "PRAGMA synchronous = FULL");
            Execute(database, "CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY AUTOINCREMENT, state TEXT NOT NULL)");
            Execute(database, "CREATE TABLE IF NOT EXISTS notes (key TEXT PRIMARY KEY, value TEXT NOT NULL)");
            sound = IsSound(database);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NotADatabase)
        {
            Log.Warning($"Server: {file}: {error.Message}");
        }
        finally
        {
            if (!sound)
            {
                database.Dispose();
            }
        }

        return sound ? database : null;
    }

    private static bool IsSound(SqliteConnection database) =>
        Execute(database, "PRAGMA integrity_check") is "ok"
        && Execute(database, "SELECT 1 FROM accounts WHERE NOT json_valid(state) LIMIT 1") is null;

    private static SqliteConnection? Restore(string backup, string file)
    {
        File.Copy(backup, file);
        SqliteConnection? database = OpenIfSound(file);
        if (database is null)
        {
            SetAside(file);
        }

        return database;
    }

    /// <summary>Answers the new name; null without a file. The journals go first: they must never meet another file.</summary>
    private static string? SetAside(string file)
    {
        string aside = Enumerable.Range(1, int.MaxValue - 1).Select(n => $"{file}.damaged-{n}").First(name => !File.Exists(name));
        foreach (string part in (string[])["-journal", "-wal", "-shm", ""])
        {
            if (File.Exists(file + part))
            {
                File.Move(file + part, aside + part, overwrite: true);
            }
        }

        return File.Exists(aside) ? aside : null;
    }

    private static SqliteConnection Connect(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 2 }.ToString());

    private static SqliteCommand Command(SqliteConnection database, string sql, object[] values)
    {
        SqliteCommand command = database.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
        {
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        }

        return command;
    }

    private static object? Execute(SqliteConnection database, string sql, params object[] values)
    {
        using SqliteCommand command = Command(database, sql, values);
        return command.ExecuteScalar();
    }

    private static IEnumerable<(int Id, string State)> Rows(SqliteConnection database)
    {
        using SqliteCommand command = Command(database, "SELECT id, state FROM accounts ORDER BY id", []);
        using SqliteDataReader reader = command.ExecuteReader();
        while (reader.Read())
        {
            yield return (reader.GetInt32(0), reader.GetString(1));
        }
    }

    private void ListAll()
    {
        foreach ((int id, string state) in Rows(_database))
        {
            try
            {
                _lists.Put(Read(id, state));
            }
            catch (JsonException error)
            {
                throw new InvalidDataException(
                    $"{_file} was saved by another version of the game, and this one cannot read it. {error.Message}", error);
            }
        }
    }
}
