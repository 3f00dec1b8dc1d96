namespace Arvenhold.Engine;

/// <summary>
/// A list on loan for the length of a <c>using</c>, for walks that may nest and must not allocate. Main thread only.
/// </summary>
public readonly struct Scratch<T> : IDisposable
{
    private static readonly Stack<List<T>> Spare = new();

    public Scratch() => Items = Spare.TryPop(out var list) ? list : [];

    public List<T> Items { get; }

    public void Dispose()
    {
        Items.Clear();
        Spare.Push(Items);
    }
}
