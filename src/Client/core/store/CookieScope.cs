namespace Arvenhold.Client.Core;

/// <summary>
/// One scope of the local store. In the preferences each value stands under "id#key", and "id#indexs" lists the keys
/// ("a,b,"). Credentials stand under the same names in the protected store.
/// </summary>
internal sealed class CookieScope(string id)
{
    private readonly OrderedDictionary<string, string> _values = [];

    /// <summary>Every value but the credentials.</summary>
    public IReadOnlyDictionary<string, string> Values => _values;

    private string IndexName => NameOf("indexs");

    public void Load()
    {
        foreach (var key in Preferences.GetText(IndexName, "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!CredentialKeys.Contains(key))
                _values[key] = Preferences.GetText(NameOf(key), "");
        }

        foreach (var key in CredentialKeys.All)
            ProtectPlainEntry(NameOf(key));
    }

    public string? Find(string key) =>
        CredentialKeys.Contains(key) ? ProtectedValues.Get(NameOf(key), null) : _values.GetValueOrDefault(key);

    public void Store(string key, string value)
    {
        if (CredentialKeys.Contains(key))
        {
            ProtectedValues.Set(NameOf(key), value);
            return;
        }

        _values[key] = value;
        Preferences.SetText(NameOf(key), value);
        SaveWithIndex();
    }

    /// <summary>Earlier versions kept credentials in the clear.</summary>
    private void ProtectPlainEntry(string name)
    {
        if (!Preferences.Has(name))
            return;
        if (!ProtectedValues.Has(name))
            ProtectedValues.Set(name, Preferences.GetText(name, ""));
        Preferences.Delete(name);
        SaveWithIndex();
    }

    private void SaveWithIndex()
    {
        Preferences.SetText(IndexName, string.Concat(_values.Keys.Where(key => key != "").Select(key => key + ",")));
        Preferences.Save();
    }

    private string NameOf(string key) => $"{id}#{key}";
}
