namespace Arvenhold.Engine;

/// <summary>
/// The one way into the game for pointer, keys and text: the window, step files and tests all write here. What is fed in
/// takes effect, in order, in the next frame's input stage. Positions are logical pixels from the bottom left corner.
/// </summary>
public sealed class InputFeed
{
    private readonly Queue<InputEvent> _events = new();
    private readonly InputState _state = InputState.Current;
    private readonly PointerDispatcher _pointer = new();

    private InputFeed() => World.Current.On(FrameStage.Input, Dispatch);

    public static InputFeed Current => World.Single<InputFeed>();

    /// <summary>The window puts the system's clipboard here; without one, copied text stays inside the game.</summary>
    public IClipboard Clipboard { get; set; } = new PrivateClipboard();

    /// <summary>Whether a field takes typed text, so the window should switch the system's text input on.</summary>
    public bool WantsText => FocusedField is { ReadOnly: false };

    /// <summary>The caret of the focused field on the logical screen: where the system's candidate list belongs.</summary>
    public Rect TextArea => FocusedField?.CaretOnScreen ?? default;

    internal static InputField? FocusedField => Selection.Current.OrNull()?.Get<InputField>();

    public void MovePointer(Vector2 position) => _events.Enqueue(new(InputKind.Move) { Vector = position });

    /// <summary>The pointer has left the window: nothing lies under it until it moves again.</summary>
    public void LeaveWindow() => _events.Enqueue(new(InputKind.Leave));

    public void SetButton(PointerButton button, bool down) =>
        _events.Enqueue(new(InputKind.Button) { Code = (int)button, Down = down });

    /// <summary>Turns the wheel by notches; positive y is away from the player.</summary>
    public void Wheel(Vector2 notches) => _events.Enqueue(new(InputKind.Wheel) { Vector = notches });

    /// <summary>Puts a finger down, moves it or lifts it. The first finger on the screen acts as the left button.</summary>
    public void SetTouch(int finger, Vector2 position, bool down) =>
        _events.Enqueue(new(InputKind.Touch) { Code = finger, Vector = position, Down = down });

    /// <summary>A key that goes down again while it is held is a repeat: it edits text, but does not "go down" anew.</summary>
    public void SetKey(KeyCode key, bool down) => _events.Enqueue(new(InputKind.Key) { Code = (int)key, Down = down });

    /// <summary>Finished text, typed or confirmed in an input method. It replaces what was being composed.</summary>
    public void Type(string text) => _events.Enqueue(new(InputKind.Text) { Text = text });

    /// <summary>The text that an input method is still composing; empty when it has ended.</summary>
    public void Compose(string text) => _events.Enqueue(new(InputKind.Composition) { Text = text });

    /// <summary>Lets go of every key, button and finger without a click or drop: their releases go to another window.</summary>
    public void LoseFocus() => _events.Enqueue(new(InputKind.FocusLost));

    /// <summary>Moves to a point, presses and releases.</summary>
    public void Click(Vector2 position, PointerButton button = PointerButton.Left)
    {
        MovePointer(position);
        SetButton(button, true);
        SetButton(button, false);
    }

    /// <summary>Presses and releases a key.</summary>
    public void Tap(KeyCode key)
    {
        SetKey(key, true);
        SetKey(key, false);
    }

    private void Dispatch()
    {
        _state.BeginFrame(isTyping: FocusedField != null);
        for (int count = _events.Count; count > 0; count--)
            Handle(_events.Dequeue());

        _pointer.Follow();
        if (_pointer.IsInWindow)
            ColliderHover.Notify();
        Selection.Update();
    }

    private void Handle(InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.Move: Move(input.Vector); break;
            case InputKind.Leave: _pointer.IsInWindow = false; break;
            case InputKind.Button: SwitchMouseButton((PointerButton)input.Code, input.Down); break;
            case InputKind.Wheel: _pointer.Scroll(input.Vector); break;
            case InputKind.Touch: Touch(input.Code, input.Vector, input.Down); break;
            case InputKind.Key: SwitchKey((KeyCode)input.Code, input.Down); break;
            case InputKind.Text: FocusedField?.TakeText(input.Text!); break;
            case InputKind.Composition: FocusedField?.TakeComposition(input.Text!); break;
            case InputKind.FocusLost:
                _state.ReleaseAll();
                _pointer.Cancel();
                break;
        }
    }

    private void Move(Vector2 position)
    {
        _state.Position = position;
        _state.Fingers.MoveMouse(position);
        _pointer.IsInWindow = true;
    }

    private void SwitchMouseButton(PointerButton button, bool down)
    {
        if (button == PointerButton.Left)
            _state.Fingers.SetMouse(_state.Position, down);
        SwitchButton(button, down);
    }

    private void SwitchButton(PointerButton button, bool down)
    {
        if (!_state.Buttons.Set(button, down))
            return;

        if (down)
            _pointer.Press(button);
        else
            _pointer.Release(button);
    }

    private void Touch(int finger, Vector2 position, bool down)
    {
        if (!_state.Fingers.Set(finger, position, down))
            return;

        Move(position);
        SwitchButton(PointerButton.Left, down);
        _pointer.IsInWindow = down;
    }

    private void SwitchKey(KeyCode key, bool down)
    {
        _state.Keys.Set(key, down);
        if (!down)
            return;

        if (FocusedField is { } field)
            field.TakeKey(key);
        else
            Selection.TakeKey(key);
    }

    private enum InputKind { Move, Leave, Button, Wheel, Touch, Key, Text, Composition, FocusLost }

    private readonly record struct InputEvent(InputKind Kind)
    {
        public Vector2 Vector { get; init; }
        public int Code { get; init; }
        public bool Down { get; init; }
        public string? Text { get; init; }
    }

    private sealed class PrivateClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}

public interface IClipboard
{
    string Text { get; set; }
}
