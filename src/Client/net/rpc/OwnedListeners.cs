namespace Arvenhold.Client.Net;

/// <summary>Listeners by name. The newest whose owner lives is the one that hears, and only its owner can remove it.</summary>
internal sealed class OwnedListeners<T> where T : Delegate
{
    private readonly Dictionary<string, List<(object Owner, T Listener)>> _byName = [];

    public void Add(string name, object owner, T listener)
    {
        // A listener of a rare push would keep its dead screen in memory for good.
        foreach (var entries in _byName.Values)
            entries.RemoveAll(static entry => IsGone(entry.Owner));

        Remove(name, owner);
        _byName.TryAdd(name, []);
        _byName[name].Add((owner, listener));
    }

    public void Remove(string name, object owner) =>
        _byName.GetValueOrDefault(name)?.RemoveAll(entry => entry.Owner == owner || IsGone(entry.Owner));

    public T? Find(string name)
    {
        if (!_byName.TryGetValue(name, out var entries))
            return null;
        entries.RemoveAll(static entry => IsGone(entry.Owner));
        return entries.Count > 0 ? entries[^1].Listener : null;
    }

    /// <summary>A message may still be on its way when its last listener leaves, which is no error.</summary>
    public bool WasEverHeard(string name) => _byName.ContainsKey(name);

    private static bool IsGone(object owner) => owner is EngineObject { IsDestroyed: true };
}
