/*
 * Copies the dictionary into two parallel lists just before writing and rebuilds it from them
 * after reading, so keys[i] belongs to values[i].
 */
namespace Arvenhold.Client.Core;

/// <summary>Carries a dictionary through <see cref="RecordJson"/> as {"keys":[...],"values":[...]}.</summary>
public sealed class DictionarySerialization<TKey, TValue>(Dictionary<TKey, TValue> dictionary) : IRecordCallbacks
    where TKey : notnull
{
    public List<TKey> keys = [];
    public List<TValue> values = [];

    private Dictionary<TKey, TValue> _target = dictionary;

    public DictionarySerialization() : this([])
    {
    }

    public Dictionary<TKey, TValue> ToDictionary() => _target;

    void IRecordCallbacks.OnBeforeWrite()
    {
        keys = [.. _target.Keys];
        values = [.. _target.Values];
    }

    /// <summary>
    /// Zip stops at the shorter list, so entries without a partner are dropped; a repeated key
    /// throws.
    /// </summary>
    void IRecordCallbacks.OnAfterRead() => _target = keys.Zip(values).ToDictionary();
}
