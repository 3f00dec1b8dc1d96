namespace Arvenhold.Client.UI;

/// <summary>
/// An input field draws letters singly and from the left, which its caret needs. In Persian and Arabic this shows the words
/// joined and in reading order whenever nobody is typing in the field beside it.
/// </summary>
public sealed class RtlFieldText : Component
{
    /// <summary>Lies over the field's own label.</summary>
    public Text Shaped = null!;

    private InputField _field = null!;
    private string _shown = "";

    protected override void OnAwake() => _field = SceneObject.Get<InputField>()!;

    protected override void OnLateUpdate()
    {
        var wanted = ZrLanguage.isRightToLeft && !_field.IsFocused ? _field.Value : "";
        if (wanted == _shown)
            return;
        _shown = wanted;
        Shaped.SetText(wanted, useHinduNumber: false);
        _field.Label.Alpha = wanted == "" ? 1 : 0;
    }
}
