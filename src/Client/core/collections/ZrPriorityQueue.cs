namespace ZrCollections;

/// <summary>A min-heap whose items may change their priority. Equal items come out in no fixed order. For scripts only.</summary>
public sealed class ZrPriorityQueue<T>(int capacity = 4) where T : class, IComparable<T>
{
    private T?[] _queue = new T?[Math.Max(4, capacity)];

    public int count { get; private set; }

    public bool isEmpty => count == 0;

    public void Enqueue(T item)
    {
        if (count == _queue.Length)
            IncreaseCapacity();
        _queue[count++] = item;
        ShiftUp(count - 1);
    }

    public T? Dequeue()
    {
        if (Peek() is not { } least)
            return null;
        _queue[0] = _queue[--count];
        _queue[count] = null;
        ShiftDown(0);
        return least;
    }

    public T? Peek() => isEmpty ? null : _queue[0];

    /// <summary>Call after this very item became smaller.</summary>
    public void SortUp(T item) => ShiftUp(IndexOf(item));

    /// <summary>Call after this very item became greater.</summary>
    public void SortDown(T item)
    {
        if (IndexOf(item) is >= 0 and var index)
            ShiftDown(index);
    }

    public void IncreaseCapacity() => Array.Resize(ref _queue, _queue.Length * 2);

    public void Clear()
    {
        Array.Clear(_queue);
        count = 0;
    }

    private int IndexOf(T item) => Array.FindIndex(_queue, 0, count, queued => ReferenceEquals(queued, item));

    private void ShiftUp(int index)
    {
        for (; index > 0 && IsLess(index, (index - 1) / 2); index = (index - 1) / 2)
            Swap(index, (index - 1) / 2);
    }

    private void ShiftDown(int index)
    {
        for (var child = 2 * index + 1; child < count; index = child, child = 2 * index + 1)
        {
            if (child + 1 < count && IsLess(child + 1, child))
                child++;
            if (!IsLess(child, index))
                return;
            Swap(index, child);
        }
    }

    private bool IsLess(int a, int b) => _queue[a]!.CompareTo(_queue[b]) < 0;

    private void Swap(int a, int b) => (_queue[a], _queue[b]) = (_queue[b], _queue[a]);
}
