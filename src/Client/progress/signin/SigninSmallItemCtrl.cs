/*
 * Tells a short press from a long one on a small gift item. OnPointerDown starts a timer; if it
 * runs out, AwaitLongPress marks the press as long and shows the gift's description. OnPointerUp
 * stops the timer, then either closes the tip or makes the click, and resets both flags for the
 * next press.
 */
using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Progress;

/// <summary>
/// The gift of a day before the last. It has a copy of its record. Held, it tells what it is and makes no click.
/// </summary>
public sealed class SigninSmallItemCtrl : SigninBaseItemCtrl
{
    public UIRect Bg = null!, CurrentRect = null!;
    public float DurationTimeLongPress = 0.5f;

    /// <summary>Runs from the press until it has become a long one.</summary>
    private TaskHandle? _pressing;

    private bool _isClickDown, _isInLongPress;
    private AutoSizeTipBoxCtrl? _tipBox;

    /// <summary>
    /// The copy lets RefreshState compare old and new states. With a shared record, the dialog
    /// would already have changed the state and the mask would not be redrawn.
    /// </summary>
    public override void Show(SigninItemData itemData, ZrCallBackInt? itemClickCallBack) =>
        Fill(itemData with { }, itemClickCallBack, "Res_128");

    public override void RefreshState(SigninItemState itemState)
    {
        if (itemState != _currentData.ItemState)
            base.RefreshState(itemState);
    }

    public void OnPointerDown(PointerEventData eventData)
    {
        if (_isClickDown || eventData.button != PointerButton.Left)
            return;
        _isClickDown = true;
        _pressing = StartTask(AwaitLongPress());
    }

    public void OnPointerUp(PointerEventData eventData)
    {
        if (eventData.button != PointerButton.Left)
            return;
        // A release after 0.3 seconds, with the limit at 0.5, stops the timer before it sets
        // _isInLongPress, so it counts as a click.
        StopTask(_pressing);
        if (_isInLongPress)
            _tipBox.OrNull()?.OnClick();
        else
            OnClick();
        _isClickDown = _isInLongPress = false;
    }

    protected override void ShowCard(CardBaseModel card) =>
        ZrResourcesHelper.LoadTextureToRawImage(ResIcon, $"CardFaces/cs{card.FaceId}.jpg");

    protected override void ShowMask()
    {
        base.ShowMask();
        if (_currentData.ItemState == SigninItemState.HadSignin)
            return;
        // Without a sprite the mask is a plain half-black box over the background, shown only for
        // a missed day.
        Mask.Sprite = null;
        Mask.Color = new Color(0, 0, 0, 0.5f);
        Mask.Rect.Size = Bg.Size;
        Mask.SceneObject.Active = _currentData.ItemState == SigninItemState.OutOfDate;
    }

    private IEnumerator AwaitLongPress()
    {
        yield return Wait.Seconds(DurationTimeLongPress);
        // Set before the description is checked, so holding a gift that has none still makes no
        // click.
        _isInLongPress = true;
        if (string.IsNullOrEmpty(_currentData.Data.resDesc))
            yield break;
        _tipBox = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        _tipBox.Show(CurrentRect, "", _currentData.Data.resDesc, null, PosType.Left, new Vector2(20, 0));
    }
}
