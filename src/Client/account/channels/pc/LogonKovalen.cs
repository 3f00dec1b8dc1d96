/*
 * Registers and logs players in by web requests to an account service, and sends buyers to a web
 * page whose address comes from the configuration. Register3rd and Logon3rd each build a query and
 * hand it to Ask, which sends it and judges the reply by a key and two values that the caller
 * names. A login keeps the reply's ticket in _ticket, and WithProofOf adds it to data until the
 * next login replaces it. OrderGoods needs no request of its own: it fills the page's placeholders
 * and opens it.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Account;

/// <summary>The edition of a publisher who keeps accounts on a web service of its own, and sells on its own web page.</summary>
public sealed class LogonKovalen : ChannelAdapter
{
    private const float TimeoutSeconds = 8;

    /// <summary>From the latest login, if the service gave one.</summary>
    private string _ticket = "";

    public override ZrLogInAccountChannel OwnChannel => ZrLogInAccountChannel.Origin;

    public override bool HasEmailAddresses => false;

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.vrelk];

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("Kovalen", oneKeyRegister: true, switchButton: true);
        // There is no kit to wait for, so success is reported at once; the first argument would
        // carry an error.
        callback(null, null);
    }

    public override void Register3rd(
        string username, string password, string email, ZrCallBackVoid fSuccess, ZrCallBackString fFailed)
    {
        string query = $"account={Escaped(AccountName(username))}&password={Escaped(password.ToLowerInvariant())}&id=8&";
        Ask("QuickReg?" + query, ("result", "ok", "fail"), _ => fSuccess(), fFailed);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        // The password is lowercased before it is hashed, as Register3rd lowercases the one it
        // sends; without this, "Abc" registered as "abc" could not log in.
        var (user, pwd) = (AccountName(inputUsername), DataModule.GetMD5FromString(inputPassword.ToLowerInvariant()));
        // The hash covers the salt, the unescaped name and the hashed password, in that order.
        // Escaping the name first would change the hash for a name with '#'.
        string flag = DataModule.GetMD5FromString(ChannelSettings.Current.KovalenSalt + user + pwd);
        Ask($"Login/check_account?user={Escaped(user)}&pwd={pwd}&flag={flag}", ("ret", "1", "0"), reply =>
        {
            // Stored before fSuccess runs, so that whatever the callback starts can already get
            // the ticket from WithProofOf.
            _ticket = reply.TextOf("ticket");
            fSuccess(inputUsername, inputUsername, inputPassword, "");
        }, fFailed);
    }

    /// <summary>
    /// With a ticket, the result is a new map and the caller's own gains no entry; without one, the
    /// caller gets its own map back.
    /// </summary>
    public override MessageMap WithProofOf(string accountId, MessageMap data) =>
        _ticket == "" ? data : new(data) { ["ticket"] = _ticket };

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        string page = ConfigSystem.GetInstance().GetValueByKey("url_kovalen_recharge") ?? "";
        Log.Info(page);

        // Only a script fills in the record's user name; without one the page would not know whom to credit.
        var player = Player.ForceGetLocalPlayer();
        string account = player.Username != "" ? player.Username : player.User3rdID;
        // An empty page fails the payment without opening anything. Each value is escaped before
        // it goes in, so a '#' inside it cannot pass for a later placeholder: the account "a#3"
        // goes in as "a%233".
        Payments.FailUnless(page != "" && ZrUtils.OpenPage(page
            .Replace("#1", Escaped(logonGSID)).Replace("#2", Escaped(account))
            .Replace("#3", Escaped(orderInfo?.TextOf("goodsId") ?? ""))));
    }

    private static string AccountName(string typed) => typed.Replace('@', '#').ToLowerInvariant();

    private static string Escaped(string value) => Uri.EscapeDataString(value);

    /// <param name="verdict">The reply's key that says how it went, with its two values.</param>
    private static void Ask(
        string request, (string Key, string Yes, string No) verdict, Action<MessageMap> onSuccess, ZrCallBackString onFailed)
    {
        string service = ChannelSettings.Current.KovalenService;
        // Checked before anything is sent, since the registration query carries the password
        // itself and not a hash.
        if (!ZrUtils.IsSecure(service))
        {
            GiveUp("The publisher's account service needs an https address.");
            return;
        }

        string mark = AlertManager.ShowLoading();
        ZrUtilDownloader.inst.WWWGetText($"{service}/{request}", TimeoutSeconds, (text, error) =>
        {
            // Hidden before the reply is judged, so that no outcome leaves the loading sign up.
            AlertManager.HideLoading(mark);
            var reply = ReplyFields.MapIn(text);
            if (error != null)
                onFailed(error);
            else if (reply.TextOf(verdict.Key) == verdict.Yes)
                onSuccess(reply);
            else if (reply.TextOf(verdict.Key) == verdict.No && reply.ContainsKey("msg"))
                onFailed(reply.TextOf("msg"));
            else
                GiveUp("The publisher's answer cannot be read."); // It stays out of the log: error pages quote the request.
        });

        // The reason goes to the log only; the player sees a general text in the game's language.
        void GiveUp(string reason)
        {
            Log.Error(reason);
            onFailed(LangDicChannels.accountRequestFailed.value);
        }
    }
}
