/*
 * Shows the verdict, the player's face and level, and any extra tips from the player's own
 * settlement entry. The line about the opponent comes separately through SendObj, which chooses
 * its wording by the inherited _result and so needs the outcome to be known by then.
 */
using Arvenhold.Client.Progress;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>The one page after a duel, where nothing is at stake: the verdict and a line about the opponent.</summary>
public sealed class VSFinallyDialogCtrl : CommonBaseFinallyDialog
{
    public RawImage PlayerHead = null!, BattleResultImg = null!;
    public Text PlayerLv = null!, Tips = null!, ResultWord = null!;

    public override void ShowDialog(BattleResult battleResult, object? settlementData)
    {
        base.ShowDialog(battleResult, settlementData);
        ResultBanner.Show(battleResult, BattleResultImg, ResultWord);
        ZrResourcesHelper.LoadTextureToRawImage(PlayerHead, $"ResIcon/Res_128/Face_{_localPlayer.FaceID}.png");
        PlayerLv.SetText(LangDicFinallyDialog.playerLevel.Format(_localPlayer.Level));
        if (OwnEntry(settlementData) is { } entry)
            FinallyDialogManager.GetInstance()?.AddExtraTips(ExtraTipShowCtrl.GetExtraTipDataList(entry));
    }

    public override void SendObj(object? obj)
    {
        // Any other outcome, such as a draw, leaves the text of Tips untouched. The object passed
        // in only fills the gap in the chosen sentence.
        if (_result is BattleResult.Victory or BattleResult.Fail)
            Tips.SetText(
                (_result == BattleResult.Victory ? LangDicFinallyDialog.vsWinTip : LangDicFinallyDialog.vsLoseTip).Format(obj));
    }

    public override void CloseDialog(ZrCallBackVoid? closeCallBack) => closeCallBack?.Invoke();
}
