namespace Arvenhold.Engine;

/// <summary>
/// A label. Its string is in reading order; a <see cref="TextShaper"/> joins and turns round what needs it. What does not fit
/// runs over the rectangle's edge, unless <see cref="Shrink"/> or <see cref="Ellipsis"/> is on.
/// </summary>
public partial class Text : Graphic, IPreferredSize
{
    /// <summary>Begins a string that is in drawing order already and has its line ends. It is drawn as it is.</summary>
    public const char PreparedMark = '\u202D';

    private readonly TextBlock _block = new();
    private bool _isFilled;
    private float? _preferredWidth;
    private (float Width, float Height)? _preferredHeight;
    private Vector2? _arrangedFor;

    public Text() => CatchesPointer = false;

    /// <summary>The string shown; null counts as empty.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string Value { get; set => ChangeLayout(ref field, value ?? ""); } = "";

    public int Size { get; set => ChangeLayout(ref field, Math.Max(value, 1)); } = 26;

    public bool Bold { get; set => ChangeLayout(ref field, value); }

    public Alignment Align { get; set => Change(ref field, value); } = Alignment.Left;

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wrap { get; set => ChangeLayout(ref field, value); } = true;

    /// <summary>Wraps into lines of about the same length, so that the last is not left with a single word.</summary>
    public bool EvenLines { get; set => ChangeLayout(ref field, value); }

    /// <summary>Whether b, size and color tags are read. Switch it off for everything that players have written.</summary>
    public bool Tags { get; set => ChangeLayout(ref field, value); } = true;

    /// <summary>A factor on the distance between lines.</summary>
    public float LineSpacing { get; set => ChangeLayout(ref field, value); } = 1;

    /// <summary>Draws the text smaller, down to <see cref="MinSize"/>, until it fits the rectangle.</summary>
    public bool Shrink { get; set => ChangeLayout(ref field, value); }

    public int MinSize { get; set => ChangeLayout(ref field, Math.Max(value, 1)); } = 16;

    /// <summary>Ends a text that does not fit with "…".</summary>
    public bool Ellipsis { get; set => ChangeLayout(ref field, value); }

    public PictureFont? Pictures { get; set => ChangeLayout(ref field, value); }

    /// <summary>The colour of a line around the letters; none while it is transparent.</summary>
    public Color Outline { get; set => Change(ref field, value); }

    public float OutlineWidth { get; set => Change(ref field, value); } = 2;

    /// <summary>The colour of a copy behind the letters; none while it is transparent.</summary>
    public Color Shadow { get; set => Change(ref field, value); }

    public Vector2 ShadowOffset { get; set => Change(ref field, value); } = new(0, -2);

    /// <summary>The string as a reader sees it, without tags.</summary>
    public string PlainValue => Tags ? RichText.Plain(Value) : Value;

    /// <summary>The width without wrapping, at the full size.</summary>
    public float PreferredWidth => _preferredWidth ??= Measure(float.MaxValue).X;

    /// <summary>The height when wrapped at the present width, at the full size.</summary>
    public float PreferredHeight
    {
        get
        {
            float width = WrapWidth(Rect.Size);
            if (_preferredHeight?.Width != width)
                _preferredHeight = (width, Measure(width).Y);
            return _preferredHeight.Value.Height;
        }
    }

    /// <summary>Whether the text as it is drawn reaches beyond its rectangle.</summary>
    public bool Overflows => !Fits(Arranged(), Rect.Size);

    /// <summary>The size that <see cref="Shrink"/> has left.</summary>
    public int DrawnSize => (int)MathF.Round(Arranged().Scale * Size);

    /// <summary>The width of any string in this label's size and weight, without wrapping.</summary>
    public float WidthOf(string text) => WidthOf(text, Size, Bold, Tags);

    public static float WidthOf(string text, float size, bool bold = false, bool tags = true)
    {
        var block = new TextBlock();
        block.Fill(text, tags, size, bold, 1, null);
        block.Arrange(float.MaxValue);
        return block.Size.X;
    }

