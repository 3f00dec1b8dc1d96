namespace Arvenhold.Client.Res;

/// <summary>Looks each of a script's functions up once. That there is none is remembered too.</summary>
internal sealed class ScriptFunctions<T> where T : Delegate
{
    private readonly Dictionary<string, T?> _known = [];

    public T? Find(ScriptTable script, string name) =>
        _known.TryGetValue(name, out var function) ? function : _known[name] = script.Get<T>(name);

    public void Clear() => _known.Clear();
}
