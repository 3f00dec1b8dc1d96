namespace Arvenhold.Client.UI;

/// <summary>Opens the dialogs that many features share, each with one call.</summary>
public static class DialogManager
{
    public static void ShowAccountBoundBox() => AccountBoundCtrl.GetInstance().Init();

    /// <summary>The callbacks are accepted for scripts that pass them, and never called.</summary>
    public static void ShowSettingBox(
        ZrCallBackVoid? confirmCallback = null, ZrCallBackVoid? cancelCallback = null, ZrCallBackVoid? quiteCallback = null) =>
        SettingBox.ShowSettingBox();

    /// <summary>Each call opens a box of its own.</summary>
    public static void ShowStoryBox(string? story, string? tittle, ZrCallBackVoid? closeCallBack = null) =>
        StoryBoxCtrl.GetInstance().ShowContent(story, tittle, null, null, "", "", closeCallBack);

    /// <summary>A second call refills the open box and replaces its callbacks.</summary>
    public static void ShowInputBox(string? inputFieldTip, string? tipInfo,
        ZrCallBackString? confirmCallBack = null, ZrCallBackVoid? cancelCallBack = null) =>
        InputBoxCtrl.GetInstance().Init(inputFieldTip, tipInfo, confirmCallBack, cancelCallBack);

    /// <summary>This version has no message box yet, and says so.</summary>
    public static void ShowMsgBox(ZrCallBackVoid? onHide)
    {
        AlertManager.ShowNotOpenYet();
        onHide?.Invoke();
    }
}
