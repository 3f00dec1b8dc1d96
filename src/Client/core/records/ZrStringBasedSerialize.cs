using System.Diagnostics;

namespace Arvenhold.Client.Core;

/// <summary>
/// Base of records that travel as a text of fields, each ended by '^', without names or a version. One list of
/// <c>Stream</c> calls in <see cref="OnStreaming"/> both writes and reads, so the two cannot drift apart.
/// </summary>
public abstract partial class ZrStringBasedSerialize
{
    private const char Terminator = '^';

    private bool _isSerializing;
    private bool _isDeserailizing;
    private Serializer? _se;
    private Deserializer? _des;

    private Serializer Writer => _se ??= new Serializer();

    private Deserializer Reader => _des ??= new Deserializer();

    /// <exception cref="FormatException">The text is not one of such a record.</exception>
    public static T Deserialize<T>(string? text) where T : ZrStringBasedSerialize, new()
    {
        var record = new T();
        record.Deserialize(text);
        return record;
    }

    public string Serialize()
    {
        BeginSerialize();
        try
        {
            OnStreaming();
            return Writer.ToString();
        }
        finally
        {
            EndSerialize();
        }
    }

    /// <summary>Fills this record. Text after its last field is ignored.</summary>
    public void Deserialize(string? text)
    {
        BeginDeserialize(text);
        try
        {
            OnStreaming();
        }
        finally
        {
            EndDeserialize();
        }
    }

    /// <summary>Calls <c>Stream</c> once for each field that travels, in a fixed order and without conditions.</summary>
    protected abstract void OnStreaming();

    protected void Stream(ref int value) => Stream(ref value, (w, v) => w.SerializeInt(v), r => r.DeserializeInt());

    protected void Stream(ref long value) => Stream(ref value, (w, v) => w.SerializeLong(v), r => r.DeserializeLong());

    /// <summary>Keeps three decimals.</summary>
    protected void Stream(ref float value) => Stream(ref value, (w, v) => w.SerializeFloat(v), r => r.DeserializeFloat());

    /// <summary>Keeps six decimals.</summary>
    protected void Stream(ref double value) => Stream(ref value, (w, v) => w.SerializeDouble(v), r => r.DeserializeDouble());

    protected void Stream(ref bool value) => Stream(ref value, (w, v) => w.SerializeBool(v), r => r.DeserializeBool());

    protected void Stream(ref char value) => Stream(ref value, (w, v) => w.SerializeChar(v), r => r.DeserializeChar());

    protected void Stream(ref string? value) => Stream(ref value, (w, v) => w.SerializeString(v), r => r.DeserializeString());

    /// <summary>For a text that is never null: a null that arrives reads as empty.</summary>
    protected void StreamText(ref string value) =>
        Stream(ref value, (w, v) => w.SerializeString(v), r => r.DeserializeString() ?? "");

    protected void Stream<T>(ref T? record) where T : ZrStringBasedSerialize, new() =>
        Stream(ref record, (w, v) => w.SerializeSerializable(v), r => (T?)r.DeserializeSerializable(typeof(T)));

    protected void Stream<T>(ref T[]? array) =>
        Stream(ref array, (w, v) => w.SerializeList(v, typeof(T[])), r => (T[]?)r.DeserializeArray(typeof(T[])));

    protected void Stream<T>(ref List<T>? list) =>
        Stream(ref list, (w, v) => w.SerializeList(v, typeof(List<T>)), r => (List<T>?)r.DeserializeList(typeof(List<T>)));

    protected void Stream<TKey, TValue>(ref Dictionary<TKey, TValue>? map) where TKey : notnull => Stream(ref map,
        (w, v) => w.SerializeDict(v, typeof(Dictionary<TKey, TValue>)),
        r => (Dictionary<TKey, TValue>?)r.DeserializeDict(typeof(Dictionary<TKey, TValue>)));

    protected void StreamEnum<T>(ref T value) where T : struct, Enum =>
        Stream(ref value, (w, v) => w.SerializeInt(Convert.ToInt32(v)), r => (T)Enum.ToObject(typeof(T), r.DeserializeInt()));

    private void Stream<T>(ref T value, Action<Serializer, T> write, Func<Deserializer, T> read)
    {
        CheckContext();
        if (_isSerializing)
            write(Writer, value);
        else if (_isDeserailizing)
            value = read(Reader);
    }

    private void BeginSerialize()
    {
        Enter(ref _isSerializing);
        Writer.Initialize();
    }

    private void EndSerialize()
    {
        Writer.Release();
        _isSerializing = false;
    }

    private void BeginDeserialize(string? text)
    {
        Enter(ref _isDeserailizing);
        Reader.Initialize(text);
    }

    private void EndDeserialize()
    {
        Reader.Initialize(null);
        _isDeserailizing = false;
    }

    private void Enter(ref bool mode)
    {
        if (mode)
            throw new InvalidOperationException("Find cyclic reference to:" + this);
        mode = true;
    }

    [Conditional("DEBUG")]
    private void CheckContext()
    {
        if (!_isSerializing && !_isDeserailizing)
            throw new InvalidOperationException("Stream should be called inside OnStreaming");
    }
}
