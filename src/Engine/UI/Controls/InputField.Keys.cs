/*
 * Turns typed text, input-method compositions and key presses into changes of the field's value,
 * caret and selection. Typing, pasting, cutting and erasing all end in Replace, which filters the
 * new text, cuts it to the room left, puts it in place of the selection and raises ValueChanged.
 * Caret and anchor are indices into the value, in UTF-16 units, and equal when nothing is
 * selected. A running composition is kept apart from the value, and keys are ignored until it has
 * ended and its frame is over.
 */
using System.Globalization;

namespace Arvenhold.Engine;

public partial class InputField
{
    private long _composedInFrame = long.MinValue;

    /// <summary>
    /// Keys belong to the input method while it composes. Systems report the one that ends it before or after the text.
    /// </summary>
    public bool IsComposing => _composition.Length > 0 || _composedInFrame == Clock.Frame;

    internal void TakeText(string text)
    {
        // The composition must go first: Replace redraws the field with it inserted at the caret,
        // next to the new text.
        NoteComposition("");
        Replace(text);
    }

    internal void TakeComposition(string text)
    {
        if (ReadOnly)
            return;
        // A composition takes the place of the selection as it begins; an empty text only ends one
        // and must leave the selection alone.
        if (text.Length > 0 && _caret != _anchor)
            Replace("");
        NoteComposition(text);
        MoveCaret(_caret, extend: true);
    }

    internal void TakeKey(KeyCode key)
    {
        if (IsComposing)
            return;

        // Control and Alt together are the key for a third character on many keyboards.
        if (Keyboard.Control && !Keyboard.Alt)
            TakeShortcut(key);

        // Reached after a shortcut too, so Control with an arrow, Backspace or Delete works by
        // words.
        switch (key)
        {
            case KeyCode.Left or KeyCode.Right: Step(forward: key == (Label.RunsFromRight ? KeyCode.Left : KeyCode.Right)); break;
            case KeyCode.Up or KeyCode.Down: MoveCaret(IndexInNextLine(upward: key == KeyCode.Up), Keyboard.Shift); break;
            case KeyCode.Home: MoveCaret(_value.AsSpan(0, _caret).LastIndexOf('\n') + 1, Keyboard.Shift); break;
            // The added line break lets the search succeed on the last line: in "ab\ncd" with the
            // caret at 4 it gives 5.
            case KeyCode.End: MoveCaret((_value + '\n').IndexOf('\n', _caret), Keyboard.Shift); break;
            case KeyCode.Backspace or KeyCode.Delete: Erase(forward: key == KeyCode.Delete); break;
            case KeyCode.Return or KeyCode.KeypadEnter: TakeEnter(); break;
            case KeyCode.Escape: Unfocus(); break;
            case KeyCode.Tab: FocusNeighbour(Keyboard.Shift ? -1 : 1); break;
        }
    }

    private void NoteComposition(string text)
    {
        if (_composition.Length > 0)
            _composedInFrame = Clock.Frame;
        _composition = text;
    }

    private void TakeShortcut(KeyCode key)
    {
        var clipboard = InputFeed.Current.Clipboard;
        switch (key)
        {
            case KeyCode.A:
                _anchor = 0;
                MoveCaret(_value.Length, extend: true);
                break;
            case KeyCode.C or KeyCode.X when _caret != _anchor && Content != InputContent.Password:
                clipboard.Text = _value[SelectedRange];
                if (key == KeyCode.X)
                    Replace("");
                break;
            case KeyCode.V:
                Replace(clipboard.Text);
                break;
        }
    }

    private void TakeEnter()
    {
        if (MultiLine && !Keyboard.Control)
        {
            Replace("\n");
            return;
        }

        // Read before the focus goes, as listeners to EndEdit may change the value before Submit
        // reports it.
        string text = _value;
        Unfocus();
        Submit.Raise(text);
    }

    private void Step(bool forward)
    {
        if (_caret != _anchor && !Keyboard.Shift)
            MoveCaret((forward ? SelectedRange.End : SelectedRange.Start).Value, extend: false);
        else
            MoveCaret(Neighbour(forward), Keyboard.Shift);
    }

    private void Erase(bool forward)
    {
        // Selects the neighbour for Replace to delete; at either end of the text that is the caret
        // itself, so nothing goes.
        if (_caret == _anchor && !ReadOnly)
            _anchor = Neighbour(forward);
        Replace("");
    }

