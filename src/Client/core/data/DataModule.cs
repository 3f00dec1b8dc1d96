using System.Text;

namespace Arvenhold.Client.Core;

/// <summary>Digests and whole files. Unlike <see cref="ZrUtilFile"/>, it throws every failure. For scripts only.</summary>
public static class DataModule
{
    public static byte[] Keys => ZrUtilEncrypt.Keys;

    public static string GetMD5FromString(string text) => ZrUtilEncrypt.MD5Encrypt(text);

    public static string GetMD5FromFile(string fullLocalPath) => DigestFile(fullLocalPath, bytes => bytes);

    public static string GetMD5FromFileAndDecrypt(string fullLocalPath) => DigestFile(fullLocalPath, ZrUtilEncrypt.DESDecrypt);

    /// <summary>With <paramref name="withBom"/> the first three bytes are skipped unseen.</summary>
    public static string ReadFile(string fullLocalPath, bool withBom = false)
    {
        try
        {
            var bytes = File.ReadAllBytes(fullLocalPath);
            return Encoding.UTF8.GetString(bytes.AsSpan(withBom ? Math.Min(3, bytes.Length) : 0));
        }
        catch (Exception e) when (ZrUtilFile.IsFileFailure(e))
        {
            throw new IOException("ReadFile Exception : ReadFile failed: " + e.Message, e);
        }
    }

    public static void WriteToFile(string fullLocalPath, byte[] bytes)
    {
        try
        {
            File.WriteAllBytes(fullLocalPath, bytes);
        }
        catch (Exception e) when (ZrUtilFile.IsFileFailure(e))
        {
            throw new IOException("WriteToFile Exception : " + e.Message, e);
        }
    }

    /// <summary>Deletes a folder's files and then the folder, which fails while it holds sub-folders.</summary>
    public static void DeleteAllFiles(string fullLocalPathOfDic)
    {
        if (!Directory.Exists(fullLocalPathOfDic))
            return;
        foreach (var file in Directory.GetFiles(fullLocalPathOfDic))
            File.Delete(file);
        Log.Info("Delete Dic: " + fullLocalPathOfDic);
        Directory.Delete(fullLocalPathOfDic);
    }

    /// <summary>The path, ending in "/", of a folder in the download folder, which is made when missing.</summary>
    public static string JudgeAndCreateDownloadDirectory(string pathComponent)
    {
        var path = $"{ZrUtilPath.GetDownloadDir()}/{pathComponent.Trim('/')}".TrimEnd('/') + "/";
        Directory.CreateDirectory(path);
        return path;
    }

    private static string DigestFile(string path, Func<byte[], byte[]> decode)
    {
        try
        {
            return ZrUtilEncrypt.MD5Encrypt(new MemoryStream(decode(File.ReadAllBytes(path))));
        }
        catch (Exception e)
        {
            throw new IOException("GetMD5HashFromFile Exception :" + e.Message, e);
        }
    }
}
