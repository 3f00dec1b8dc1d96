/*
 * Gives the interface tests their common ground: a canvas, templates put on it, lookups by path,
 * and a mouse driven through InputFeed. The mouse helpers feed the input first and then run the
 * world, so its effects can be checked as soon as they return. The witness components turn the
 * events they receive into lines of text in a shared Diary, which keeps them in the order they
 * came, across several objects.
 */
namespace Arvenhold.Engine.Tests.UI;

/// <summary>A world with one canvas over the screen, and a hand on the mouse.</summary>
public abstract class ScreenTest : WorldTest
{
    /// <summary>
    /// Worked out once for the class, so it does not follow a later change of the screen's size.
    /// </summary>
    protected static readonly Vector2 Middle = Screen.Size / 2;

    /// <summary>
    /// Runs before the body of a derived constructor, which may therefore call Show at once.
    /// </summary>
    protected ScreenTest() => Root = new SceneObject("Canvas").Add<Canvas>();

    protected Canvas Root { get; }

    protected static InputFeed Feed => InputFeed.Current;

    /// <summary>Puts a template, written without its root object, on the canvas.</summary>
    protected SceneObject Show(string xml) =>
        Instantiate($"""<object name="Screen" margin="0,0,0,0">{xml}</object>""", Root.Transform);

    /// <summary>
    /// The ! is no check at run time, so a mistyped path only shows when the missing object is
    /// used.
    /// </summary>
    protected static SceneObject Find(string path) => SceneObject.Find(path)!;

    protected static T Find<T>(string path) where T : class => Find(path).Get<T>()!;

    /// <summary>
    /// Reads the place at the moment of the call, so run a frame first if a layout still has to put
    /// the object there.
    /// </summary>
    protected static Vector2 CentreOf(string path) => Find(path).Rect!.ScreenBounds().Center;

    protected static void AssertNear(Vector2 expected, Vector2 actual, float tolerance = 0.05f) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"Expected {expected}, found {actual}");

    protected void Click(string path) => Click(CentreOf(path));

    protected void Click(Vector2 point)
    {
        Feed.Click(point);
        World.RunFrames();
    }

    /// <summary>
    /// The pointer moves before the button goes down, so that the press lands on the point. The
    /// button stays down through later calls of Move until Release.
    /// </summary>
    protected void Press(Vector2 point)
    {
        Feed.MovePointer(point);
        Feed.SetButton(PointerButton.Left, true);
        World.RunFrames();
    }

    protected void Move(Vector2 point)
    {
        Feed.MovePointer(point);
        World.RunFrames();
    }

    protected void Release()
    {
        Feed.SetButton(PointerButton.Left, false);
        World.RunFrames();
    }
}

/// <summary>Writes the events it hears into the <see cref="Diary"/> above it.</summary>
public abstract class Witness : Component
{
    /// <summary>
    /// Needs a Diary above the object, or the call throws. On an object named A, a press is written
    /// as "A down".
    /// </summary>
    protected void Note(string what) => SceneObject.GetInParents<Diary>()!.Lines.Add($"{SceneObject.Name} {what}");
}

public sealed class Diary : Component
{
    public List<string> Lines { get; } = [];

    public void Note(string what) => Lines.Add(what);
}

public class PressWitness : Witness, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
{
    public void OnPointerDown(PointerEventData eventData) => Note("down");

    public virtual void OnPointerUp(PointerEventData eventData) => Note("up");

    public void OnPointerClick(PointerEventData eventData) => Note("click");
}

public sealed class DragWitness : Witness, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public void OnBeginDrag(PointerEventData eventData) => Note($"begin {eventData.delta.X}");

    public void OnDrag(PointerEventData eventData) => Note($"drag {eventData.delta.X}");

    public void OnEndDrag(PointerEventData eventData) => Note($"end {eventData.delta.X}");
}

public sealed class HoverWitness : Witness, IPointerEnterHandler, IPointerExitHandler, IDropHandler, IMouseOverHandler
{
    public void OnPointerEnter(PointerEventData eventData) => Note("enter");

    public void OnPointerExit(PointerEventData eventData) => Note("exit");

    /// <summary>
    /// Names the object that was dragged here, after the name of the one that received it.
    /// </summary>
    public void OnDrop(PointerEventData eventData) => Note($"drop {eventData.pointerDrag!.Name}");

    public void OnMouseOver() => Note("over");
}

/// <summary>
/// Refuses every point, whatever the camera.
/// </summary>
public sealed class SeeThrough : Component, IHitFilter
{
    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => false;
}