    /// <summary>The positions at which the lines of any string would begin in this label.</summary>
    public IReadOnlyList<int> LineStartsOf(string text)
    {
        var block = new TextBlock();
        block.Fill(text, Tags, Size, Bold, LineSpacing, Pictures);
        block.Arrange(Wrap && Rect.Width > 0 ? Rect.Width : float.MaxValue);
        return [.. from line in block.Lines.ToArray() where line.End > line.First select block.Letters[line.First].Index];
    }

    internal static bool IsPrepared(string text) => text is [PreparedMark, ..];

    /// <summary>The lines as they are drawn in the present rectangle.</summary>
    internal TextBlock Arranged()
    {
        var room = Rect.Size;
        if (_arrangedFor == room)
            return _block;

        FillBlock();
        _block.Arrange(WrapWidth(room));
        if (Shrink && MinSize < Size && (_block.CutsAWord || !Fits(_block, room)))
            ShrinkInto(room);
        if (EvenLines && _block.Lines.Length > 1 && WrapWidth(room) is < float.MaxValue and var width)
            EvenOut(width);
        if (Ellipsis)
        {
            _block.Shorten(room, Wrap);
            _isFilled = false;
        }
        _arrangedFor = room;
        return _block;
    }

    private void ShrinkInto(Vector2 room)
    {
        // A word that even the smallest letters cannot keep whole is no reason for small letters.
        bool mustCut = _block.CutsAWord && Cuts(MinSize);
        for (int size = mustCut ? Size : Size - 1; size >= MinSize; size--)
        {
            if ((!Cuts(size) || mustCut) && Fits(_block, room))
                return;
        }

        bool Cuts(int size)
        {
            _block.Arrange(WrapWidth(room), (float)size / Size);
            return _block.CutsAWord;
        }
    }

    /// <summary>
    /// Looks for the narrowest column that takes no more lines and, if there is one, cuts no Chinese sentence either.
    /// </summary>
    private void EvenOut(float room)
    {
        const int Tries = 8;
        var (lines, scale, narrowest, widest) = (_block.Lines.Length, _block.Scale, 0f, room);
        for (int i = 0; i < Tries; i++)
        {
            float width = (narrowest + widest) / 2;
            _block.Arrange(width, scale);
            if (_block.CutsAWord || _block.Lines.Length > lines)
                narrowest = width;
            else
                widest = width;
        }

        for (float width = widest; width <= room; width += Size * scale)
        {
            _block.Arrange(width, scale, atPauses: true);
            if (_block.PausesAtLineEnds && _block.Lines.Length <= lines)
                return;
        }
        _block.Arrange(widest, scale);
    }

    /// <summary>The empty room above the first line and below the last does not count.</summary>
    private static bool Fits(TextBlock block, Vector2 room) =>
        block.Size.X <= room.X + 0.5f && block.Size.Y - block.Lines[0].FontSize * (TextBlock.LineHeight - 1) <= room.Y + 0.5f;

    /// <summary>A rectangle without width is an anchor point, not a column of single letters.</summary>
    private float WrapWidth(Vector2 room) => Wrap && room.X > 0 && !IsPrepared(Value) ? room.X : float.MaxValue;

    private Vector2 Measure(float width)
    {
        FillBlock();
        _block.Arrange(width);
        _arrangedFor = null;
        return Vector2.Round(_block.Size + new Vector2(0.499f));
    }

    private void FillBlock()
    {
        if (_isFilled)
            return;
        _block.Fill(Value, Tags, Size, Bold, LineSpacing, Pictures);
        _isFilled = true;
    }

    private void ChangeLayout<T>(ref T setting, T value)
    {
        if (Change(ref setting, value))
        {
            _isFilled = false;
            _preferredWidth = null;
            _preferredHeight = null;
            _arrangedFor = null;
        }
    }
}
