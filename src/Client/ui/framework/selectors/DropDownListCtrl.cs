namespace Arvenhold.Client.UI;

/// <summary>A button that shows the current choice and unfolds the list of all. It can be locked, to be read only.</summary>
public sealed class DropDownListCtrl : Component, IOverlay
{
    private const int MostRowsInView = 8;
    private const float FoldSeconds = 0.5f;
    private const float GapToList = 10;

    public DropDownListItemCtrl DropDownBtn = null!;
    public UIRect bgRect = null!, showMask = null!, ScrollRectTrans = null!;
    public ScrollRectCtrl scrollRectCtrl = null!;
    public Transform itemContainer = null!;

    /// <summary>Covers the screen while the list is open, so that a click elsewhere closes it.</summary>
    public UIRect clickMask = null!;

    public bool IsUp;
    public Vector2 ItemSise = new(160, 60);

    private readonly List<DropDownListItemCtrl> _itemList = [];
    private List<DropDownListItemData> _itemDataList = [];
    private ZrCallBackobject? _itemClickCallBack;
    private int _currentSelectItemIndex;
    private float _bgMAXHeight;
    private bool _isShow;
    private Tween? _currentTweener;
    private string? _cantClickTip;

    public delegate void CallBackItemSelect(DropDownListItemData data, int idx);

    public bool CanClick { get; private set; } = true;

    public bool IsOpen => _isShow && IsActiveAndEnabled;

    /// <summary>Replaces any earlier rows. An index outside the rows leaves the button empty.</summary>
    /// <param name="itemClickCallBack">Gets the chosen index, as a boxed int.</param>
    public void InitDropDownList(List<DropDownListItemData> itemData, int currentIdx, ZrCallBackobject? itemClickCallBack)
    {
        _itemDataList = [.. itemData];
        _itemClickCallBack = itemClickCallBack;
        UpdateCurrentSelectItem(currentIdx);
        initItemList();

        var grid = scrollRectCtrl.gridlayoutGroup = itemContainer.SceneObject.Get<GridLayout>()!;
        grid.CellSize = ItemSise;
        _bgMAXHeight = (ItemSise.Y + grid.Spacing.Y) * Math.Min(MostRowsInView, itemData.Count) + grid.Padding.Top;
        ScrollRectTrans.Size = new Vector2(DropDownBtn.RectTrans.Width, _bgMAXHeight);
        bgRect.Height = _bgMAXHeight;

        scrollRectCtrl.Content = grid.Rect;
        scrollRectCtrl.SetConnectSizeDelta();

        showMask.Pivot = new Vector2(0.5f, IsUp ? 0 : 1);
        showMask.AnchoredPosition = new Vector2(0, (ItemSise.Y / 2 + GapToList) * (IsUp ? 1 : -1));
        showMask.Size = new Vector2(DropDownBtn.RectTrans.Width, 0);
        _currentTweener?.Kill();
        _isShow = clickMask.SceneObject.Active = scrollRectCtrl.SceneObject.Active = false;
    }

    /// <summary>Opens or closes the list, locked or not.</summary>
    public void OnClickBtnDropDown()
    {
        _isShow = clickMask.SceneObject.Active = !_isShow;
        if (_isShow)
            popupItemList();
        else
            hideItemList();
    }

    public void GoBack() => OnClickBtnDropDown();

    /// <summary>Chooses a row without telling the owner.</summary>
    public void UpdateCurrentSelectItem(int idx)
    {
        _currentSelectItemIndex = idx;
        DropDownBtn.Refresh(_itemDataList.ElementAtOrDefault(idx) ?? new DropDownListItemData(""));
    }

    /// <summary>Shows new data on a row and on the button: for the current row, after it was edited.</summary>
    public void RefreshDropDownList(DropDownListItemData data, int idx)
    {
        if (idx < 0 || idx >= _itemList.Count)
            return;
        _itemList[idx].Refresh(_itemDataList[idx] = data);
        DropDownBtn.Refresh(data);
    }

    public void SetCanClick(bool canClick) => CanClick = canClick;

    /// <summary>What a click on a row answers while the list is locked.</summary>
    public void SetCantClickTip(string? tip) => _cantClickTip = tip;

    private void initItemList()
    {
        _itemList.ForEach(row => row.SceneObject.DestroyNow());
        _itemList.Clear();
        foreach (var (idx, data) in _itemDataList.Index())
        {
            _itemList.Add(DropDownListItemCtrl.ShowItem(itemContainer));
            _itemList[idx].InitItem(idx, data, ItemClickCallBack, itemNotSelectCallBack);
        }
    }

    private void popupItemList()
    {
        MarkCurrentRow();
        scrollRectCtrl.SceneObject.Active = true;
        Fold(_bgMAXHeight);

        // Twice the screen covers all of it from wherever the list stands or slides to.
        clickMask.SizeDelta = 2 * Screen.Size / Vector2.Min(ScaleOnScreen(), Vector2.One);
    }

    private void hideItemList() => Fold(0).OnComplete(() => scrollRectCtrl.SceneObject.Active = false);

    private Vector2 ScaleOnScreen() =>
        Vector2.Max(DropDownBtn.RectTrans.ScreenBounds().Size / DropDownBtn.RectTrans.Size, new Vector2(0.1f));

    private Tween Fold(float height)
    {
        _currentTweener?.Kill();
        return _currentTweener = showMask.TweenSizeDelta(showMask.SizeDelta.WithY(height), FoldSeconds).Unscaled();
    }

    private void MarkCurrentRow()
    {
        _itemList.ForEach(row => row.SetItemNotSelect());
        _itemList.ElementAtOrDefault(_currentSelectItemIndex)?.SetItemSelect();
    }

    private void ItemClickCallBack(DropDownListItemData data, int idx)
    {
        // The rows can still be hit while the list folds, and a double click must not open it again.
        if (!_isShow)
            return;
        if (!CanClick)
        {
            if (!string.IsNullOrEmpty(_cantClickTip))
                AlertManager.ShowMini(_cantClickTip);
            return;
        }

        UpdateCurrentSelectItem(idx);
        MarkCurrentRow();
        OnClickBtnDropDown();
        _itemClickCallBack?.Invoke(idx);
    }

    private void itemNotSelectCallBack(int idx) => _itemList[idx].itemBgImage.Color = Color.White;
}
