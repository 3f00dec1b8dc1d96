namespace BattleLogic;

// The two ways to play: pulling a card out onto the field, or a click on the card and one on the field.
public sealed partial class ManualCardsPlayCtrl
{
    /// <summary>The card that the pointer raised last, and the one that the present pull will bring out.</summary>
    private ManuaCardData? _curEnterData, _curDragData;

    /// <summary>The present drag has not lifted a card yet.</summary>
    private bool _isFirst;

    /// <summary>How many of its last moves led steeply upward.</summary>
    private int _upCount;
    private bool _isOverHand;

    private static bool IsSteep(Vector2 move) =>
        move.Y > 0 && move.Y >= Math.Abs(move.X) * MathF.Tan(HandSwitches.DragAngle * Maths.DegreesToRadians);

    private void OnCardTweening(CardIconForBattleCtrl cardCtrl, bool isTweening)
    {
        if (!isTweening || IconOn(cardCtrl.SceneObject) == null)
            return;
        _helper.HidePreloadAndIndicator(isHideAreaIndicator: true);
        _curEnterData = GetData(cardCtrl);
        _helper.DesSelectOthers(_lstData, _curEnterData);
    }

    private void HandleBeginDrag(PointerEventData eventData)
    {
        if (IconOn(eventData.pointerDrag) is not { } icon)
            return;

        // Until it is pulled upward the card stays put, and the pointer may slide on to its neighbours.
        var data = GetData(icon);
        data.DragMe.isCanDragMe = false;
        data.DragMe.ClearIgnoreRayCast();
        _isCancelByOtherSystem = false;
        _isFirst = _isOverHand = true;
        _upCount = 0;
        _curDragData = _curEnterData = data;
    }

    private void HandleInDrag(PointerEventData eventData)
    {
        if (IconOn(eventData.pointerDrag) is not { } icon)
            return;
        var data = GetData(icon);
        if (!JudgeIsCanOperationCard(eventData))
        {
            data.DragMe.isCanDragMe &= !_isCancelByOtherSystem;
            return;
        }

        // The card is settled before the first steep move, as a quick one may already be over a neighbour when it is seen.
        if (!_isFirst || !IsSteep(eventData.delta))
        {
            _upCount = 0;
            _curDragData = _curEnterData;
        }
        else if (++_upCount >= HandSwitches.DragOffectFrameCount)
            data = Lift(icon);

        if (data.DragMe is not { isCanDragMe: true, isCanDarg: true })
            return;
        bool isOverHand = View!.IsInHandArea(eventData.position);
        if (isOverHand != _isOverHand)
        {
            _isOverHand = isOverHand;
            if (isOverHand)
                HandleonDropPointEnterEvent(eventData);
            else
                HandleonDropPointExitEvent(eventData);
        }
        if (!isOverHand)
            MovePreLoad(data, eventData.position, needPreModeCreated: false);
    }

    private ManuaCardData Lift(CardIconForBattleCtrl icon)
    {
        _isFirst = false;
        icon.ShowBigOne(false);
        icon.DeselectedTween(throwEvent: false);
        View!.ExchangeCardPos(_bpCtrl, icon, _curDragData is { IsShown: true, CardCtrl: var meant } ? meant : icon);
        ClearManualDatas();
        _helper.HidePreloadAndIndicator(isHideAreaIndicator: true);

        var data = GetData(icon);
        data.DragMe.isCanDragMe = icon.IsLifted = true;
        data.DragMe.AddIgnoreRayCast();
        icon.Transform.KillTweens();
        HandSounds.Lift();
        ExitShow(data);
        return data;
    }

    /// <summary>The card leaves the hand: it shrinks and leans, and the cells light up on which it may stand.</summary>
    private void ExitShow(ManuaCardData data) => StartTask(WaiteDrag(data, () =>
    {
        data.CardCtrl.deleteCardInfoTip();
        data.CardCtrl.ScaleTo(CarriedScale, 0);
        Grid?.ShowAreaIndiator(_bpCtrl, isShow: true, data, isBuff: false);
        PrePlayCard(data, null);
    }));

    /// <summary>Goes on once the pointer carries the card, unless it has let go of it before.</summary>
    private static IEnumerator WaiteDrag(ManuaCardData data, ZrCallBackVoid callBack)
    {
        while (data is { IsShown: true, CardCtrl.IsLifted: true })
        {
            if (data.DragMe.isCanDarg)
            {
                callBack();
                yield break;
            }
            yield return null;
        }
    }

