using static Arvenhold.Client.Account.SDKParamKey;

namespace Arvenhold.Client.Account;

public enum UCOrientation { PORTRAIT, LANDSCAPE }

public sealed record GameParamInfo(
    int GameId = 0, bool EnablePayHistory = false, bool EnableUserChange = false, UCOrientation Orientation = default);

/// <summary>The calls to UC's kit, which answers <see cref="UCCallbackReceiver"/>. Each says whether it was taken.</summary>
public static class UCGameSdk
{
    public const string BridgeClass = "UCGameSdk";

    public static bool initSDK(SDKParams sdkParams) =>
        TryRead(sdkParams, DEBUG_MODE, false, out bool isDebug) && TryRead(sdkParams, GAME_PARAMS, new(), out GameParamInfo game)
        && Call("initSDK", isDebug, game.GameId, game.EnablePayHistory, game.EnableUserChange, (int)game.Orientation);

    public static bool login() => Call("login");

    public static bool logout() => Call("logout");

    public static bool submitRoleData(SDKParams sdkParams)
    {
        return TryRead(sdkParams, ROLE_LEVEL, 0L, out long level) && TryRead(sdkParams, ROLE_CTIME, 0L, out long created)
            && Call("submitRoleData", Text(ZONE_ID), Text(ZONE_NAME), Text(ROLE_ID), Text(ROLE_NAME), level, created);

        string Text(string key) => ValueText.Of(sdkParams.GetValueOrDefault(key));
    }

    public static bool exitSDK() => Call("exitSDK");

    public static void log(string msg) => Log.Error($"{nameof(UCGameSdk)} : {msg}");

    private static bool Call(string method, params object?[] args) => ZrUtils.AndroidCallStatic(BridgeClass, method, args);

    private static bool TryRead<T>(SDKParams sdkParams, string key, T whenAbsent, out T value)
    {
        object? entry = sdkParams.GetValueOrDefault(key, whenAbsent);
        value = entry is T given ? given : whenAbsent;
        if (entry is not T)
            log($"\"{key}\" is no {typeof(T).Name}.");
        return entry is T;
    }
}

/// <summary>Helpers for UC's server interface. For scripts only.</summary>
public static class UCUtils
{
    public static string MD5Encrypt(string str) => ZrUtilEncrypt.MD5Encrypt(str);

    /// <summary>Milliseconds since 1970 began on the clock that the time was read from.</summary>
    public static long ConvertDateTimeInt(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;

    public static string sign(IReadOnlyDictionary<string, object?> reqMap, string apiKey)
    {
        var fields = from entry in reqMap.OrderBy(entry => entry.Key, StringComparer.Ordinal)
                     where entry is { Key: not (SIGN or SIGN_TYPE), Value: not null }
                     select $"{entry.Key}={ValueText.Of(entry.Value)}";
        return MD5Encrypt((string.Concat(fields) + apiKey).Replace("&", ""));
    }
}

/// <summary>Takes the answers of UC's kit, which looks for an object of this name, and hands them to the adapter.</summary>
public sealed class UCCallbackReceiver : Component
{
    public const string ObjectName = "Main Camera";

    public LogonUC Adapter = null!;

    public void OnInitSucc(string message) => Adapter.OnInitResult(null);

    public void OnInitFailed(string message) => Adapter.OnInitResult(message);

    public void OnLoginSucc(string sid) => Adapter.OnLoginSuccess(sid);

    public void OnLoginFailed(string message) => Adapter.OnLoginFail(message);

    public void OnLogoutSucc(string message) => Adapter.OnLogoutResult(null);

    public void OnLogoutFailed(string message) => Adapter.OnLogoutResult(message);
}
