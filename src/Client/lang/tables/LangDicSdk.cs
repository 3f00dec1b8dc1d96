/*
 * Describes the t_language_sdk language table, with payment-method keys typed to this class and
 * the table name and asset path reported to ZrLanguageDict through overrides.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicSdk : ZrLanguageDict<LangDicSdk>
{
    private const string _name = "t_language_sdk";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_sdk.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// Field and literal share the spelling PAMENT; correcting only the field would hide the string
    /// that the key really uses.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSdk> payPamentMethod = new("PAY_PAMENT_METHOD");
    public static readonly ZrLanguageKey<LangDicSdk> payNoMethod = new("PAY_NO_METHOD");
    public static readonly ZrLanguageKey<LangDicSdk> payWechat = new("PAY_WECHAT");
    public static readonly ZrLanguageKey<LangDicSdk> payAlipay = new("PAY_ALIPAY");
    public static readonly ZrLanguageKey<LangDicSdk> payCancel = new("PAY_CANCEL");
}
