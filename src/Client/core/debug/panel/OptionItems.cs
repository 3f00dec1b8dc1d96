/*
 * Each item holds one option's current value and builds its row from a template of the panel. The
 * value lives in the item, not in the row, so ZrDebugOptionControl can read it with no panel open,
 * and a row made later starts from it. Changes made in a row are stored first and then passed to
 * the callback.
 */
namespace Arvenhold.Client.Core;

internal abstract class OptionItemBase(string name)
{
    public readonly string name = name;

    public abstract SceneObject Create(ZrDebugPanel panel, Transform page);
}

internal sealed class OptionToggleItem(string name, bool value, Action<bool>? onValueChanged) : OptionItemBase(name)
{
    public bool value = value;

    public override SceneObject Create(ZrDebugPanel panel, Transform page)
    {
        var row = panel.optionToggleTemplate.Instantiate(page);
        // Inactive children are searched too, because ZrDebugOptionControl.UpdatePanel activates
        // the row only after Create has returned.
        row.GetInChildren<Text>(includeInactive: true)!.Value = name;
        var box = row.GetInChildren<Toggle>(includeInactive: true)!;
        box.IsOn = value;
        // Added after the first value is set, so filling the row can't reach the callback.
        box.ValueChanged.AddListener(isOn =>
        {
            value = isOn;
            onValueChanged?.Invoke(isOn);
        });
        return row;
    }
}

internal sealed class OptionEnumItem(string name, string[] options, int value, Action<int>? onValueChanged) : OptionItemBase(name)
{
    /// <summary>
    /// An index into options, not the option's text.
    /// </summary>
    public int value = value;

    public override SceneObject Create(ZrDebugPanel panel, Transform page)
    {
        var row = panel.optionEnumTemplate.Instantiate(page);
        row.Child("Name")!.Get<Text>()!.Value = name;
        var list = row.GetInChildren<Dropdown>(includeInactive: true)!;
        list.Options = options;
        list.Value = value;
        list.ValueChanged.AddListener(index =>
        {
            value = index;
            onValueChanged?.Invoke(index);
        });
        return row;
    }
}

internal sealed class OptionIntRangeItem(string name, int value, int min, int max, Action<int>? onValueChanged)
    : OptionItemBase(name)
{
    public int value = value;

    public override SceneObject Create(ZrDebugPanel panel, Transform page)
    {
        var row = panel.optionIntRangeTemplate.Instantiate(page);
        row.Child("TextName")!.Get<Text>()!.Value = name;
        var input = row.GetInChildren<InputField>(includeInactive: true)!;
        input.Value = value.ToString();
        input.EndEdit.AddListener(text =>
        {
            // Text that is no whole number leaves the value as it is.
            if (int.TryParse(text, out var typed))
                CheckValueChanged(typed);
        });
        BindStep(row.Child("ButtonAdd")!, +1, input);
        BindStep(row.Child("ButtonSub")!, -1, input);
        return row;
    }

    private void BindStep(SceneObject button, long step, InputField input)
    {
        var press = button.Add<ZrDebugLongPressOrClick>();
        press.onClick.AddListener(Step);
        // A held button moves one step per tick, whatever time the tick reports.
        press.onLongPressTick.AddListener(_ => Step());

        void Step()
        {
            // The sum is a long: at int.MaxValue one more step gives 2147483648, which is clamped
            // instead of wrapping round to a negative number.
            CheckValueChanged(value + step);
            input.Value = value.ToString();
        }
    }

    private void CheckValueChanged(long newValue)
    {
        // Clamp throws when min exceeds max; AddIntRange lets in only min < max. With a range of 0
        // to 10 and the value at 10, a step up gives 11, is clamped to 10 and calls nobody.
        var clamped = (int)Math.Clamp(newValue, min, max);
        if (clamped == value)
            return;
        value = clamped;
        onValueChanged?.Invoke(clamped);
    }
}
