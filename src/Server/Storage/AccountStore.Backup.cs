using Microsoft.Data.Sqlite;

namespace Longball.Server;

internal sealed partial class AccountStore
{
    /// <summary>Bytes that a backup leaves free on the disk, for games that go on during and after it.</summary>
    private const int KeptFree = 1 << 24;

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

    /// <summary>Replaces the backup once a new copy is complete and sound. With WAL, requests are served meanwhile.</summary>
    private void BackUp()
    {
        string draft = BackupOf(_file) + ".new";
        try
        {
            Discard(draft);
            if (!HasRoomForCopy())
            {
                throw new IOException("The disk is nearly full.");
            }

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
        catch (Exception error) when (error is SqliteException || Disk.IsFailure(error))
        {
            Log.Warning($"Server: no backup could be made: {error.Message}");
            Discard(draft);
        }
    }

    private bool HasRoomForCopy()
    {
        try
        {
            // Some file systems report no sizes. Then their total size is 0.
            var disk = new DriveInfo(Path.GetFullPath(_file));
            return disk.TotalSize == 0 || disk.AvailableFreeSpace > new FileInfo(_file).Length + KeptFree;
        }
        catch (Exception error) when (error is ArgumentException || Disk.IsFailure(error))
        {
            // Some file systems cannot tell how much space is free.
            return true;
        }
    }

    /// <summary>Deletes an incomplete copy, which would take up space that the saved games need.</summary>
    private static void Discard(string draft)
    {
        try
        {
            Disk.Delete(draft);
        }
        catch (Exception error) when (Disk.IsFailure(error))
        {
            Log.Warning($"Server: half a copy is left: {error.Message}");
        }
    }
}
