/*
 * Keeps one Gesture per mouse button and sends its events through EventRouter to the objects that
 * the hit test finds. Follow, Press, Release and Scroll read Mouse.Position, so it must be current
 * before they are called. Press picks the receivers and stores them in the gesture's data; Follow
 * then hovers and drags with them; Release and Cancel finish through End, which clears them. A
 * handler can steer this midway, since the data it gets is the same instance the dispatcher reads.
 */
namespace Arvenhold.Engine;

/// <summary>Turns the pointer's moves, presses and releases into events on the objects under it.</summary>
internal sealed class PointerDispatcher
{
    /// <summary>
    /// A last drag movement at least this long before the release counts as rest: 0.25 s ago gives
    /// a delta of zero, 0.05 s ago keeps the movement.
    /// </summary>
    private const double RestSeconds = 0.1;
    private const double DoubleClickSeconds = 0.35;

    /// <summary>
    /// Indexed by the button's enum value, so the order must stay that of PointerButton.
    /// </summary>
    private readonly Gesture[] _gestures = [new(PointerButton.Left), new(PointerButton.Right), new(PointerButton.Middle)];
    /// <summary>
    /// The hit object and all its ancestors. Hover swaps this list with the other one instead of
    /// allocating a new one.
    /// </summary>
    private List<SceneObject> _entered = [];
    private List<SceneObject> _left = [];

    /// <summary>
    /// While false nothing is hit, so the next Follow sends PointerExit to whatever was entered.
    /// </summary>
    public bool IsInWindow { get; set; }

    private PointerEventData Primary => _gestures[0].Data;

    /// <summary>Catches up with the pointer's position, and with whatever has moved under a resting pointer.</summary>
    public void Follow()
    {
        var hit = IsInWindow ? HitTest.At(Mouse.Position) : null;
        foreach (var gesture in _gestures)
        {
            gesture.Data.position = Mouse.Position;
            gesture.Data.hitObject = hit;
        }

        Hover(hit);
        foreach (var gesture in _gestures)
        {
            if (gesture.IsDown)
                Drag(gesture);
        }
    }

    public void Press(PointerButton button)
    {
        // Begin needs the current position and hit, so they are brought up to date first.
        Follow();
        var gesture = _gestures[(int)button];
        var data = gesture.Data;
        var hit = data.hitObject;
        Begin(gesture);
        if (button == PointerButton.Left)
            Selection.SelectAt(hit);

        var clickable = EventRouter.FindHandler(hit, EventKind.PointerClick);
        // An object that handles only clicks still takes the press.
        var pressed = EventRouter.FindHandler(hit, EventKind.PointerDown) ?? clickable;
        // The click counts only if its handler is the pressed object or lies below it; a handler
        // further up gets none.
        gesture.Clickable = IsWithin(clickable, pressed) ? clickable : null;
        data.pointerPress = pressed;
        data.pointerDrag = EventRouter.FindHandler(hit, EventKind.Drag);
        EventRouter.Send(pressed, EventKind.PointerDown, data);
        EventRouter.Send(data.pointerDrag, EventKind.InitializePotentialDrag, data);
    }

    public void Release(PointerButton button)
    {
        var gesture = _gestures[(int)button];
        var data = gesture.Data;
        // A movement not yet seen is dragged first, and may still take the click away.
        Follow();

        // The hit is taken before any handler runs: a dragged card takes its hit filter off when it is released.
        var hit = data.hitObject = IsInWindow ? HitTest.At(data.position) : null;
        var clickable = EventRouter.FindHandler(hit, EventKind.PointerClick);
        // Without the null test, a press and release over nothing clickable would compare null
        // with null and pass.
        bool isOverPressed = clickable != null && clickable == gesture.Clickable;
        if (Clock.RealTime - gesture.MovedAt >= RestSeconds)
            data.delta = Vector2.Zero;

        EventRouter.Send(data.pointerPress, EventKind.PointerUp, data);
        // Read after PointerUp, so that its handler can still cancel the click. An object that
        // takes both press and drag stays eligible, so releasing over it clicks instead of
        // dropping.
        if (isOverPressed && data.eligibleForClick)
            EventRouter.Send(gesture.Clickable, EventKind.PointerClick, data);
        else if (data.dragging)
            EventRouter.SendUpward(hit, EventKind.Drop, data);
        End(gesture);
    }

    /// <summary>Ends every press without a click or a drop.</summary>
    public void Cancel()
    {
        IsInWindow = false;
        foreach (var gesture in _gestures)
        {
            if (!gesture.IsDown)
                continue;
            gesture.Data.delta = Vector2.Zero;
            EventRouter.Send(gesture.Data.pointerPress, EventKind.PointerUp, gesture.Data);
            End(gesture);
        }
    }

