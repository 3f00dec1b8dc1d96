/*
 * Runs the opening from the first deal to the report that the player is ready. ShowHandCards deals
 * the icons and then either goes straight to RestoreSettings or starts the card change with its
 * countdown. Confirming, by button or by timeout, sends the marked cards; the server's push then
 * reaches OnFinishBanCard, which applies the result, swaps the icons and deals the new ones. Both
 * ways end in RestoreSettings, which allows dragging again. The marks must outlive the request,
 * because the swap reads them once more.
 */
namespace BattleLogic;

// Before the fight: the first hand is shown in the middle of the screen, and the player may change cards of it.
public partial class BattlePlayerView
{
    private const string BanResultPush = "BROADCAST_FINISH_BANCARD";
    private const float DealSeconds = 0.5f, DealGap = 0.1f;

    private static readonly Vector3 DealFrom = new(-650, 300, 0);

    public SceneObject InitCardsObj = null!, InitCardsBg = null!;
    public Text text_tip = null!, Text_remainTime = null!;
    public Button Btn_confimChangeCard = null!;

    /// <summary>
    /// Keyed by the card's PrId. The same map is the request's payload and the record of which
    /// icons to replace.
    /// </summary>
    private readonly MessageMap _dicSelectedCardToChange = [];
    private float _changeCardTime;
    private bool _isOpening, isFinishedBanCard;

    /// <summary>The server's result, which a stage's replay needs.</summary>
    public object? PveBanCardInfo { get; private set; }

    /// <summary>
    /// The button's active state is the guard against sending twice: the countdown calls this again
    /// on each tick from zero on, and only the first call gets past it.
    /// </summary>
    public void OnClickConfimChangeCard()
    {
        if (!Btn_confimChangeCard.SceneObject.Active)
            return;
        Btn_confimChangeCard.SceneObject.Active = false;
        text_tip.SetText(LangDicBattlefield.waitOpponentChangeCard);
        foreach (var icon in _handCardObjs)
        {
            // From here on the marks must stay as they were sent, so clicks no longer change them.
            icon.OnClickCard -= SelectedChangeCard;
            if (IsMarked(icon))
                ZrAnimFade.ShowFadeOut(icon.SceneObject);
        }
        SendBanCardToServer();
    }

    /// <summary>Applies the server's result to every player's pools. False when it cannot be read.</summary>
    public bool FinishBanCard(object? rst)
    {
        if (BattlePlayerManager.inst.CurBattleMode is BattleMode.Stage or BattleMode.GuideTrain)
            PveBanCardInfo = rst;
        if (rst is not List<object?> { Count: > 0 } players)
        {
            Log.Error(rst == null
                ? "ERROR！禁卡出错，rst == null！ 如果断线恢复时还未禁卡完成，会引起此问题！"
                : "ERROR！禁卡出错！listObj==null || listObj.Count <= 0");
            return false;
        }

        // Stops at the first entry that cannot be applied; the players before it have been handled
        // by then. An empty list never gets here, since All would call it a success.
        return players.Select(entry => new RecordReader(entry)).All(entry =>
            entry["myBanedCards"] is MessageMap cards
                && BattleCardManager.inst.BanCard(ValueText.Of(entry["pid"]), cards) != null);
    }

    private static void LeaveBattle(string errDebug, string errShow)
    {
        // The battle may have begun without this player, who is then led back into it.
        ReEnterBattleHelper.needCheckReEnter = true;
        BattleFieldController.inst?.ReturnWithError(errDebug, errShow);
    }

    private void ShowHandCards(BattlePlayerCtrl player)
    {
        _isOpening = true;
        SetHandCardsPos(_handCardObjs.Count, isCentralOfcreen: true);
        RefreshPosScaleAndRotation(1, 0, isMove: false);
        bool mayChange = player.Rules.IsChangeCard && BattlePlayerManager.inst.CurBattleMode != BattleMode.ExhibitionMatch;
        // The deal gets its own copy of the list, so it ends with the same icons it began with
        // even if the hand changes meanwhile.
        StartTask(MoveToShowPos([.. _handCardObjs], mayChange ? StartChangeCard : RestoreSettings));
    }

