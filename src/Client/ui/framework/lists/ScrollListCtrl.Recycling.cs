namespace Arvenhold.Client.UI;

// The content holds only the shown rows, so it is shifted whenever one comes or goes at the top.
public sealed partial class ScrollListCtrl
{
    /// <summary>Edges that differ by less than this meet: heights are sums of fractions.</summary>
    private const float Slack = 0.01f;

    public enum ItemState { WholeInto, WholeOut, Normal }

    /// <summary>How far the content's top is above the view's.</summary>
    private float Scrolled
    {
        get => ItemParent.AnchoredPosition.Y;
        set => ItemParent.AnchoredPosition = ItemParent.AnchoredPosition.WithY(value);
    }

    private float ScrolledAtBottom => Math.Max(0, ItemParent.Height - ShowRect.Height);

    public void OnValueChanged()
    {
        if (_isInitFinish)
            CheckItemOnScroll();
    }

    /// <summary>A row that touches an edge of the view is <see cref="ItemState.Normal"/>; one that is not shown is out.</summary>
    public ItemState CheckItemIsInShowArea(int idx)
    {
        if (GetCurrentShowItemByIdx(idx) is not { } row)
            return ItemState.WholeOut;

        float top = -row.Transform.LocalPosition.Y - Scrolled, bottom = top + Pitch(row);
        if (top > ShowRect.Height + Slack || bottom < -Slack)
            return ItemState.WholeOut;
        return top > Slack && bottom < ShowRect.Height - Slack ? ItemState.WholeInto : ItemState.Normal;
    }

    private void CheckItemOnScroll()
    {
        if (_shown.Count == 0)
            return;
        CheckItemState(_showItemIdx[0]);
        CheckItemState(_showItemIdx[^1]);
    }

    private void CheckItemState(int idx) => HandleItemByState(CheckItemIsInShowArea(idx), idx);

    private void HandleItemByState(ItemState state, int idx)
    {
        bool isFirst = idx == _showItemIdx[0];
        switch (state)
        {
            case ItemState.WholeInto: AddItem(isFirst ? idx - 1 : idx + 1, isFirst); break;
            case ItemState.WholeOut when _isInitFinish: RemoveItem(isFirst ? 0 : _shown.Count - 1); break;
        }
    }

    private bool AddItem(int idx, bool isUpAdd)
    {
        if (!Attach(idx, isUpAdd))
            return false;
        CheckItemOnScroll();
        return true;
    }

    /// <summary>Recycles a row, unless the content would become shorter than the view.</summary>
    private void RemoveItem(int place)
    {
        if (_shown.Count == 1 || ItemParent.Height - Pitch(_shown[place]) < ShowRect.Height)
            return;

        int idx = _showItemIdx[place];
        Detach(place);
        _removeCallBack?.Invoke(idx);
    }

    private bool Attach(int idx, bool isUpAdd)
    {
        if (_createCallBack == null)
            return false;
        if (!_hideItem.TryDequeue(out var spare) && (spare = _createCallBack(null, ItemHideParent, -1)) == null)
            return false;
        if (_createCallBack(spare, ItemParent.Transform, idx) is not { } row)
        {
            _hideItem.Enqueue(spare);
            return false;
        }

        int place = isUpAdd ? 0 : _shown.Count;
        _shown.Insert(place, row);
        _showItemIdx.Insert(place, row.Idx);
        Grow(Pitch(row), atTop: isUpAdd);
        return true;
    }

    private void Detach(int place)
    {
        var row = _shown[place];
        _shown.RemoveAt(place);
        _showItemIdx.RemoveAt(place);
        Grow(-Pitch(row), atTop: place == 0);
        row.Transform.SetParent(ItemHideParent, keepWorldPlacement: false);
        _hideItem.Enqueue(row);
    }

    /// <summary>The other rows keep their places on the screen, in the middle of a drag too.</summary>
    private void Grow(float height, bool atTop)
    {
        ItemParent.Height += height;
        if (atTop)
        {
            Scrolled += height;
            ScrollListRect.DragStartContent += new Vector2(0, height);
        }
        RefreshAllItemPos();
    }

    private float Pitch(ScrollBaseItem row) => row.ItemRect.Height + ItemSpace;
}
