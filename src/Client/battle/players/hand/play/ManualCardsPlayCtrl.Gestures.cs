namespace BattleLogic;

// The two ways to play: pulling a card out onto the field, or a click on the card and one on the field.
public sealed partial class ManualCardsPlayCtrl
{
    private const float CarriedScale = 0.3f, LeaveSeconds = 0.2f;

    /// <summary>A press that ends this near to where it began was meant as a click.</summary>
    private const float Slip = 32;

    /// <summary>The card that the pointer raised last, and the one that the present pull will bring out.</summary>
    private CardIconForBattleCtrl? _curEnterData, _curDragData;

    /// <summary>A drag is under way that has not lifted a card yet.</summary>
    private bool _isPulling;
    private bool _wasChosenAtPress;
    private int _upCount;

    /// <summary>How the lifted card looks at present.</summary>
    private (bool IsOverField, bool HasFigure) _carried;

    private static bool IsSteep(Vector2 move) =>
        move.Y > 0 && move.Y >= Math.Abs(move.X) * MathF.Tan(HandSwitches.DragAngle * Maths.DegreesToRadians);

    private void OnCardTweening(CardIconForBattleCtrl cardCtrl, bool isTweening)
    {
        if (isTweening)
            _curEnterData = cardCtrl;
    }

    private void HandleBeginDrag(PointerEventData eventData)
    {
        if (IconOn(eventData.pointerDrag) is not { } icon)
            return;

        // Until it is pulled upward the card stays put, and the pointer may slide on to its neighbours.
        var handle = icon.SceneObject.Get<DragMe>()!;
        handle.isCanDragMe = false;
        handle.ClearIgnoreRayCast();
        _wasChosenAtPress = icon.IsSelected;
        CancelPlayCard();
        _isPulling = CanOperationCard();
        _upCount = 0;
        _curDragData = icon;
        _curEnterData = icon;
    }

    private void HandleInDrag(PointerEventData eventData)
    {
        if (!_isPulling || IconOn(eventData.pointerDrag) is not { } icon)
            return;

        // The card is settled before the first steep move, as a quick one may already be over a neighbour when it is seen.
        _upCount = IsSteep(eventData.delta) ? _upCount + 1 : 0;
        if (_upCount >= Math.Max(HandSwitches.DragOffectFrameCount, 1) || !IsInHandArea(eventData.position))
            Lift(icon);
        else if (_upCount == 0)
            _curDragData = _curEnterData;
    }

    private void Lift(CardIconForBattleCtrl icon)
    {
        _isPulling = false;
        foreach (var other in View!.HandCardObjs)
        {
            other.ShowBigOne(false);
            other.DeselectedTween(throwEvent: false);
        }
        View.ExchangeCardPos(_bpCtrl, icon, _curDragData.OrNull() ?? icon);

        var handle = icon.SceneObject.Get<DragMe>()!;
        handle.isCanDragMe = icon.IsLifted = true;
        handle.AddIgnoreRayCast();
        icon.Transform.KillTweens();
        ShowCarried(Hold(icon), isOverField: false);
    }

    /// <summary>Over the field a card shrinks and leans, and fades while a figure stands in for it.</summary>
    private void ShowCarried(ManuaCardData held, bool isOverField)
    {
        _carried = (isOverField, _helper.HasPreArmy);
        var icon = held.CardCtrl;
        icon.ScaleTo(isOverField ? CarriedScale : BattlePlayerView.HandScale, LeaveSeconds / 2);
        icon.CloseToGround(isOverField, null, LeaveSeconds);
        if (_carried.HasFigure)
            ZrAnimFade.ShowFadeOut(icon.SceneObject, duration: LeaveSeconds);
        else
            ZrAnimFade.ShowFadeIn(icon.SceneObject, duration: LeaveSeconds);
    }

    private void HandleEndDrag(PointerEventData eventData)
    {
        if (IconOn(eventData.pointerDrag) is not { } icon)
            return;

        bool isSlip = Vector2.Distance(eventData.position, eventData.pressPosition) < Slip;
        bool isOnField = !isSlip && !IsInHandArea(eventData.position);
        if (_held is { CardCtrl.IsLifted: true } held && isOnField && CanOperationCard() && DoPlayCard(held, eventData.position))
            return;

        // Even a card that was never lifted needs its place again: the drag has stopped whatever move it was in.
        CancelPlayCard();
        View?.TakeBack(icon);
        if (isSlip && !_wasChosenAtPress)
            ReadyToPlay(icon);
    }

    private void HandleOnPointerUp(PointerEventData eventData)
    {
        if (eventData.dragging || IconOn(eventData.pointerPress) is not { } icon)
            return;
        if (!BattleSetting.EnableClickPlay && CanOperationCard() && Refuses(icon.Model!))
            HandSounds.Refuse();
        else if (icon.IsSelected)
            CancelPlayCard();
        else
            ReadyToPlay(icon);
    }

    private void ReadyToPlay(CardIconForBattleCtrl icon)
    {
        if (!BattleSetting.EnableClickPlay || !CanOperationCard())
            return;
        CancelPlayCard();
        icon.SelectThisOne(true);
        Hold(icon).IsReadyToPlay = true;
    }

    /// <summary>A click on the field. A card that is refused stays chosen, for another try.</summary>
    private void OnPointerClick(PointerEventData eventData)
    {
        if (_held is not { IsReadyToPlay: true } chosen || eventData.button != PointerButton.Left || !CanOperationCard())
            return;
        eventData.Use();
        DoPlayCard(chosen, eventData.position);
    }
}
