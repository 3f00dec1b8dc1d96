/*
 * Asks the server for the number of unread private messages when InitChatSystem is called, and
 * shows it as a tip in the strip.
 */
namespace Arvenhold.Client.Social;

/// <summary>The lobby's chat strip. Until there is a chat to open, it only tells of unread private messages.</summary>
public sealed class MainSceneMiniChatDialog : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Chat/MiniChatDialog";
    private const int MostCounted = 99;

    public SceneObject PrivateMsgTip = null!;
    public Text PrivateMsgText = null!;

    public static MainSceneMiniChatDialog GetMiniChat(SceneObject parent) =>
        LogicUtils.AddChild<MainSceneMiniChatDialog>(parent, TemplatePath, goName: "MiniChatDialog")!;

    public void InitChatSystem() =>
        RpcClient.For(this).Rpc("main.logic_chat.on_checkPrivateMsgCount", null, ShowUnread, error => AlertManager.Show(error));

    public void OnBtnChatClick() => AlertManager.ShowNotOpenYet();

    private void ShowUnread(object? reply)
    {
        // A reply that is not a number leaves count at 0, which hides the tip just as a real zero
        // does. The text is capped, so 150 unread messages show as +99.
        PrivateMsgTip.Active = int.TryParse(ValueText.Of(reply), out int count) && count >= 1;
        PrivateMsgText.SetText($"{LangDicFriend.friendMessage.value}+{Math.Min(count, MostCounted)}");
    }
}
