using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Arvenhold.Client.Core;

/// <summary>Whole files as bytes or UTF-8 text, plain or enciphered with the build's file cipher.</summary>
public static partial class ZrUtilFile
{
    /// <summary>Answers whether the walk goes on.</summary>
    public delegate bool CallBackProcessFile(string filePath);

    /// <summary>Reads a file shipped with the application; null when it cannot be read.</summary>
    public static byte[]? WebReadBytes(string fullLocalPath, bool logError = true)
    {
        try
        {
            return File.ReadAllBytes(fullLocalPath);
        }
        catch (Exception e) when (IsFileFailure(e))
        {
            if (logError)
                Log.Error($"{fullLocalPath}: {e.Message}");
            return null;
        }
    }

    public static string? WebReadText(string fullLocalPath, bool needDecrypt = false, bool logError = true) =>
        Decode(WebReadBytes(fullLocalPath, logError), needDecrypt);

    /// <summary>Null when there is no such file; any other failure is thrown.</summary>
    public static byte[]? IOReadBytes(string fullLocalPath)
    {
        if (!File.Exists(fullLocalPath))
            return null;
        try
        {
            return File.ReadAllBytes(fullLocalPath);
        }
        catch (Exception e) when (IsFileFailure(e))
        {
            throw new IOException("ReadFile Exception : ReadFile failed: " + e.Message, e);
        }
    }

    public static string? IOReadUTF8(string fullLocalPath, bool needDecrypt = false) =>
        Decode(IOReadBytes(fullLocalPath), needDecrypt);

    /// <summary>Makes the folder when it is missing. A failure is logged and answered with false.</summary>
    public static bool IOWriteBytes(string fullLocalPath, byte[] bytes)
    {
        try
        {
            Write(fullLocalPath, bytes);
            return true;
        }
        catch (Exception e) when (IsFileFailure(e))
        {
            Log.Error("WriteFile failed: " + e.Message);
            return false;
        }
    }

    public static bool IOWriteUTF8(string fullLocalPath, string text, bool needEncrypt = false)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        return IOWriteBytes(fullLocalPath, needEncrypt ? ZrUtilEncrypt.DESEncrypt(bytes) : bytes);
    }

    /// <summary>A failure is thrown and leaves the source where it was.</summary>
    public static void FileMove(string sourceFile, string destFile)
    {
        MakeFolderOf(destFile);
        File.Move(sourceFile, destFile, overwrite: true);
    }

    /// <summary>For scripts only.</summary>
    public static void FileReplace(string sourceFile, string destFile, string oldDestFileBackup)
    {
        Write(oldDestFileBackup, File.ReadAllBytes(destFile));
        FileMove(sourceFile, destFile);
    }

    /// <summary>Leaves an empty folder. Null on success, else the failure's text.</summary>
    public static string? ResetDir(string dirPath)
    {
        try
        {
            if (Directory.Exists(dirPath))
                Directory.Delete(dirPath, recursive: true);
            Directory.CreateDirectory(dirPath);
            return null;
        }
        catch (Exception e)
        {
            return e.ToString();
        }
    }

    [return: NotNullIfNotNull(nameof(bytes))]
    public static byte[]? FilterBOM(byte[]? bytes) => bytes is [0xEF, 0xBB, _, ..] ? bytes[3..] : bytes;

    public static string FilterBOM(string text) => Encoding.UTF8.GetString(FilterBOM(Encoding.UTF8.GetBytes(text)));

    /// <summary>Visits each folder's own files before its sub-folders. False when the walk was ended early.</summary>
    public static bool ProcessAllFiles(string dirPath, CallBackProcessFile callbackProcess)
    {
        if (!Directory.Exists(dirPath))
        {
            Log.Error("没有找到此目录：" + dirPath);
            return false;
        }

        return Directory.GetFiles(dirPath).All(file => callbackProcess(file))
            && Directory.GetDirectories(dirPath)
                .Where(folder => !folder.EndsWith(".svn") && !folder.EndsWith(".vscode"))
                .All(folder => ProcessAllFiles(folder, callbackProcess));
    }

    internal static bool IsFileFailure(Exception e) => e is IOException or UnauthorizedAccessException;

    private static string? Decode(byte[]? bytes, bool needDecrypt) =>
        bytes == null ? null : Encoding.UTF8.GetString(needDecrypt ? ZrUtilEncrypt.DESDecrypt(bytes) : bytes);

    private static void Write(string path, byte[] bytes)
    {
        MakeFolderOf(path);
        File.WriteAllBytes(path, bytes);
    }

    private static void MakeFolderOf(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
    }
}
