namespace Arvenhold.Engine;

/// <summary>What an input field shows in its label besides the letters. Positions are indexes into the label's string.</summary>
internal readonly record struct EditMarks(int Caret, bool ShowsCaret, Range Selected, Color SelectionColor, Range Composed);

public partial class Text
{
    private const float CaretWidth = 2;

    private Vector2 _scroll;

    /// <summary>An input field's string begins at the side from which it is read, whatever the template's alignment.</summary>
    internal bool IsTyped { get; set => Change(ref field, value); }

    internal bool RunsFromRight => Value.Length > 0 ? Arranged().RunsFromRight : TextShaper.Current is { BeginsAtRight: true };

    /// <summary>While set, the label is cut to its rectangle and scrolls to keep the caret in view.</summary>
    internal EditMarks? Marks
    {
        get;
        set
        {
            Change(ref field, value);
            if (value is { } marks)
                ScrollTo(marks.Caret);
        }
    }

    /// <summary>The caret in front of a position of the string, in the label's own space.</summary>
    internal Rect CaretAt(int index)
    {
        var block = Arranged();
        int letter = LetterAt(index), row = block.Lines.Length - 1;
        while (block.Lines[row].First > letter)
            row--;

        var line = block.Lines[row];
        var topLeft = TopLeftOf(line, Rect.Area);
        return new Rect(topLeft.X + EdgeBefore(letter, line), topLeft.Y - line.Height, CaretWidth, line.Height);
    }

    /// <summary>The position of the string that lies nearest to a point of the label's own space.</summary>
    internal int IndexAt(Vector2 point)
    {
        var block = Arranged();
        int row = 0;
        while (row < block.Lines.Length - 1 && point.Y < TopLeftOf(block.Lines[row + 1], Rect.Area).Y)
            row++;

        var line = block.Lines[row];
        float x = point.X - TopLeftOf(line, Rect.Area).X;
        int letter = line.First;
        for (int next = letter + 1; next <= line.End; next++)
        {
            if (Math.Abs(EdgeBefore(next, line) - x) <= Math.Abs(EdgeBefore(letter, line) - x))
                letter = next;
        }
        return letter < block.Letters.Length ? block.Letters[letter].Index : Value.Length;
    }

    private int LetterAt(int index)
    {
        int letter = 0;
        while (letter < _block.Letters.Length && _block.Letters[letter].Index < index)
            letter++;
        return letter;
    }

    private float EdgeBefore(int letter, TextLine line) =>
        line.First == line.End ? 0
        : letter > line.First ? _block.EdgeOf(Math.Min(letter, line.End) - 1, isEnd: true)
        : _block.EdgeOf(line.First, isEnd: false);

    private void ScrollTo(int index)
    {
        var (area, caret) = (Rect.Area, CaretAt(index));
        var scroll = _scroll;
        scroll.X += Math.Max(caret.Max.X - area.Max.X, 0) + Math.Min(caret.Min.X - area.Min.X, 0);
        scroll.Y -= Math.Max(caret.Max.Y - area.Max.Y, 0) + Math.Min(caret.Min.Y - area.Min.Y, 0);
        var beyond = Vector2.Max(_block.Size + new Vector2(CaretWidth, 0) - area.Size, Vector2.Zero);
        Change(ref _scroll, Vector2.Clamp(scroll, Vector2.Zero, beyond with { Y = _block.Lines.Length > 1 ? beyond.Y : 0 }));
    }

    private void AddMarks(UIMesh mesh, Rect area, EditMarks marks)
    {
        int letters = mesh.QuadCount;
        AddBands(mesh, area, marks.Selected, marks.SelectionColor, float.MaxValue);
        mesh.BringToFront(letters);
        AddBands(mesh, area, marks.Composed, Color, CaretWidth);
        if (marks.ShowsCaret)
            mesh.AddQuad(CaretAt(marks.Caret), Color);

        var slack = new Vector2(CaretWidth, _block.Lines.Length > 1 ? 0 : Size);
        mesh.Crop(Engine.Rect.FromMinMax(area.Min - slack, area.Max + slack));
    }

    /// <summary>Marks a stretch of the string letter by letter, from the line's bottom up to a height.</summary>
    private void AddBands(UIMesh mesh, Rect area, Range range, Color color, float height)
    {
        int from = LetterAt(range.Start.Value), to = LetterAt(range.End.Value);
        foreach (var line in _block.Lines)
        {
            var corner = TopLeftOf(line, area) - new Vector2(0, line.Height);
            for (int i = Math.Max(from, line.First); i < Math.Min(to, line.End); i++)
            {
                float left = _block.Letters[i].X, width = _block.RightEdge(i) - left;
                mesh.AddQuad(new Rect(corner.X + left, corner.Y, width, Math.Min(height, line.Height)), color);
            }
        }
    }
}