    /// <summary>The position one character from the caret, or one word with Control held.</summary>
    private int Neighbour(bool forward)
    {
        if (Keyboard.Control && Content != InputContent.Password)
            return forward ? WordEnd(_caret) : WordStart(_caret);
        if (forward)
            return _caret + StringInfo.GetNextTextElementLength(_value.AsSpan(_caret));
        // The start of the last text element before the caret, so a letter and its combining
        // accent are passed together.
        return StringInfo.ParseCombiningCharacters(_value[.._caret]).LastOrDefault();
    }

    private int WordStart(int index) => _value.AsSpan(0, index).TrimEnd().LastIndexOfAny(' ', '\n') + 1;

    private int WordEnd(int index)
    {
        // In "one two three" from index 3, the rest is "two three" with 9 units, so the word ends
        // at 13 - 9 + 3 = 7.
        var rest = _value.AsSpan(index).TrimStart();
        int length = rest.IndexOfAny(' ', '\n');
        return length < 0 ? _value.Length : _value.Length - rest.Length + length;
    }

    private int IndexInNextLine(bool upward)
    {
        if (!MultiLine)
            return upward ? 0 : _value.Length;

        var caret = Label.CaretAt(_caret);
        return Label.IndexAt(caret.Center + new Vector2(0, caret.Height * Label.LineSpacing * (upward ? 1 : -1)));
    }

    /// <summary>Goes on in reading order, among the fields that the pointer could reach too: none behind a dialog.</summary>
    private void FocusNeighbour(int step)
    {
        // Rounding makes one row of slightly uneven fields: centres at 400 and 403 both give 50.
        var fields = Enrolled<InputField>.All
            .Where(field => field == this || field is { IsUsable: true, ReadOnly: false, IsUncovered: true })
            .OrderByDescending(field => MathF.Round(field.Rect.ScreenBounds().Center.Y / 8))
            .ThenBy(field => field.Rect.ScreenBounds().Min.X)
            .ToList();
        // Adding the count avoids a negative index: back from the first of three fields is (0 - 1
        // + 3) % 3 = 2.
        fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count].Focus();
    }

    private bool IsUncovered => HitTest.At(Rect.ScreenBounds().Center)?.GetInParents<InputField>() == this;

    /// <summary>Puts typed or pasted text in the place of the selection, as far as it is allowed and there is room.</summary>
    private void Replace(string typed)
    {
        var (head, tail) = (_value[..SelectedRange.Start], _value[SelectedRange.End..]);
        string allowed = Trim(head, Allowed(head, JoinLines(typed)), tail);
        // Typed text of which nothing is allowed keeps the selection; an empty text is a deletion
        // and passes.
        if (ReadOnly || (typed.Length > 0 && allowed.Length == 0))
        {
            Show();
            return;
        }

        string before = _value;
        _value = head + allowed + tail;
        // Needs the new value, whose length limits the caret, and comes before the listeners so
        // that they find both in step.
        MoveCaret(head.Length + allowed.Length, extend: false);
        if (_value != before)
            ValueChanged.Raise(_value);
    }

    private string Allowed(string head, string typed)
    {
        var text = new System.Text.StringBuilder();
        // A point inside the selection does not count, as it is being replaced. Pasting "1.2.3"
        // into an empty decimal field gives "1.23".
        bool hasPoint = head.Contains('.') || _value[SelectedRange.End..].Contains('.');
        foreach (char character in typed)
        {
            bool isSign = character == '-' && head.Length + text.Length == 0;
            bool isAllowed = Content switch
            {
                InputContent.IntegerNumber => char.IsAsciiDigit(character) || isSign,
                InputContent.DecimalNumber => char.IsAsciiDigit(character) || isSign || (character == '.' && !hasPoint),
                InputContent.Alphanumeric => char.IsAsciiLetterOrDigit(character),
                InputContent.EmailAddress => character is > ' ' and <= '~',
                _ => !char.IsControl(character) || character == '\n',
            };
            if (isAllowed)
                text.Append(character);
            hasPoint |= character == '.';
        }
        return text.ToString();
    }

    private string JoinLines(string text) =>
        MultiLine ? text.ReplaceLineEndings("\n") : text.Trim('\r', '\n').ReplaceLineEndings(" ");

    /// <summary>As much of the text as there is room for between the other two.</summary>
    private string Trim(string head, string text, string tail) =>
        Cut(text, MaxLength > 0 ? MaxLength - head.Length - tail.Length : int.MaxValue);

    /// <summary>Never cuts a character made of two code units in half.</summary>
    private static string Cut(string text, int length)
    {
        if (text.Length <= length)
            return text;
        // The length is negative if head and tail already exceed the limit. A cut right after a
        // high surrogate moves back by one unit.
        return length <= 0 ? "" : text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];
    }
}
