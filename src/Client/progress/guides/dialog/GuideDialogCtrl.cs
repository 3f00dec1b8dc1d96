using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Progress;

/// <summary>
/// Shows one step of a guide over the screen and waits for the player to do what it asks. It lives for that step, or for a run of
/// talks that follow each other at once.
/// </summary>
public sealed partial class GuideDialogCtrl : ZrBaseDialog
{
    private const string Folder = "BuildOut/SceneTemplates/Guide/";

    public SceneObject Mask = null!, SkipButton = null!;

    private readonly List<SceneObject> _raised = [];
    private Dictionary<int, GuideData> _guideDatas = [];
    private GuideData? _guideData;
    private int _stepNum;
    private bool _isSpecial, _isOver;
    private ZrCallBackInt? _guideOperateCallback;

    private static GuideSystem Guides => GuideSystem.GetInstance();

    private static bool IsOnBattleMap => ZrSceneManager.inst.CurSceneData is { } scene && ZrSceneManager.IsBattleScene(scene.cmd);

    /// <summary>Opens on the guide system's current step.</summary>
    /// <param name="callback">Gets the step that was left, unless the skip button ended it.</param>
    /// <param name="focusIndication">Something on the battle field to draw a ring around.</param>
    public static GuideDialogCtrl ShowGuildDialog(
        int id, ZrCallBackInt? callback, SceneObject? focusIndication, bool isSpecial, bool isSimple)
    {
        var parent = IsOnBattleMap && BattleFieldController.inst is { IsBattleCompleted: false } field
            ? field.BattleFieldUIAnchor.SceneObject
            : App.inst.defaultPanel;
        var dialog = LogicUtils.AddChild<GuideDialogCtrl>(
            parent, Folder + (isSimple ? "GuideDialogSimple.prefab" : "GuideDialog.prefab"), isSetSizeZero: true)!;
        dialog._guideOperateCallback = callback;
        dialog._focusIndication = focusIndication;
        dialog._isSpecial = isSpecial;

        // Before the step begins, since it may end at once and its callback open the next one.
        Guides.guideDialogCtrl.OrNull()?.Close();
        Guides.guideDialogCtrl = dialog;
        dialog.Init(id);
        return dialog;
    }

    public void OnClickContinue()
    {
        if (_isOver || _guideData is not { GuideType: GuideType.Talk })
            return;
        if (!_guideData.IsDirectNextStep)
        {
            guideCallback();
            return;
        }
        Guides.CurrentGuideStep = ++_stepNum;
        RefreshGuideData();
    }

    /// <summary>Leaves the step without finishing its guide.</summary>
    public void OnClickSkip() => ExitCurrentGuide();

    /// <summary>The skip button: finishes the whole guide, and calls nobody back.</summary>
    public void SkipGuide()
    {
        if (!Close())
            return;
        Guides.IsInGuide = false;
        FinishGuide();
    }

    public void FnishOpenBoxDrag() => guideCallback();

    // A change of screen takes the dialog along, and the guide must not go on waiting for it.
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_isOver || World.Current.IsEnding)
            return;
        TakeDown();
        Guides.IsInGuide = Guides.IsInGuideProcess = false;
    }

    private void Init(int id)
    {
        ShowDialog();
        AutoDestoryWhenChange = true;
        _stepNum = Guides.CurrentGuideStep;
        if (Guides.DicGuideData?.GetValueOrDefault(id) is not { } steps)
        {
            GiveUp("没有改引导数据: id=" + id);
        }
        else if (steps.Count == 0)
        {
            GiveUp("引导数据错误：id=" + id);
        }
        else
        {
            _guideDatas = steps;
            RefreshGuideData();
        }
    }

    private void RefreshGuideData()
    {
        if (_stepNum > GuideData.LastStepOf(_guideDatas))
        {
            guideCallback();
            return;
        }
        if (!_guideDatas.TryGetValue(_stepNum, out _guideData) || !Enum.IsDefined(_guideData.GuideType))
        {
            GiveUp($"引导数据错误：id={Guides.CurrentGuideId} step={_stepNum}");
            return;
        }

        SkipButton.Active = _guideData.HadSkip && (_isSpecial || !IsOnBattleMap);
        Mask.Active = _guideData.IsShowMask;
        ShowFocus(_guideData);
        InputBlocker.Hold(this);
        StopTasks();
        StartTask(SetUp(_guideData));
    }

    /// <summary>The player has done what the step asked.</summary>
    private void guideCallback()
    {
        if (_isOver)
            return;
        Guides.IsInGuide = false;
        if (_stepNum == GuideData.LastStepOf(_guideDatas))
            FinishGuide();
        ExitCurrentGuide();
    }

    private void FinishGuide()
    {
        Guides.IsInGuideProcess = false;
        if (_isSpecial)
            Guides.FinishSpecialGuide();
        else
            Guides.FinishGuide(_guideData!.GuideId, null);
    }

    /// <summary>A step that cannot be shown is left, so that the player is not caught behind it.</summary>
    private void GiveUp(string problem)
    {
        Log.Error(problem);
        Guides.IsInGuide = Guides.IsInGuideProcess = false;
        ExitCurrentGuide();
    }

    private void ExitCurrentGuide()
    {
        if (!Close())
            return;
        var onStepLeft = Guides.GuideStepFinishCallBack;
        Guides.GuideStepFinishCallBack = null;
        onStepLeft?.Invoke();
        _guideOperateCallback?.Invoke(_stepNum);
    }

    /// <summary>False when it has been closed before.</summary>
    private bool Close()
    {
        if (_isOver)
            return false;
        StopTasks();
        TakeDown();
        HideDialog();
        return true;
    }

    /// <summary>Undoes all that the step has done to the screen below it.</summary>
    private void TakeDown()
    {
        _isOver = true;
        InputBlocker.Release(this);
        _raised.ForEach(raised => LogicUtils.HighlightSceneObject(raised, isHigh: false));
        _eventTrigger.OrNull()?.Remove();
        StopVoice();
        EndDragHint();
    }

    private void Raise(SceneObject target)
    {
        LogicUtils.HighlightSceneObject(target, isHigh: true);
        _raised.Add(target);
    }
}
