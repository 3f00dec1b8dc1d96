/*
 * Fills the script with answers keyed by class and method name. A login or payment call returns at
 * once, and its outcome follows as a message posted to a handler on a scene object. Refuses is
 * read when a call or its question is handled, not when the script is built, so it can be switched
 * at any time.
 */
namespace Arvenhold.Game;

// The Android editions' activity and classes, which answer by name.
public sealed partial class SimulatedBridge
{
    private const string Activity = NativeService.Activity;

    private string Ticket => MessageJson.Write(new MessageMap { ["sdkUid"] = Account, ["token"] = Token });

    private static string TextOf(object?[] args) => (string)args[0]!;

    /// <summary>
    /// The order id comes last: "a;b;42" gives "42", and a text without a semicolon is taken whole.
    /// </summary>
    private static string LastField(object?[] args) => TextOf(args).Split(';')[^1];

    private static void AnswerPayment(SceneObject? target, bool isPaid, string receipt) =>
        Answer(target, isPaid ? "OnPaySuccessed" : "OnPayFailed", isPaid ? receipt : Refusal);

    private void ScriptAndroid()
    {
        On(Activity, "sy185login", _ => LogIn(Ticket));
        // No answer handler is passed, so after a sale only the server hears of it and the client
        // gets no message.
        On(Activity, "sy185pay", args => SellOrder(LastField(args)));
        On(Activity, "sy185exit", _ => Answer(Adapter, "SDKExitCallBack"));
        On(Activity, "login", _ => LogIn(Ticket));
        On(Activity, "moxiPay", args => SellOrder(LastField(args)));
        On(Activity, "signIn", _ => LogIn($"{Account};{Nickname}"));
        On(Activity, "signInWithFacebook", _ => LogIn($"{Account};{Nickname}"));
        // Unlike "doPurchase", which sends the bare receipt, this one puts the product's JSON and
        // a semicolon before it.
        On(Activity, "pay", args => Sell(isPaid => AnswerPayment(Adapter, isPaid, SignedPurchase(TextOf(args)))));
        On(Activity, "doPurchase", args => Sell(isPaid => AnswerPayment(Adapter, isPaid, ReceiptFor(TextOf(args)))));
        foreach (string page in (string[])["openCustomerService", "morePay", "startForGift", "goGooglePlay"])
            On(Activity, page, _ => AlertManager.ShowMini(LangDicChannels.simulatedPage.value));
        Accept(Activity, "sy185logout", "submitExtraData", "initMoxiServiceInfo", "setAutoLoginStauts", "signOut",
            "signOutWithFacebook", "FirebaseLogEvent", "RestartService");

        On(ZrWeChatSdk.AndroidClass, "Pay", PayFromWallet);
        On(ZrAlipaySdk.AndroidClass, "payV2", PayFromWallet);

        void LogIn(string account) => Answer(Adapter, Refuses ? "OnLoginFailed" : "OnLoginSuccess", Refuses ? Refusal : account);

        // The wallets answer to the application's object instead of the adapter, with an empty
        // receipt, since the server has already been told of the order.
        void PayFromWallet(object?[] args) => SellOrder(TextOf(args), isPaid => AnswerPayment(App.inst.SceneObject, isPaid, ""));

        static string SignedPurchase(string product) =>
            $"{MessageJson.Write(new MessageMap { ["productId"] = product })};{ReceiptFor(product)}";
    }

    private void ScriptUC()
    {
        const string kit = UCGameSdk.BridgeClass;
        On(kit, "initSDK", _ => Tell("OnInitSucc"));
        On(kit, "login", _ => Tell(Refuses ? "OnLoginFailed" : "OnLoginSucc", Refuses ? Refusal : $"{Account}/{Token}"));
        On(kit, "logout", _ => Tell("OnLogoutSucc"));
        // Quits only once the player confirms, and sends no message back.
        On(kit, "exitSDK", _ =>
            World.Current.Post(() => AlertManager.ShowModal(ZrLanguageBuiltin.exitGameTip.value, Application.Quit)));
        Accept(kit, "submitRoleData");

        // The receiver is a child of the adapter, looked up anew for each message.
        static void Tell(string operation, string message = "") =>
            Answer(Adapter?.Child(UCCallbackReceiver.ObjectName), operation, message);
    }
}
