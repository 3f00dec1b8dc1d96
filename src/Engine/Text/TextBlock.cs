using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>The letters of a text, broken into lines. It is filled and arranged again and again without allocating.</summary>
internal sealed partial class TextBlock
{
    /// <summary>The height of a line at size 1. The fonts' own line boxes differ, and the Chinese one is far too tall.</summary>
    public const float LineHeight = 1.3f;

    /// <summary>How far the middle of capitals and of Chinese characters lies above the baseline, at size 1.</summary>
    public const float MiddleAboveBaseline = 0.37f;

    private const float Tolerance = 0.01f;
    private const string NeverFirst = ",.;:!?)]}%、。，．：；！？）］｝」』】》〉”’…—～·ー";
    private const string Pauses = "，。；：！？、";
    private const string NeverLast = "([{（［｛「『【《〈“‘";

    /// <summary>So few ideographs between a comma and the line's end are mostly the first half of a word.</summary>
    private const int HalfWord = 3;

    private readonly List<Letter> _letters = [];
    private readonly List<TextLine> _lines = [];
    private float _size;
    private float _spacing;
    private bool _leavesHalfWord;

    public Span<Letter> Letters => CollectionsMarshal.AsSpan(_letters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>The factor on all sizes in the last arrangement.</summary>
    public float Scale { get; private set; }

    public Vector2 Size { get; private set; }

    /// <summary>Whether the last arrangement had to cut a word that is longer than a line.</summary>
    public bool CutsAWord { get; private set; }

    /// <summary>Whether no line but the last ends with an ideograph, and so perhaps within a word.</summary>
    public bool PausesAtLineEnds =>
        _lines.SkipLast(1).All(line => line.End == line.First || _letters[line.End - 1].CodePoint is < 0x3040 or > 0x9FFF);

    public void Fill(string text, bool hasTags, float size, bool bold, float lineSpacing, PictureFont? pictures)
    {
        _size = size;
        _spacing = lineSpacing;
        _letters.Clear();
        _drawingOrder.Clear();
        RichText.Read(text, hasTags, new Letter { Size = size, Bold = bold }, _letters);
        foreach (ref var letter in Letters)
        {
            letter.Picture = pictures?.Find(letter.CodePoint);
            letter.Advance = AdvanceOf(letter);
        }
        if (!Text.IsPrepared(text))
            Shape();
    }

    /// <summary>Breaks the lines at line ends and wherever they would grow wider than <paramref name="width"/>.</summary>
    /// <param name="atPauses">A line with a Chinese comma or full stop ends after its last one.</param>
    public void Arrange(float width, float scale = 1, bool atPauses = false)
    {
        Scale = scale;
        BreakLines(width, atPauses ? int.MaxValue : 0);
        int lines = _lines.Count;
        if (!_leavesHalfWord)
            return;
        BreakLines(width, HalfWord);
        if (_lines.Count > lines)
            BreakLines(width, 0);
    }

    /// <param name="width">The room for a line.</param>
    /// <param name="reach">How many letters back a line ends rather at a Chinese comma or full stop.</param>
    private void BreakLines(float width, int reach)
    {
        Size = Vector2.Zero;
        CutsAWord = _leavesHalfWord = false;
        _lines.Clear();
        for (int first = 0; ;)
        {
            int end = KeepCompany(first, FindLineEnd(first, width, reach), width);
            AddLine(first, end);
            bool isLineFeed = end < _letters.Count && _letters[end].CodePoint == '\n';
            if (end == _letters.Count)
                return;
            first = isLineFeed ? end + 1 : end;
        }
    }

    /// <summary>
    /// Drops what does not fit into an area and ends the last line with an ellipsis. Fill the block anew afterwards.
    /// </summary>
    public void Shorten(Vector2 area, bool wraps)
    {
        int kept = 1;
        while (kept < _lines.Count && _lines[kept].Top + _lines[kept].Height <= area.Y + Tolerance)
            kept++;
        var last = _lines[kept - 1];
        if (_letters.Count == 0 || (kept == _lines.Count && last.Width <= area.X + Tolerance))
            return;

        bool endsAtLeft = EndsAtLeft(last);
        var dots = _letters[Math.Max(last.End - 1, 0)] with { CodePoint = '…', Picture = null };
        dots.Advance = AdvanceOf(dots);
        int end = last.First;
        for (float width = dots.Advance; end < last.End && (width += _letters[end].Advance) * Scale <= area.X;)
            end++;
        while (end > last.First && _letters[end - 1].IsSpace)
            end--;
        _letters.RemoveRange(end, _letters.Count - end);
        _letters.Add(dots);

        EndDrawingOrderWith(end, last.First, endsAtLeft);
        Arrange(wraps ? area.X : float.MaxValue, Scale);
    }

    public float RightEdge(int letter) => _letters[letter].X + _letters[letter].Advance * Scale;

    private static float AdvanceOf(in Letter letter) => letter.Size * letter switch
    {
        { Picture: { } picture } => picture.Size.X / picture.Size.Y,
        { IsInvisible: true } => 0,
        { CodePoint: '\t' } => 1,
        _ => GlyphAtlas.Source.Advance(letter.CodePoint, letter.Bold),
    };

    private int FindLineEnd(int first, float width, int reach)
    {
        var letters = Letters;
        int lastBreak = first, lastPause = first;
        float x = 0;
        for (int i = first; i < letters.Length; i++)
        {
            ref var letter = ref letters[i];
            if (letter.CodePoint == '\n')
                return i;
            if (i > first && MayBreakBetween(letters[i - 1], letter) && !IsUnitOfNumber(letters, i))
            {
                lastBreak = i;
                if (IsAmong(Pauses, letters[i - 1]))
                    lastPause = i;
            }

            letter.X = x;
            x += letter.Advance * Scale;
            if (x > width + Tolerance && i > first && !letter.IsSpace && letter.Advance > 0)
            {
                CutsAWord |= lastBreak == first;
                int end = lastBreak > first ? lastBreak : i;
                if (lastPause > first && end - lastPause <= reach)
                    return lastPause;
                _leavesHalfWord |= lastPause > first && end - lastPause is > 0 and <= HalfWord && letters[end - 1].IsSquare;
                return end;
            }
        }
        return letters.Length;
    }

    /// <summary>
    /// Moves the end of a line to the break before it when a single ideograph, with a full stop perhaps, would be left alone
    /// on the paragraph's last line.
    /// </summary>
    private int KeepCompany(int first, int end, float width)
    {
        var letters = Letters;
        if (end == letters.Length || !letters[end].IsSquare)
            return end;

        float rest = letters[end].Advance;
        for (int i = end + 1; i < letters.Length && letters[i].CodePoint != '\n'; i++)
        {
            if (!IsAmong(NeverFirst, letters[i]))
                return end;
            rest += letters[i].Advance;
        }

        int earlier = end;
        do
            rest += letters[--earlier].Advance;
        while (earlier > first && !MayBreakBetween(letters[earlier - 1], letters[earlier]));
        return earlier > first && rest * Scale <= width ? earlier : end;
    }

    private static bool MayBreakBetween(in Letter before, in Letter after)
    {
        if (after.IsSpace || after.Advance == 0)
            return false;
        if (before.IsSpace || before.CodePoint == 0x200B)
            return true;
        if (IsAmong(NeverFirst, after) || IsAmong(NeverLast, before))
            return false;
        bool isAfterHyphen = before is { CodePoint: '-', X: > 0 } && after.CodePoint is < '0' or > '9';
        return before.IsSquare || after.IsSquare || isAfterHyphen;
    }

    /// <summary>The "s" of "8 s", which is nothing by itself.</summary>
    private static bool IsUnitOfNumber(ReadOnlySpan<Letter> letters, int at) =>
        at > 1 && letters[at - 1].CodePoint == ' ' && letters[at - 2].CodePoint is >= '0' and <= '9' && IsSmall(letters, at)
        && !IsSmall(letters, at + 1);

    private static bool IsSmall(ReadOnlySpan<Letter> letters, int at) =>
        at < letters.Length && letters[at].CodePoint is >= 'a' and <= 'z';

    private static bool IsAmong(string characters, in Letter letter) =>
        letter.CodePoint <= char.MaxValue && characters.Contains((char)letter.CodePoint);

    private void AddLine(int first, int end)
    {
        float size = end > first ? 0 : _size;
        for (int i = first; i < end; i++)
            size = Math.Max(size, _letters[i].Size);

        // Spaces at a wrap hang over the edge; those that end a paragraph are part of it.
        int inked = end;
        bool isWrapped = end < _letters.Count && _letters[end].CodePoint != '\n';
        while (isWrapped && inked > first && _letters[inked - 1].IsSpace)
            inked--;

        float top = _lines.Count == 0 ? 0 : _lines[^1].Top + _lines[^1].Height * _spacing;
        var line = new TextLine(first, end, inked > first ? RightEdge(inked - 1) : 0, top, size * Scale);
        _lines.Add(line);
        PlaceInDrawingOrder(first, inked);
        Size = new Vector2(Math.Max(Size.X, line.Width), top + line.Height);
    }
}

/// <summary>
/// The letters from <paramref name="First"/> up to <paramref name="End"/>; distances count down from the block's top.
/// </summary>
internal readonly record struct TextLine(int First, int End, float Width, float Top, float FontSize)
{
    public float Height => FontSize * TextBlock.LineHeight;

    public float Baseline => Top + Height / 2 + FontSize * TextBlock.MiddleAboveBaseline;
}
