namespace Arvenhold.Protocol;

/// <summary>
/// A JSON object of a message. Its values are null, text, <see cref="long"/>, <see cref="double"/>, <see cref="bool"/>,
/// <c>List&lt;object?&gt;</c> or further maps. Keys keep their order: grid cells, skills and hands depend on it.
/// </summary>
public sealed class MessageMap : OrderedDictionary<string, object?>
{
    public MessageMap()
    {
    }

    public MessageMap(IEnumerable<KeyValuePair<string, object?>> entries) : base(entries)
    {
    }
}
