namespace Arvenhold.Client.Lang;

/// <summary>Binds a label of a template to a dictionary key and fills it each time its object is enabled.</summary>
public sealed class ZrLanguageTextController : Component
{
    private Text? _text;
    private string? _dictName;
    private string? _index;
    private bool _isHinduNumber = true;

    public Text? textComponent { get => _text; set => _text = value; }
    public string? dictName { get => _dictName; set => _dictName = value; }
    public string? index { get => _index; set => _index = value; }

    /// <summary>Whether Persian and Arabic show their own digits.</summary>
    public bool isHinduNumber { get => _isHinduNumber; set => _isHinduNumber = value; }

    public string? text
    {
        get => _text.OrNull()?.Value;
        set
        {
            if (HasLabel())
                OnGetString(value);
        }
    }

    public void FillText()
    {
        if (_text == null)
            _text = SceneObject.Get<Text>();
        if (HasLabel() && !string.IsNullOrEmpty(_dictName) && !string.IsNullOrEmpty(_index))
            ZrLanguage.GetString(_dictName, _index, OnGetString);
    }

    public void OnGetString(string? str) => _text.OrNull()?.SetText(str, _isHinduNumber);

    protected override void OnEnabled() => FillText();

    private bool HasLabel()
    {
        if (_text == null)
            Log.Warning("null text component");
        return _text != null;
    }
}
