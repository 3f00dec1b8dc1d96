/*
 * Pages through the chapters and lets the player unlock or enter the one shown. Show hands over
 * the map's own list and conditions, and init builds the page dots and calls ShowChapter, which
 * redraws everything for an index. The main button leads to Enter or, through AskToUnlock, to
 * Unlock, whose answer updates the shared chapter, this dialog and the map item. While
 * IsOpenIOSVerifying holds, the dialog stays inactive and presses that button itself; being
 * inactive is how later steps know to close it.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>One chapter at a time: what it is about, what unlocks it, how far it has come, and the way in.</summary>
public sealed partial class ParagraphInfoDialogCtrl : ZrBaseDialog
{
    public const string Module = "main.logic_paragraph.";

    private const int DialogGuideStep = 3;

    public RawImage Bg = null!;

    /// <summary>Shows the chapter's part of the world map.</summary>
    public RawImage Land = null!;

    public Text Title = null!, OrderTitle = null!, Desc = null!, StateTip = null!, UnlockBtnText = null!;
    public Image StateIcon = null!, UnlockBtn = null!;
    public SceneObject ParagraphPointsContainer = null!, UnlockBtnSign = null!, PrePageBtn = null!, NextPageBtn = null!;
    /// <summary>
    /// Tips and signs are paired by index, so there must be a sign for each tip.
    /// </summary>
    public Text[] UnlockConditionTips = [];
    public Image[] UnlockConditionSigns = [];
    public Color UnlockConditionTipAchieveColor = Color.White, UnlockConditionTipNoAchieveColor = Color.Gray;
    public Color UnlockConditionSignAchieveColor = Color.White, UnlockConditionSignNoAchieveColor = Color.Gray;

    private List<ParagraphMapData> allParagraphMapDataList = [];
    private Dictionary<string, List<ParagraphUnlockInfo>> allUnlockInfoDic = [];
    /// <summary>
    /// One dot per chapter in list order, so a chapter's index also finds its dot.
    /// </summary>
    private List<RhombicPointCtrl> paragraphPointsList = [];
    private ParagraphInMapCtrl paragraphMapCtrl = null!;
    private int curShowChapterIndex;

    /// <summary>The loading box behind which the dialog works by itself while a store reviews the game.</summary>
    private string? uuid;

    /// <summary>
    /// Follows the page being shown. Steps that wait for an answer to an unlock take the chapter as
    /// a parameter instead, since the player may have turned the page.
    /// </summary>
    private ParagraphMapData Chapter => allParagraphMapDataList[curShowChapterIndex];

    private List<ParagraphUnlockInfo>? Conditions => allUnlockInfoDic.GetValueOrDefault(Chapter.ParagraphId);

    /// <summary>
    /// Worked out at each read, so it follows changes in the shared list.
    /// </summary>
    private bool CanUnlock => ParagraphUnlockInfo.CheckCanUnlock(Conditions, allParagraphMapDataList);

    public static ParagraphInfoDialogCtrl Show(
        SceneObject parentObj, int showChapterDataIndex, List<ParagraphMapData> allParagraphInfos,
        Dictionary<string, List<ParagraphUnlockInfo>> unlockInfoDic, ParagraphInMapCtrl paragraphMapCtrl)
    {
        var dialog = LogicUtils.AddChild<ParagraphInfoDialogCtrl>(
            parentObj, PVEMap.DialogTemplates + "ParagraphInfoDialog", isSetSizeZero: true)!;
        dialog.allParagraphMapDataList = allParagraphInfos;
        dialog.allUnlockInfoDic = unlockInfoDic;
        dialog.paragraphMapCtrl = paragraphMapCtrl;
        dialog.init(showChapterDataIndex);
        return dialog;
    }

    public void OnClickPreBtn() => ShowChapter(curShowChapterIndex - 1);

    public void OnClickNextBtn() => ShowChapter(curShowChapterIndex + 1);

    public void OnClose()
    {
        // An inactive dialog has nothing on screen to hide, so it is destroyed directly.
        if (SceneObject.Active)
            HideDialog();
        else
            SceneObject.Destroy();
    }

    public void OnClickUnlockButton()
    {
        // Three outcomes: an open or finished chapter is entered, a locked one whose conditions
        // are met is unlocked, and otherwise only an unseen dialog has something to do, which is
        // to close.
        if (Chapter.ParagraphState is ParagraphState.InDoingProgress or ParagraphState.Finish)
            Enter();
        else if (Chapter.ParagraphState == ParagraphState.Locked && CanUnlock)
            AskToUnlock(Chapter);
        else
            CloseIfUnseen();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Covers the ways out that end the dialog while its loading box is still up.
        ReleaseLoading();
    }

    private void init(int index)
    {
        // The dots must exist before ShowChapter, which lights one of them.
        paragraphPointsList = allParagraphMapDataList.ConvertAll(_ => RhombicPointCtrl.Show(ParagraphPointsContainer));
        ShowChapter(index);
        if (LogicUtils.IsOpenIOSVerifying())
        {
            // Must precede the button call, because CloseIfUnseen recognises this mode by the
            // inactive object.
            SceneObject.Active = false;
            uuid = AlertManager.ShowLoading();
            OnClickUnlockButton();
            return;
        }

        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
        var guides = GuideSystem.GetInstance();
        if (guides.JudgeIsNeedGuide(PVEMap.GuideId, DialogGuideStep))
            guides.ShowGuide(PVEMap.GuideId, DialogGuideStep, asker: this);
    }

    private void ShowChapter(int index)
    {
        // The index can come from a map item as well as from the page buttons. A bad one leaves
        // the current page as it was.
        if (index < 0 || index >= allParagraphMapDataList.Count)
        {
            Log.Error($"curshowchapterIndex = {index}allMainchapterCount = {allParagraphMapDataList.Count}");
            return;
        }

        curShowChapterIndex = index;
        PrePageBtn.Active = index > 0;
        NextPageBtn.Active = index < allParagraphMapDataList.Count - 1;
        paragraphPointsList[index].OnActivePoint();
        Title.SetText(Chapter.Title);
        OrderTitle.SetText(Chapter.OrderTitle);
        Desc.SetText(Chapter.Desc);
        ShowLand();
        ShowState();
        RequestProgress();
    }

    private void ShowLand()
    {
        const float Nearness = 0.6f;
        var world = paragraphMapCtrl.SceneObject.Rect!.Size;
        // The visible part as a fraction of the map. A picture 300 wide on a map 2000 wide gives
        // 300 / 0.6 / 2000 = 0.25, so a smaller Nearness shows more land.
        var size = Land.Rect.Size / Nearness / world;
        // MiddleInMap counts from the map's centre. With size 0.25, a middle of 0 gives a corner
        // of 0.375; a middle of 900 gives 0.825, which the clamp below brings back to 0.75 so the
        // picture does not run past the edge.
        var corner = Chapter.MiddleInMap.XY / world + (Vector2.One - size) / 2;
        Land.Uv = new Rect(Vector2.Clamp(corner, Vector2.Zero, Vector2.One - size), size);
    }

    private void ShowState()
    {
        // Blocked means locked with conditions still unmet. It puts the sign on the button in
        // place of the text.
        bool isLocked = Chapter.ParagraphState == ParagraphState.Locked, isBlocked = isLocked && !CanUnlock;
        var (icon, tip) = ParagraphStateLocalInfo.Of(Chapter.ParagraphState, CanUnlock);
        StateTip.SetText(tip);
        StateIcon.Enabled = icon != "";
        if (icon != "")
            StateIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.DialogAtlas, icon);

        UnlockBtn.Sprite =
            ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.DialogAtlas, isBlocked ? "CommonBtn_K" : "CommonBtn_G");
        UnlockBtnSign.Active = isBlocked;
        UnlockBtnText.SceneObject.Active = !isBlocked && icon != "";
        UnlockBtnText.SetText(isLocked ? LangDicPveMainScene.paragraphUnlock : LangDicPveMainScene.paragraphEnter);
        // Rows without a condition get null and are hidden: with three rows and two conditions the
        // third goes, and for a chapter that is not locked they all go.
        for (int row = 0; row < UnlockConditionTips.Length; row++)
            ShowCondition(
                UnlockConditionTips[row], UnlockConditionSigns[row], isLocked ? Conditions?.ElementAtOrDefault(row) : null);
    }

    private void ShowCondition(Text tip, Image sign, ParagraphUnlockInfo? condition)
    {
        tip.SceneObject.Active = sign.SceneObject.Active = condition != null;
        if (condition == null)
            return;
        tip.SetText(condition.UnlockTip);
        (tip.Color, sign.Color) = ParagraphUnlockInfo.CheckUnclockCondition(condition, allParagraphMapDataList)
            ? (UnlockConditionTipAchieveColor, UnlockConditionSignAchieveColor)
            : (UnlockConditionTipNoAchieveColor, UnlockConditionSignNoAchieveColor);
    }

    private void AskToUnlock(ParagraphMapData chapter)
    {
        // The question below needs the player's answer, so the loading box must not stay over it.
        ReleaseLoading();
        // The result is a position in Conditions, negative when there is no such condition. If the
        // second condition is PayCoin with "500", price is 1 and gold becomes "500".
        int price = ParagraphUnlockInfo.ContainUnlockType(ParagraphUnlockType.PayCoin, Conditions);
        // The player is asked only when coins are the one payment listed. Without a coin
        // condition, or with a PayMoney one beside it, the request names no payment.
        if (price < 0 || ParagraphUnlockInfo.ContainUnlockType(ParagraphUnlockType.PayMoney, Conditions) >= 0)
        {
            Unlock(chapter, ParagraphUnlockType.None, "");
            return;
        }

        string gold = Conditions![price].UnlockParam;
        AlertManager.ShowModal(
            LangDicPveMainScene.paragraphPayCoinToUnlock.Format(gold),
            () => Unlock(chapter, ParagraphUnlockType.PayCoin, gold), CloseIfUnseen);
    }

    // It has been paid for, even if the dialog or the whole map has been left since.
    private void Unlock(ParagraphMapData chapter, ParagraphUnlockType payType, string payParam) =>
        RpcClient.For(Player.LocalPlayer).Once().Rpc(
            Module + "on_unlockParagraph",
            new MessageMap { ["paragraphId"] = chapter.ParagraphId, ["payType"] = (int)payType, ["payParam"] = payParam },
            reply => OnUnlockAnswered(chapter, reply as MessageMap), OnFailed);

    private void OnUnlockAnswered(ParagraphMapData chapter, MessageMap? reply)
    {
        // Comes before the result is examined, so an unseen dialog closes on success and failure
        // alike.
        CloseIfUnseen();
        if (!(reply as MessageMap).TryGetValue<bool>("isUnlockSuccess"))
        {
            // Lack of means is reported only if the server did answer; a null reply counts as a
            // general failure.
            bool isPoor = reply != null && !(reply as MessageMap).TryGetValue<bool>("isEnoughRes");
            AlertManager.ShowMini(
                (isPoor ? LangDicPveMainScene.paragraphNoEnoughRes : LangDicPveMainScene.paragraphUnlockFail).value);
            return;
        }

        // Set before the two redraws, which both read the state from this chapter.
        chapter.ParagraphState = ParagraphState.InDoingProgress;
        // The request belongs to the player and not to this dialog, so its answer can arrive after
        // the dialog is destroyed.
        if (this != null)
            ShowState();
        paragraphMapCtrl.RefreshMainChapterItemState(chapter);
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        AlertManager.ShowMini(LangDicPveMainScene.paragraphUnlockSuccess.value);
    }

    private void Enter() => RpcClient.For(this).Once().Rpc(
        Module + "on_getEnterToLocation", new MessageMap { ["paragraphId"] = Chapter.ParagraphId }, reply =>
        {
            if (reply == null)
                Log.Error("no target stage id to move!!!!!!!");
            OnClose();
            // Without a targetStageId, "0" is passed on. If there is no main scene, the move is
            // skipped.
            PVEMainScene.GetInstance()?.MapCtrl.GotoStage((reply as MessageMap).TryGetValue<string>("targetStageId", "0"));
        }, OnFailed);

    private void OnFailed(string error)
    {
        // An unseen dialog goes first and takes its loading box with it, so the box does not
        // outlast the failed request.
        CloseIfUnseen();
        AlertManager.Show(error);
    }

    /// <summary>A dialog that works unseen has done its one action, and nobody else could close it.</summary>
    private void CloseIfUnseen()
    {
        if (this != null && !SceneObject.Active)
            OnClose();
    }

    private void ReleaseLoading()
    {
        if (uuid != null)
            AlertManager.HideLoading(uuid);
        // Cleared so that the second call, when the dialog is destroyed, does not hide the same
        // box again.
        uuid = null;
    }
}
