using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Longball.Server;

/// <summary>The accounts in an SQLite file, one JSON document each, with a backup beside it.</summary>
internal sealed partial class AccountStore : IDisposable
{
    private const string FileName = "server.db";
    private const int Corrupt = 11;
    private const int NotADatabase = 26;
    private static readonly TimeSpan s_backupInterval = TimeSpan.FromMinutes(5);

    private readonly SqliteConnection _database;
    private readonly TimeProvider _time;
    private readonly string _backupFile;
    private long _backedUpAt;

    private AccountStore(SqliteConnection database, string backupFile, TimeProvider time, string? notice)
    {
        _database = database;
        _backupFile = backupFile;
        _time = time;
        Notice = notice;
        BackUp();
    }

    /// <summary>Says what was done about a damaged file; null when there was none.</summary>
    public string? Notice { get; }

    public static AccountStore Open(string folder, TimeProvider time)
    {
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, FileName);
        string backup = file + ".backup";

        // SQLite takes a missing or empty file for a new one, which would then replace the backup.
        bool lost = new FileInfo(file) is { Exists: false } or { Length: 0 } && File.Exists(backup);
        if (!lost && OpenIfSound(file) is { } sound)
        {
            return new AccountStore(sound, backup, time, null);
        }

        string kept = SetAside(file) is { } aside ? $" The damaged file is kept as {aside}." : "";
        SqliteConnection? restored = File.Exists(backup) ? Restore(backup, file) : null;
        string notice = restored is null
            ? $"The saved game was damaged and there is no good backup, so a new one begins.{kept}"
            : $"The saved game was damaged, so the last good backup is used.{kept}";
        Log.Warning($"Server: {notice}");
        restored ??= OpenIfSound(file) ?? throw new IOException($"{file} cannot be created.");
        return new AccountStore(restored, backup, time, notice);
    }

    public Change Begin() => new(this);

    public void Dispose()
    {
        BackUp();
        _database.Dispose();
    }

    /// <summary>
    /// Null for a damaged file. Other trouble, such as missing rights, is thrown: it is no reason to give one up.
    /// </summary>
    private static SqliteConnection? OpenIfSound(string file)
    {
        var database = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 2 }.ToString());
        bool sound = false;
        try
        {
            database.Open();
            Execute(database, "CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY AUTOINCREMENT, state TEXT NOT NULL)");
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

    private static bool IsSound(SqliteConnection database)
    {
        try
        {
            return Execute(database, "PRAGMA integrity_check") is "ok"
                && Rows(database).All(row => JsonSerializer.Deserialize<Account>(row.State) is not null);
        }
        catch (JsonException)
        {
            return false;
        }
    }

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

    /// <summary>Answers the new name; null without a file. The journal goes first: it must never meet another file.</summary>
    private static string? SetAside(string file)
    {
        string aside = Enumerable.Range(1, int.MaxValue - 1).Select(n => $"{file}.damaged-{n}").First(name => !File.Exists(name));
        if (File.Exists(file + "-journal"))
        {
            File.Move(file + "-journal", aside + "-journal", overwrite: true);
        }

        if (!File.Exists(file))
        {
            return null;
        }

        File.Move(file, aside);
        return aside;
    }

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

    /// <summary>The old backup is replaced only by a complete copy of a sound file.</summary>
    private void BackUp()
    {
        _backedUpAt = _time.GetTimestamp();
        string draft = _backupFile + ".new";
        try
        {
            if (IsSound(_database))
            {
                File.Delete(draft);
                Execute(_database, "VACUUM INTO $1", draft);
                File.Move(draft, _backupFile, overwrite: true);
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Server: no backup could be made: {error.Message}");
        }
    }
}
