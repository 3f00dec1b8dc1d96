namespace ZrCollections;

/// <summary>A stack of objects to use again. It neither resets them nor looks for duplicates.</summary>
public class ZrObjectCache<T> where T : class
{
    private const int DefaultCapacity = 16;

    private T?[] _cache = [];

    public ZrObjectCache(int capacity = DefaultCapacity) => Initialize(capacity);

    public int count { get; private set; }

    public int capacity => _cache.Length;

    public void Initialize(int capacity)
    {
        _cache = new T?[capacity < 1 ? DefaultCapacity : capacity];
        count = 0;
    }

    /// <summary>The object put last; null when there is none.</summary>
    public T? Take()
    {
        if (count == 0)
            return null;
        var obj = _cache[--count];
        _cache[count] = null;
        return obj;
    }

    public void Put(T obj)
    {
        if (count == capacity)
            IncreaseCapacity();
        _cache[count++] = obj;
    }

    public void IncreaseCapacity() => Array.Resize(ref _cache, capacity * 2);

    public void Clear()
    {
        Array.Clear(_cache);
        count = 0;
    }
}
