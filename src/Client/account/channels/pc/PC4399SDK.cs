namespace Arvenhold.Client.Account;

/// <param name="userInfo">Fields of the form key=value, joined by '&amp;'.</param>
public delegate void InitResultCallback(string userInfo);

public delegate void PayResultCallBack(int code);

/// <param name="mark">The game's order id.</param>
public sealed record MGPayInfo(string goodsName, int money, string server, string mark);

/// <summary>The 4399 platform's kit for Windows. Each call says whether it was taken.</summary>
public static class PC4399SDK
{
    public static bool GameInitSDK(string appKey, int unionId, InitResultCallback callback) =>
        Call(nameof(GameInitSDK), appKey, unionId, callback) != null;

    public static bool GameSetMGLogin(string userId, string userName) => Call(nameof(GameSetMGLogin), userId, userName) != null;

    public static bool GameDoPay(MGPayInfo payInfo, PayResultCallBack callback) =>
        Call(nameof(GameDoPay), payInfo, callback) != null;

    /// <summary>Whether the platform's launcher started the game.</summary>
    public static bool GameIsStartFromFunnyCore() => Call(nameof(GameIsStartFromFunnyCore)) is true;

    private static object? Call(string method, params object?[] args) => ZrUtils.Native.Call(NativeService.Kit4399, method, args);
}
