using System.Text;

namespace Arvenhold.Engine;

// Shaped letters stay in reading order, so lines break and carets count as ever; only their places in a line differ.
internal sealed partial class TextBlock
{
    private const int WordJoiner = 0x2060;

    /// <summary>The numbers of the letters in drawing order; empty when that is their own order.</summary>
    private readonly List<int> _drawingOrder = [];

    /// <summary>Whether the text was shaped and begins at the right.</summary>
    public bool RunsFromRight => _letters is [{ IsReversed: true }, ..];

    /// <summary>Gives the letters that were just filled in their joined forms and their directions.</summary>
    public void Shape(IReadOnlyList<ShapedLetter> shaped)
    {
        if (shaped.Count == 0)
            return;

        var unshaped = _letters.Index().ToDictionary(entry => entry.Item.Index, entry => entry.Index);
        foreach (var (index, codePoint, isReversed) in shaped)
        {
            if (!unshaped.Remove(index, out int number))
                continue;
            ref var letter = ref Letters[number];
            (letter.CodePoint, letter.IsReversed) = (codePoint, isReversed);
            letter.Advance = AdvanceOf(letter);
            _drawingOrder.Add(number);
        }
        foreach (int number in unshaped.Values.Where(number => _letters[number].CodePoint != '\n').Order())
            Swallow(number);
    }

    /// <summary>The edge of a letter at which reading it begins, or ends.</summary>
    public float EdgeOf(int letter, bool isEnd) => isEnd != _letters[letter].IsReversed ? RightEdge(letter) : _letters[letter].X;

    /// <summary>Hides a letter at the end of the one before it.</summary>
    private void Swallow(int number)
    {
        bool isReversed = number > 0 && _letters[number - 1].IsReversed;
        _letters[number] = _letters[number] with { CodePoint = WordJoiner, Advance = 0, IsReversed = isReversed };
        _drawingOrder.Insert(_drawingOrder.IndexOf(number - 1) + (isReversed ? 0 : 1), number);
    }

    private void PlaceInDrawingOrder(int first, int end)
    {
        float x = 0;
        foreach (int number in _drawingOrder)
        {
            if (number < first || number >= end)
                continue;
            Letters[number].X = x;
            x = RightEdge(number);
        }
    }

    /// <summary>Tells a line that came in drawing order by its script: most of its letters are Hebrew or Arabic ones.</summary>
    private bool IsReadFromRight(TextLine line)
    {
        int lead = 0;
        foreach (var letter in Letters[line.First..line.End])
        {
            if (Rune.IsLetter(new Rune(letter.CodePoint)))
                lead += letter.CodePoint is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFEFC) ? 1 : -1;
        }
        return lead > 0;
    }
}
