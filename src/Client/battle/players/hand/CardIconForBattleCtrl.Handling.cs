using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;

namespace BattleLogic;

// What the pointer does to a card: it rises, shows a large copy, is chosen, and leans toward the field.
public sealed partial class CardIconForBattleCtrl : IPointerEnterHandler, IPointerExitHandler,
    IPointerUpHandler, IPointerClickHandler, IBeginDragHandler, IHitFilter
{
    private const float HoverRise = 10, SelectedRise = 50, RiseSeconds = 0.3f;
    private const float CopyHeight = 200;

    /// <summary>The hand's moves of this icon. Each new one ends the last of its kind.</summary>
    public Tween? MoveTweener, RotateTweener, ScaleTweener;

    private CardIconForBattleCtrl? _cloneObj;
    private Vector3 _centerCircle;
    private bool _isSelectingThisCard;

    public delegate void OnTweening(CardIconForBattleCtrl cardCtrl, bool isTweening);

    public delegate void OnSelectedCard(SceneObject go, bool isSelect);

    /// <summary>The pointer has raised or lowered a card of the hand.</summary>
    public static event OnTweening? onTweening;

    /// <summary>A card is to be chosen, or let go. Every icon hears it, and the one that is meant obeys.</summary>
    public static event OnSelectedCard? onSelectedCard;

    /// <summary>Clicks choose and let go of the card in turn.</summary>
    public event OnSelectedCard? OnClickCard;

    /// <summary>Raised out of its slot.</summary>
    public bool IsTweening { get; private set; }

    /// <summary>Chosen, to be played by a click on the field.</summary>
    public bool IsSelected { get; private set; }

    /// <summary>Carried by the pointer: the hand leaves it alone.</summary>
    public bool IsLifted { get; set; }

    /// <summary>Off while the card flies in or out.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Its slot, or further out while it is raised.</summary>
    public Vector3 RestingPos =>
        OriginPos + (OriginPos - _centerCircle).Normalized * (IsSelected ? SelectedRise : IsTweening ? HoverRise : 0);

    private static bool IsFighting => BattleFieldController.inst is { IsFighting: true };

    public void SetDragLocalPositionAndRotation(Vector3 pos, Vector3 centerfCircle)
    {
        OriginPos = pos;
        _centerCircle = centerfCircle;
        if (_cloneObj is { SceneObject.Active: true })
            ShowBigOne(true);
    }

    public void SelectedTween(bool throwEvent) => Raise(true, throwEvent);

    public void DeselectedTween(bool throwEvent) => Raise(false, throwEvent);

    /// <summary>Needs the setting for playing by clicks.</summary>
    public void SelectThisOne(bool isSelect)
    {
        if (BattleSetting.EnableClickPlay)
            DesSelectThisOne(isSelect);
    }

    /// <summary>Also lets go of a card that was chosen before that setting was turned off.</summary>
    public void DesSelectThisOne(bool isSelect) =>
        Listeners.Each(
            onSelectedCard, (SceneObject, isSelect), static (listener, choice) => listener(choice.SceneObject, choice.isSelect));

    /// <summary>The large copy above the hand, with the card's skills beside it. It stands in for the icon meanwhile.</summary>
    public void ShowBigOne(bool isShow)
    {
        bool wasShown = _cloneObj is { SceneObject.Active: true };
        if (!isShow)
        {
            _cloneObj?.SceneObject.Active = false;
            if (wasShown)
                ZrAnimFade.ShowFadeIn(SceneObject, duration: 0);
            return;
        }

        var copy = _cloneObj ??= MakeCopy();
        copy.SceneObject.Active = true;
        copy.Transform.LocalPosition =
            (SelectTweenMode == SelectTweenMode.MoveY ? OriginPos : Transform.LocalPosition).WithY(CopyHeight);
        copy.deleteCardInfoTip();
        copy.ShowCardInfoTipInBattle(AnchorPoint.Left);
        if (wasShown)
            return;
        ZrAnimFade.ShowFadeOut(SceneObject, duration: 0);
        ZrAnimFade.ShowFadeOut(copy.SceneObject, duration: 0);
        ZrAnimFade.ShowFadeIn(copy.SceneObject, duration: 0.2f, ease: Ease.OutExpo);
    }

    /// <summary>Leans the card toward the field, or stands it up again.</summary>
    public void CloseToGround(bool isClose, ZrCallBackVoid? callBack, float duration)
    {
        RotateTweener?.Kill();
        RotateTweener = Transform.TweenLocalRotation(LeaningTo(isClose), duration).Unscaled()
            .OnComplete(() => callBack?.Invoke());
    }

    public void CloseToGroundImmediate(bool isClose, ZrCallBackVoid? callBack)
    {
        RotateTweener?.Kill();
        Transform.LocalEulerAngles = LeaningTo(isClose);
        callBack?.Invoke();
    }

    public void ScaleTo(float scale, float duration)
    {
        ScaleTweener?.Kill();
        ScaleTweener = Transform.TweenScale(scale, duration).Unscaled();
    }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => CatchesPointer;

    public void OnPointerEnter(PointerEventData eventData)
    {
        if (!showInfo || BattleFieldController.inst == null)
            return;
        if (!IsFighting)
        {
            ShowCardInfoTipInBattle(AnchorPoint.Top);
            return;
        }

        // Of all presses, only one that slides along the hand raises the cards that it passes.
        if (IsSelected || (eventData.pointerDrag != null && eventData.pointerDrag.Get<DragMe>() is not { isCanDragMe: false }))
            return;
        SelectedTween(throwEvent: true);
        ShowBigOne(true);
    }

    public void OnPointerExit(PointerEventData eventData)
    {
        deleteCardInfoTip();

        // A press lets the pointer through the card, which has not left it for that.
        if (eventData.pointerPress == SceneObject && !eventData.dragging && SceneObject.Get<IgnoreRaycast>() != null)
            return;
        ShowBigOne(false);
        if (IsTweening && !IsSelected)
            DeselectedTween(throwEvent: true);
    }

    public void OnPointerUp(PointerEventData eventData) => PutDown();

    public void OnBeginDrag(PointerEventData eventData) => PutDown();

    public void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.button == PointerButton.Left)
            OnClickCard?.Invoke(SceneObject, _isSelectingThisCard = !_isSelectingThisCard);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        onSelectedCard += OnSelectedCardEventHandle;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        onSelectedCard -= OnSelectedCardEventHandle;
        _cloneObj.OrNull()?.SceneObject.Destroy();
        _cloneObj = null;
    }

    private static Vector3 LeaningTo(bool isClose) => new(isClose ? 45 : 0, 0, 0);

    private void OnSelectedCardEventHandle(SceneObject go, bool isSelect)
    {
        if (go != SceneObject || isSelect == IsSelected || !IsFighting)
            return;
        IsSelected = IsTweening = isSelect;
        ShowBigOne(false);
        MoveToRest();
    }

    private void ResetHandling()
    {
        IsTweening = IsSelected = IsLifted = _isSelectingThisCard = false;
        OnClickCard = null;
    }

    private void PutDown()
    {
        ShowBigOne(false);
        deleteCardInfoTip();
        if (!IsSelected)
            DeselectedTween(throwEvent: false);
    }

    private void Raise(bool isUp, bool throwEvent)
    {
        if (throwEvent)
            Listeners.Each(onTweening, (this, isUp), static (listener, change) => listener(change.Item1, change.isUp));
        if (IsTweening == isUp)
            return;
        IsTweening = isUp;
        MoveToRest();
    }

    private void MoveToRest()
    {
        if (IsLifted || SelectTweenMode != SelectTweenMode.MoveY)
            return;
        MoveTweener?.Kill();
        MoveTweener = Transform.TweenLocalPosition(RestingPos, RiseSeconds).WithEase(Ease.OutCubic).Unscaled();
    }

    private CardIconForBattleCtrl MakeCopy()
    {
        var copy = Show(_model!, Transform.Parent!.Parent!, 1, PlayerCtrl);
        copy.CatchesPointer = copy.SceneObject.Active = false;
        copy.SetSelectHalo(_selectedHalo.SceneObject.Active);
        copy.SetCardGray(IsGray);
        copy.SetBandCardState(_goBanCard.Active);
        return copy;
    }
}
