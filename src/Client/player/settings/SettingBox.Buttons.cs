/*
 * Handles the settings' buttons: logging out, redeeming a code, binding an account, help and
 * notices. Help and notices wait for a server reply, which OpenHelp and ShowNotice turn into a web
 * page or a story box. Logging out and redeeming a code also close the settings through
 * ClickToCloseBox. The language, privacy and server buttons just show a short message.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Modes;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Players;

// The buttons below the switches.
public sealed partial class SettingBox
{
    public void OnBtnClickedLogout()
    {
        ClickToCloseBox();
        LogonBase.inst.LogOut3rd();
        Cookie.SetPublic(ModeSelectController.SelectionKey, "");
    }

    public void OnBtnClickCode()
    {
        DialogManager.ShowInputBox(LangDicSettingBox.inputExchangeCodeTip.value, "",
            code => ResBoxSystem.GetInstance().GetCDKeyBox(code, null));

        // Out of sight at once, or the question would stand before a picture of the settings, and seem to close them too.
        SceneObject.Active = false;
        ClickToCloseBox();
    }

    public void OnBtnClickAccountBound() => DialogManager.ShowAccountBoundBox();

    public void OnBtnClickHelp() =>
        RpcClient.For(this).RpcWait("main.logic_help_url.on_getHelpUrl", new MessageMap(), OpenHelp, AlertManager.ShowMini);

    public void OnBtnClickNotice() => RpcClient.For(this).RpcWait("logon.logic_notice.on_getNotice", null, ShowNotice, error =>
    {
        // "NO_NOTICE" is the ordinary answer when there is nothing to show, so it is not logged as
        // an error. The player is told nothing in either case.
        if (error != "NO_NOTICE")
            Log.Error($"NOTICE ERROR: {error}");
    });

    public void OnBtnClickLanguage() => PointToLoginScreen();

    public void OnBtnClickPrivate() => PointToLoginScreen();

    public void OnBtnClickServer() => PointToLoginScreen();

    private static void PointToLoginScreen() => AlertManager.ShowMini(LangDicSettingBox.notOpen.value);

    /// <summary>Where no page can be opened, the game explains itself.</summary>
    private static void OpenHelp(object? reply)
    {
        List<RecordReader> pages =
            [.. (new RecordReader(reply)["urlInfo"] as List<object?> ?? []).Select(page => new RecordReader(page))];
        // The page for this build's own channel comes first, then the one for "normal". If neither
        // has an address, or the address cannot be opened, the built-in help text is shown.
        if ((AddressFor(AppBuildInfo.productId) ?? AddressFor("normal")) is not { } address || !Application.OpenAddress(address))
            DialogManager.ShowStoryBox(LangDicSettingBox.howToPlay.value, LangDicSettingBox.help.value);

        // An empty url counts as none, so a channel listed without an address still falls back to
        // "normal". Of several entries for one channel the last wins.
        string? AddressFor(string channel) =>
            pages.FindLast(page => page.Text("channel", "") == channel).Text("url", "") is { Length: > 0 } url ? url : null;
    }

    private static void ShowNotice(object? reply)
    {
        // Takes the first entry alone. An empty list, or a reply that is no list, shows nothing.
        if (reply is not (List<object?> and [var newest, ..]))
            return;
        // The lobby's news may have opened while the answer was under way.
        foreach (var news in App.inst.defaultPanel.GetAllInChildren<StoryBoxCtrl>().Where(box => box.IsOpen))
            news.OnClickStroyWindowClose();
        var notice = new RecordReader(newest);
        DialogManager.ShowStoryBox(notice.Text("content", ""), notice.Text("title", ""));
    }
}
