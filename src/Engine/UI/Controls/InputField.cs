using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Engine;

/// <summary>A field that the player types into. It has the focus while it is the <see cref="Selection"/>.</summary>
public partial class InputField : Control, IDragHandler, IUpdateSelectedHandler
{
    private const double BlinkSeconds = 0.53;

    /// <summary>Shows the text; the field owns its string.</summary>
    public Text Label = null!;

    /// <summary>Shown while the field is empty.</summary>
    public Text? Placeholder;

    /// <summary>The most characters the field holds; 0 is no limit.</summary>
    public int MaxLength;

    /// <summary>The text can be selected and copied, but not changed by the player.</summary>
    public bool ReadOnly;

    /// <summary>Enter begins a new line instead of ending the edit.</summary>
    public bool MultiLine;

    public Color SelectionColor = new(0.31f, 0.64f, 0.89f, 0.45f);

    private string _value = "";
    private string _composition = "";
    private int _caret;

    /// <summary>The other end of the selection; at the caret when nothing is selected.</summary>
    private int _anchor;

    private double _movedAt;

    public InputField() => PressedTint = HoverTint;

    public Signal<string> ValueChanged { get; } = new();

    /// <summary>Raised once when an edit ends, by Enter or by losing the focus.</summary>
    public Signal<string> EndEdit { get; } = new();

    /// <summary>Raised after <see cref="EndEdit"/> when it was Enter that ended the edit.</summary>
    public Signal<string> Submit { get; } = new();

    public InputContent Content
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>A real change raises <see cref="ValueChanged"/>. The length limit holds for code too.</summary>
    [AllowNull]
    public string Value
    {
        get => _value;
        set
        {
            string before = _value;
            SetSilently(value);
            if (_value != before && !SceneObject.IsBeingBuilt)
                ValueChanged.Raise(_value);
        }
    }

    [NotCopied]
    public bool IsFocused { get; private set; }

    internal Rect CaretOnScreen =>
        RectTools.ScreenBounds(Label.CaretAt(_caret), Label.Transform.LocalToWorld, Canvas.CameraOf(SceneObject));

    protected override bool IsChosen => IsFocused;

    private Range SelectedRange => Math.Min(_caret, _anchor)..Math.Max(_caret, _anchor);

    public void SetSilently(string? text)
    {
        text = Trim("", JoinLines(text ?? ""), "");
        if (text != _value)
        {
            _value = text;
            _caret = text.Length;
            _anchor = text.Length;
        }
        Show();
    }

    /// <summary>Gives the field the focus, with its whole text selected. It may be shown later in the same frame.</summary>
    public void Focus()
    {
        if (Interactable)
            Select();
    }

    /// <summary>Ends the edit, if there is one.</summary>
    public void Unfocus()
    {
        if (IsSelected)
            Selection.Current = null;
    }

    public override void OnSelect(BaseEventData eventData)
    {
        if (IsFocused)
            return;

        IsFocused = true;
        _anchor = 0;
        MoveCaret(_value.Length, extend: true);
        base.OnSelect(eventData);
    }

    public override void OnDeselect(BaseEventData eventData)
    {
        if (!IsFocused)
            return;

        StopEditing();
        EndEdit.Raise(_value);
        base.OnDeselect(eventData);
    }

    public void OnUpdateSelected(BaseEventData eventData)
    {
        if (IsUsable)
            ShowMarks();
        else
            Unfocus();
    }

    public override void OnPointerDown(PointerEventData eventData)
    {
        base.OnPointerDown(eventData);
        if (!Accepts(eventData) || _composition.Length > 0)
            return;

        int index = IndexUnder(eventData);
        if (eventData.clickCount == 1)
        {
            MoveCaret(index, Keyboard.Shift);
            return;
        }

        bool selectsWord = eventData.clickCount == 2 && Content != InputContent.Password;
        _anchor = selectsWord ? WordStart(Math.Min(index + 1, _value.Length)) : 0;
        MoveCaret(selectsWord ? WordEnd(_anchor) : _value.Length, extend: true);
    }

    public void OnDrag(PointerEventData eventData)
    {
        if (Accepts(eventData) && IsFocused && _composition.Length == 0)
            MoveCaret(IndexUnder(eventData), extend: true);
    }

    protected override void OnEnabled()
    {
        Enrolled<InputField>.Add(this);
        if (IsSelected)
            OnSelect(new BaseEventData());
        Show();
    }

    /// <summary>A field that disappears lets go of the focus without telling anybody: its screen is on the way out.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Enrolled<InputField>.Remove(this);
        if (!IsFocused)
            return;

        StopEditing();
        Unfocus();
    }

    private void StopEditing()
    {
        IsFocused = false;
        _composition = "";
        Show();
    }

    private int IndexUnder(PointerEventData eventData)
    {
        Label.Rect.ScreenToLocal(eventData.position, eventData.pressEventCamera, out var local);
        return Label.IndexAt(local);
    }

    private void MoveCaret(int index, bool extend)
    {
        _caret = Math.Clamp(index, 0, _value.Length);
        if (_caret > 0 && _caret < _value.Length && char.IsSurrogatePair(_value, _caret - 1))
            _caret--;
        if (!extend)
            _anchor = _caret;
        _movedAt = Clock.RealTime;
        Show();
    }

    private void Show()
    {
        if (Label == null)
            return;

        string shown = _value.Insert(_caret, _composition);
        Label.Tags = false;
        Label.Wrap = MultiLine;
        Label.Shrink = Label.Ellipsis = false;
        Label.IsTyped = true;
        Label.Value = Content == InputContent.Password ? new string('•', shown.Length) : shown;
        Placeholder.OrNull()?.Enabled = shown.Length == 0;
        ShowMarks();
    }

    private void ShowMarks()
    {
        bool isLit = (Clock.RealTime - _movedAt) % (2 * BlinkSeconds) < BlinkSeconds;
        int caret = _caret + _composition.Length;
        var marks = new EditMarks(caret, isLit && !ReadOnly, SelectedRange, SelectionColor, _caret..caret);

        // Without the focus the marks are empty, not absent: the label stays cut to the field.
        Label.Marks = IsFocused ? marks : new EditMarks();
    }
}

/// <summary>Which characters the player may type, and how they are shown.</summary>
public enum InputContent { Standard, IntegerNumber, DecimalNumber, Alphanumeric, EmailAddress, Password }
