namespace ZrCollections;

/// <summary>An array of fixed length whose equal segments are allocated on their first write. For scripts only.</summary>
public sealed class ZrSegmentedArray<T> : IEnumerable<T?>
{
    private readonly T?[]?[] _segments;
    private readonly int _lengthPerSegment;

    public ZrSegmentedArray(int length, int segments)
    {
        if (length < 0)
            Log.Error("length can less than zero");
        if (segments < 1)
            Log.Error("segments can less than zero");
        this.length = Math.Max(0, length);
        _segments = new T?[Math.Max(1, segments)][];
        _lengthPerSegment = (int)Math.Ceiling((double)this.length / _segments.Length);
    }

    public int length { get; }

    public T? this[int index]
    {
        get => SegmentOf(index) is { } segment ? segment[index % _lengthPerSegment] : default;
        set => (SegmentOf(index) ??= new T?[_lengthPerSegment])[index % _lengthPerSegment] = value;
    }

    public void Clear() => Array.Clear(_segments);

    /// <summary>Every slot of the allocated segments, written or not.</summary>
    public IEnumerator<T?> GetEnumerator() => _segments.SelectMany(segment => segment ?? []).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private ref T?[]? SegmentOf(int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, length);
        return ref _segments[index / _lengthPerSegment];
    }
}
