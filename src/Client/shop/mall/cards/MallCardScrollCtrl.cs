/*
 * Keeps one slot per item in a grid, while the user's two callbacks fill the slots. Init stores
 * the callbacks, works out how many slots to fill at first and calls CreateItem, which brings the
 * number of slots to the item count and fills the first ones. Each scroll then reports the new
 * first row and the one before it, so that the user can move contents between slots and
 * ItemHideContainer.
 */
namespace Arvenhold.Client.Shop;

/// <summary>A grid with a slot for every item, of which only those near the view are filled. Its user does the filling.</summary>
public sealed class MallCardScrollCtrl : Component
{
    private const int ExtraRow = 2;

    public ScrollRectCtrl ScrollCtrl = null!;
    public GridLayout ItemContainer = null!;
    public UIRect ShowAreaSize = null!;

    /// <summary>Where contents wait, and where slots do, that are not needed just now.</summary>
    public SceneObject ItemHideContainer = null!, ItemParentHideContainer = null!;

    private readonly List<SceneObject> _slots = [];
    /// <summary>
    /// Starts at the value that a scroll event computes for the top of the list.
    /// </summary>
    private int _itemCount, _initShowItemCount, _lastIdx = -ExtraRow;
    private string _itemPath = "";
    private CreateShowItemCallBack? _createShowItemCallBack;
    private ItemScrollCallBack? _scrollItemCallBack;

    public delegate void CreateShowItemCallBack(SceneObject parent, SceneObject hideParent, int idx);

    /// <param name="idx">The first row to fill, which may lie above the list.</param>
    public delegate void ItemScrollCallBack(
        List<SceneObject> parentList, SceneObject hideParent, int idx, int lastIdx, int initItemCount, int columnCount);

    /// <param name="itemPath">The template of an empty slot.</param>
    public void Init(
        int itemCount, string itemPath, CreateShowItemCallBack createShowItemCallBack, ItemScrollCallBack scrollItemCallBack)
    {
        _itemCount = itemCount;
        _itemPath = itemPath;
        _createShowItemCallBack = createShowItemCallBack;
        _scrollItemCallBack = scrollItemCallBack;
        // A part of a row counts as a whole one: a view 900 high with cells of 400 has 3 rows, and
        // with 4 columns 4 * (3 + 2) = 20 slots are filled, or 12 if there are only 12 items.
        int rows = (int)MathF.Ceiling(ShowAreaSize.Height / ItemContainer.CellSize.Y);
        _initShowItemCount = Math.Min(itemCount, ItemContainer.ConstraintCount * (rows + ExtraRow));
        CreateItem();
    }

    public void CreateItem()
    {
        while (_slots.Count < _itemCount)
        {
            var slot = ItemParentHideContainer.Transform.Children.FirstOrDefault()?.SceneObject
                ?? LogicUtils.AddSceneObjectChild(ItemParentHideContainer, _itemPath + ".prefab")!;
            // Moving the slot out of the hidden container also keeps the next pass from finding
            // the same one again.
            slot.Transform.SetParent(ItemContainer.Transform, keepWorldPlacement: false);
            _slots.Add(slot);
        }
        foreach (var spare in _slots.Skip(_itemCount))
            spare.Transform.SetParent(ItemParentHideContainer.Transform, keepWorldPlacement: false);
        // The spare slots must have been moved before this, as the list is the only way to reach
        // them here. The loop above ensures that the count is not negative.
        _slots.RemoveRange(_itemCount, _slots.Count - _itemCount);

        ScrollCtrl.SetConnectSizeDelta();
        for (int i = 0; i < _initShowItemCount; i++)
            _createShowItemCallBack?.Invoke(_slots[i], ItemHideContainer, i);
    }

    public void OnScorllRectValueChange(Vector2 value)
    {
        if (_slots.Count == 0)
            return;
        float hiddenHeight = ItemContainer.Rect.Height - ShowAreaSize.Height;
        // Y is 1 at the top and 0 at the bottom. With 1000 hidden, cells of 400 and Y at 0.25, 750
        // / 400 gives row 1, less 2 is -1; the callback has to pass over rows below zero.
        int first = (int)MathF.Floor((1 - value.Y) * hiddenHeight / ItemContainer.CellSize.Y) - ExtraRow;
        _scrollItemCallBack?.Invoke(
            _slots, ItemHideContainer, first, _lastIdx, _initShowItemCount, ItemContainer.ConstraintCount);
        _lastIdx = first;
    }
}
