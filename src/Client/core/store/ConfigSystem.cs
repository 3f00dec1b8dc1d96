namespace Arvenhold.Client.Core;

/// <summary>The server's configuration switches, fetched once by the loading screen. Each reader has its own default.</summary>
public sealed class ConfigSystem
{
    private static ConfigSystem? _instance;

    private MessageMap? _dicConfig;

    static ConfigSystem() => World.Ended += Reset;

    private ConfigSystem()
    {
    }

    public bool loaded => _dicConfig != null;

    public static ConfigSystem GetInstance() => _instance ??= new ConfigSystem();

    public static void Reset() => _instance = null;

    public void InitConfig(MessageMap? config) => _dicConfig = config;

    /// <summary>The value's text form (JSON null reads as ""); null and an error log when there is no such key.</summary>
    public string? GetValueByKey(string key)
    {
        if (_dicConfig != null && _dicConfig.TryGetValue(key, out var value))
            return ValueText.Of(value);
        Log.Error(loaded ? "config表中没有此key:" + key : "错误：配置表不存在！");
        return null;
    }
}
