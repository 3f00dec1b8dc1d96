namespace ZrCollections;

/// <summary>Arrays to use again, sorted by length. They keep their contents. For scripts only.</summary>
public sealed class ZrObjectArrayCache<T>
{
    private const int DefaultCapacity = 32;

    private ArrayPool?[] _cache = [];

    public ZrObjectArrayCache(int capacity = DefaultCapacity) => Initialize(capacity);

    /// <summary>Prepares a newly made array before it is handed out.</summary>
    public delegate void AllocateDelegate(T[] unallocateArray);

    public void Initialize(int capacity) => _cache = new ArrayPool?[(capacity < 1 ? DefaultCapacity : capacity) + 1];

    /// <summary>An array of the length rounded up to a multiple of the alignment; null when the allocator throws.</summary>
    public T[]? Take(int length, AllocateDelegate? allocator = null, int alignment = 1)
    {
        if (alignment > 1)
            length = (length + alignment - 1) / alignment * alignment;
        if (length < _cache.Length && _cache[length]?.Take() is { } pooled)
            return pooled;

        var array = new T[length];
        try
        {
            allocator?.Invoke(array);
            return array;
        }
        catch (Exception e)
        {
            Log.Exception(e, "an array allocator");
            return null;
        }
    }

    public void Put(T[] array)
    {
        if (array.Length >= _cache.Length)
            Array.Resize(ref _cache, array.Length + 1);
        (_cache[array.Length] ??= new()).Put(array);
    }

    public void Clear() => Array.Clear(_cache);

    /// <summary>The arrays of one length.</summary>
    public sealed class ArrayPool : ZrObjectCache<T[]>;
}
