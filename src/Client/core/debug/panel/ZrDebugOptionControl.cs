namespace Arvenhold.Client.Core;

/// <summary>Named options that code registers while it runs, and their rows on the debug panel. Nothing is stored.</summary>
public sealed class ZrDebugOptionControl : Component
{
    private static readonly List<OptionItemBase> _options = [];

    private ZrDebugPanel _panel = null!;

    static ZrDebugOptionControl() => World.Ended += _options.Clear;

    public static void AddToggle(string name, bool value, Action<bool>? onValueChanged) =>
        _options.Add(new OptionToggleItem(name, value, onValueChanged));

    public static void AddIntRange(string name, int value, int min, int max, Action<int>? onValueChanged)
    {
        if (min < max)
            _options.Add(new OptionIntRangeItem(name, value, min, max, onValueChanged));
        else
            Log.Error("max must bigger than min, item range name:" + name);
    }

    public static void AddEnum(string name, string[] enums, int initValue, Action<int>? onValueChanged) =>
        _options.Add(new OptionEnumItem(name, [.. enums], initValue, onValueChanged));

    public static bool GetToggle(string name) => GetOptionItem<OptionToggleItem>(name)?.value ?? false;

    public static int GetIntRange(string name) => GetOptionItem<OptionIntRangeItem>(name)?.value ?? 0;

    public static int GetEnum(string name) => GetOptionItem<OptionEnumItem>(name)?.value ?? -1;

    public void Initialize(ZrDebugPanel panel) => _panel = panel;

    /// <summary>Makes a row for every option under the page.</summary>
    public void UpdatePanel(Transform page)
    {
        foreach (var option in _options)
        {
            var row = option.Create(_panel, page);
            row.Active = true;
            row.Transform.LocalScale = Vector3.One;
        }
    }

    /// <summary>The first option of a name counts, even when it is of another kind.</summary>
    private static T? GetOptionItem<T>(string name) where T : OptionItemBase
    {
        var option = _options.Find(candidate => candidate.name == name);
        if (option == null)
            Log.Error("No option named:" + name);
        return option as T;
    }
}
