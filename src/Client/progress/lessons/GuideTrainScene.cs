/*
 * Fetches the lessons when the scene starts, gives each its state and draws them as a row with a
 * bar between neighbours. OnStages carries the work: it reads the lessons, lets ApplyProgress (new
 * player) or OpenAll (anybody else) settle the states and counts, and only then has ShowStageItem
 * draw from them. _lastId holds the lesson that was current at the previous visit; when _currentId
 * differs from it, a new player sees the old lesson finish, its bar fill and the next lesson come
 * up. Input stays blocked from the request until the row is drawn or the error is reported.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>
/// The row of lessons. A new player fights them in turn and then takes the award; anybody else may repeat them.
/// </summary>
public sealed class GuideTrainScene : ZrBaseScene
{
    internal const string Folder = "BuildOut/SceneTemplates/GuideTrain/";

    private const string LastVisitKey = "LastGuideTrainId", NoVisit = "-1";
    private const int WelcomeStep = 4, ClickStep = 5;

    public SceneObject ItemParent = null!, SliderParent = null!, BackBtn = null!;
    public RawImage PageBg = null!;

    private readonly Dictionary<string, GuideTrainItemCtrl> _stageDic = [];
    private List<GuideTrainItemData> _stageInfoList = [];
    private int _stageCount, _finishCount;
    private string _currentId = "0", _lastId = NoVisit;

    private static bool IsNewPlayer => Player.ForceGetLocalPlayer().IsNewPlayer;

    public void OnBack() => ZrSceneManager.inst.Forward(Scenes.MainScene);

    /// <summary>Behind a new player lie only the login screens.</summary>
    public override void OnSceneWillReturn(ZrCallBackBool allow) => allow(!IsNewPlayer);

    protected override void OnStart()
    {
        _lastId = Cookie.GetPrivate(LastVisitKey, NoVisit)!;
        BackBtn.Active = !IsNewPlayer;
        RequestStages();
    }

    /// <summary>
    /// Gives back the hold that RequestStages took, in case the scene goes while its request is
    /// still open.
    /// </summary>
    protected override void OnDestroyed() => InputBlocker.Release(this);

    private void RequestStages()
    {
        InputBlocker.Hold(this);
        RpcClient.For(this).Rpc("main.logic_guideTrain.on_enterGuideTrain", null, OnStages, error =>
        {
            Log.Error(error);
            InputBlocker.Release(this);
            string again = ZrLanguageBuiltin.tryAgainBtn.value;
            if (IsNewPlayer)
                AlertManager.ShowModalWithOnlyOk(error, RequestStages, btnOkLabel: again);
            else
                AlertManager.ShowModal(error, RequestStages, OnBack, btnOkLabel: again);
        });
    }

    private void OnStages(object? data)
    {
        var reply = new RecordReader(data);
        var names = new RecordReader(reply["stageName"]);
        _stageCount = new RecordReader(reply["config"]).Int("count");
        _stageInfoList =
            [.. reply.List("stageInfo").Select((entry, place) => ReadStage(new RecordReader(entry), place + 1, names))];
        // The count serves below as the bound for places in the list, so the two must agree. With
        // a count of 5 and 4 entries, a current lesson of 4 would pass the clamp in ApplyProgress
        // and then miss the list.
        if (_stageInfoList.Count == 0 || _stageCount != _stageInfoList.Count)
            throw new FormatException("The lessons are not as many as the server says.");

        // Runs before ShowStageItem, because either method sets _finishCount, from which the bars
        // are drawn, and OpenAll replaces _lastId as well.
        ZrResourcesHelper.LoadTextureToRawImage(PageBg, IsNewPlayer ? ApplyProgress(reply["playerTrainInfo"]) : OpenAll());
        var filling = ShowStageItem();
        InputBlocker.Release(this);
        if (!IsNewPlayer)
            return;
        CheckHadNewPlayerGuide();
        if (_stageInfoList.Exists(stage => stage is { State: GuideTrainState.IN_PROGRESS, HasAnimation: true }))
            StartTask(ShowProgress(filling));
    }

    /// <summary>
    /// ALL_FINISHED is what anybody but a new player gets to see; ApplyProgress replaces it in
    /// every lesson. The name is looked up by battle id, and is empty if the server sent none.
    /// </summary>
    private static GuideTrainItemData ReadStage(RecordReader stage, int number, RecordReader names) => new(
        stage.Text("id"), number, stage.Text("icon"), GuideTrainState.ALL_FINISHED, stage.Text("battle_id"), stage.Text("bg"),
        HasAnimation: false, names.Text(stage.Text("battle_id"), ""));

    /// <returns>The background.</returns>
    private string ApplyProgress(object? playerTrainInfo)
    {
        var info = new RecordReader(playerTrainInfo);
        // A flag that is missing, or is anything but "true" in whatever case, counts as false; so
        // does "1".
        bool IsTrue(string key) => bool.TryParse(info.Text(key, ""), out bool value) && value;
        var finished = (info["finishIdArr"] as List<object?> ?? []).ConvertAll(ValueText.Of);
        int current = info.Int("currentId", 0);
        _currentId = ValueText.Of(current);
        _finishCount = finished.Count;
        // Only the cookie changes here. _lastId keeps the earlier visit for the animation, which
        // therefore does not play again next time unless the current lesson has changed once more.
        Cookie.SetPrivate(LastVisitKey, _currentId);

        // With "0" from the last visit and "1" now, the player has moved on. On a first visit
        // _lastId is "-1" and nothing is animated.
        bool hasMovedOn = _lastId != NoVisit && _lastId != _currentId, isAwardDue = IsTrue("isAllFinish")
            && !IsTrue("isGetAward");
        // The first case that fits wins: the current lesson, then a due award on the last place,
        // even if that lesson is among the finished ones, then the finished ones, and the rest are
        // closed.
        _stageInfoList = [.. _stageInfoList.Select((stage, place) =>
            stage.Id == _currentId ? stage with { State = GuideTrainState.IN_PROGRESS, HasAnimation = hasMovedOn }
            : isAwardDue && place == _stageCount - 1
                ? stage with { State = GuideTrainState.GET_AWARD, IconPath = LessonAward.Icon }
            : finished.Contains(stage.Id)
                ? stage with { State = GuideTrainState.FINISHED, HasAnimation = hasMovedOn && stage.Id == _lastId }
            : stage with { State = GuideTrainState.NOT_OPEN })];
        // The current id doubles as a place in the list, from 0. It is clamped, so that 4 among
        // four lessons takes the last one's background.
        return IsTrue("isAllFinish") ? $"Guide/guide_{current + 1}.png"
            : _stageInfoList[Math.Clamp(current, 0, _stageCount - 1)].BgPath;
    }

    /// <returns>The background.</returns>
    private string OpenAll()
    {
        // More finished lessons than there are bars, and a last visit that matches no bar, so
        // ShowStageItem draws every bar full.
        _finishCount = _stageCount + 1;
        _lastId = ValueText.Of(_finishCount);
        return _stageInfoList[Chance.Range(0, Math.Max(_stageCount - 1, 1))].BgPath;
    }

    /// <returns>The bar that leads on from the lesson of the last visit.</returns>
    private Slider? ShowStageItem()
    {
        foreach (var (place, stage) in _stageInfoList.Index())
        {
            var item = _stageDic[stage.Id] = GuideTrainItemCtrl.GetItem(ItemParent);
            item.Show(stage);
            item.SceneObject.Name = "GuideTrainItem" + place;
            if (place == 0)
                item.SceneObject.Tag = "MarkObject";
        }

        Slider? filling = null;
        for (int i = 0; i < _stageCount - 1; i++)
        {
            var bar = LogicUtils.AddChild<Slider>(SliderParent, Folder + "GuideTrainSlider.prefab")!;
            // Bar i leads from lesson i to the next. With lesson "0" finished and last visited,
            // bar 0 starts empty and is returned to be filled by ShowProgress; without the last
            // visit it would be full at once.
            bool isLastVisited = ValueText.Of(i) == _lastId;
            bar.Value = i < _finishCount && !isLastVisited ? 1 : 0;
            filling = isLastVisited ? bar : filling;
        }
        return filling;
    }

    private void CheckHadNewPlayerGuide()
    {
        var guides = GuideSystem.GetInstance();
        guides.InitGuideData(() =>
        {
            if (guides.JudgeIsNeedGuide(Lessons.FirstGuide, WelcomeStep))
                Show(WelcomeStep, _ => Show(ClickStep, null));
        });

        void Show(int step, ZrCallBackInt? then) =>
            guides.ShowGuide(Lessons.FirstGuide, step, then, isShowSimpleDialog: step == ClickStep, asker: this);
    }

    /// <summary>
    /// Plays in turn: the old lesson after half a second, its bar 1.2 seconds later, the new lesson
    /// 0.8 seconds after that. The old id comes from a cookie and may match no lesson, hence the
    /// lenient lookup; the current one was found in the list before this was started.
    /// </summary>
    private IEnumerator ShowProgress(Slider? filling)
    {
        yield return Wait.Seconds(0.5f);
        _stageDic.GetValueOrDefault(_lastId)?.ShowAnimation();
        yield return Wait.Seconds(1.2f);
        filling?.TweenValue(1, 1);
        yield return Wait.Seconds(0.8f);
        _stageDic[_currentId].ShowAnimation();
    }
}
