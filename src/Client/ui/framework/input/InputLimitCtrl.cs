namespace Arvenhold.Client.UI;

/// <summary>
/// Beside an input field: cuts what is typed or pasted to a length in which wide characters count double.
/// For scripts only.
/// </summary>
public sealed class InputLimitCtrl : Component
{
    /// <summary>ASCII counts 1; everything else, and the question mark, counts 2.</summary>
    public int LimitCharCount;

    private InputField? _input;

    public void InputLimit(string str)
    {
        int kept = 0, count = 0;
        foreach (var character in str.EnumerateRunes())
        {
            count += character.IsAscii && character.Value != '?' ? 1 : 2;
            if (count > LimitCharCount)
                break;
            kept += character.Utf16SequenceLength;
        }
        _input?.Value = str[..kept];
    }

    protected override void OnStart()
    {
        _input = SceneObject.Get<InputField>();
        _input?.ValueChanged.AddListener(InputLimit);
    }

    protected override void OnDestroyed()
    {
        _input.OrNull()?.ValueChanged.RemoveAllListeners();
        _input.OrNull()?.SetSilently("");
    }
}