    /// <summary>The card leans toward the ground. A unit's card fades as well, when it goes to its place by itself.</summary>
    private static void PrePlayCard(ManuaCardData data, ZrCallBackVoid? callBack)
    {
        data.CardCtrl.CloseToGround(true, callBack, LeaveSeconds);
        if (data.IsReadyToPlay && data.Model.Type != CardType.Skill)
            ZrAnimFade.ShowFadeOut(data.CardCtrl.SceneObject, duration: LeaveSeconds);
    }

    /// <summary>The pointer is back over the hand with its card.</summary>
    private void HandleonDropPointEnterEvent(PointerEventData eventData)
    {
        if (IconOn(eventData.pointerDrag) is { } icon)
            CancelPlayCard(GetData(icon), isHideAreaIndicator: true, isOtherSystem: false, isBack: false);
    }

    private void HandleonDropPointExitEvent(PointerEventData eventData)
    {
        if (IconOn(eventData.pointerDrag) is { } icon)
            ExitShow(GetData(icon));
    }

    /// <summary>A carried card was let go: over the field it is played, unless something speaks against it.</summary>
    private void DoPlayCard(PointerEventData eventData)
    {
        if (JudgeIsCanOperationCard(eventData) && IconOn(eventData.pointerDrag) is { } icon
            && !View!.HandCardArea.IsObjectInDorpArea(icon.Transform))
        {
            var data = GetData(icon);
            var born = GetBornPos(data, eventData.position);
            if (!Refuses(data.Model, born))
            {
                ReadyToPlay(data);
                icon.Transform.KillTweens();
                PlayCard(data.Model, born);
                ProcessPlayFinished();
                _lstData.Remove(data);
                return;
            }
        }
        CancelPlayCard(null, isHideAreaIndicator: true, isOtherSystem: false, isBack: true);
    }

    private void HandleEndDrag(PointerEventData eventData)
    {
        if (IconOn(eventData.pointerDrag) is not { } icon)
            return;
        _bpCtrl.SetSelectedCardCost(0);
        if (BattleFieldController.inst is { IsBattleCompleted: true })
        {
            icon.SceneObject.Destroy();
            return;
        }

        // Even a card that was never lifted needs its place again: the drag has stopped whatever move it was in.
        if (icon.IsLifted)
            return;
        if (!icon.IsSelected)
            ProcessPlayFinished();
        View!.TakeBack(icon);
    }

    private void HandleOnPointerUp(PointerEventData eventData)
    {
        if (!BattleSetting.EnableClickPlay || IconOn(eventData.pointerPress) is not { } icon || !CanOperationCard())
            return;
        var data = GetData(icon);
        if (data.DragMe.isCanDarg)
            return;

        if (icon.IsSelected)
        {
            CancelPlayCard(data, isHideAreaIndicator: true, isOtherSystem: false, isBack: true);
            return;
        }
        _isCancelByOtherSystem = false;
        _helper.DesSelectOthers(_lstData, data);
        ReadyToPlay(data);
        icon.SelectThisOne(true);
        Grid?.ShowAreaIndiator(_bpCtrl, isShow: true, data, isBuff: false);
        HandSounds.Lift();
    }

    /// <summary>A click on the field. A card that is refused stays chosen, for another try.</summary>
    private void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left || !JudgeIsCanOperationCard(eventData)
            || _lstData.Find(data => data is { IsReadyToPlay: true, IsShown: true }) is not { } chosen)
            return;
        eventData.Use();
        var born = GetBornPos(chosen, eventData.position);
        if (Refuses(chosen.Model, born))
            return;

        var icon = chosen.CardCtrl;
        icon.Transform.KillTweens();
        icon.Transform.Position = BattleSpace.Covering(born);
        icon.deleteCardInfoTip();
        icon.IsLifted = true;
        _lstData.Remove(chosen);
        PrePlayCard(chosen, () =>
        {
            // A skill may have taken the card in that moment.
            if (_bpCtrl.HandCards.Contains(chosen.Model) && CanOperationCard())
                PlayCard(chosen.Model, born);
            ProcessPlayFinished();
        });
    }
}
