/*
 * Carries out registration, login, password retrieval and logout for the publisher's accounts on
 * PC, mostly by handing them to one MoxiPCLogonManager. Subclasses add their start, their guests
 * and their own login channels, and fall back on these methods for the rest.
 */
namespace Arvenhold.Client.Account;

/// <summary>What the publisher's two editions for personal computers share: its accounts, on the game's own screens.</summary>
public abstract class PublisherPCAdapter : ChannelAdapter
{
    public override ZrLogInAccountChannel OwnChannel => ZrLogInAccountChannel.Moxi;

    protected MoxiPCLogonManager Manager { get; } = new();

    public override void Register3rd(
        string username, string password, string email, ZrCallBackVoid fSuccess, ZrCallBackString fFailed) =>
        Manager.MoxiPCRegist(username, password, email, fSuccess, fFailed);

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        // The manager reads both callbacks when the answer arrives, so they must be set before the
        // request. It holds one pair, and a new login replaces that of a login still under way.
        Manager.SetLoginFailedCallBack(fFailed);
        Manager.SetLoginSuccessCallBack(fSuccess);
        if (accountChannel == ZrLogInAccountChannel.Moxi)
            Manager.MoxiPCLogon(inputUsername, inputPassword);
        else
            RefuseChannel(accountChannel, fFailed);
    }

    public override void RetrievePassword3rd(
        string username, string email, ZrCallBackVoid? fSuccess, ZrCallBackString? fFailed) =>
        Manager.MoxiRetrievePassword(username, email, fSuccess, fFailed);

    public override void LogOut3rd()
    {
        // Empties what the manager stored at login. The guest's name and password are not touched
        // here.
        Cookie.SetPublic(CredentialKeys.ChannelPassword, "");
        Cookie.SetPublic(MoxiPCLogonManager.AccountKey, "");
        base.LogOut3rd();
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        if (paymentChannel != PaymentChannel.moxi_morepay)
            RefusePayment(paymentChannel);
    }
}
