/*
 * Runs one chest slot from the fall of a new chest to the taking of its rewards. ShowBox empties
 * the slot, reads the record and starts Run, which brings in the model, waits for the unlocking,
 * counts down and ends in the ready look. The record is a shared object: AutoUnlockBox reads the
 * server's reply into it, and Run and an open PVPBoxTipCtrl both follow it there. Once the chest
 * has arrived, a click opens it if it is ready and shows that dialog if not. LeaveQueue reports to
 * the screen's queue.
 */
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>One chest slot. Its chest is locked, then unlocking, then ready; the screen keeps the queue.</summary>
public sealed class PVPBoxCtrl : Component
{
    /// <summary>
    /// Shared with PVPBoxTipCtrl, so that a chest is opened by the same route, and its rewards read
    /// from the same field, in both places.
    /// </summary>
    internal const string OpenRoute = "main.logic_res_box.on_openPvpBox", Rewards = "boxRes";

    private const string FrameEffect = "BuildOut/Art/Effect_Q38/ef_ui_tiantbx_02";
    private const float ModelScale = 0.45f;

    public SceneObject BoxImgAnchor = null!, BoxImgBg = null!, LockTag = null!, TakenTag = null!, OpenNowTag = null!;
    public SceneObject IconTime = null!, CountDownBg = null!, TimesBuff = null!;
    public RawImage BoxBornImg = null!;
    public Transform BoxTargetPos = null!;
    public Text LockText = null!, TakenText = null!, OpenNowText = null!, OpenNowConsumeText = null!;
    public Text CountDownText = null!, BoxNameText = null!;
    public Image OpenNowConsumeIcon = null!, TimesBuffIcon = null!;

    private PvpBoxAwardData? _boxData;
    private int _index = -1;

    /// <summary>Null once the chest has left the queue, which it does only once.</summary>
    private ZrCallBackInt? _updateAllWaitingOpen;

    /// <summary>
    /// Handed to the dialog when it opens; a later change doesn't reach a dialog that is already
    /// open.
    /// </summary>
    private bool _oneBoxIsWaitingOpen = true;
    /// <summary>
    /// Set once the model is loaded. Until then clicks are ignored, and a restarted Run begins the
    /// arrival again.
    /// </summary>
    private bool _hasArrived;
    private PvpBoxModel? _model;
    private SceneObject? _effBoxFrame;
    private Vector3 _bornAt;

    private enum Look { Empty, Locked, Unlocking, Ready }

    public static PVPBoxCtrl GetPVPBox(SceneObject parent) =>
        LogicUtils.AddChild<PVPBoxCtrl>(parent, RankedAssets.Templates + "PvPBox", goName: "PvPBox")!;

    /// <summary>Null, and an error log, for a malformed record.</summary>
    public static PvpBoxAwardData? GetPvpBoxAwardData(object? data) =>
        RecordList.ReadOne(data, "chest", box => new PvpBoxAwardData(box));

    /// <param name="updateAllWaitingOpen">Told when the chest becomes ready, or goes before that.</param>
    /// <param name="lockedBoxIdCallback">Told at once of a locked chest, so that the queue has the order of the slots.</param>
    public void ShowBox(object? boxData, int index, ZrCallBackInt updateAllWaitingOpen, ZrCallBackInt lockedBoxIdCallback)
    {
        Empty();
        if (GetPvpBoxAwardData(boxData) is not { } box)
            return;
        _boxData = box;
        _index = index;
        // A chest that is ready from the start has nothing to report, so its later call to
        // LeaveQueue does nothing.
        _updateAllWaitingOpen = box.IsReady ? null : updateAllWaitingOpen;
        if (!box.Unlock)
            lockedBoxIdCallback(index);
        StartTask(Run(box));
    }

    /// <summary>
    /// Stops the tasks first, so that Run can't go on drawing a chest that has been cleared away.
    /// The queue isn't told here: a caller that removes a chest for good must call LeaveQueue
    /// itself.
    /// </summary>
    public void Empty()
    {
        StopTasks();
        BoxBornImg.Transform.KillTweens();
        BoxBornImg.SceneObject.Active = false;
        _model.OrNull()?.SceneObject.Destroy();
        _boxData = null;
        _model = null;
        _hasArrived = false;
        ShowLook(Look.Empty);
    }

    public void OnClickShowDetail()
    {
        if (!_hasArrived || _boxData is not { } box)
            return;
        if (box.IsReady)
        {
            RpcClient.For(this).Once().RpcWait(OpenRoute, new MessageMap { ["uuid"] = box.UUID },
                showAllAwardsAndUpdateItmes, AlertManager.ShowMini);
        }
        else
        {
            // The dialog gets the slot's own record, not a copy, and reports back through
            // UpdateBoxDataCallBack.
            PVPBoxTipCtrl.GetPVPBoxShowDialog().InitData(box, _oneBoxIsWaitingOpen, UpdateBoxDataCallBack);
        }
    }

    public void AutoUnlockBox()
    {
        if (_boxData is { } box)
        {
            // The reply goes into the record that Run is polling, which is how the slot learns
            // that its unlocking has begun. An empty slot sends nothing.
            RpcClient.For(this).RpcWait(PVPScene.AwardRoutes + "on_unlockPvpBox", new MessageMap { ["uuid"] = box.UUID },
                reply => box.ReadUnlocking(new RecordReader(reply)), error =>
                {
                    // The server may have begun all the same.
                    AlertManager.ShowMini(error);
                    PVPScene.GetInstance()?.LoadPvpBattleBox();
                });
        }
    }

