namespace Arvenhold.Client.Account;

/// <summary>The ways to pay real money. The names travel as text.</summary>
public enum PaymentChannel
{
    none = 0,
    wechat = 1,
    alipay = 2,
    steam = 3,
    google = 4,
    ios_iap_origin = 5,
    samsung = 6,
    vrelk = 7,
    moxi = 8,
    moxi_morepay = 9,
    moxi_ios = 10,
    uwp_iap = 11,
    zrpay = 12,
    moxi_web = 13,
    sy185 = 14,
    pc4399 = 15,
    zrpay_pc = 16,
    qq_game_pay = 17,
}
