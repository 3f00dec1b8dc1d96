namespace Arvenhold.Client.Net;

/// <summary>Reads records of which one may be malformed without spoiling the others: it is logged and left out.</summary>
public static class RecordList
{
    /// <param name="list">Anything but a list counts as an empty one.</param>
    /// <param name="what">Names the kind of record in the log.</param>
    /// <param name="read">Throws a <see cref="FormatException"/> for a record that it cannot use.</param>
    public static List<T> Read<T>(object? list, string what, Func<RecordReader, T?> read) where T : class =>
        [.. (list as List<object?> ?? []).Select(record => ReadOne(record, what, read)).OfType<T>()];

    public static T? ReadOne<T>(object? record, string what, Func<RecordReader, T?> read) where T : class
    {
        try
        {
            return read(new RecordReader(record));
        }
        catch (FormatException e)
        {
            Log.Error($"A malformed {what} is left out: {e.Message}", e);
            return null;
        }
    }
}
