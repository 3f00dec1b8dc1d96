namespace Arvenhold.Protocol;

public enum StorageTrouble { InUse, Missing, Damaged, Newer, Unwritable }

/// <summary>The local server cannot start on its data. Nothing there has been changed.</summary>
/// <param name="path">The file or folder that is at fault.</param>
public sealed class StorageException(StorageTrouble trouble, string path, Exception? cause = null) : IOException(trouble switch
{
    StorageTrouble.InUse => $"Another server is running on {path}.",
    StorageTrouble.Missing => $"There are no saves in {path}.",
    StorageTrouble.Damaged => $"{path} is damaged. Put a backup in its place, or move it away to start anew.",
    StorageTrouble.Newer => $"{path} was made by a newer version of the game, which alone can read it.",
    _ => $"{path} cannot be written: it is read-only, or the disk is full.",
}, cause)
{
    public StorageTrouble Trouble => trouble;

    public string Path => path;
}
