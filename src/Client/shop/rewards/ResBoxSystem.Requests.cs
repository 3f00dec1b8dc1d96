/*
 * Sends the box requests to the server and hands their replies to TakeIn, which shows the rewards
 * and then runs the caller's success callback. The public request methods go through Request, and
 * their reply handlers let only a reward list with entries pass. ShowResDialog shows such a list
 * in the standard dialog; TakeIn uses it too when it is given no display of its own.
 */
namespace Arvenhold.Client.Shop;

public sealed partial class ResBoxSystem
{
    private const string Module = "main.logic_res_box.";
    private const string WrongCode = "wrong cdkey";

    /// <summary>Shows a reply's reward list. Anything that is no list counts as an empty one, which calls back at once.</summary>
    /// <inheritdoc cref="ShowResDialogCtrl.Show"/>
    public ShowResDialogCtrl ShowResDialog(
        object? resData, Dictionary<ResType, Vector3>? animationTarget = null, Transform? parent = null,
        Dictionary<ResType, ZrCallBackVoid>? animationEndCallBack = null, ZrCallBackVoid? finishCallBack = null)
    {
        var rewards = getBoxResData(resData as List<object?>);
        var dialog = ShowResDialogCtrl.GetShowResDialog();
        dialog.Show(rewards, animationTarget, parent, animationEndCallBack, finishCallBack);
        return dialog;
    }

    public void OpenConstructionBox(string cmId, ZrCallBackVoid? success, ZrCallBackVoid? failed) => Request(
        "on_openConstrucionBox", new MessageMap { ["cmId"] = cmId }, reply => TakeInOpening(reply, success), error =>
        {
            // No message is shown here: the caller learns of the failure through this callback,
            // but not the error text, which goes to the log.
            failed?.Invoke();
            Log.Error(error);
        });

    public void GetSeasonBox(ZrCallBackVoid? success) =>
        Request("on_getSeasonBox", null, reply => TakeInBox(reply, success), Failures.TellAndLog);

    public void GetCDKeyBox(string cdkey, ZrCallBackVoid? success) => Request(
        "on_getCDKeyBox", new MessageMap { ["CDKey"] = cdkey }, reply => TakeInBox(reply, success), error =>
        {
            // The one known error text is replaced by a localized line; any other is shown to the
            // player as the server sent it.
            AlertManager.ShowMini(error == WrongCode ? LangDicSettingBox.errorExchangeCode.value : error);
            Log.Error(error);
        });

    /// <summary>
    /// The handler's name is appended to the module, so "on_getSeasonBox" is called as
    /// "main.logic_res_box.on_getSeasonBox".
    /// </summary>
    private void Request(string handler, MessageMap? data, ZrCallBackobject onReply, ZrCallBackString onError) =>
        RpcClient.For(this).Once().RpcWait(Module + handler, data, onReply, onError);

    // Empty boxes show nothing and call nothing.
    private void TakeInOpening(object? data, ZrCallBackVoid? success)
    {
        var reply = new RecordReader(data);
        if (reply["boxRes"] is not List<object?> { Count: > 0 } entries)
            return;
        // The effect has to call next once the player has seen the box, as the new balance, the
        // success callback and the news all wait for it. This list lies under "boxRes", where the
        // overload that reads "resInfo" would not look.
        TakeIn(data, next => OpenBoxEffectCtrl.GetOpenBoxEffect()
            .Show(reply.Map.TryGetValue<int>("boxId"), getBoxResData(entries), 0, 0, 0, next), success);
    }

    private void TakeInBox(object? reply, ZrCallBackVoid? success)
    {
        // The count is checked here because TakeIn goes on even with an empty list and would then
        // run success.
        if (new RecordReader(reply).Required("resInfo") is List<object?> { Count: > 0 })
            TakeIn(reply, seen: success);
    }
}
