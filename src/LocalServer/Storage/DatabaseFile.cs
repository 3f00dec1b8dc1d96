using Microsoft.Data.Sqlite;

namespace Arvenhold.LocalServer;

/// <summary>
/// "server.db" and a second copy of it, made at every good start and end and every few minutes between. The copy takes the
/// place of a file that is damaged or gone.
/// </summary>
internal sealed class DatabaseFile(string folder)
{
    private readonly Lock _copying = new();

    public string Path { get; } = System.IO.Path.Combine(folder, "server.db");

    /// <summary>There was nothing here yet.</summary>
    public bool IsNew { get; private set; }

    private string CopyPath => Path + ".copy";

    /// <summary>When the copy was made that the server had to start from; null after a usual start.</summary>
    public DateTimeOffset? RestoredFrom { get; private set; }

    /// <exception cref="StorageException">The file is damaged, and there is no sound copy.</exception>
    public Database Open()
    {
        try
        {
            IsNew = !File.Exists(Path) && !File.Exists(CopyPath);
            if (IsNew || File.Exists(Path))
                return new Database(Path);
        }
        catch (SqliteException failure) when (Database.TroubleOf(failure) == StorageTrouble.Damaged)
        {
            if (!File.Exists(CopyPath))
                throw new StorageException(StorageTrouble.Damaged, Path, failure);
        }
        Restore();
        return new Database(Path);
    }

    /// <summary>Reads the file anew, past what the server holds in memory, and so finds out whether it has been damaged.</summary>
    public void KeepCopy()
    {
        lock (_copying)
        {
            if (!File.Exists(Path))
                throw new StorageException(StorageTrouble.Damaged, Path);
            using var onDisk = Database.Connect(Path, SqliteOpenMode.ReadOnly);
            Database.Copy(onDisk, CopyPath);
        }
    }

    /// <summary>From what the server has read of the file, which may be more than the disk still holds.</summary>
    public void KeepCopy(Database database)
    {
        lock (_copying)
            database.CopyTo(CopyPath);
    }

    private void Restore()
    {
        string restored = Path + ".restored";
        File.Copy(CopyPath, restored, overwrite: true);
        try
        {
            new Database(restored).Dispose();
        }
        catch (SqliteException failure) when (Database.TroubleOf(failure) == StorageTrouble.Damaged)
        {
            File.Delete(restored);
            throw new StorageException(StorageTrouble.Damaged, File.Exists(Path) ? Path : CopyPath, failure);
        }

        // The log belongs to the lost file, and would spoil another that it is found beside.
        var copied = File.GetLastWriteTime(CopyPath);
        foreach (string ending in new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(Path + ending)))
            File.Move(Path + ending, $"{Path}.damaged{ending}", overwrite: true);
        File.Move(restored, Path);
        RestoredFrom = copied;
    }
}
