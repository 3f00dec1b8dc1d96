namespace Arvenhold.Client.Core;

// Options can be added at any time, with or without a panel on the screen.
public sealed partial class ZrDebugPanel
{
    public Template optionToggleTemplate = null!;
    public Template optionIntRangeTemplate = null!;
    public Template optionEnumTemplate = null!;

    public static void AddToggleOption(string name, bool value, Action<bool>? onValueChanged = null) =>
        ZrDebugOptionControl.AddToggle(name, value, onValueChanged);

    /// <summary>For scripts only.</summary>
    public static bool GetToggleOption(string name) => ZrDebugOptionControl.GetToggle(name);

    public static void AddIntRangeOption(string name, int value, int min, int max, Action<int>? onValueChanged = null) =>
        ZrDebugOptionControl.AddIntRange(name, value, min, max, onValueChanged);

    /// <summary>For scripts only.</summary>
    public static int GetIntRangeOption(string name) => ZrDebugOptionControl.GetIntRange(name);

    public static void AddEnumOption(string name, string[] enums, int initValue, Action<int>? onValueChanged = null) =>
        ZrDebugOptionControl.AddEnum(name, enums, initValue, onValueChanged);

    /// <summary>For scripts only.</summary>
    public static int GetEnumOption(string name) => ZrDebugOptionControl.GetEnum(name);
}
