namespace Arvenhold.Client.Account;

/// <summary>
/// A panel of the account screens. It only trims what is typed: the rules for names, passwords and codes are the service's,
/// whose refusals appear in the panel's line "Tips".
/// </summary>
public abstract class ZrSDKView : Component
{
    protected static ZrSDKUIManager Manager => ZrSDKUIManager.inst!;

    protected static string Typed(InputField field) => field.Value.Trim();

    protected static void Send(string route, MessageMap request, Action<object?> onDone) =>
        Manager.Request(route, request, UnlessRefused(onDone));

    protected static void SendWithDevice(string route, MessageMap request, Action<object?> onDone) =>
        Send(route, new MessageMap(request) { ["deviceId"] = ZrSDKUIManager.deviceId }, onDone);

    protected static void AskForCode(string destAddress, string username, string verifyType) =>
        Manager.RequestGetVerifyCode(destAddress, username, verifyType, UnlessRefused(data =>
        {
            var reply = new RecordReader(data);
            bool isRefused = reply.HasText("backError");
            Manager.AlertTips(reply.Text(isRefused ? "backError" : "backMsg"), isRefused);
        }));

    private static ZrCallBackCommon UnlessRefused(Action<object?> onDone) => (error, data) =>
    {
        if (error == null)
            onDone(data);
        else
            Manager.AlertTips(error, isError: true);
    };
}
