using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

// A card's way from one strip to the other. The icon itself follows the pointer, and a faint copy keeps its place.
public partial class TeamEditCtrl
{
    private const string LiftSound = "BuildOut/Sounds/UI/ui_cardturn.asset", DropSound = "BuildOut/Sounds/UI/ui_changecard.asset";
    private const float PlaceholderAlpha = 0.35f, ReturnSeconds = 0.2f;

    public SceneObject DropAreaForCorps = null!, DropAreaForHead = null!;
    public SceneObject OperationPinter = null!, UpPinter = null!, DownPinter = null!;
    public Text OperationName = null!;

    /// <summary>Holds a card while it fades or flies back.</summary>
    public Transform CardStop = null!;

    /// <summary>Takes all input while a move plays.</summary>
    public SceneObject goMask = null!;

    private CardIconForUICtrl? _lifted, _placeholder;

    /// <summary>A card is in the hand, or its move still plays. There is one move at a time.</summary>
    public bool InCardChanging { get; private set; }

    public void EndMove() => InCardChanging = goMask.Active = false;

    private bool IsInStack(CardIconForUICtrl icon) => StackCards?.Contains(icon.CorpsCardModel!) == true;

    private bool IsInDeck(CardIconForUICtrl icon) => CorpsCards?.Contains(icon.CorpsCardModel!) == true;

    private void HandleBeginDrag(PointerEventData eventData)
    {
        if (eventData.pointerDrag?.Get<CardIconForUICtrl>() is not { } icon || !icon.Transform.IsWithin(Transform))
            return;
        var drag = icon.SceneObject.Get<DragMe>()!;
        drag.isCanDragMe = IsLoaded && !InCardChanging && drag.IsLiftedBy(eventData.delta) && MayLift(icon);
        if (drag.isCanDragMe)
            Lift(icon);
    }

    /// <summary>A guide that asks for this very drag gets it, whatever the deck says.</summary>
    private bool MayLift(CardIconForUICtrl icon) => IsInStack(icon) ? Admits(icon.CorpsCardModel!) || _isHadGuide : IsInDeck(icon);

    private static bool Admits(CorpsCardModel entry) =>
        Corps.CanAddToCardInCorp(entry, (_, reason, _) => AlertManager.ShowMini(reason));

    private void Lift(CardIconForUICtrl icon)
    {
        (_lifted, InCardChanging, icon.isCanBeClick, icon.Model!.IsNew) = (icon, true, false, false);
        icon.ShowNewCardTag(false);
        icon.SceneObject.Get<CardCircleCtrl>()?.Enabled = false;

        _placeholder = icon.SceneObject.Copy(icon.Transform.Parent).Get<CardIconForUICtrl>()!;
        _placeholder.SceneObject.Get<DragMe>()!.Remove();
        _placeholder.SceneObject.GetOrAdd<IgnoreRaycast>();
        _placeholder.SceneObject.GetOrAdd<AlphaGroup>().Alpha = PlaceholderAlpha;
        _placeholder.SceneObject.Child("content/Effect")!.Active = false;

        icon.SetCardSelfLockReason(false, "", CardLockType.Limited);
        icon.ShowCardCount(-1);
        icon.Transform.LocalRotation = Quaternion.Identity;
        ShowOperationPinter(isUp: IsInStack(icon));
        AudioManager.PlayClip(LiftSound);
    }

    private void ShowOperationPinter(bool isUp)
    {
        InfoForCardAssistant.Active = TipsInfo.Active = false;
        OperationName.SetText(isUp ? LangDicTeamEdit.addToCorps : LangDicTeamEdit.removeToCorps);
        (UpPinter.Active, DownPinter.Active) = (isUp, !isUp);
        OperationPinter.Active = DropAreaForCorps.Active = DropAreaForHead.Active = true;
    }

    private void OnWillDroped(SceneObject receivingObj, SceneObject dropObj)
    {
        if (_lifted.OrNull() is not { } icon || icon.SceneObject != receivingObj)
            return;
        var (entry, isFromStack) = (icon.CorpsCardModel!, IsInStack(icon));
        if (dropObj != (isFromStack ? DropAreaForCorps : DropAreaForHead) || (isFromStack && !Admits(entry)))
            return;

        PutIconBack(icon).ShowDestroyEffect(null);
        AudioManager.PlayClip(DropSound);
        if (!isFromStack)
            RemoveFromCorps(entry);
        else if (_replaceDotHaveCard != null)
            RemoveFromCorpsForDotHave(_replaceDotHaveCard, entry);
        else
            AddToCorps(entry);
    }

    /// <summary>A card that no strip has taken flies back to its place.</summary>
    private void HandleEndDrag(PointerEventData eventData)
    {
        if (_lifted is not { } icon)
            return;
        if (icon.IsDestroyed)
        {
            CancelDrag();
            return;
        }

        var copy = PutIconBack(icon);
        copy.Transform.TweenLocalPosition(CardStop.PointToLocal(icon.Transform.Position), ReturnSeconds).OnComplete(() =>
        {
            copy.SceneObject.Destroy();
            EndMove();
        });
    }

    /// <summary>For a drag whose end the editor will not hear of, or whose icon a redraw has taken away.</summary>
    private void CancelDrag()
    {
        if (_lifted is not { } icon || goMask == null)
            return;
        if (!icon.IsDestroyed)
            icon.SceneObject.Get<DragMe>()!.isCanDragMe = false;
        (icon.IsDestroyed ? _placeholder : PutIconBack(icon)).OrNull()?.SceneObject.Destroy();
        _lifted = null;
        HideDragHints();
        EndMove();
    }

    /// <summary>The icon and its copy change places. Returns the copy, which now lies where the player let go.</summary>
    private CardIconForUICtrl PutIconBack(CardIconForUICtrl icon)
    {
        var copy = _placeholder!;
        copy.Transform.SetParent(CardStop);
        (copy.Transform.Position, copy.Transform.LocalRotation) = (icon.Transform.Position, Quaternion.Identity);
        copy.SceneObject.Get<AlphaGroup>()!.Alpha = 1;

        icon.SceneObject.Get<DragMe>()!.backToLocalPosition();
        icon.SceneObject.Get<CardCircleCtrl>()?.Enabled = true;
        if (IsInStack(icon))
            icon.SetCanAddToCurCorpsState();
        else
            icon.ShowCardCount(icon.CorpsCardModel!.Count);

        (_lifted, _placeholder, icon.isCanBeClick, goMask.Active) = (null, null, true, true);
        HideDragHints();
        return copy;
    }

    private void HideDragHints()
    {
        OperationPinter.Active = DropAreaForCorps.Active = DropAreaForHead.Active = false;
        (InfoForCardAssistant.Active, TipsInfo.Active) = (InCardAssitanting, MissingCards > 0 && !InCardAssitanting);
    }
}
