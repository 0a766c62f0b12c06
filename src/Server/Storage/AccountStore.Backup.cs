using Microsoft.Data.Sqlite;

namespace Longball.Server;

internal sealed partial class AccountStore
{
    private static string BackupOf(string file) => file + ".backup";

    private void BackUpWhenDue()
    {
        if (_backup.IsCompleted && _time.GetElapsedTime(_backedUpAt) > s_backupInterval)
        {
            StartBackup();
        }
    }

    private void StartBackup()
    {
        _backedUpAt = _time.GetTimestamp();
        _backup = Task.Run(BackUp);
    }

    /// <summary>The old backup is replaced only by a complete copy that is sound. The game goes on meanwhile.</summary>
    private void BackUp()
    {
        string draft = BackupOf(_file) + ".new";
        try
        {
            File.Delete(draft);
            KeepPrivate(draft);
            using (SqliteConnection source = Connect(_file))
            {
                source.Open();
                Execute(source, "VACUUM INTO $1", draft);
            }

            using (SqliteConnection copy = Connect(draft))
            {
                copy.Open();
                if (!IsSound(copy))
                {
                    throw new IOException("The copy is damaged.");
                }
            }

            Disk.WhenFree(() => File.Move(draft, BackupOf(_file), overwrite: true));
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Server: no backup could be made: {error.Message}");
        }
    }
}
