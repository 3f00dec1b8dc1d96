namespace Arvenhold.Client.UI;

/// <summary>The sets of glyphs that a <see cref="DigitContent"/> draws with.</summary>
public enum TextType { Normal, Level, Vip, Battle }

/// <summary>
/// Draws a short number from sprites, one child a character: digits, "/.%+-", "m" for a miss and "c" for a critical hit.
/// Its start resets the settings without drawing, so set them after that, or all at once with <see cref="SetText"/>.
/// </summary>
public sealed class DigitContent : Component
{
    private const string Atlas = "UI";

    private static readonly string[] Prefixes = ["public_number_", "level_", "vip_", "skill_number_"];

    /// <summary>An object with an image.</summary>
    public Template? DigitTemplate;

    public PivotType Pivot;

    private string _text = "0";
    private string _prefix = Prefixes[0];
    private Color _color = Color.White;
    private float _size = 50;
    private float _space;
    private TextType _digitType;

    public enum PivotType { Left, Right, Center }

    public string DigitString { get => _text; set => Redraw(ref _text, value); }

    public Color DigitColor { get => _color; set => Redraw(ref _color, value); }

    /// <summary>A glyph's height. It is three quarters as wide.</summary>
    public float FontSize { get => _size; set => Redraw(ref _size, value); }

    public float DigitSpace { get => _space; set => Redraw(ref _space, value); }

    public string DigitPrefix { get => _prefix; set => Redraw(ref _prefix, value); }

    public TextType DigitType { get => _digitType; set
    {
        _digitType = value;
        DigitPrefix = Prefixes[(int)value];
    } }

    private float FontWidth => _size * 0.75f;

    public void SetText(TextType txtType, float fontSize, float space, PivotType pivot, Color color, string content)
    {
        _digitType = txtType;
        _prefix = Prefixes[(int)txtType];
        _space = space;
        Pivot = pivot;
        SetDigit(content, fontSize, color);
    }

    public void SetDigit(int num, float size, Color color) => SetDigit(num.ToString(), size, color);

    public void SetDigit(string numStr, float size, Color color)
    {
        _text = numStr;
        _size = size;
        _color = color;
        while (Transform.Children.Count < numStr.Length)
        {
            if (DigitTemplate?.Instantiate(Transform) == null)
            {
                Log.Error("NULL");
                return;
            }
        }

        for (int i = 0; i < Transform.Children.Count; i++)
        {
            var glyph = Transform.Children[i].SceneObject;
            glyph.Active = i < numStr.Length;
            if (glyph.Active)
                LoadDigit(glyph.Get<Image>(), i);
        }
    }

    protected override void OnStart()
    {
        _text = "0";
        Pivot = PivotType.Left;
        _prefix = Prefixes[0];
        _color = Color.White;
        _size = 50;
        _space = 0;
    }

    private void Redraw<T>(ref T setting, T value)
    {
        setting = value;
        SetDigit(_text, _size, _color);
    }

    private void LoadDigit(Image? glyph, int place)
    {
        char character = _text[place];
        if (glyph == null || SpriteOf(character) is not { } sprite)
        {
            Log.Error(glyph == null ? "NULL" : "Can't contains no-Digit");
            return;
        }

        glyph.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(Atlas, sprite);
        glyph.Color = _color;

        // The mark of a critical hit is a unit square that its scale blows up.
        bool isCritical = character == 'c';
        glyph.Rect.Size = isCritical ? Vector2.One : new Vector2(FontWidth, _size);
        glyph.Transform.LocalScale = isCritical ? new Vector3(FontWidth * 2.5f, _size, 1) : Vector3.One;

        float first = Pivot switch { PivotType.Left => 0, PivotType.Right => 1 - _text.Length, _ => _text.Length * -0.5f };
        float nudge = character switch { 'c' => -1.3f, '.' => -0.3f, _ => 0 };
        glyph.Transform.LocalPosition = new Vector3((FontWidth + _space) * (first + place) + FontWidth * nudge, 0, 0);
    }

    private string? SpriteOf(char character) => character switch
    {
        (>= '0' and <= '9') or '+' or '-' => _prefix + character,
        '/' => _prefix + "fxg",
        '.' => _prefix + "d",
        '%' => _prefix + "bfh",
        'm' => _prefix + "xb",
        'c' => "skill_bj",
        _ => null,
    };
}
