namespace Arvenhold.Client.Core;

/// <summary>
/// Takes the registrations of older scripts and keeps none: messages arrive through <c>RpcClient.On</c>.
/// For scripts only.
/// </summary>
public sealed class MessageCenter
{
    private MessageCenter()
    {
    }

    public static MessageCenter Inst => World.Single<MessageCenter>();

    public void RegistListener(string cmd, ZrCallBackObject callBack)
    {
    }
}
