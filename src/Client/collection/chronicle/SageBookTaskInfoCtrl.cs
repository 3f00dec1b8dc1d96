/*
 * Lists the missions of one line, main or side, and shows the chosen one's text and awards beside
 * them. Show builds the page and opens the main line. Both tab handlers go through
 * switchStoryTaskType, which empties the page and sends a request, and ShowMissions turns the
 * reply into rows. A row that is switched on hands its mission to UpdateNowTaskInfo, and
 * OnClicRecallBtn later acts on the mission kept there.
 */
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Collection;

/// <summary>The missions of one part of a chapter, main or side. A finished one can be relived.</summary>
public sealed class SageBookTaskInfoCtrl : Component
{
    private const string Indent = "\u3000";

    public Text ParagraphTitle = null!, SubChapterTitle = null!, MissionTitle = null!, MissionDesc = null!, MissionTip = null!;
    public Toggle MainlineBtn = null!;
    public SceneObject TasksContainer = null!, AwardsContainer = null!, AwardTitleContainer = null!, AwardTip = null!;
    public Button RecallBtn = null!;

    private SageBookChapterInfoCtrl _chapterPageCtrl = null!;
    private PageChapterData _curData = null!;
    private MissionSageBookData? _curShowTaskData;
    /// <summary>
    /// None matches neither tab, so the first call for the main line gets past the check for an
    /// unchanged line.
    /// </summary>
    private MissionType _curMissionType = MissionType.None;

    public static SageBookTaskInfoCtrl Show(SceneObject parentObj, PageChapterData data, SageBookChapterInfoCtrl chapterPageCtrl)
    {
        var page = SageBook.Make<SageBookTaskInfoCtrl>(
            parentObj, SageBook.Templates + "SageBookMissionInfoPage", isSetSizeZero: true);
        // Set before the tab is opened, because the request made there reads SubChapterId from it.
        page._curData = data;
        page._chapterPageCtrl = chapterPageCtrl;
        page.ParagraphTitle.SetText(data.ParagraphTitle);
        page.SubChapterTitle.SetText(data.SubChapterTitle);
        page.MainlineBtn.IsOn = true;
        // Asks for the list even if setting the toggle has not done so. If it has, this second
        // call stops at once, because the line is already current.
        page.OnClickMainLineBtn(isOn: true);
        return page;
    }

    public void OnClickMainLineBtn(bool isOn) =>
        switchStoryTaskType(isOn, MissionType.MainLine, LangDicSage.nonemainlinetask.value);

    public void OnClickBranchLineBtn(bool isOn) =>
        switchStoryTaskType(isOn, MissionType.BranchLine, LangDicSage.nonesublinetask.value);

    /// <param name="taskData">None empties the right page.</param>
    public void UpdateNowTaskInfo(MissionSageBookData? taskData)
    {
        _curShowTaskData = taskData;
        RecallBtn.SceneObject.Active = taskData is { IsFinish: true };
        MissionTitle.SetText(taskData?.Title ?? "");
        // Without a mission the text is the indent alone, since joining null to a string adds
        // nothing.
        MissionDesc.SetText(Indent + taskData?.Content);
        AwardTitleContainer.Active = taskData is { AwardList.Count: > 0 };
        LogicUtils.ClearAllOldContents(AwardsContainer.Transform, clearImmedatia: true);
        foreach (var award in taskData?.AwardList ?? [])
            PVEAwardItemCtrl.Show(AwardsContainer, award, isShowCount: true, isDefaultColor: false);
    }

    public void OnClicRecallBtn()
    {
        // The button is hidden for an unfinished mission, but a finished one may still have no id
        // to ask with, and then only a tip appears.
        if (_curShowTaskData is not { IsFinish: true, MissionId: { Length: > 0 } missionId })
        {
            AlertManager.ShowMini(LangDicSage.noneMissionTip.value);
            return;
        }

        RpcClient.For(this).Once(RecallBtn).Rpc(
            SageBook.Routes + "on_getMissionRecallInfo", new MessageMap { ["missionId"] = missionId },
            reply => Recall(missionId, new(new RecordReader(reply).List("recallDialogueIdList").Select(id => ValueText.Of(id)))),
            AlertManager.ShowMini);
    }

    public void OnClickBackBtn()
    {
        _chapterPageCtrl.Content.Active = true;
        SceneObject.Destroy();
    }

    /// <summary>
    /// Plays the dialogues one after another from a single shared queue. With two ids, the callback
    /// of the first window closes it and opens the second, whose callback finds the queue empty and
    /// ends the chain.
    /// </summary>
    private static void Recall(string missionId, Queue<string> dialogueIds)
    {
        if (!dialogueIds.TryDequeue(out string? dialogueId))
            return;
        PVEStoryCtrl.InstanceUIForRecall(missionId, dialogueId, (window, _) =>
        {
            window.DestroyDialog();
            Recall(missionId, dialogueIds);
        }, null);
    }

    private void switchStoryTaskType(bool isOn, MissionType line, string emptyTip)
    {
        // The tab that goes off reports too, with false, and must not start a request.
        if (!isOn || line == _curMissionType)
            return;
        _curMissionType = line;
        MissionTip.SetText(emptyTip);
        MissionTip.SceneObject.Active = AwardTip.Active = false;
        LogicUtils.ClearAllOldContents(TasksContainer.Transform, clearImmedatia: true);
        TasksContainer.Rect!.AnchoredPosition = Vector2.Zero;
        UpdateNowTaskInfo(null);
        var request = new MessageMap { ["subChapterId"] = _curData.SubChapterId, ["missionType"] = (int)line };
        RpcClient.For(this).Newest().Rpc(SageBook.Routes + "on_getBookMissionInfo", request, ShowMissions, AlertManager.ShowMini);
    }

    private void ShowMissions(object? reply)
    {
        // A reply that is not a list leaves the page empty, with both tips still hidden.
        if (reply is not List<object?> entries)
            return;
        var missions = entries.OfType<MessageMap>().Select(entry => MissionSageBookData.Parse(entry)).ToList();
        MissionTip.SceneObject.Active = AwardTip.Active = missions.Count == 0;
        // ConvertAll builds all the rows before the pattern is tested, so the first is switched on
        // once the list is complete. An empty list fails the pattern.
        if (missions.ConvertAll(mission => TaskInfoItemCtrl.Show(TasksContainer, this, mission)) is [var first, ..])
            first.TaskToggleCtrl.IsOn = true;
    }
}
