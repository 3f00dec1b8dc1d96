using NLua;

namespace Arvenhold.Engine;

/// <summary>A Lua table. Dispose it to let the script's collector have it.</summary>
public sealed class ScriptTable : IDisposable
{
    internal ScriptTable(LuaTable table) => Table = table;

    internal LuaTable Table { get; }

    /// <summary>The keys and values of a table that a script has passed as an object, in the table's own order.</summary>
    public static IEnumerable<KeyValuePair<object, object?>> EntriesOf(object table)
    {
        var entries = (table as LuaTable ?? ((ScriptTable)table).Table).GetEnumerator();
        while (entries.MoveNext())
            yield return new(entries.Key, entries.Value);
    }

    /// <summary>Reads a field as a number, text, object, table or any delegate type; nil gives the default.</summary>
    public T? Get<T>(string name) => (T?)ScriptValues.FromScript(Table[(object)name], typeof(T));

    public void Set(string name, object? value) => Table[(object)name] = ScriptValues.ToScript(value);

    public void Dispose() => Table.Dispose();
}