    /// <summary>Deals the icons to their slots, the last one first.</summary>
    private IEnumerator MoveToShowPos(List<CardIconForBattleCtrl> objs, Action callback)
    {
        foreach (var icon in objs)
        {
            icon.Transform.LocalPosition = DealFrom;
            icon.SceneObject.Get<DragMe>()!.Enabled = icon.CatchesPointer = false;
            ZrAnimFade.ShowFadeOut(icon.SceneObject, duration: 0);
        }

        // Counts the icons still in the air; only a completed tween lowers it. Four icons start
        // 0.1 s apart and fly for 0.5 s, so the callback comes after about 0.8 s. With no icons
        // there is nothing to wait for.
        int flying = objs.Count;
        foreach (var icon in Enumerable.Reverse(objs))
        {
            ZrAnimFade.ShowFadeIn(icon.SceneObject, duration: DealSeconds, ease: Ease.InQuad);
            Move(icon, icon.OriginPos, DealSeconds, Ease.InCirc);
            icon.MoveTweener!.OnComplete(() =>
            {
                flying--;
                HandSounds.Turn();
            });
            yield return Wait.Seconds(DealGap);
        }

        while (flying > 0)
            yield return null;
        // Clicks work again, but dragging stays off until RestoreSettings, so that cards can be
        // marked and not played.
        objs.ForEach(icon => icon.CatchesPointer = true);
        callback();
    }

    private void StartChangeCard()
    {
        _handCardObjs.ForEach(icon => icon.OnClickCard += SelectedChangeCard);
        _changeCardTime = _playerCtrl.Rules.ChangeCardTime;
        InitCardsObj.Active = InitCardsBg.Active = true;
        CallEvery(nameof(InvokeRemainTimeForChangeCard), 0, 1);
    }

    /// <summary>
    /// Runs once a second and goes on below zero while the server's answer is awaited. With a
    /// return time of 5, the tick at 0 confirms, the one at -5 still waits, and the one at -6
    /// leaves the battle. The label stops at 0.
    /// </summary>
    private void InvokeRemainTimeForChangeCard()
    {
        Text_remainTime.SetText(ValueText.Of(Math.Max(_changeCardTime, 0)));
        if (_changeCardTime <= 0)
            OnClickConfimChangeCard();
        if (_changeCardTime < 0 && _changeCardTime < -HandSwitches.ReturnTimeForChangeCard)
        {
            CancelCalls(nameof(InvokeRemainTimeForChangeCard));
            LeaveBattle(LangDicBattlefield.changeCardFail.value, "TIME OUT!");
        }
        _changeCardTime--;
    }

    private void SelectedChangeCard(SceneObject go, bool isSelect)
    {
        var icon = go.Get<CardIconForBattleCtrl>()!;
        icon.SetCardGray(isSelect);
        icon.SetCardWouldBeChanged(isSelect);
        if (isSelect)
            _dicSelectedCardToChange[icon.Model!.PrId] = "1";
        else
            _dicSelectedCardToChange.Remove(icon.Model!.PrId);
        HandSounds.Change();
    }

    private bool IsMarked(CardIconForBattleCtrl icon) => _dicSelectedCardToChange.ContainsKey(icon.Model!.PrId);

    private void SendBanCardToServer()
    {
        var request = new MessageMap
        {
            ["pid"] = BattlePlayerManager.inst.ViewPlayer,
            ["enemyPid"] = BattlePlayerManager.inst.MainOpponentPlayerId,
            ["banCards"] = _dicSelectedCardToChange,
            ["changeOrBan"] = 1,
        };
        // Listen before sending, so that the push cannot come before its handler. The result
        // arrives only that way; the call's own reply is ignored, and its error ends the battle.
        RpcClient.For(this).On(BanResultPush, OnFinishBanCard);
        RpcClient.For(this).Rpc("battle.logic_before_battle.on_banCard", request, _ => { },
            error => LeaveBattle("TIME OUT!", LangDicBattlefield.changeCardFailWithCode.Format(error)));
    }

