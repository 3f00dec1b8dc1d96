namespace Arvenhold.Client.Account;

/// <summary>The player's answer to a purchase that the game server began at Steam.</summary>
/// <param name="m_bAuthorized">0 for a purchase that was cancelled or has failed.</param>
public sealed record SteamAuthorization(uint m_unAppID, ulong m_ulOrderID, byte m_bAuthorized);

/// <summary>What both Steam editions need of the Steam client.</summary>
public sealed class SteamManager : Component
{
    private bool _hasStarted;

    public static SteamManager inst => Resident.Of<SteamManager>();

    /// <summary>Empty while Steam is not running.</summary>
    public string SteamId => Read("GetSteamID");

    public string PersonaName => Read("GetPersonaName");

    public string CurGameLanguage => Read("GetCurrentGameLanguage");

    public bool IsRunning => SteamId != "";

    /// <summary>As the game server reports them once the role has entered.</summary>
    public string countryCode { get; private set; } = "";

    /// <inheritdoc cref="countryCode"/>
    public string currencyCode { get; private set; } = "";

    /// <summary>A start that failed is tried again at the next call, for a player who has started Steam meanwhile.</summary>
    public bool TryStart()
    {
        Action<SteamAuthorization> onAnswer = MicroTxnAuthorizationResponse;
        return _hasStarted = _hasStarted || ZrUtils.Native.Call(NativeService.Steam, "Init", onAnswer) is true;
    }

    public void AskUserInfo()
    {
        RpcClient.inst.On("BROADCAST_GET_STEAM_USERINFO", OnUserInfo);
        RpcClient.inst.RpcWithoutBack("order.steam.on_getUserInfo", new MessageMap { ["steamId"] = SteamId });
    }

    public void NameBuyer(MessageMap request, PaymentChannel paymentChannel)
    {
        if (paymentChannel == PaymentChannel.steam)
        {
            request["steamId"] = SteamId;
            request["languageCode"] = CurGameLanguage;
        }
    }

    /// <summary>The game server begins the purchase; all that is left to do is to know whether an answer can come.</summary>
    public void AwaitPurchase()
    {
        Log.Info("Steam是服务器向SteamSDK发起请求调支付");
        Payments.FailUnless(IsRunning);
    }

    public void MicroTxnAuthorizationResponse(SteamAuthorization response)
    {
        var record = new MessageMap
        {
            ["m_unAppID"] = $"{response.m_unAppID}",
            ["m_ulOrderID"] = $"{response.m_ulOrderID}",
            ["m_bAuthorized"] = $"{response.m_bAuthorized}",
        };
        foreach (var (key, value) in record)
            Log.Info($"MicroTxnAuthorizationResponse_t {key}:{value}");
        if (response.m_bAuthorized == 0)
            Log.Info("取消购买 或者 购买失败。。。");
        else
            Payments.SendPayBack(PaymentChannel.steam, record);
    }

    private string Read(string method) => _hasStarted ? ValueText.Of(ZrUtils.Native.Call(NativeService.Steam, method)) : "";

    private void OnUserInfo(object? data)
    {
        if (data is not MessageMap push || push.TextOf("result") == "Failure")
            return;
        var user = push.MapOf("userInfo");
        countryCode = user.TextOf("country");
        currencyCode = user.TextOf("currency");
    }
}
