using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Longball.Game.Account;

/// <summary>
/// One enciphered SQLite file of the data folder. It holds nothing that the server could not tell again, so a damaged one is
/// set aside and begun anew, and one that the disk refuses lives in memory until it is closed.
/// </summary>
internal sealed class LocalStore : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly string m_Key;
    private readonly string m_Schema;
    private SqliteConnection m_Database;

    /// <param name="schema">Statements that create whatever is missing.</param>
    public LocalStore(string name, string key, string schema)
    {
        Name = name;
        m_Key = key;
        m_Schema = schema;
        m_Database = OpenFile() ?? OpenInMemory();
    }

    public string Name { get; }

    /// <summary>Values take the places $1, $2 and so on.</summary>
    public void Execute(string sql, params object[] values) => Query(sql, null, values);

    /// <summary>Hands the first row to <paramref name="read"/>; false when there is none.</summary>
    public bool Query(string sql, Action<SqliteDataReader>? read, params object[] values) => Run(sql, read, all: false, values);

    /// <summary>The same with every row.</summary>
    public bool QueryAll(string sql, Action<SqliteDataReader> read, params object[] values) => Run(sql, read, all: true, values);

    /// <summary>Waits until the disk has everything.</summary>
    public void Settle() => Execute("PRAGMA wal_checkpoint");

    /// <summary>The journal stays beside the file.</summary>
    public void Dispose() => m_Database.Dispose();

    /// <summary>A wrong key looks the same.</summary>
    private static bool IsDamage(SqliteException error) => error.SqliteErrorCode is Corrupt or NotADatabase;

    private static object? Do(SqliteConnection database, string sql)
    {
        using SqliteCommand command = database.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    private static List<(string Table, string Name, string Definition)> ColumnsOf(SqliteConnection database)
    {
        using SqliteCommand command = database.CreateCommand();
        command.CommandText = """
            SELECT t.name, c.name, c.type || coalesce(' DEFAULT ' || c.dflt_value, '')
            FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table'
            """;
        using SqliteDataReader row = command.ExecuteReader();
        List<(string, string, string)> columns = [];
        while (row.Read())
        {
            columns.Add((row.GetString(0), row.GetString(1), row.GetString(2)));
        }

        return columns;
    }

    private bool Run(string sql, Action<SqliteDataReader>? read, bool all, object[] values)
    {
        try
        {
            using SqliteCommand command = m_Database.CreateCommand();
            command.CommandText = sql;
            foreach ((int index, object value) in values.Index())
            {
                command.Parameters.AddWithValue($"${index + 1}", value);
            }

            using SqliteDataReader row = command.ExecuteReader();
            if (!row.Read())
            {
                return false;
            }

            do
            {
                read?.Invoke(row);
            }
            while (all && row.Read());
            return true;
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            m_Database.Dispose();
            m_Database = Replace() ?? OpenInMemory();
        }
        catch (SqliteException error) when (error.SqliteErrorCode != raw.SQLITE_ERROR)
        {
            DataFiles.ReportFailure(Name, error);
        }
        return false;
    }

    private SqliteConnection? OpenFile(bool mayReplace = true)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(DataFiles.PathOf(Name))!);
            return Open(new() { DataSource = DataFiles.PathOf(Name), Pooling = false, DefaultTimeout = 1 }, m_Key);
        }
        catch (SqliteException error) when (mayReplace && IsDamage(error))
        {
            return Replace();
        }
        catch (Exception error) when (error is SqliteException || Disk.IsTrouble(error))
        {
            DataFiles.ReportFailure(Name, error);
            return null;
        }
    }

    private SqliteConnection? Replace() => DataFiles.SetAside(Name) ? OpenFile(mayReplace: false) : null;

    private SqliteConnection OpenInMemory() => Open(new() { DataSource = ":memory:" });

    private SqliteConnection Open(SqliteConnectionStringBuilder source, string key = "")
    {
        var database = new SqliteConnection(source.ToString());
        try
        {
            database.Open();

            // Among the connection's own words the key would have it look into the file at once.
            if (key != "")
            {
                Do(database, $"PRAGMA key = '{key.Replace("'", "''", StringComparison.Ordinal)}'");
            }

            // Nobody else opens the store meanwhile: said before the first look, that spares the shared memory, which a home on
            // the network may lack.
            Do(database, "PRAGMA locking_mode = EXCLUSIVE");

            // A write waits for the disk only when the journal is new, or full and moved into the file. So closing leaves it.
            raw.sqlite3_db_config(database.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
            Do(database, "PRAGMA journal_mode = WAL");
            Do(database, "PRAGMA synchronous = NORMAL");
            BringUpToDate(database);
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Adds the tables and columns that the file lacks, and marks it with the schema that it then has. The first versions left
    /// no mark.
    /// </summary>
    private void BringUpToDate(SqliteConnection database)
    {
        long mark = BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(m_Schema)));
        if (mark.Equals(Do(database, "PRAGMA user_version")))
        {
            return;
        }

        using var model = new SqliteConnection("Data Source=:memory:");
        model.Open();
        Do(model, m_Schema);
        using SqliteTransaction change = database.BeginTransaction();
        ILookup<string, string> present = ColumnsOf(database).ToLookup(column => column.Table, column => column.Name);
        foreach ((string table, string name, string definition) in ColumnsOf(model))
        {
            if (present.Contains(table) && !present[table].Contains(name))
            {
                Do(database, $"ALTER TABLE {table} ADD COLUMN {name} {definition}");
            }
        }

        Do(database, $"{m_Schema} PRAGMA user_version = {mark}");
        change.Commit();
    }
}
