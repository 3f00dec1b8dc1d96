namespace Arvenhold.LocalServer;

/// <summary>
/// Keeps a second server off a data folder. The system lets go of it when the process ends, however that happens.
/// </summary>
internal static class FolderLock
{
    /// <exception cref="StorageException">The folder is taken or cannot be written.</exception>
    public static FileStream Take(string folder)
    {
        string path = Path.Combine(folder, "server.lock");
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw IsHeld(path)
                ? new StorageException(StorageTrouble.InUse, folder, failure)
                : new StorageException(StorageTrouble.Unwritable, Path.Exists(path) ? path : folder, failure);
        }
    }

    // Systems name the two failures differently, but only a held lock also keeps readers out.
    private static bool IsHeld(string path)
    {
        try
        {
            File.OpenRead(path).Dispose();
            return false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure is IOException and not (FileNotFoundException or DirectoryNotFoundException);
        }
    }
}
