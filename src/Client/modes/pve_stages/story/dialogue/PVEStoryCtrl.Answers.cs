using Arvenhold.Client.Progress;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

// What a dialogue can stop at: its own answers, those of its opener, and a mission's awards with the tips that follow them.
public sealed partial class PVEStoryCtrl
{
    public ScrollRectCtrl MultipOptionsPanel = null!;
    public SceneObject OptionsContainer = null!;

    private List<DialogOptionInfo> _showIndependOptions = [];
    private int _showIndependOptionsTalkSortId;

    private int GivenAnswersAt => _dialogue.TalkAt(_showIndependOptionsTalkSortId);

    private void initOptionInfos(List<DialogOptionInfo> optionList, int showOptionTalkSortId)
    {
        _showIndependOptions = optionList;
        _showIndependOptionsTalkSortId = showOptionTalkSortId;
    }

    private void setAwardShowInfo(bool isNeedShowAwardAni, int showFinalAwardSortId, List<ResData>? awardList)
    {
        _dialogue.HasAwards = isNeedShowAwardAni;
        _dialogue.AwardsAt = showFinalAwardSortId;
        getAwardData(awardList);
    }

    private void getAwardData(List<ResData>? awardList) => _dialogue.Awards = awardList ?? _dialogue.Awards;

    private void checkShowAward(int talkSortId) =>
        _dialogue.IsAtAwards = _dialogue.HasAwards && talkSortId == _dialogue.AwardsAt;

    private void setTalkCheckOptions(DialogueTalkOptionType curOptionType, List<string> yesOptions, List<string> noOptions)
    {
        NextStoryBtn.Active = true;
        if (_dialogue.IsRecalled)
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
        if (_showIndependOptions.Count > 0 && curtalkSortId == GivenAnswersAt)
            ShowAnswers(_showIndependOptions, [LangDicTalkDialog.leave.value]);
    }

    private void ShowAnswers(List<DialogOptionInfo> carrying, List<string> declining)
    {
        // Waiting for a choice among none would shut the player in.
        if (carrying.Count + declining.Count == 0)
            return;
        _dialogue.AwaitsChoice = true;
        MultipOptionsPanel.SceneObject.Active = true;
        NextStoryBtn.Active = false;
        foreach (var answer in carrying)
            StoryLineOptionCtrl.Show(OptionsContainer, answer, Choose, isSpecialShow: true);
        foreach (string label in declining)
            StoryLineOptionCtrl.Show(OptionsContainer, label, "", _ => DestroyDialog(), isSpecialShow: false);
        MultipOptionsPanel.SetConnectSizeDelta();
    }

    private void Choose(object? param)
    {
        _dialogue.AwaitsChoice = false;
        callBackAfterFinishStory(param);
    }

    private void HideAnswers()
    {
        LogicUtils.ClearAllOldContents(OptionsContainer.Transform, clearImmedatia: true);
        MultipOptionsPanel.SceneObject.Active = false;
    }

    /// <summary>The awards, and then the tips that follow them. The dialogue waits below.</summary>
    private void ShowAwards()
    {
        var dialogue = _dialogue;
        ResBoxSystem.GetInstance().TakeIn(
            null, next => ShowResDialogCtrl.GetShowResDialog().Show(dialogue.Awards, finishCallBack: next), seen: () =>
            {
                dialogue.HasSkipped = false;
                checkUnLockData();
            });
    }

    private void checkUnLockData()
    {
        if (!_dialogue.HasAwards || _dialogue.Current < _dialogue.AwardsAt || _dialogue.Tips is not List<object?> tips)
            return;
        _dialogue.Tips = null;
        ExtraTipShowCtrl.GetInstance().InitShow(tips, null);
    }
}
