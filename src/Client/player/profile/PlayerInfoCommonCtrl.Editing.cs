/*
 * Handles what the owner of a profile can change: title, motto, name and flag. Each change sends a
 * request under the shared Routes prefix, but they differ in when the client shows it: title id
 * and flag are set at once, while motto and name wait for the server's success. The handlers test
 * IsOwn or are reached from places that do, because the same panel also shows other players.
 */
using System.Text;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Players;

public sealed partial class PlayerInfoCommonCtrl
{
    /// <summary>
    /// Counts UTF-8 bytes, not characters: 80 plain Latin letters fit, but only 26 Chinese
    /// characters of three bytes each, since 27 make 81.
    /// </summary>
    private const int MostSignatureBytes = 80;
    private const int RenamePrice = 1000;

    private static Player Me => Player.LocalPlayer;

    /// <summary>
    /// Passes the page's number as text, which is the form PlayerInfoScene.OnBtnClick parses.
    /// </summary>
    public void ClickHeadIcon()
    {
        if (IsOwn)
            _clickHeadIconCallBack?.Invoke(ValueText.Of((int)PageType.HEADCOLLEC));
    }

    /// <param name="data">The index of the chosen row.</param>
    public void UpdateTitle(object? data)
    {
        // The index is valid only for the list that ShowTitle stored together with the rows. The
        // id changes now, the title's data with the reply.
        Me.PlayerTitleId = _titleIdList[(int)data!];
        RpcClient.For(Me).Newest().Rpc(Routes + "on_updateTitles", new MessageMap { ["titleId"] = Me.PlayerTitleId },
            reply => Me.PlayerTitleInfo = PlayerTitleData.GetPlayerTitleData(reply), Failures.TellAndLog);
    }

    public void OnBtnClickEditSignature()
    {
        if (IsOwn)
            DialogManager.ShowInputBox(LangDicPlayerInfo.commonTxtSignatureInputTip.value, "", OnSignatureEditEnd);
    }

    public void OnSignatureEditEnd(string signature)
    {
        if (!IsOwn)
            return;
        if (Encoding.UTF8.GetByteCount(signature) > MostSignatureBytes)
        {
            AlertManager.ShowMini(LangDicPlayerInfo.commonTxtSignatureLengthLimitTip.value);
            return;
        }

        // The model and the label change only in the success callback, so a refused motto leaves
        // the old one in both.
        RpcClient.For(this).RpcWait(Routes + "on_updateSignature", new MessageMap { ["signature"] = signature },
            _ => ShowSignature(Me.PlayerSignature = signature),
            error =>
            {
                AlertManager.ShowMini(LangDicPlayerInfo.commonTxtSignatureEditFailTip.value);
                Log.Error("获取角色信息失败：" + error);
            });
    }

    public void OnBtnClickChangeName()
    {
        if (!IsOwn)
            return;
        DialogManager.ShowChangeNameBox(
            LangDicPlayerInfo.commonTxtInputNameTip.value, ChangeNameConfimCallBack, isShowRandBtn: true, isShowTip: true);
    }

    public void ChangeNameConfimCallBack(string name)
    {
        if (ObjectionTo(name) is { } objection)
        {
            AlertManager.ShowMini(objection);
            return;
        }

        RpcClient.For(Me).Once().Rpc(Routes + "on_changeName", new MessageMap { ["newName"] = name },
            reply => OnRenamed(reply, name), OnRenameRefused);
    }

    public void ClickNationalFlag()
    {
        if (IsOwn)
            ChooseNationalFlagDialogCtrl.GetDialog(_curPlayerModel.NationalFlagId, ClickNationalFlagCallBack);
    }

    public void ClickNationalFlagCallBack(string id)
    {
        // A refresh may have given the player another record than the one on show.
        Me.NationalFlagId = _curPlayerModel.NationalFlagId = id;
        NationalFlag.ShowFlag(id);
        RpcClient.For(Me).Rpc(Routes + "on_updateNationalFlag", new MessageMap { ["flagId"] = id }, null, Failures.TellAndLog);
    }

    public void ShowInviteDialog() => InviteDialogCtrl.Open();

    /// <summary>
    /// Checks run from the cheapest mistake to the price, and null means no objection. With no
    /// change made yet, 0 coins will do; after one, 999 coins are refused and 1000 accepted.
    /// </summary>
    private static string? ObjectionTo(string name) =>
        name == "" ? LangDicPlayerInfo.commonTxtInputNameNullTip.value
        : LogicUtils.GetStringWeight(name) > LogicUtils.GetNameMaxWeight(InputStringType.NickName)
            ? LangDicPlayerInfo.commonTxtInputNameLengthLimitTip.value
        : Me.ChangeNameTime >= 1 && Me.UserGoldCoin < RenamePrice ? LangDicPlayerInfo.commonTxtNoEnoughCoinTip.value
        : null;

    /// <summary>
    /// Known error codes get the player's language; any other error is shown as it came.
    /// </summary>
    private static void OnRenameRefused(string error) => AlertManager.ShowMini(error switch
    {
        "needRes" => LangDicPlayerInfo.commonTxtNoEnoughCoinTip.value,
        "HasSensitiveWord" => LangDicPlayerInfo.commonTxtInputNameErrorTip.value,
        "Used" => LangDicPlayerInfo.commonTxtInputNameUsed.value,
        "TooLong" => LangDicPlayerInfo.commonTxtInputNameLengthLimitTip.value,
        _ => error,
    });

    private void OnRenamed(object? reply, string name)
    {
        // A reply without "newName" as text does not count as a rename: the label stays and
        // nothing is taken in.
        if (new RecordReader(reply)["newName"] is not string)
        {
            Log.Error("没有获取到数据");
            return;
        }

        // The request belongs to the player, not to this panel, so the reply may arrive after the
        // panel is gone. The label is then skipped, but the reply must still be taken in.
        this.OrNull()?.SetNickName(name);
        ResBoxSystem.GetInstance().TakeIn(reply);
    }
}
