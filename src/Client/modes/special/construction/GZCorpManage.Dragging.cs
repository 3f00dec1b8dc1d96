/*
 * Turns an upward drag of an offered card into a pick. HandleBeginDrag marks the icon as lifted
 * and leaves a faint copy in its strip; OnWillDroped then fades the copy and passes the card to
 * AddToCorps, while HandleEndDrag restores an icon that was not dropped. _lifted and _goCardItem
 * are set and cleared together, and a lifted icon bars a second pick. The handlers hang on static
 * events, so they are attached only while the screen is enabled.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

// A pick is a drag upward, out of the offer and onto the deck. Any other drag scrolls its strip.
public sealed partial class GZCorpManage
{
    private const float PlaceholderAlpha = 0.35f;

    public SceneObject DropArea = null!, OperationPinter = null!;

    /// <summary>Holds a picked card's copy while it fades.</summary>
    public Transform CardStop = null!;

    /// <summary>The icon in the hand, and the faint copy that keeps its place.</summary>
    private CardIconForUICtrl? _lifted, _goCardItem;

    protected override void OnEnabled()
    {
        Touches.MultiTouch = false;
        DragMe.onBeginDragEvent += HandleBeginDrag;
        DragMe.onEndDragEvent += HandleEndDrag;
        DropMe.OnWillDroped += OnWillDroped;
        CardIconBaseCtrl.OnClick += OnCardClick;
    }

    protected override void OnDisabled()
    {
        Touches.MultiTouch = true;
        DragMe.onBeginDragEvent -= HandleBeginDrag;
        DragMe.onEndDragEvent -= HandleEndDrag;
        DropMe.OnWillDroped -= OnWillDroped;
        CardIconBaseCtrl.OnClick -= OnCardClick;
    }

    private void HandleBeginDrag(PointerEventData eventData)
    {
        if (eventData.pointerDrag?.Get<DragMe>() is not { } drag)
            return;
        var icon = drag.SceneObject.Get<CardIconForUICtrl>();
        // Decided anew for each drag: refused while the mask is up, while another card is lifted,
        // and for a card that is not on offer.
        drag.isCanDragMe = !goMask.Active && _lifted == null && IsOnOffer(icon) && drag.IsLiftedBy(eventData.delta);
        if (!drag.isCanDragMe)
            return;

        (_lifted, icon!.isCanBeClick, icon.SceneObject.Get<CardCircleCtrl>()!.Enabled) = (icon, false, false);
        var copy = icon.SceneObject.Copy(icon.Transform.Parent);
        // Without its own DragMe the placeholder cannot itself be picked up.
        copy.Get<DragMe>()!.Remove();
        copy.GetOrAdd<IgnoreRaycast>();
        copy.GetOrAdd<AlphaGroup>().Alpha = PlaceholderAlpha;
        _goCardItem = copy.Get<CardIconForUICtrl>();

        icon.ShowCardCount(-1);
        icon.Transform.LocalRotation = Quaternion.Identity;
        ShowOperationPinter(true);
        RankedAssets.PlaySound("ui_cardturn");
    }

    private void OnWillDroped(SceneObject receivingObj, SceneObject dropObj)
    {
        // Whatever its name suggests, the first argument must be the lifted icon; a drop of
        // anything else is ignored.
        if (_lifted.OrNull() is not { } icon || icon.SceneObject != receivingObj)
            return;

        var copy = _goCardItem!;
        // The copy leaves the strip before AddToCorps removes the card there. Both fields are
        // cleared before this method ends, so a later HandleEndDrag does not destroy the copy
        // while it fades.
        copy.Transform.SetParent(CardStop);
        (copy.Transform.Position, copy.Transform.LocalRotation) = (icon.Transform.Position, Quaternion.Identity);
        copy.SceneObject.Get<AlphaGroup>()!.Alpha = 1;
        copy.ShowDestroyEffect(null);
        icon.SceneObject.Get<DragMe>()!.backToLocalPosition();
        (_lifted, _goCardItem) = (null, null);
        ShowOperationPinter(false);
        RankedAssets.PlaySound("ui_changecard");
        AddToCorps(icon.CorpsCardModel!);
    }

    private void HandleEndDrag(PointerEventData eventData)
    {
        if (_lifted.OrNull() is { } icon)
        {
            (icon.isCanBeClick, icon.SceneObject.Get<CardCircleCtrl>()!.Enabled) = (true, true);
            // The count was hidden when the card was lifted, so it is read back from the model.
            icon.ShowCardCount(icon.CorpsCardModel!.Count);
        }
        _goCardItem.OrNull()?.SceneObject.Destroy();
        (_lifted, _goCardItem) = (null, null);
        ShowOperationPinter(false);
    }

    private void ShowOperationPinter(bool isShown) =>
        (OperationPinter.Active, DropArea.Active, TipsInfo.Active) = (isShown, isShown, !isShown);
}