    public void UpdateWaitingOpenValue(bool value) => _oneBoxIsWaitingOpen = value;

    /// <param name="data">Null when the dialog has opened or discarded the chest.</param>
    public void UpdateBoxDataCallBack(object? data)
    {
        // The slot may have been destroyed while the dialog or the rewards were still on view, so
        // this is checked before anything is touched.
        if (data != null || IsDestroyed)
            return;
        LeaveQueue();
        Empty();
    }

    protected override void OnAwake()
    {
        // Taken before any fall has moved the picture, since every later fall starts from this
        // place.
        _bornAt = BoxBornImg.Transform.LocalPosition;
        LockText.SetText(LangDicPvpScene.pvpBoxLockTxt);
        TakenText.SetText(LangDicPvpScene.pvpRankTipAchieveLabel);
        OpenNowText.SetText(LangDicPvpScene.pvpBoxNowOpenTxt);
        Empty();
    }

    // A card's information screen hides the slots for a while, which ends their tasks.
    protected override void OnEnabled()
    {
        if (_boxData is { } box)
            StartTask(Run(box));
    }

    private void showAllAwardsAndUpdateItmes(object? reply)
    {
        // A reply without rewards leaves the chest in its slot. Otherwise the slot is cleared only
        // when the rewards have been seen.
        if (new RecordReader(reply)[Rewards] is List<object?> { Count: > 0 })
            ResBoxSystem.GetInstance().TakeIn(reply, Rewards, seen: () => UpdateBoxDataCallBack(null));
    }

    /// <summary>The chest's whole life in the slot.</summary>
    private IEnumerator Run(PvpBoxAwardData box)
    {
        // Skipped when the slot is shown again after being hidden, so the chest neither falls
        // twice nor gets a second model.
        if (!_hasArrived)
        {
            // Only a record whose Show is false gets the fall: one second of waiting, then one
            // second of movement.
            if (!box.Show)
                yield return showAnim(box);
            yield return PvpBoxModel.Load(box, BoxImgAnchor, ModelScale, "Res_128", model => _model = model);
            _hasArrived = true;
            BoxBornImg.SceneObject.Active = false;
        }

        ShowLook(Look.Locked);
        CountDownText.SetText(box.DurationText);
        // Looks at the record once a frame until its Unlock turns true.
        while (!box.Unlock)
            yield return null;

        // A chest that is already ready skips the countdown, and with it the sound at its end.
        if (!box.IsReady)
            yield return ShowCountDown(box);
        // Must come before the ready look, which would otherwise still show the badge for a
        // multiplier above 1.
        box.Times = 1;
        LeaveQueue();
        ShowLook(Look.Ready);
        _model?.Hop.Play();
    }

    private IEnumerator showAnim(PvpBoxAwardData box)
    {
        yield return Wait.Seconds(1);
        BoxBornImg.Texture = ZrResourcesHelper.LoadTextureFromContainer($"ResIcon/Res_128/{box.IconName}.png");
        BoxBornImg.SceneObject.Active = BoxBornImg.Texture != null;
        BoxBornImg.Transform.LocalPosition = _bornAt;
        BoxBornImg.Transform.TweenLocalPosition(BoxTargetPos.LocalPosition, 1).WithEase(Ease.OutBounce);
        RankedAssets.PlaySound("chest_drop");
        yield return Wait.Seconds(1);
    }

    private IEnumerator ShowCountDown(PvpBoxAwardData box)
    {
        ShowLook(Look.Unlocking);
        OpenNowConsumeIcon.ShowPriceIcon(box.OpenResPath);
        // Clock and price are both read anew on each pass, and the record's Step sets the pause
        // between passes.
        while (!box.IsReady)
        {
            CountDownText.SetText(box.ClockText);
            OpenNowConsumeText.SetText(ValueText.Of(box.ShownPrice));
            yield return box.Step;
        }

        RankedAssets.PlaySound("chest_ready");
    }

    /// <summary>
    /// The callback is taken out of the field before it is called. A chest that reports when it
    /// becomes ready therefore doesn't report again when it is opened.
    /// </summary>
    private void LeaveQueue()
    {
        (var tell, _updateAllWaitingOpen) = (_updateAllWaitingOpen, null);
        tell?.Invoke(_index);
    }

    private void ShowLook(Look look)
    {
        BoxImgBg.Active = look == Look.Empty;
        LockTag.Active = look == Look.Locked;
        OpenNowTag.Active = IconTime.Active = look == Look.Unlocking;
        TakenTag.Active = look == Look.Ready;
        CountDownBg.Active = look is Look.Locked or Look.Unlocking;
        // A name such as "A;B" is shown on two lines. It is blank while unlocking, when the clock
        // and price are shown.
        BoxNameText.SetText(look is Look.Locked or Look.Ready ? _boxData?.Name.Replace(';', '\n') : "");
        // Times 2 shows the picture "PVPBoxAccelerator_2"; 1 or an empty slot hides the badge.
        TimesBuff.Active = look != Look.Empty && _boxData?.Times > 1;
        if (TimesBuff.Active)
            ZrResourcesHelper.LoadSpriteToImage(TimesBuffIcon, "PVPBox", $"PVPBoxAccelerator_{_boxData!.Times}");

        // The old frame is removed on every change of look, so frames can't pile up and only an
        // unlocking chest has one.
        _effBoxFrame.OrNull()?.Destroy();
        _effBoxFrame = look == Look.Unlocking
            ? LogicUtils.AddSceneObjectChild(SceneObject, FrameEffect, isSetSizeZero: true) : null;
    }
}
