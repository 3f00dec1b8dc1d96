namespace Arvenhold.Client.Account;

/// <summary>Lets the Tab key walk through the input fields below this object, backwards with Shift.</summary>
public sealed class FieldTabbing : Component
{
    protected override void OnUpdate()
    {
        if (!Keyboard.WentDown(KeyCode.Tab))
            return;
        var fields = SceneObject.GetAllInChildren<InputField>().ToList();
        var current = fields.FindIndex(each => each.IsFocused);
        var step = Keyboard.IsDown(KeyCode.LeftShift) || Keyboard.IsDown(KeyCode.RightShift) ? -1 : 1;
        if (current >= 0)
            fields[(current + step + fields.Count) % fields.Count].Focus();
    }
}
