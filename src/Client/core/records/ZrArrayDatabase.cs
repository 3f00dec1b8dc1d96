/*
 * Keeps two arrays of equal length. Init calls write a slot in both and Set calls only in the
 * current one, so the origin value survives later changes. Initialize has to run first, since both
 * arrays start empty and an index into them would throw. Numbers are stored as boxed floats, and
 * the extension methods put integers and truth values through the same path.
 */
namespace Arvenhold.Client.Core;

/// <summary>A fixed number of slots, each with an origin value and a current one. For scripts only.</summary>
public sealed class ZrArrayDatabase
{
    private object?[] _staticBuffer = [];
    private object?[] _dynamicBuffer = [];

    public void Initialize(int maxLength)
    {
        // A second call drops the stored values, origins included.
        _staticBuffer = new object?[maxLength];
        _dynamicBuffer = new object?[maxLength];
    }

    public void InitObject(int index, object? obj) => _staticBuffer[index] = _dynamicBuffer[index] = obj;

    public void InitNumber(int index, float number) => InitObject(index, number);

    public void SetObject(int index, object? obj) => _dynamicBuffer[index] = obj;

    public void SetNumber(int index, float number) => SetObject(index, number);

    /// <summary>
    /// An empty slot gives default without a log entry, while a value of another type is logged.
    /// </summary>
    public T? GetObject<T>(int index) => _dynamicBuffer[index] == null ? default : Read<T>(_dynamicBuffer, index, typeof(T).Name);

    public T? GetOriginObject<T>(int index) =>
        _staticBuffer[index] == null ? default : Read<T>(_staticBuffer, index, typeof(T).Name);

    public float GetNumber(int index) => Read<float>(_dynamicBuffer, index, "float");

    public float GetOriginNumber(int index) => Read<float>(_staticBuffer, index, "float");

    private static T? Read<T>(object?[] slots, int index, string typeName)
    {
        // The stored type must match: an int put in through SetObject is not a float, so GetNumber
        // logs an error and gives 0. An empty slot read as a number ends the same way.
        if (slots[index] is T value)
            return value;
        Log.Error($"Convert data failed, index:{index} target type:{typeName}");
        return default;
    }
}

/// <summary>Integers and truth values, kept as numbers. For scripts only.</summary>
public static class ZrArrayDatabaseExt
{
    /// <summary>
    /// A float holds integers exactly up to 16777216; 16777217 would come back as 16777216.
    /// </summary>
    public static void InitInt(this ZrArrayDatabase database, int index, int value) => database.InitNumber(index, value);

    public static void SetInt(this ZrArrayDatabase database, int index, int value) => database.SetNumber(index, value);

    public static void InitBool(this ZrArrayDatabase database, int index, bool value) => database.InitInt(index, value ? 1 : 0);

    public static void SetBool(this ZrArrayDatabase database, int index, bool value) => database.SetInt(index, value ? 1 : 0);

    public static int GetInt(this ZrArrayDatabase database, int index) => (int)database.GetNumber(index);

    public static int GetOriginInt(this ZrArrayDatabase database, int index) => (int)database.GetOriginNumber(index);

    public static bool GetBool(this ZrArrayDatabase database, int index) => database.GetNumber(index) == 1;

    public static bool GetOriginBool(this ZrArrayDatabase database, int index) => database.GetOriginNumber(index) == 1;
}