    public void Scroll(Vector2 notches)
    {
        Follow();
        Primary.scrollDelta = notches;
        EventRouter.SendUpward(Primary.hitObject, EventKind.Scroll, Primary);
        // The left button's press and the hover events share this data, so the notches last for
        // this one event.
        Primary.scrollDelta = Vector2.Zero;
    }

    private static void Begin(Gesture gesture)
    {
        var data = gesture.Data;
        // Compared with the previous press, so this must precede the new pressPosition. Presses on
        // one spot at 10.0, 10.2 and 10.5 s count 1, 2, 3; a next one at 11.0 s starts again at 1.
        bool isRepeat = Clock.RealTime - gesture.PressedAt < DoubleClickSeconds
            && Vector2.Distance(data.position, data.pressPosition) < InputDispatcher.CurrentDragThreshold;
        data.clickCount = isRepeat ? data.clickCount + 1 : 1;
        data.pressPosition = gesture.LastPosition = data.position;
        data.pressEventCamera = data.hitObject == null ? null : Canvas.CameraOf(data.hitObject);
        data.delta = Vector2.Zero;
        data.eligibleForClick = gesture.IsDown = true;
        gesture.PressedAt = Clock.RealTime;
    }

    private static void Drag(Gesture gesture)
    {
        var data = gesture.Data;
        var moved = data.position - gesture.LastPosition;
        if (data.pointerDrag == null || moved == Vector2.Zero)
            return;
        // LastPosition stays at the press until the threshold is reached, so small steps add up:
        // with a threshold of 10, three steps of 4 to the right begin the drag with a delta of 12.
        if (!data.dragging && moved.Length() < InputDispatcher.CurrentDragThreshold)
            return;

        data.delta = moved;
        gesture.LastPosition = data.position;
        gesture.MovedAt = Clock.RealTime;
        if (!data.dragging)
            BeginDrag(data);
        EventRouter.Send(data.pointerDrag, EventKind.Drag, data);
    }

    private static void BeginDrag(PointerEventData data)
    {
        data.dragging = true;
        EventRouter.Send(data.pointerDrag, EventKind.BeginDrag, data);
        // When another object takes the drag, the pressed one gets its PointerUp now and is
        // forgotten, so Release does not send it a second.
        if (data.pointerPress == data.pointerDrag)
            return;

        EventRouter.Send(data.pointerPress, EventKind.PointerUp, data);
        data.eligibleForClick = false;
        data.pointerPress = null;
    }

    private static void End(Gesture gesture)
    {
        var data = gesture.Data;
        data.eligibleForClick = gesture.IsDown = false;
        // EndDrag goes out while dragging and pointerDrag are still set, so its handler can read
        // them; they are cleared only afterwards.
        if (data.dragging)
            EventRouter.Send(data.pointerDrag, EventKind.EndDrag, data);
        data.dragging = false;
        data.pointerPress = data.pointerDrag = gesture.Clickable = null;
    }

    private void Hover(SceneObject? hit)
    {
        (_left, _entered) = (_entered, _left);
        _entered.Clear();
        for (var at = hit?.Transform; at != null; at = at.Parent)
            _entered.Add(at.SceneObject);

        // Exits precede enters. Moving between two buttons of one panel exits the first and enters
        // the second; the panel is in both lists and gets neither.
        foreach (var sceneObject in _left)
        {
            if (!_entered.Contains(sceneObject))
                EventRouter.Send(sceneObject, EventKind.PointerExit, Primary);
        }
        foreach (var sceneObject in _entered)
        {
            if (!_left.Contains(sceneObject))
                EventRouter.Send(sceneObject, EventKind.PointerEnter, Primary);
        }
    }

    private static bool IsWithin(SceneObject? inner, SceneObject? outer)
    {
        var at = inner?.Transform;
        while (at != null && at.SceneObject != outer)
            at = at.Parent;
        return at != null;
    }

    /// <summary>
    /// Lives as long as the dispatcher: the click count, press time and press position outlast a
    /// press so that the next can be told as a repeat.
    /// </summary>
    private sealed class Gesture(PointerButton button)
    {
        public PointerEventData Data { get; } = new() { button = button };
        public bool IsDown { get; set; }
        public SceneObject? Clickable { get; set; }
        public Vector2 LastPosition { get; set; }
        public double PressedAt { get; set; } = double.NegativeInfinity;
        public double MovedAt { get; set; }
    }
}
