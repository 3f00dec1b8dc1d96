namespace BattleLogic;

/// <summary>
/// A number on a unit's bar, drawn from the pictures of its digits and centred on its place. It pops when it changes.
/// </summary>
public sealed class BarNumber : Graphic
{
    private const float PopSeconds = 0.5f;
    private const int MostDigits = 10;

    /// <summary>The pictures of 0 to 9, then those of Persian and those of Arabic.</summary>
    public Sprite[] Digits = [];

    /// <summary>How far neighbouring digits overlap, so that they share their dark edges.</summary>
    public float Overlap;

    public float PopScale = 1;

    private int _value = -1;
    private float _popTime = PopSeconds;

    public BarNumber() => CatchesPointer = false;

    public int Value => _value;

    public void Show(int value, Color color)
    {
        Color = color;
        if (Change(ref _value, Math.Max(0, value)))
            _popTime = 0;
    }

    public void Settle()
    {
        _popTime = PopSeconds;
        Transform.LocalScale = Vector3.One;
    }

    /// <summary>Called by its bar once a frame.</summary>
    public void Advance()
    {
        if (_popTime >= PopSeconds)
            return;
        _popTime = Math.Min(_popTime + Clock.Delta, PopSeconds);
        Transform.LocalScale = new Vector3(float.Lerp(PopScale, 1, Ease.InBounce.Evaluate(_popTime / PopSeconds)));
    }

    protected override void FillMesh(UIMesh mesh, Rect area)
    {
        Span<char> text = stackalloc char[MostDigits];
        if (_value < 0 || !_value.TryFormat(text, out int length))
            return;

        var digits =
            Digits.AsSpan(ZrLanguage.language switch { ZrLanguage.Language.fa => 10, ZrLanguage.Language.ar => 20, _ => 0 }, 10);
        float width = Overlap;
        foreach (char digit in text[..length])
            width += digits[digit - '0'].Size.X - Overlap;
        float x = -width * Rect.Pivot.X;
        foreach (char digit in text[..length])
        {
            var sprite = digits[digit - '0'];
            mesh.AddQuad(new Rect(new Vector2(x, area.Center.Y - sprite.Size.Y / 2), sprite.Size), Color, sprite.Texture,
                sprite.Uv);
            x += sprite.Size.X - Overlap;
        }
    }
}
