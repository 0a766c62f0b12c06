using Microsoft.Data.Sqlite;

namespace Longball.Server;

internal sealed partial class AccountStore
{
    /// <summary>Of the disk, in bytes. It is for those who play while a backup is made, and long after.</summary>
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

    /// <summary>The old backup is replaced only by a complete copy that is sound. The game goes on meanwhile.</summary>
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
        catch (Exception error) when (error is SqliteException || Disk.IsTrouble(error))
        {
            Log.Warning($"Server: no backup could be made: {error.Message}");
            Discard(draft);
        }
    }

    private bool HasRoomForCopy()
    {
        try
        {
            // Some disks do not say what they have. Then their whole size is 0 too.
            var disk = new DriveInfo(Path.GetFullPath(_file));
            return disk.TotalSize == 0 || disk.AvailableFreeSpace > new FileInfo(_file).Length + KeptFree;
        }
        catch (Exception error) when (error is ArgumentException || Disk.IsTrouble(error))
        {
            // Not every folder is on a disk that can be asked.
            return true;
        }
    }

    /// <summary>Half a copy would take the room that the saved game needs.</summary>
    private static void Discard(string draft)
    {
        try
        {
            Disk.Delete(draft);
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
            Log.Warning($"Server: half a copy is left: {error.Message}");
        }
    }
}
