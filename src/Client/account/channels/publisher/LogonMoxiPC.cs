/*
 * Offers the publisher's accounts and guests on PC, taking registration, login, logout and
 * password retrieval from PublisherPCAdapter and adding only the start and the guest login.
 */
namespace Arvenhold.Client.Account;

/// <summary>The publisher's own PC edition. It has guests, and sells nothing for money.</summary>
public sealed class LogonMoxiPC : PublisherPCAdapter
{
    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.Moxi];

    public override bool HasGuests => true;

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("MoxiPC", switchButton: true);
        callback(null, null);
    }

    public override void GuestLogin3rd(
        ZrLogInAccountChannel accountChannel, OnLogonRequestSuccess fSuccess, ZrCallBackString fFailed)
    {
        // The manager reuses the guest name kept on the device, and asks the server for a new
        // guest only if there is none.
        if (accountChannel == ZrLogInAccountChannel.Moxi)
            Manager.MoxiPCGuestRegist(fSuccess, fFailed);
        else
            RefuseChannel(accountChannel, fFailed);
    }
}
