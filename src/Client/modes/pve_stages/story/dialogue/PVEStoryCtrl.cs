using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The one window of all story dialogues, in a battle or outside. It fetches the talks page by page and tells its opener when
/// they are over; unless it was opened to destroy itself, the opener then closes it or plays another dialogue in it.
/// </summary>
public sealed partial class PVEStoryCtrl : ZrBaseDialog, ICoversTopBar, IDragHandler
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/PvestoryUIV2";
    private const string Routes = "main.logic_dialogue.";
    private const string PageTopic = "talks";

    /// <summary>As the sort id of the awards or the given answers: the dialogue's last talk.</summary>
    public const int LastTalk = -1;

    public string ClickContinueTalkAudio = "";

    private RunningDialogue _dialogue = new("");
    private bool _isInFight;

    /// <param name="param">Null when the dialogue ran to its end, else the parameter of the chosen answer.</param>
    public delegate void ShowStorysCallBack(PVEStoryCtrl ctrl, object? param);

    /// <summary>The window is gone, for whatever reason. A declined or cut-off dialogue raises this but never finishes.</summary>
    public event Action? Closed;

    public static PVEStoryCtrl? Current => (ZrBaseApp.inst as App)?.defaultPanel.OrNull()?.GetInChildren<PVEStoryCtrl>();

    public static bool IsNoDialogue(string? dialogueId) => dialogueId is null or "" or "0";

    public static PVEStoryCtrl InstanceStoryUI(string missionId, string dialogueId, List<ResData>? awardList,
        ShowStorysCallBack? callBack, ZrCallBackVoid? callBackWhenBreak, int showFinalAwardSortId, bool isNeedShowAwardAni,
        object? tipData)
    {
        var window = Create();
        window.RefreshStoryUI(
            missionId, dialogueId, awardList, callBack, callBackWhenBreak, showFinalAwardSortId, isNeedShowAwardAni,
            isAutoTalk: false, isSkipTalkStory: true, isAutoDestory: false, isInRecall: false, tipData);
        return window;
    }

    public static PVEStoryCtrl InstanceUIForRecall(
        string missionId, string dialogueId, ShowStorysCallBack? callBack, ZrCallBackVoid? callBackWhenBreak) =>
        InstanceStoryUI(missionId, dialogueId, null, callBack, callBackWhenBreak, 0, false, null);

    /// <summary>A dialogue of no mission. The window destroys itself at the end.</summary>
    public static PVEStoryCtrl InstanceComunication(string dialogueId, ShowStorysCallBack? callBack, bool isAutoTalk,
        bool isSkipTalkStory)
    {
        var window = Create();
        window.RefreshStoryUI("", dialogueId, null, callBack, null, 0, false, isAutoTalk, isSkipTalkStory, isAutoDestory: true,
            false, null);
        return window;
    }

    /// <summary>A dialogue of no mission, with the opener's answers at one of its talks.</summary>
    public static PVEStoryCtrl InstanceIndependOption(
        string dialogueId, List<DialogOptionInfo> options, ShowStorysCallBack? callBack,
        int showOptionTalkIndex, bool isAutoTalk, bool isSkipTalkStory)
    {
        var window = Create();
        window.initOptionInfos(options, showOptionTalkIndex);
        window.RefreshStoryUI("", dialogueId, null, callBack, null, 0, false, isAutoTalk, isSkipTalkStory, isAutoDestory: false,
            false, null);
        return window;
    }

    public static void DestroySelf() => Current?.DestroyDialog();

    /// <summary>Begins another dialogue in this window. Without a dialogue id it finishes inside this call.</summary>
    /// <param name="callBackWhenBreak">Never called; see <see cref="Closed"/>.</param>
    /// <param name="tipData">A list of extra tips, shown after the awards.</param>
    public void RefreshStoryUI(string missionId, string dialogueId, List<ResData>? awardList, ShowStorysCallBack? callBack,
        ZrCallBackVoid? callBackWhenBreak, int showFinalAwardSortId, bool isNeedShowAwardAni, bool isAutoTalk,
        bool isSkipTalkStory,
        bool isAutoDestory, bool isInRecall, object? tipData)
    {
        StopTasks();
        RpcClient.For(this).Forget(PageTopic);
        _dialogue = new(dialogueId)
        {
            OnFinished = callBack, IsRecalled = isInRecall, IsAutomatic = isAutoTalk, ClosesItself = isAutoDestory,
            Tips = tipData,
        };
        setAwardShowInfo(isNeedShowAwardAni, showFinalAwardSortId, awardList);
        _isFinishContentShow = true;
        _isInFight = BattleFieldController.inst?.IsFighting == true;

        Transform.SetAsLastSibling();
        HideAnswers();
        if (!IsNoDialogue(dialogueId))
            ShowControls(isSkipTalkStory);
        ShowDialog();
        ChooseLabels();
        ShowChapterLine(missionId);
        if (IsNoDialogue(dialogueId))
            showTalkingStorys();
        else
            FetchNextPage();
    }

    public void DestroyDialog()
    {
        if (this != null)
            SceneObject.DestroyNow();
    }

    public void OnClickContinue()
    {
        if (_dialogue.IsAutomatic)
            return;
        if (ClickContinueTalkAudio != "")
            AudioManager.PlayClip($"BuildOut/Sounds/UI/{ClickContinueTalkAudio}.asset");
        continueTalking();
    }

    /// <summary>It holds from the next text that is complete. For scripts only.</summary>
    public void SetTalkingAuto(bool isAuto) => _dialogue.IsAutomatic = isAuto;

    /// <summary>Skips to the awards, else to the answers, else to the end.</summary>
    public void JumpOverStroy()
    {
        if (_dialogue is not { AwaitsChoice: false, HasSkipped: false, Phase: DialoguePhase.Talking })
            return;

        int answers = Math.Max(_dialogue.AnswersAt, _showIndependOptions.Count > 0 ? GivenAnswersAt : 0);
        if (_dialogue.IsAtAwards)
            finishTalkContent();
        else if (_dialogue.HasAwards && _dialogue.AwardsAt > _dialogue.Current)
            JumpTo(_dialogue.AwardsAt);
        else if (answers > _dialogue.Current)
            JumpTo(answers);
        else
            EndEarly();
    }

    public void OnCancle() => DestroyDialog();

    /// <summary>Whoever reached for a card just as the dialogue opened has not clicked on it.</summary>
    public void OnDrag(PointerEventData eventData) { }

    /// <summary>The back key does not leave a dialogue, nor does it reach the screen below.</summary>
    public override void GoBack() { }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Closed?.Invoke();
    }

    private static PVEStoryCtrl Create() =>
        LogicUtils.AddChild<PVEStoryCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    private void continueTalking()
    {
        if (_dialogue.Phase != DialoguePhase.Talking)
            return;
        if (_isFinishContentShow)
            showTalkingStorys();
        else
            finishTalkContent();
    }

    private void showTalkingStorys()
    {
        checkUnLockData();
        if (_dialogue.Next() is { } talk)
            Show(talk);
        else if (_dialogue.HasMorePages)
            FetchNextPage();
        else if (!_dialogue.AwaitsChoice)
            callBackAfterFinishStory(null);
    }

    private void Show(DialogueTalkData talk)
    {
        checkShowAward(talk.SortId);
        showTalkingView(talk);
        showInDependOptionContent(talk.SortId);
        if (LogicUtils.IsOpenIOSVerifying())
            JumpOverStroy();
    }

    private void FetchNextPage() => Fetch("on_getDialogueTalkInfos", []);

    private void JumpTo(int sortId)
    {
        _dialogue.HasSkipped = true;
        Fetch("on_getJumpOverDialogueTalkInfos", new() { ["curJumpOverToTalkSortId"] = sortId });
    }

    private void Fetch(string route, MessageMap request)
    {
        StopTyping();
        _dialogue.AwaitPage();
        request["dialogueId"] = _dialogue.Id;
        request["curDialogueTalkSortId"] = _dialogue.Current;
        RpcClient.For(this).Newest(PageTopic).Rpc(Routes + route, request, OnPage, OnPageFailed);
    }

    private void OnPage(object? reply)
    {
        // Asking again after an empty page would only bring the same one, for ever.
        if (_dialogue.TakePage(reply as MessageMap))
            showTalkingStorys();
        else
            EndEarly();
    }

    private void OnPageFailed(string error)
    {
        AlertManager.Show(error);
        if (this == null || _dialogue.Phase == DialoguePhase.Finished)
            return;
        _dialogue.MissPage();
        _isFinishContentShow = true;

        // No click would ever move it on, and it may be holding a battle.
        if (_dialogue.IsAutomatic)
            EndEarly();
    }

    private void EndEarly()
    {
        StopTyping();
        _dialogue.SkipToEnd();
        showTalkingStorys();
    }

    private void callBackAfterFinishStory(object? param)
    {
        var ended = _dialogue;
        if (ended.Phase == DialoguePhase.Finished)
            return;
        ended.Finish();
        StopTyping();
        ended.OnFinished?.Invoke(this, param);
        if (_isInFight && _isResetCameraPos)
            BattleFieldController.inst?.LookAtBattleCenter();
        if (_dialogue.ClosesItself)
            DestroyDialog();
    }
}
