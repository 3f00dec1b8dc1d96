/*
 * Translates SDL's events into calls on the current InputFeed and on Application. Pump drains the
 * queue: Handle sorts by event type and passes what it does not know to HandleWindow. Mouse and
 * finger positions reach the feed as logical points, by way of window pixels. The feed holds its
 * input until the frame's input stage, so Pump has to run before the frame. FollowTextField then
 * tells SDL only what has changed since the last call.
 */
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Arvenhold.Engine.Windowing;

/// <summary>Turns the window's events into the game's input, and tells the system where text is being typed.</summary>
internal sealed unsafe class EventPump
{
    private readonly SdlWindow _window;
    /// <summary>
    /// The index is the finger number that the feed sees; null marks a number that is free.
    /// </summary>
    private readonly List<SDL_FingerID?> _fingers = [];
    private Rect? _textArea;
    private InputField? _textField;

    public EventPump(SdlWindow window) => _window = window;

    /// <summary>
    /// Looked up at each use, because the feed belongs to the running world and another world
    /// brings its own.
    /// </summary>
    private static InputFeed Feed => InputFeed.Current;

    public void OfferClipboard()
    {
        if (!_window.IsOffScreen)
            Feed.Clipboard = new SystemClipboard();
    }

    /// <returns>Whether anything has happened.</returns>
    public bool Pump()
    {
        SDL_Event next;
        var hasEvents = false;
        for (; SDL_PollEvent(&next); hasEvents = true)
            Handle(next);
        // Needed without events too, since the game itself can move the focus or the caret.
        FollowTextField();
        return hasEvents;
    }

    /// <summary>
    /// Copies the text out of SDL's short-lived memory, as the feed keeps it until the input stage.
    /// A null pointer gives empty text.
    /// </summary>
    private static string TextOf(byte* utf8) => Marshal.PtrToStringUTF8((nint)utf8) ?? "";

    private void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Application.Quit();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Feed.MovePointer(ToLogical(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                // The feed's button event has no position, so the pointer first moves to where the
                // button changed.
                Feed.MovePointer(ToLogical(e.button.x, e.button.y));
                if (SdlKeys.ButtonOf(e.button.Button) is { } button)
                    Feed.SetButton(button, e.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Feed.Wheel(new Vector2(e.wheel.x, e.wheel.y));
                break;
            case >= SDL_EventType.SDL_EVENT_FINGER_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(e.tfinger, e.Type is SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (SdlKeys.KeyOf(e.key.key) is { } key)
                    Feed.SetKey(key, e.key.down);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Feed.Type(TextOf(e.text.text));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Feed.Compose(TextOf(e.edit.text));
                break;
            default:
                HandleWindow(e.Type);
                break;
        }
    }

    private void HandleWindow(SDL_EventType type)
    {
        if (_window.IsOffScreen)
            return;
        switch (type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Feed.LeaveWindow();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Feed.LoseFocus();
                Application.FeedFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Application.FeedFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Application.FeedPause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Application.FeedPause(false);
                break;
        }
    }

    /// <summary>The system's finger ids are arbitrary; ours are the lowest number that is free.</summary>
    private void Touch(in SDL_TouchFingerEvent touch, bool isDown)
    {
        // Trackpads report fingers too, but their positions do not refer to the window.
        if (SDL_GetTouchDeviceType(touch.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT)
            return;
        // Keeps a null in the list, so that the search below cannot come back with -1.
        if (!_fingers.Contains(null))
            _fingers.Add(null);
        // A known finger keeps its number, a new one takes the lowest free. If 0 and 1 are down
        // and 0 lifts, the next to land becomes 0 while 1 stays 1.
        var finger = _fingers.IndexOf(_fingers.Contains(touch.fingerID) ? touch.fingerID : null);
        _fingers[finger] = isDown ? touch.fingerID : null;

        var size = _window.Size;
        Feed.SetTouch(finger, Letterbox.Fit(size).ToLogical(new Vector2(touch.x * size.Width, touch.y * size.Height)), isDown);
    }

    private Vector2 ToLogical(float x, float y) =>
        Letterbox.Fit(_window.Size).ToLogical(new Vector2(x, y) * _window.PixelDensity);

    /// <summary>Input methods work only while a field wants text, and open their list of candidates beside it.</summary>
    private void FollowTextField()
    {
        // What was being composed for one field must not end up in the next.
        if (!ReferenceEquals(InputFeed.FocusedField, _textField))
            SDL_ClearComposition(_window.Handle);
        _textField = InputFeed.FocusedField;

        var area = Feed.WantsText ? InWindow(Feed.TextArea) : (Rect?)null;
        if (area == _textArea)
            return;
        if (area is { } field)
        {
            var rect = new SDL_Rect { x = (int)field.X, y = (int)field.Y, w = (int)field.Width, h = (int)field.Height };
            SDL_SetTextInputArea(_window.Handle, &rect, 0);
        }
        // The two areas differ here, so at most one is null. Without an old one, text input
        // starts; without a new one, it stops; with both, it stays on and only its place has
        // changed.
        if (_textArea == null)
            SDL_StartTextInput(_window.Handle);
        else if (area == null)
            SDL_StopTextInput(_window.Handle);
        _textArea = area;
    }

    private Rect InWindow(Rect logical)
    {
        var box = Letterbox.Fit(_window.Size);
        var topLeft = box.ToPixel(new Vector2(logical.Min.X, logical.Max.Y));
        // At a scale of 1.5 and a density of 2, a logical width of 200 is 300 pixels, or 150
        // window units.
        return new Rect(topLeft / _window.PixelDensity, logical.Size * box.Scale / _window.PixelDensity);
    }

    private sealed class SystemClipboard : IClipboard
    {
        public string Text
        {
            get => SDL_GetClipboardText() ?? "";
            set => SDL_SetClipboardText(value);
        }
    }
}
