/*
 * Shows one offer and passes the tapped wallet to the caller's callback; starting the payment is
 * left to that callback.
 */
namespace Arvenhold.Client.Account;

/// <summary>Names the goods and their price, and asks for the wallet.</summary>
public sealed class ZrSDKPayView : ZrSDKView
{
    public Text textGoodsTitle = null!;
    public Text textGoodsPrice = null!;

    private Action<ZrSDKPayType>? _cbSelectPayType;

    public static void Show(string goodsTitle, float goodsPrice, Action<ZrSDKPayType> callbackSelectPayType) =>
        Manager.Show(Manager.ContentPay, needCloseBtn: true).Init(goodsTitle, goodsPrice, callbackSelectPayType);

    public void Init(string goodsTitle, float goodsPrice, Action<ZrSDKPayType> callbackSelectPayType)
    {
        textGoodsTitle.SetText(goodsTitle);
        // The symbol is the one for CNY whatever the goods, and the price is written as given,
        // without conversion.
        textGoodsPrice.SetText(LogicUtils.GetCurrencySymbol("CNY") + ValueText.Of(goodsPrice));
        _cbSelectPayType = callbackSelectPayType;
    }

    /// <summary>
    /// Neither wallet button closes the panel or clears the callback, so each tap calls it.
    /// </summary>
    public void OnClickWechatPay() => _cbSelectPayType?.Invoke(ZrSDKPayType.Wechat);

    public void OnClickAlipay() => _cbSelectPayType?.Invoke(ZrSDKPayType.Alipay);
}
