using Arvenhold.Client.Account;
using Arvenhold.Client.Cards;
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Shell;

/// <summary>Opens the dialogs that many features share, each with one call.</summary>
public static class DialogManager
{
    public static void ShowAccountBoundBox() => AccountBoundCtrl.GetInstance().Init();

    /// <summary>The callbacks are accepted for scripts that pass them, and never called.</summary>
    public static void ShowSettingBox(
        ZrCallBackVoid? confirmCallback = null, ZrCallBackVoid? cancelCallback = null, ZrCallBackVoid? quiteCallback = null) =>
        SettingBox.ShowSettingBox();

    /// <summary>Opens nothing: goods are bought in the shop's own dialogs. For scripts only.</summary>
    public static void ShowBuyBox(object? goodsInfo, CardBaseModel? cardModel, ZrCallBackobject? buySuccessCallBack = null)
    {
    }

    /// <summary>Each call opens a box of its own.</summary>
    public static void ShowStoryBox(string? story, string? tittle, ZrCallBackVoid? closeCallBack = null) =>
        StoryBoxCtrl.GetInstance().ShowContent(story, tittle, null, null, "", "", closeCallBack);

    /// <inheritdoc cref="PVPAwardTipBoxCtrl.ShowContent"/>
    public static void ShowPVPAwardBox(string info, string tittle, object? boxDetail) =>
        PVPAwardTipBoxCtrl.GetInstance().ShowContent(info, tittle, boxDetail);

    /// <summary>A second call refills the open box and replaces its callbacks.</summary>
    public static void ShowInputBox(string? inputFieldTip, string? tipInfo,
        ZrCallBackString? confirmCallBack = null, ZrCallBackVoid? cancelCallBack = null) =>
        InputBoxCtrl.GetInstance().Init(inputFieldTip, tipInfo, confirmCallBack, cancelCallBack);

    public static void ShowChangeNameBox(string? inputTip, ZrCallBackString? confirmCallback = null,
        ZrCallBackVoid? cancelCallback = null, ZrCallBackVoid? quiteCallback = null, bool isShowRandBtn = false,
        bool isShowTip = false) => ChangeNameBox.GetInstance()
        .ShowChangeNameBox(inputTip, confirmCallback, cancelCallback, quiteCallback, isShowRandBtn, isShowTip);

    /// <inheritdoc cref="KGCommonBoxCtrl.ShowContent"/>
    public static void ShowKGCommonBox(KGBoxType type, MessageMap? ruleDic = null, IEnumerable<string>? shotCodes = null,
        ZrCallBackString? confirmCallback = null, ZrCallBackVoid? cancelCallback = null, ZrCallBackVoid? quiteCallback = null) =>
        KGCommonBoxCtrl.GetInstance().ShowContent(type, ruleDic, shotCodes, confirmCallback, cancelCallback, quiteCallback);

    public static void ShowMsgBox(ZrCallBackVoid? onHide = null) => MsgBoxCtrl.GetMsgBox().Show(onHide);
}
