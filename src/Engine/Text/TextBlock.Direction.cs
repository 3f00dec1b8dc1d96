using System.Text;

namespace Arvenhold.Engine;

// Shaped letters stay in reading order, so lines break and carets count as ever; only their places in a line differ.
internal sealed partial class TextBlock
{
    private const int WordJoiner = 0x2060;

    /// <summary>The numbers of the letters in drawing order; empty when that is their own order.</summary>
    private readonly List<int> _drawingOrder = [];

    public bool RunsFromRight => EndsAtLeft(_lines[0]);

    /// <summary>Gives the letters that were just filled in their joined forms and their directions.</summary>
    private void Shape()
    {
        if (!_letters.Exists(letter => letter.IsReadFromRight) || TextShaper.Current is not { } shaper)
            return;

        var (text, numbers) = (new StringBuilder(), new List<int>());
        foreach (var (number, letter) in _letters.Index())
        {
            text.Append(char.ConvertFromUtf32(letter.CodePoint));
            while (numbers.Count < text.Length)
                numbers.Add(number);
        }

        var isShaped = new bool[_letters.Count];
        foreach (var (index, codePoint, isReversed) in shaper.Shape(text.ToString()))
        {
            int number = numbers[index];
            ref var letter = ref Letters[number];
            letter.CodePoint = codePoint;
            letter.IsReversed = isReversed;
            isShaped[number] = true;
            letter.Advance = AdvanceOf(letter);
            _drawingOrder.Add(number);
        }
        for (int number = 0; number < isShaped.Length; number++)
        {
            if (!isShaped[number] && _letters[number].CodePoint != '\n')
                Swallow(number);
        }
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

    private bool EndsAtLeft(TextLine line)
    {
        int last = line.End - 1;
        while (last > line.First && _letters[last].IsSpace)
            last--;
        return last > line.First ? _letters[last].X < _letters[line.First].X : last == line.First && _letters[last].IsReversed;
    }

    /// <summary>Puts a letter that was added last where reading the line from <paramref name="first"/> on ends.</summary>
    private void EndDrawingOrderWith(int added, int first, bool atLeft)
    {
        if (_drawingOrder.Count == 0)
            return;
        _drawingOrder.RemoveAll(number => number >= added);
        int leftmost = _drawingOrder.FindIndex(number => number >= first);
        _drawingOrder.Insert(atLeft && leftmost >= 0 ? leftmost : _drawingOrder.Count, added);
    }
}
