namespace Arvenhold.Client.UI;

// The operations that take "rows" change the caller's list too. An index outside it changes nothing.
public sealed partial class UIWarpContent
{
    /// <summary>The items after the removed one glide one cell back.</summary>
    public void RemoveItemAt(List<object> rows, int index)
    {
        if (index < 0 || index >= rows.Count)
            return;

        rows.RemoveAt(index);
        setDataCount(rows.Count);
        if (PlaceOf(index) is >= 0 and var place)
        {
            Retire(place, keep: _live.Count < dataCount);
            Rebind(place, index);
            if (_live.Count < WindowSize)
                CreateItem(index + _live.Count - place);
        }
        else if (index < _line * maxPerLine)
        {
            RefreshItems();
        }
        Settle();
    }

    /// <summary>The new row shows at once; the rows after it glide one cell forward.</summary>
    public void InsertItemAt(List<object> rows, int index, object row)
    {
        if (index < 0 || index > rows.Count)
            return;

        rows.Insert(index, row);
        setDataCount(rows.Count);
        if (PlaceOf(index) is >= 0 and var place)
        {
            // Each item keeps its cell and takes over the row before it, so it sets out from that row's old cell.
            for (int later = place + 1; later < _live.Count; later++)
                _live[later].Transform.LocalPosition = getLocalPositionByIndex(_live[later].Index - 1);
            Rebind(place, index);
        }
        else if (index < _line * maxPerLine)
        {
            RefreshItems();
        }
        Settle();
    }

    /// <summary>Removes one row and then inserts another, without a glide.</summary>
    public void ReplaceItem(List<object> rows, int RemoveIndex, object row, int insertIndex)
    {
        if (Math.Min(RemoveIndex, insertIndex) < 0 || Math.Max(RemoveIndex, insertIndex) >= rows.Count)
            return;

        rows.RemoveAt(RemoveIndex);
        rows.Insert(insertIndex, row);
        for (int place = 0; place < _live.Count; place++)
            _live[place].SetIndex(_line * maxPerLine + place, move: false);
        Settle();
    }

    /// <summary>Fills a row's item again, after the caller has stored the new row.</summary>
    public void RefreshItemAt(List<object> rows, int index)
    {
        if (PlaceOf(index) is >= 0 and var place)
            _live[place].SetIndex(index, move: false);
    }

    public void RefreshItems() => Shift(fromIndex: 0, by: 0);

    /// <summary>After the caller has inserted a row itself.</summary>
    public void AddItem(int index)
    {
        if (index < 0 || index > dataCount)
            return;

        bool showsLastRow = _live is [.., var last] && last.Index >= dataCount - 1;
        setDataCount(dataCount + 1);
        Shift(index, showsLastRow ? 1 : 0);
        if (_line >= 0)
            ShowWindow(_line);
    }

    /// <summary>After the caller has removed a row itself.</summary>
    public void DelItem(int index)
    {
        if (index < 0 || index >= dataCount)
            return;

        if (PlaceOf(index) is >= 0 and var place)
            Retire(place, keep: _live.Count < dataCount);
        setDataCount(dataCount - 1);
        Shift(index + 1, -1);
        if (_line >= 0)
            ShowWindow(_line);
    }

    private void Shift(int fromIndex, int by)
    {
        for (int place = 0; place < _live.Count; place++)
        {
            if (_live[place].Index >= fromIndex)
                _live[place].SetIndex(_live[place].Index + by, move: false);
        }
    }

    /// <summary>Numbers the items from a place on consecutively, and lets all glide to their cells.</summary>
    private void Rebind(int fromPlace, int index)
    {
        for (int place = 0; place < _live.Count; place++)
            _live[place].SetIndex(place < fromPlace ? _live[place].Index : index++, move: true);
    }

    private void Settle()
    {
        if (SceneObject.IsActiveInTree)
            StartTask(FillWindowNextFrame());
    }

    private IEnumerator FillWindowNextFrame()
    {
        yield return null;
        if (_live is [var first, ..])
            ShowWindow(first.Index / maxPerLine);
    }
}
