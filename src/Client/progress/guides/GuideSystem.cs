using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Progress;

/// <summary>
/// Knows which guides the server still has for the player, shows their steps one at a time and reports their ends.
/// </summary>
public sealed partial class GuideSystem : IDisposable
{
    /// <summary>The guide that shows where to drag a card of the hand, and the one that opens a first chest.</summary>
    public const int CardHintGuide = 999, ChestGuide = 17;

    private const string Routes = "main.logic_guide.";

    /// <summary>The steps of each guide, by guide id and step id. Null until loaded; every login sets it back to null.</summary>
    public Dictionary<int, Dictionary<int, GuideData>>? DicGuideData;

    public int CurrentGuideId;
    public int CurrentGuideStep;

    /// <summary>A step is on screen and waits for the player. Keys and pop-ups wait meanwhile.</summary>
    public bool IsInGuide;

    /// <summary>A guide has begun and its last step is not done.</summary>
    public bool IsInGuideProcess;

    /// <summary>The dialog of the latest step.</summary>
    public GuideDialogCtrl? guideDialogCtrl;

    /// <summary>Called once, when the step on screen is left. For scripts only.</summary>
    public ZrCallBackVoid? GuideStepFinishCallBack;

    private bool _isFinishThisStep = true;

    private GuideSystem()
    {
    }

    private GuideDialogCtrl? StepOnScreen => IsInGuide ? guideDialogCtrl.OrNull() : null;

    public static GuideSystem GetInstance() => GameSession.Single<GuideSystem>();

    public void Dispose() => Exit();

    /// <summary>Loads the guides once, holding off all clicks meanwhile. A failure calls nothing back.</summary>
    public void InitGuideData(ZrCallBackVoid? callback = null)
    {
        if (DicGuideData != null)
            FinishGuideDataHandler(callback);
        else
            RequestGuideData(callback);
    }

    public void RequestGuideData(ZrCallBackVoid? callback)
    {
        // Not in the name of an owner: the clicks must come back after a logout too, but not this player's guides.
        int logouts = RpcClient.inst.Logouts;
        InputBlocker.Hold(this);
        RpcClient.inst.Fetch(Routes + "on_getGuideInfo", new MessageMap { ["systemId"] = "0" }, reply =>
        {
            bool isSamePlayer = logouts == RpcClient.inst.Logouts;
            if (isSamePlayer)
                ReplaceGuides(reply);
            FinishGuideDataHandler(isSamePlayer ? callback : null);
        }, error =>
        {
            InputBlocker.Release(this);
            Log.Error(error);
        });
    }

    /// <summary>Lets clicks through again, and goes on.</summary>
    public void FinishGuideDataHandler(ZrCallBackVoid? callback)
    {
        InputBlocker.Release(this);
        callback?.Invoke();
    }

    /// <summary>Takes in the steps of a reply's "guideInfo". A reply without that list changes nothing.</summary>
    public void AnalysisGuideData(object? data, bool replaceAll)
    {
        if (new RecordReader(data)["guideInfo"] is not List<object?> list)
            return;
        var steps = list.ConvertAll(step => new GuideData(step));
        if (replaceAll || DicGuideData == null)
            DicGuideData = [];
        foreach (var step in steps)
        {
            DicGuideData.TryAdd(step.GuideId, []);
            DicGuideData[step.GuideId][step.StepId] = step;
        }
    }

    /// <summary>Whether that step should be shown now.</summary>
    public bool JudgeIsNeedGuide(int guideId, int step) =>
        guideId != 0
        && !LogicOptions.instance.ignoreGuide
        && DicGuideData?.ContainsKey(guideId) == true
        && (!IsInGuideProcess || CurrentGuideStep < step);

    /// <param name="guideSuccess">
    /// Gets the step when it is done or left through <see cref="Exit"/>, but not when it is skipped.
    /// </param>
    /// <param name="guideFailed">Called at once when the step is not due.</param>
    /// <param name="focusIndication">Something on the battle field to draw a ring around.</param>
    /// <param name="isFinishThisStep">False keeps the guide's end from the server, so that it can be shown again.</param>
    /// <param name="asker">The screen that asks, or a part of it. Nothing is due once that is gone or on its way out.</param>
    public void ShowGuide(int guideId, int step, ZrCallBackInt? guideSuccess = null, ZrCallBackVoid? guideFailed = null,
        SceneObject? focusIndication = null, bool isFinishThisStep = true, bool isShowSimpleDialog = false,
        Component? asker = null)
    {
        if (IsLeaving(asker))
        {
            guideFailed?.Invoke();
            return;
        }

        _isFinishThisStep = isFinishThisStep;
        if (!JudgeIsNeedGuide(guideId, step))
        {
            guideFailed?.Invoke();
            return;
        }

        BattleFieldController.inst?.ManualCardPlayCtrl.OrNull()?.CancelPlayCard(
            null, isHideAreaIndicator: false, isOtherSystem: true, isBack: true);
        CurrentGuideId = guideId;
        CurrentGuideStep = step;
        IsInGuide = IsInGuideProcess = true;
        GuideDialogCtrl.ShowGuildDialog(guideId, guideSuccess, focusIndication, isSpecial: false, isShowSimpleDialog);
    }

    /// <summary>Begins a guide that came with some other reply. It is filed under its first step's own id.</summary>
    public void ShowCarriedGuide(Dictionary<int, GuideData> steps)
    {
        (DicGuideData ??= [])[steps[0].Id] = steps;
        CurrentGuideId = steps[0].Id;
        CurrentGuideStep = 0;
        IsInGuide = IsInGuideProcess = _isFinishThisStep = true;
        GuideDialogCtrl.ShowGuildDialog(CurrentGuideId, null, null, isSpecial: false, isSimple: false);
    }

    /// <summary>Tells the server, whose reply holds all guides that remain.</summary>
    public void FinishGuide(int guideId, ZrCallBackVoid? callback)
    {
        if (!_isFinishThisStep)
            return;
        IsInGuideProcess = false;
        GuideStepFinishCallBack = null;
        RpcClient.For(this).Rpc(Routes + "on_finishGuide", new MessageMap { ["guideId"] = guideId, ["systemId"] = "0" }, reply =>
        {
            ReplaceGuides(reply);
            callback?.Invoke();
        }, error => Log.Error(error));
    }

    /// <summary>Presses "continue" on the step on screen.</summary>
    public void FinishCurrentStep() => StepOnScreen?.OnClickContinue();

    /// <summary>Leaves the step on screen. Its guide stays due.</summary>
    public void Exit()
    {
        // The flags go first, so that a step which the callback begins keeps its own.
        var dialog = StepOnScreen;
        if (IsInGuide)
            IsInGuide = IsInGuideProcess = false;
        dialog?.OnClickSkip();
    }

    public void FnishOpenBoxDragStep()
    {
        if (CurrentGuideId == ChestGuide)
            StepOnScreen?.FnishOpenBoxDrag();
    }

    // A screen lives on while it fades out, and its replies still come. Its guide would open over the next screen.
    private static bool IsLeaving(Component? asker) => asker is not null
        && (asker.IsDestroyed || asker.SceneObject.GetInParents<ZrBaseScene>() is { HasLeft: true, sceneData: { } entry }
            && !ReferenceEquals(entry, ZrSceneManager.inst.CurSceneData));

    private void ReplaceGuides(object? reply)
    {
        try
        {
            AnalysisGuideData(reply, replaceAll: true);
        }
        catch (FormatException problem)
        {
            Log.Error($"The guides cannot be read: {problem.Message}", problem);
        }
    }
}
