using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

// What a dialogue can stop at: its own answers, those of its opener, and a mission's awards with the tips that follow them.
public sealed partial class PVEStoryCtrl
{
    public ScrollRectCtrl MultipOptionsPanel = null!;
    public SceneObject OptionsContainer = null!;

    private List<DialogOptionInfo> _showIndependOptions = [];
    private List<ResData> _awardList = [];
    private int _showIndependOptionsTalkSortId, _showFinalAwardTalkSortId;
    private object? _tipData;

    /// <summary>Answers are waiting for a choice.</summary>
    private bool _isInChecking;

    /// <summary>The dialogue has awards; the talk that shows them is being typed.</summary>
    private bool _isShowFinalAward, _isStartShowFinalAward;

    private void initOptionInfos(List<DialogOptionInfo> optionList, int showOptionTalkSortId) =>
        (_showIndependOptions, _showIndependOptionsTalkSortId) = (optionList, showOptionTalkSortId);

    private void setTalkCheckOptions(DialogueTalkOptionType curOptionType, List<string> yesOptions, List<string> noOptions)
    {
        NextStoryBtn.Active = true;
        if (_isInRecall)
            return;
        switch (curOptionType)
        {
            case DialogueTalkOptionType.None:
                HideAnswers();
                break;

            // Each of these would need the id of the line that it leads to, which no dialogue is given.
            case DialogueTalkOptionType.MultpiLine when yesOptions.Count > 0:
                Log.Error("talking event param error");
                break;
            case DialogueTalkOptionType.CheckDo or DialogueTalkOptionType.MultpiLine or DialogueTalkOptionType.Submit:
                if (curOptionType == DialogueTalkOptionType.CheckDo)
                    ShowAwards();
                ShowAnswers([.. yesOptions.Select(label => new DialogOptionInfo(label, ""))], noOptions);
                break;
        }
    }

    private void showInDependOptionContent(int curtalkSortId)
    {
        if (_showIndependOptions.Count > 0 && curtalkSortId == _showIndependOptionsTalkSortId)
            ShowAnswers(_showIndependOptions, [LangDicTalkDialog.leave.value]);
    }

    private void ShowAnswers(List<DialogOptionInfo> carrying, List<string> declining)
    {
        // Waiting for a choice among none would shut the player in.
        if (carrying.Count + declining.Count == 0)
            return;
        (_isInChecking, MultipOptionsPanel.SceneObject.Active, NextStoryBtn.Active) = (true, true, false);
        foreach (var answer in carrying)
            StoryLineOptionCtrl.Show(OptionsContainer, answer, Choose, isSpecialShow: true);
        foreach (string label in declining)
            StoryLineOptionCtrl.Show(OptionsContainer, label, "", _ => DestroyDialog(), isSpecialShow: false);
        MultipOptionsPanel.SetConnectSizeDelta();
    }

    private void Choose(object? param)
    {
        _isInChecking = false;
        callBackAfterFinishStory(param);
    }

    private void HideAnswers()
    {
        LogicUtils.ClearAllOldContents(OptionsContainer.Transform, clearImmedatia: true);
        MultipOptionsPanel.SceneObject.Active = false;
    }

    private void setAwardShowInfo(bool isNeedShowAwardAni, int showFinalAwardSortId, List<ResData>? awardList)
    {
        (_isStartShowFinalAward, _isShowFinalAward, _showFinalAwardTalkSortId) = (false, isNeedShowAwardAni, showFinalAwardSortId);
        _awardList = awardList ?? [];
    }

    private void checkShowAward(int talkSortId) =>
        _isStartShowFinalAward = _isShowFinalAward && talkSortId == _showFinalAwardTalkSortId;

    private void ShowAwards() => ResBoxSystem.GetInstance().TakeIn(
        null, next => ShowResDialogCtrl.GetShowResDialog().Show(_awardList, finishCallBack: next), seen: () =>
        {
            _isInJump = false;
            checkUnLockData();
        });

    private void checkUnLockData()
    {
        if (!_isShowFinalAward || _curDialogueTalkSortId < _showFinalAwardTalkSortId || _tipData is not List<object?> tips)
            return;
        _tipData = null;
        ExtraTipShowCtrl.GetInstance().InitShow(tips, null);
    }
}
