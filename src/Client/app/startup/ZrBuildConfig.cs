using System.Security.Cryptography;

namespace Arvenhold.Client.Shell;

/// <summary>Reads the enciphered build file that ships with the client. Only a successful read is remembered.</summary>
public static class ZrBuildConfig
{
    private static ProductConfig _publicConfig;
    private static bool _publicConfigInitialized;

    static ZrBuildConfig() => World.Ended += Reset;

    public static ProductConfig GetProductConfig() => GetProductConfigInGame();

    public static ProductConfig GetProductConfigInGame()
    {
        if (!_publicConfigInitialized && Read(ZrUtilPath.GetPublicBuildConfig()) is { } config)
        {
            _publicConfig = config;
            _publicConfigInitialized = true;
        }
        return _publicConfigInitialized
            ? _publicConfig with { versionAddresses = [.. _publicConfig.versionAddresses!] }
            : default;
    }

    public static void Reset() => _publicConfigInitialized = false;

    /// <summary>Null, and an error in the log, for a file that is missing, empty or damaged.</summary>
    public static ProductConfig? Read(string path)
    {
        try
        {
            if (ZrUtilFile.WebReadText(path, needDecrypt: true) is { Length: > 0 } text)
                return ProductConfig.FromJson(text);
        }
        catch (Exception defect) when (defect is FormatException or CryptographicException)
        {
            Log.Error($"{path} is damaged: {defect.Message}");
        }
        Log.Error("获取产品ID失败！");
        return null;
    }
}
