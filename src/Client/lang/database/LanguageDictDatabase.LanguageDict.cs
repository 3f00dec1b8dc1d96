namespace ZrLanguageInternal;

public static partial class LanguageDictDatabase
{
    /// <summary>One dictionary in one language.</summary>
    public sealed class LanguageDict(string name)
    {
        public enum State { NotInitialed, Loading, Loaded }

        public string name { get; } = name;
        public Dictionary<string, string>? data { get; private set; }
        public State state { get; internal set; }

        public int count => data?.Count ?? 0;
        public string[]? indices => data?.Keys.ToArray();

        public bool Contains(string? index) => index != null && data != null && data.ContainsKey(index);

        public string? Get(string? index) => index == null ? null : data?.GetValueOrDefault(index);

        /// <summary>Takes the map itself, not a copy.</summary>
        public void Override(Dictionary<string, string>? texts)
        {
            data = texts;
            state = texts == null ? State.NotInitialed : State.Loaded;
        }

        public void Update(Dictionary<string, string>? texts)
        {
            if (texts == null)
                return;
            foreach (var (key, text) in texts)
                (data ??= [])[key] = text;
            state = State.Loaded;
        }
    }

    /// <summary>A query that waits for its dictionary. Without an index it asks only to be told of the arrival.</summary>
    private sealed record LanguageQueryEntry(string? index, ZrCallBackString callback);
}
