namespace Arvenhold.Client.Social;

/// <summary>Names in a share box, of which one can be chosen. For scripts only.</summary>
public sealed class ShareBoxFriendList : Component
{
    public Transform itemContainer = null!;
    public string[] testFriendItemString = [];

    private readonly List<DropDownListItemCtrl> _rows = [];

    /// <summary>-1 before the first choice.</summary>
    public int currentSelectItemIndex { get; private set; } = -1;

    public void ClearAllSelect() => _rows.ElementAtOrDefault(currentSelectItemIndex)?.SetItemNotSelect();

    protected override void OnStart()
    {
        foreach (var (idx, name) in testFriendItemString.Index())
        {
            _rows.Add(DropDownListItemCtrl.ShowItem(itemContainer));
            _rows[idx].InitItem(idx, new DropDownListItemData(name), itemClickCallBack, itemNotSelectCallBack);
        }
    }

    private void itemClickCallBack(DropDownListItemData data, int idx)
    {
        ClearAllSelect();
        currentSelectItemIndex = idx;
        _rows[idx].itemBgImage.Color = Color.Blue;
    }

    private void itemNotSelectCallBack(int idx) => _rows[idx].itemBgImage.Color = Color.White;
}
