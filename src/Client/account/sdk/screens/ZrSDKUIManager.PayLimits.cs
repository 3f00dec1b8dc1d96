namespace Arvenhold.Client.Account;

// What minors may spend, in yuan.
public sealed partial class ZrSDKUIManager
{
    static ZrSDKUIManager() => World.Ended += () => InitNonageMaxPayPrice(false, LoginResultData.AdultAge);

    public static int MaxPayOncePrice { get; private set; } = int.MaxValue;

    /// <summary>The payment in question included.</summary>
    public static int MaxPayMonthPrice { get; private set; } = int.MaxValue;

    /// <summary>The rule in words; empty when there is none.</summary>
    public static string MaxPayPriceTips => PayRule?.Format(MaxPayOncePrice, MaxPayMonthPrice) ?? "";

    private static ZrLanguageKey<LangDicAccount>? PayRule { get; set; }

    public static void InitNonageMaxPayPrice(bool needCheckRealname, int realNameAge) =>
        (MaxPayOncePrice, MaxPayMonthPrice, PayRule) = realNameAge switch
        {
            _ when needCheckRealname => (0, 0, LangDicAccount.payRuleUnverified),
            < 8 => (0, 0, LangDicAccount.payRuleUnder8),
            < 16 => (50, 200, LangDicAccount.payRuleUnder16),
            < LoginResultData.AdultAge => (100, 400, LangDicAccount.payRuleUnder18),
            _ => (int.MaxValue, int.MaxValue, null),
        };

    /// <summary>Tells a minor the rule, and answers whether the payment may start. One exactly at a limit may.</summary>
    public static void CheckPayMaxPrice(
        string zrsdkServerUrl, string appId, float price, float totalMonthPay, ZrCallBackBool callback)
    {
        if (ZrSDK.lastLoginRst is { isRealnamePattern: true, needCheckRealname: true } unverified)
        {
            ZrSDKUIHelper.BeginWithCheckRealname(
                zrsdkServerUrl, appId, unverified.username, LangDicAccount.payNeedsRealname.value, showClose: true,
                ZrSDKHelper.AlertIfFailed);
            callback(false);
            return;
        }
        if (ZrSDK.lastLoginRst is not { isRealnamePattern: true } || PayRule == null)
        {
            callback(true);
            return;
        }

        var refusal = price > MaxPayOncePrice ? LangDicAccount.payOverOnce
            : totalMonthPay + price > MaxPayMonthPrice ? LangDicAccount.payOverMonth
            : null;
        AlertManager.ShowModalWithOnlyOk(MaxPayPriceTips, () =>
        {
            if (refusal == null)
                callback(true);
            else
                AlertManager.ShowModalWithOnlyOk($"{refusal.value}\n{MaxPayPriceTips}", () => callback(false));
        });
    }
}
