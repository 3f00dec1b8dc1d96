using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>Knows which guides the server still has for the player, and whether one is running.</summary>
public sealed partial class GuideSystem
{
    /// <summary>The steps of each guide, by guide id and step id. Null until loaded; every login sets it back to null.</summary>
    public Dictionary<int, Dictionary<int, GuideData>>? DicGuideData;

    public int CurrentGuideId;
    public int CurrentGuideStep;

    /// <summary>A step is on screen and waits for the player. Keys and pop-ups wait meanwhile.</summary>
    public bool IsInGuide;

    /// <summary>A guide has begun and its last step is not done.</summary>
    public bool IsInGuideProcess;

    private GuideSystem()
    {
    }

    public static GuideSystem GetInstance() => World.Single<GuideSystem>();

    /// <summary>Loads the guides once, holding off all clicks meanwhile. A failure calls nothing back.</summary>
    public void InitGuideData(ZrCallBackVoid? callback = null)
    {
        BlockInput(true);
        if (DicGuideData != null)
            FinishGuideDataHandler(callback);
        else
            RequestGuideData(callback);
    }

    public void RequestGuideData(ZrCallBackVoid? callback)
    {
        RpcClient.inst.Rpc("main.logic_guide.on_getGuideInfo", new MessageMap { ["systemId"] = "0" }, OnReply, OnError);

        void OnReply(object? reply)
        {
            try
            {
                AnalysisGuideData(reply, replaceAll: true);
            }
            catch (FormatException problem)
            {
                Log.Error($"The guides cannot be read: {problem.Message}", problem);
            }
            FinishGuideDataHandler(callback);
        }

        static void OnError(string error)
        {
            BlockInput(false);
            Log.Error(error);
        }
    }

    public void FinishGuideDataHandler(ZrCallBackVoid? callback)
    {
        BlockInput(false);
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

    /// <summary>Shows a step and calls one of the two back. This version has no dialog for steps, so none is ever due.</summary>
    public void ShowGuide(int guideId, int step, ZrCallBackInt? guideSuccess, ZrCallBackVoid? guideFailed,
        SceneObject? focusIndication, bool isFinishThisStep, bool isShowSimpleDialog) => guideFailed?.Invoke();

    private static void BlockInput(bool isBlocked) => (ZrBaseApp.inst as App)?.defaultGuideIngoreBgPanel.Active = isBlocked;
}
