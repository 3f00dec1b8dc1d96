/*
 * Declares attributes that hold the constants written at a field's declaration. Their constructors
 * run when reflection reads the attribute, not when the field's type loads. OrderedRangeAttribute
 * keeps the handling of bounds in one place for the float and int ranges.
 */
namespace Arvenhold.Client.Core;

// Notes on fields that designers set in templates: their range, their label. The running game never reads them.

[AttributeUsage(AttributeTargets.Field)]
public sealed class CustomRange(float min, float max, string label) : Attribute
{
    public readonly float min = min;
    public readonly float max = max;
    public readonly string label = label;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class CustomProperty(string label) : Attribute
{
    public readonly string label = label;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class DisplayNameAttribute(string displayName) : Attribute
{
    public readonly string displayName = displayName;
}

/// <summary>The field is shown but not to be edited.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DisableInEditorAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class NavigationAreaFieldAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public abstract class OrderedRangeAttribute<T> : Attribute where T : INumber<T>
{
    public readonly T min;
    public readonly T max;

    protected OrderedRangeAttribute(T min, T max)
    {
        // Reversed bounds are logged and collapse onto max, which keeps min <= max: (5, 2) gives
        // min 2 and max 2.
        if (min > max)
            Log.Error("min can't greater than max");
        this.min = T.Min(min, max);
        this.max = max;
    }
}

public sealed class RangeFloatAttribute(float min, float max) : OrderedRangeAttribute<float>(min, max);

public sealed class RangeIntAttribute(int min, int max) : OrderedRangeAttribute<int>(min, max);

/// <summary>
/// Holds the same data as RangeIntAttribute; only the type tells a reader of the attributes which
/// of the two was meant.
/// </summary>
public sealed class RangeIntSliderAttribute(int min, int max) : OrderedRangeAttribute<int>(min, max);
