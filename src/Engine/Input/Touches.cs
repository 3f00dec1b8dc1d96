namespace Arvenhold.Engine;

/// <summary>
/// The fingers on the screen in the order they landed; the held left button counts as one. A lifted finger is still listed in
/// the frame it leaves.
/// </summary>
public static class Touches
{
    public static int Count => InputState.Current.Fingers.All.Count;

    /// <summary>While this is off, fingers after the first are ignored.</summary>
    public static bool MultiTouch
    {
        get => InputState.Current.Fingers.MultiTouch;
        set => InputState.Current.Fingers.MultiTouch = value;
    }

    public static Touch At(int index) => InputState.Current.Fingers.All[index];
}

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

public readonly record struct Touch(int Finger, Vector2 Position, TouchPhase Phase)
{
    public bool IsDown => Phase < TouchPhase.Ended;
}

internal sealed class Fingers
{
    private const int MouseFinger = -1;

    private int? _leading;
    private bool _hasMouseMoved;

    public List<Touch> All { get; } = [];
    public bool MultiTouch { get; set; } = true;

    public void BeginFrame()
    {
        All.RemoveAll(static touch => !touch.IsDown);
        for (int i = 0; i < All.Count; i++)
            All[i] = All[i] with { Phase = TouchPhase.Stationary };
    }

    /// <returns>Whether this is the finger that acts as the pointer.</returns>
    public bool Set(int finger, Vector2 position, bool down)
    {
        int index = IndexOf(finger);
        if (index >= 0)
            All[index] = new Touch(finger, position, NextPhase(All[index], position, down));
        else if (down)
            Land(finger, position);

        bool leads = _leading == finger;
        if (leads && !down)
            _leading = null;
        return leads;
    }

    public void SetMouse(Vector2 position, bool down)
    {
        _hasMouseMoved = false;
        Set(MouseFinger, position, down);
    }

    /// <summary>A click seldom keeps quite still, so the mouse has moved only once it has gone as far as a drag.</summary>
    public void MoveMouse(Vector2 position)
    {
        if (IndexOf(MouseFinger) is not (>= 0 and var index))
            return;
        _hasMouseMoved |= Vector2.Distance(position, All[index].Position) >= InputDispatcher.CurrentDragThreshold;
        if (_hasMouseMoved)
            Set(MouseFinger, position, down: true);
    }

    public void CancelAll()
    {
        _leading = null;
        for (int i = 0; i < All.Count; i++)
            All[i] = All[i] with { Phase = TouchPhase.Canceled };
    }

    private int IndexOf(int finger)
    {
        int index = All.Count - 1;
        while (index >= 0 && !(All[index].Finger == finger && All[index].IsDown))
            index--;
        return index;
    }

    private void Land(int finger, Vector2 position)
    {
        bool isFirst = !All.Exists(static touch => touch.IsDown);
        if (isFirst)
            _leading = finger;
        if (isFirst || MultiTouch)
            All.Add(new Touch(finger, position, TouchPhase.Began));
    }

    private static TouchPhase NextPhase(Touch touch, Vector2 position, bool down)
    {
        if (!down)
            return TouchPhase.Ended;
        return touch.Phase == TouchPhase.Began || touch.Position == position ? touch.Phase : TouchPhase.Moved;
    }
}
