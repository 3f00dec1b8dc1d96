using Microsoft.Data.Sqlite;

namespace Arvenhold.LocalServer;

/// <summary>
/// "server.db" and a second copy of it, made at every good start and end and every few minutes between. The copy takes the
/// place of a file that is damaged or gone.
/// </summary>
internal sealed class DatabaseFile(string folder)
{
    private const string Name = "server.db", CopyName = Name + ".copy";

    private static readonly string[] Endings = ["", "-wal", "-shm"];

    private readonly Lock _copying = new();

    public string Path { get; } = System.IO.Path.Combine(folder, Name);

    /// <summary>There was nothing here yet.</summary>
    public bool IsNew { get; private set; }

    private string CopyPath => System.IO.Path.Combine(folder, CopyName);

    /// <summary>Something has put a folder where one of the files belongs.</summary>
    private bool HoldsFolders => Array.Exists(Endings, ending => Directory.Exists(Path + ending));

    /// <summary>When the copy was made that the server had to start from; null after a usual start.</summary>
    public DateTimeOffset? RestoredFrom { get; private set; }

    public static bool HasSaves(string folder) =>
        System.IO.Path.Exists(System.IO.Path.Combine(folder, Name)) || File.Exists(System.IO.Path.Combine(folder, CopyName));

    /// <exception cref="StorageException">The file is damaged, and there is no sound copy.</exception>
    public Database Open()
    {
        try
        {
            IsNew = !HasSaves(folder);
            if (IsNew || System.IO.Path.Exists(Path))
                return new Database(Path);
        }
        catch (SqliteException failure) when (Database.TroubleOf(failure) == StorageTrouble.Damaged || HoldsFolders)
        {
            if (!File.Exists(CopyPath))
                throw new StorageException(StorageTrouble.Damaged, Path, failure);
        }
        Restore();
        return new Database(Path);
    }

    /// <summary>
    /// Reads the file anew, past what the server holds in memory, and so finds out whether it has been damaged.
    /// </summary>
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
            throw new StorageException(StorageTrouble.Damaged, System.IO.Path.Exists(Path) ? Path : CopyPath, failure);
        }

        // The log belongs to the lost file, and would spoil another that it is found beside.
        var copied = File.GetLastWriteTime(CopyPath);
        foreach (string ending in Endings)
        {
            if (File.Exists(Path + ending))
                File.Move(Path + ending, $"{Path}.damaged{ending}", overwrite: true);
            else if (Directory.Exists(Path + ending))
                Directory.Move(Path + ending, $"{Path}.{Guid.NewGuid():N}{ending}");
        }
        File.Move(restored, Path);
        RestoredFrom = copied;
    }
}