    internal void OnFinishBanCard(object? rst)
    {
        if (isFinishedBanCard)
            return;
        // Set before the result is read, so a second push is ignored even if the first one failed.
        isFinishedBanCard = true;
        // Left running, the countdown would still throw the player out after the result has come.
        CancelCalls(nameof(InvokeRemainTimeForChangeCard));
        if (!FinishBanCard(rst))
        {
            LeaveBattle("TIME OUT!", LangDicBattlefield.changeCardFail.value);
            return;
        }

        text_tip.SetText(LangDicBattlefield.finishChangeCard);
        text_tip.Transform.TweenScale(1.2f, 0.3f).WithLoops(2, LoopKind.BackAndForth).Unscaled();
        ZrAnimFade.ShowFadeOut(InitCardsObj, () => InitCardsObj.Active = false, 0.3f);
        ZrAnimFade.ShowFadeOut(InitCardsBg, () => InitCardsBg.Active = false, 0.3f);

        // The hand must take its new cards first, since the icons are then matched against it.
        _playerCtrl.TakeChangedCards();
        var fresh = ReplaceChangedIcons();
        RefreshPosScaleAndRotation(HandScale, 0, isMove: false);
        // Only the new icons are dealt; the kept ones stay in place. If nothing was changed, the
        // list is empty and the settings are restored without a deal.
        StartTask(MoveToShowPos(fresh, RestoreSettings));
    }

    /// <summary>A marked card for which the pile had no other gets a new icon too, since its own has faded.</summary>
    private List<CardIconForBattleCtrl> ReplaceChangedIcons()
    {
        // FindAll returns a separate list, which allows removing from the hand's icons inside the
        // loop.
        foreach (var old in _handCardObjs.FindAll(icon => IsMarked(icon) || !_playerCtrl.HandCards.Contains(icon.Model!)))
        {
            _handCardObjs.Remove(old);
            old.CatchesPointer = false;
            // Ends the fade begun at confirming, so that the next one runs alone and recycles the
            // icon when it is done.
            old.SceneObject.Get<ZrAnimFadeAttach>()?.currentTweener?.Kill();
            ZrAnimFade.ShowFadeOut(old.SceneObject, old.Recycle);
        }

        // Takes each card in the hand that has no icon left. If B of A, B, C was exchanged for D,
        // only D is new; if B was marked but stayed, B is.
        List<CardIconForBattleCtrl> fresh =
        [
            .. _playerCtrl.HandCards.Except(_handCardObjs.Select(icon => icon.Model!))
                .Select(card => CardIconForBattleCtrl.Show(card, handCardsAnchor.Transform, HandScale, _playerCtrl)),
        ];
        fresh.ForEach(ProcessHandCard);
        _handCardObjs.AddRange(fresh);
        // New icons were added at the end of the list, so it is sorted before it is stacked.
        SortIcons(_playerCtrl);
        StackIcons();
        return fresh;
    }

    private void RestoreSettings()
    {
        // Cleared first, so that the refresh and the layout below no longer count as part of the
        // opening.
        _isOpening = false;
        _handCardObjs.ForEach(icon => icon.SceneObject.Get<DragMe>()!.Enabled = true);
        RefreshHandCardsAndNextCard(_playerCtrl, null, clearAll: false, isFirst: false);
        SetCardPosToInitPos();
    }

    private void SetCardPosToInitPos()
    {
        _handCardObjs.ForEach(icon => icon.deleteCardInfoTip());
        LayOut(_playerCtrl, 0.1f);
        // Comes last, when the icons can be dragged and the hand has been laid out.
        ReportReady();
    }
}
