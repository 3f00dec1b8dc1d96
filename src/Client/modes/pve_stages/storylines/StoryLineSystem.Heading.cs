using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

// What a click on a line's mark and the end of its dialogue lead to. Showing the dialogues is the calling script's work.
public sealed partial class StoryLineSystem
{
    public void ShowFirstStoryLineAuto()
    {
        if (Find(ConfigSystem.GetInstance().GetValueByKey("FirstStoryLineId") ?? "") is { State: StoryLineState.Available } first)
            OnMissionItemClick(first.SLID);
    }

    public void OnMissionItemClick(string slid)
    {
        if (Find(slid) is not { } line)
        {
            Log.Error("the availines have no the key = " + slid);
            return;
        }
        CurrentChapterId = line.Chapter_id;
        CurrentSLData = line;
        if (line is { State: StoryLineState.InProgress, NotFinishStoryList: [] })
            HeadFor(slid);
        else if (line.State == StoryLineState.Available)
            RedrawMarks();
    }

    /// <summary>Opens the next line of the current chapter. Side stories are never continued into.</summary>
    public void DoContinue()
    {
        if (CurrentChapterId is not ("" or "0")
            && DicAvailableStoryLines.Values.FirstOrDefault(line => line.Chapter_id == CurrentChapterId) is { } next)
            OnMissionItemClick(next.SLID);
    }

    public void HeadFor(string slId)
    {
        if (Find(slId) is not { } line)
        {
            Log.Error("不存在");
            return;
        }
        CurrentSLData = line;
        if (line.State == StoryLineState.Available)
            OnMissionItemClick(slId);
        else if (line.State == StoryLineState.InProgress
            && line.StepList.Find(each => !each.IsAchieve && each.StoryLineEvent != StoryLineEvent.None) is { } step)
            HeadFor(step);
    }

    /// <summary>With the line's id in front, the finish callback of its dialogue.</summary>
    public void switchStorylineStateForTalking(string slId, PVEStoryCtrl ctrl, object? param)
    {
        if (Find(slId) is not { StepList: [var first, ..] } line)
            return;
        CurrentSLData = line;
        switch (first.StoryLineEvent)
        {
            case StoryLineEvent.SubmitRes:
                OnStoryLineAchieve(slId, () =>
                {
                    ctrl.DestroyDialog();
                    RefreshCityIcon();
                    RedrawMarks();
                }, ctrl.DestroyDialog);
                break;
            case StoryLineEvent.MultiLine when param == null:
                Log.Error("storysCtrl callback param error");
                ctrl.DestroyDialog();
                break;
            case StoryLineEvent.MultiLine:
                FinishMultiStoryLine(slId, line.submit_location, ValueText.Of(param), result =>
                {
                    DoContinue();
                    AfterFinish(line, result);
                }, ctrl.DestroyDialog);
                break;
            case StoryLineEvent.None:
                FinishStoryLine(slId, line.submit_location, result =>
                {
                    ctrl.DestroyDialog();
                    AfterFinish(line, result);
                }, error =>
                {
                    ctrl.DestroyDialog();
                    AlertManager.ShowMini(error);
                });
                break;
            default:
                BeginStoryLine(slId, () =>
                {
                    RefreshCityIcon();
                    HeadFor(slId);
                    ctrl.DestroyDialog();
                }, ctrl.DestroyDialog);
                break;
        }
    }

    public void HeadFromStageBook(string slId, ZrCallBackVoid? afterGo)
    {
        if (Find(slId) is { } known)
        {
            Go(known);
            return;
        }
        GetStoryLineBySLID(slId, result =>
        {
            if (result is not List<StoryLineData> { Count: > 0 } lines)
                AlertManager.ShowMini(LangDicMissionTracker.cannotGo.value);
            else if (lines[0].State == StoryLineState.Finish)
                AlertManager.ShowMini(LangDicMissionTracker.finishedAlready.value);
            else
                Go(lines[0]);
        }, null);

        void Go(StoryLineData line)
        {
            headLocation(line);
            afterGo?.Invoke();
        }
    }

    public void headLocation(StoryLineData line)
    {
        if (line.State is StoryLineState.Available or StoryLineState.InProgress or StoryLineState.Achieve)
            PVEMainScene.OrNull()?.ChangeToStageWithAutoMove(
                line.State == StoryLineState.Available ? line.get_location : line.submit_location);
    }

    public void toMapAfterFinish(bool isToMap)
    {
        if (isToMap)
            PVEStageCtrl.CloseIfOpen("");
    }

    private void HeadFor(StoryLineStepData step)
    {
        switch (step.StoryLineEvent)
        {
            case StoryLineEvent.BuyCard or StoryLineEvent.LvUpCard or StoryLineEvent.AwakeCard:
                HeadForManager.HeadFor(HeadForAction.Shop, null);
                break;
            case StoryLineEvent.BuyBox or StoryLineEvent.OpenBox:
                HeadForManager.HeadFor(HeadForAction.ShopBuyBox, null);
                break;
            case StoryLineEvent.Battle or StoryLineEvent.WinBattle:
                HeadForManager.HeadFor(HeadForAction.BattleTrain, step.EventParam);
                break;
            case StoryLineEvent.ToCity:
                string locationId = step.EventParam.Split('_')[0];
                RecordEvent(
                    StoryLineEvent.ToCity, locationId, () => PVEMainScene.OrNull()?.ChangeToStage(locationId, null), null);
                break;
        }
    }

    private void AfterFinish(StoryLineData line, object? result)
    {
        RefreshCityIcon();
        RedrawMarks();
        ResBoxSystem.GetInstance().TakeInNews(new RecordReader(result)["ExtraData"] as List<object?> ?? []);
        toMapAfterFinish(line.IsToMapAfterFinish);
    }

    private void RedrawMarks() => StoryMissonCtrl.OrNull()?.ShowMissionList();
}
