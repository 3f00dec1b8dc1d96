using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>A screen on which cards are dragged from one strip to another.</summary>
public interface ICardTable
{
    Transform Transform { get; }

    /// <summary>Asked when a pull is about to take the card out of its strip. Whoever refuses it says why.</summary>
    bool MayLift(CardIconForUICtrl icon);

    void OnLifted(CardIconForUICtrl icon);

    /// <summary>Whether the card may go into the slot that it was dropped on.</summary>
    bool Takes(CardIconForUICtrl icon, SceneObject slot);

    /// <summary>
    /// The icon is in its strip again. Until a move of its own or <see cref="EndMove"/> ends, no input is wanted.
    /// </summary>
    void OnPutBack(CardIconForUICtrl icon);

    /// <summary>The dropped card changes sides.</summary>
    void Move(CorpsCardModel card);

    void EndMove();
}

/// <summary>
/// The way of a card out of its strip. The icon itself follows the pointer, and a faint copy keeps its place. When the player
/// lets go, the two change places: the copy fades where it was taken, or flies back.
/// </summary>
/// <param name="rest">Holds a copy while it fades or flies.</param>
public sealed class CardDrag(ICardTable table, Transform rest)
{
    private const string LiftSound = "BuildOut/Sounds/UI/ui_cardturn.asset";
    private const float CopyAlpha = 0.35f, ReturnSeconds = 0.2f;

    private CardIconForUICtrl? _icon, _copy;

    public static string DropSound => "BuildOut/Sounds/UI/ui_changecard.asset";

    public void Begin()
    {
        DragMe.onBeginDragEvent += HandleBeginDrag;
        DragMe.onLift += Lift;
        DropMe.OnWillDroped += OnWillDroped;
        DragMe.onEndDragEvent += HandleEndDrag;
    }

    /// <summary>A card that is still in the hand goes home at once.</summary>
    public void End()
    {
        DragMe.onBeginDragEvent -= HandleBeginDrag;
        DragMe.onLift -= Lift;
        DropMe.OnWillDroped -= OnWillDroped;
        DragMe.onEndDragEvent -= HandleEndDrag;
        if (_icon is { IsDestroyed: false })
            _icon.SceneObject.Get<DragMe>()!.isCanDragMe = false;
        CallOff();
    }

    /// <summary>Whoever drags a card has seen it, even if only its list moves.</summary>
    public void HandleBeginDrag(PointerEventData eventData)
    {
        if (eventData.pointerDrag?.Get<CardIconForUICtrl>() is not { Model.IsNew: true } icon
            || !icon.Transform.IsWithin(table.Transform))
            return;
        icon.Model.IsNew = false;
        icon.ShowNewCardTag(false);
    }

    private void Lift(DragMe drag)
    {
        if (drag.SceneObject.Get<CardIconForUICtrl>() is not { } icon || !icon.Transform.IsWithin(table.Transform))
            return;
        drag.isCanDragMe = _icon == null && table.MayLift(icon);
        if (!drag.isCanDragMe)
            return;

        _icon = icon;
        icon.isCanBeClick = false;
        icon.SceneObject.Get<CardCircleCtrl>()?.Enabled = false;

        _copy = icon.SceneObject.Copy(icon.Transform.Parent).Get<CardIconForUICtrl>()!;
        _copy.SceneObject.Get<DragMe>()!.Remove();
        _copy.SceneObject.GetOrAdd<IgnoreRaycast>();
        _copy.SceneObject.GetOrAdd<AlphaGroup>().Alpha = CopyAlpha;
        _copy.SceneObject.Child("content/Effect")!.Active = false;

        icon.SetCardSelfLockReason(false, "", CardLockType.Limited);
        icon.ShowCardCount(-1);
        icon.Transform.LocalRotation = Quaternion.Identity;
        AudioManager.PlayClip(LiftSound);
        table.OnLifted(icon);
    }

    public void OnWillDroped(SceneObject dragged, SceneObject slot)
    {
        if (_icon.OrNull() is not { } icon || icon.SceneObject != dragged || !table.Takes(icon, slot))
            return;
        PutBack(icon).ShowDestroyEffect(null);
        AudioManager.PlayClip(DropSound);
        table.Move(icon.CorpsCardModel!);
    }

    public void HandleEndDrag(PointerEventData eventData)
    {
        if (_icon is not { IsDestroyed: false } icon)
        {
            CallOff();
            return;
        }

        var copy = PutBack(icon);
        copy.Transform.TweenLocalPosition(rest.PointToLocal(icon.Transform.Position), ReturnSeconds).OnComplete(() =>
        {
            copy.SceneObject.Destroy();
            table.EndMove();
        });
    }

    /// <summary>For a drag whose end is not heard of, or whose icon a redraw has taken away.</summary>
    private void CallOff()
    {
        if (_icon is not { } icon || rest == null)
            return;
        (icon.IsDestroyed ? _copy : PutBack(icon)).OrNull()?.SceneObject.Destroy();
        _icon = null;
        _copy = null;
        table.EndMove();
    }

    /// <summary>Returns the copy, which now lies where the icon was.</summary>
    private CardIconForUICtrl PutBack(CardIconForUICtrl icon)
    {
        var copy = _copy!;
        copy.Transform.SetParent(rest);
        copy.Transform.Position = icon.Transform.Position;
        copy.Transform.LocalRotation = Quaternion.Identity;
        copy.SceneObject.Get<AlphaGroup>()!.Alpha = 1;

        icon.SceneObject.Get<DragMe>()!.backToLocalPosition();
        icon.SceneObject.Get<CardCircleCtrl>()?.Enabled = true;
        _icon = null;
        _copy = null;
        icon.isCanBeClick = true;
        CardIconBaseCtrl.LetGoAt = Mouse.Position;
        table.OnPutBack(icon);
        return copy;
    }
}
