namespace Arvenhold.Engine;

/// <summary>What every interface event carries.</summary>
public class BaseEventData
{
    /// <summary>Whether a handler has consumed the event.</summary>
    public bool used { get; internal set; }

    /// <summary>Consumes the event: the remaining components of the receiving object do not get it.</summary>
    public void Use() => used = true;
}

/// <summary>An arrow key pressed while an object is selected.</summary>
public sealed class AxisEventData : BaseEventData
{
    public Vector2 moveVector { get; set; }
}

/// <summary>One press of one button, from going down to the end of its drag. All its events carry the same instance.</summary>
public sealed class PointerEventData : BaseEventData
{
    public PointerButton button { get; set; }

    /// <summary>Logical pixels from the screen's bottom left corner.</summary>
    public Vector2 position { get; set; }

    /// <summary>
    /// Movement since the last drag event; at a drag's beginning and first move, since the press. At its end the last
    /// movement, or zero when the pointer had come to rest.
    /// </summary>
    public Vector2 delta { get; set; }

    public Vector2 pressPosition { get; set; }

    /// <summary>Notches of the wheel.</summary>
    public Vector2 scrollDelta { get; set; }

    /// <summary>The topmost object that catches the pointer where it is now.</summary>
    public SceneObject? hitObject { get; set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? pointerPress { get; set; }

    /// <summary>The object that takes this press's drag.</summary>
    public SceneObject? pointerDrag { get; set; }

    /// <summary>The camera of the canvas that was pressed; none for a canvas laid over the screen.</summary>
    public Camera? pressEventCamera { get; set; }

    public bool dragging { get; set; }

    /// <summary>True from the press until it ends or a drag takes it away. A handler clears it to cancel the click.</summary>
    public bool eligibleForClick { get; set; }

    /// <summary>2 for the second press of a double click, and so on.</summary>
    public int clickCount { get; set; }
}
