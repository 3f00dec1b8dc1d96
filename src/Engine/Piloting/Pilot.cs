namespace Arvenhold.Engine;

/// <summary>What a <see cref="Pilot"/> was asked to do did not come about.</summary>
public sealed class PilotException(string message) : Exception(message);

/// <summary>
/// Plays the game as a person would, through the same input feed, for step files, gallery pages and tests.
/// Each call runs frames until it is done. A target is an object's name, the end of its path ("Panel/Ok"), or a text
/// on screen in double quotes.
/// </summary>
/// <param name="runFrame">Runs one frame; without it, the running world's virtual ones.</param>
public sealed class Pilot(Action? runFrame = null)
{
    private const int FramesOfDrag = 12;

    /// <summary>The game seconds after which a wait fails.</summary>
    public double Patience { get; set; } = 30;

    /// <summary>The texts of all labels that can be seen, in tree order and without their tags.</summary>
    public IReadOnlyList<string> Texts => [.. Sight.Labels().Select(label => label.PlainValue)];

    private static InputFeed Feed => InputFeed.Current;

    /// <summary>Frames of no length, in which an answer from outside is awaited, do not count.</summary>
    public void Frames(int count = 1)
    {
        while (count > 0)
        {
            if (runFrame == null)
                World.Current.RunVirtualFrame();
            else
                runFrame();
            if (Clock.UnscaledDelta > 0)
                count--;
        }
    }

    public void Wait(double seconds)
    {
        double end = Clock.RealTime + seconds - Clock.Tolerance;
        while (Clock.RealTime < end)
            Frames();
    }

    /// <param name="what">Completes "Waited in vain for ...".</param>
    /// <param name="condition">Asked after every frame.</param>
    public void Until(string what, Func<bool> condition)
    {
        double end = Clock.RealTime + Patience;
        while (!condition())
        {
            if (Clock.RealTime >= end)
                throw new PilotException($"Waited in vain for {what}. On screen: {string.Join(" | ", Texts)}");
            Frames();
        }
    }

    public SceneObject WaitFor(string target)
    {
        Until(target, () => Sight.Find(target).Any());
        return Sight.Find(target).First();
    }

    public void WaitUntilGone(string target) => Until($"{target} to go", () => !Sight.Find(target).Any());

    public bool Sees(string target) => Sight.Find(target).Any();

    /// <summary>Fails unless the target is there now.</summary>
    public void Expect(string target)
    {
        if (!Sees(target))
            throw new PilotException($"Expected {target}. On screen: {string.Join(" | ", Texts)}");
    }

    /// <summary>Waits until the target stands still with nothing over it, and gives its middle on the screen.</summary>
    public Vector2 Reach(string target) => Reach(target, () => Sight.Find(target));

    /// <inheritdoc cref="Reach(string)"/>
    public Vector2 Reach(SceneObject target) => Reach(target.Path, () => [target]);

    public void Click(string target) => Click(Reach(target));

    public void Click(SceneObject target) => Click(Reach(target));

    public void Click(Vector2 point) => Hold(point, 0);

    public void Hover(Vector2 point)
    {
        Feed.MovePointer(point);
        Frames();
    }

    /// <summary>Presses the left button at a point and lets go after that many seconds.</summary>
    public void Hold(Vector2 point, double seconds)
    {
        Hover(point);
        SetButton(down: true);
        Wait(seconds);
        SetButton(down: false);
    }

    public void SetButton(bool down)
    {
        Feed.SetButton(PointerButton.Left, down);
        Frames();
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        Hover(from);
        SetButton(down: true);
        for (int frame = 1; frame <= FramesOfDrag; frame++)
            Hover(Vector2.Lerp(from, to, (float)frame / FramesOfDrag));
        SetButton(down: false);
    }

    /// <summary>Turns the wheel where the pointer is; positive is away from the player.</summary>
    public void Wheel(float notches)
    {
        Feed.Wheel(new Vector2(0, notches));
        Frames();
    }

    public void Type(string text)
    {
        Feed.Type(text);
        Frames();
    }

    public void Press(KeyCode key)
    {
        Feed.SetKey(key, down: true);
        Frames();
        Feed.SetKey(key, down: false);
        Frames();
    }

    private Vector2 Reach(string name, Func<IEnumerable<SceneObject>> candidates)
    {
        Vector2? point = null;
        Until($"{name} to be within the pointer's reach", () =>
        {
            var before = point;
            point = candidates().Select(Sight.PointOn).FirstOrDefault(found => found != null);
            return point is { } now && before is { } last && Vector2.Distance(now, last) < 1;
        });
        return point!.Value;
    }
}
