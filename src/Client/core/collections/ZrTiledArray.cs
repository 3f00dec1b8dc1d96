namespace ZrCollections;

/// <summary>
/// A grid addressed row by row with one index, whose square tiles are allocated on their first write.
/// For scripts only.
/// </summary>
public sealed class ZrTiledArray<T> : IEnumerable<T?>
{
    private readonly T?[]?[] _tiles;
    private readonly int _tileSize;
    private readonly int _columnCount;

    public ZrTiledArray(int tileSize, int rowCount, int columnCount)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(tileSize);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(rowCount);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(columnCount);
        _tileSize = tileSize;
        _columnCount = columnCount;
        _tiles = new T?[rowCount * columnCount][];
    }

    public int length => _tileSize * _tileSize * _tiles.Length;

    public T? this[int index]
    {
        get
        {
            var (tile, offset) = Locate(index);
            return _tiles[tile] is { } elements ? elements[offset] : default;
        }
        set
        {
            var (tile, offset) = Locate(index);
            (_tiles[tile] ??= new T?[_tileSize * _tileSize])[offset] = value;
        }
    }

    public void Clear() => Array.Clear(_tiles);

    /// <summary>Every element of the allocated tiles, tile by tile rather than by index.</summary>
    public IEnumerator<T?> GetEnumerator() => _tiles.SelectMany(tile => tile ?? []).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private (int Tile, int Offset) Locate(int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, length);
        var (y, x) = Math.DivRem(index, _tileSize * _columnCount);
        return (y / _tileSize * _columnCount + x / _tileSize, y % _tileSize * _tileSize + x % _tileSize);
    }
}
