namespace Arvenhold.Client.Tests;

/// <summary>A bare canvas whose world positions are screen pixels, and a pointer to work it with.</summary>
public abstract class CanvasTest : WorldTest
{
    protected static readonly Vector2 Centre = new(960, 540);

    private readonly Transform _canvas;

    protected CanvasTest()
    {
        ZrResources.InitHandler();
        _canvas = new SceneObject("Canvas").Add<Canvas>().Transform;
    }

    protected Pilot Pilot { get; } = new();

    protected List<string> Heard { get; } = [];

    /// <summary>Returns when the instance has started and is laid out.</summary>
    protected SceneObject Show(string xml)
    {
        var shown = Instantiate(xml, _canvas);
        World.RunFrames();
        return shown;
    }

    /// <summary>Presses the left button and moves by one step a frame, without letting go.</summary>
    protected void Pull(Vector2 from, params Vector2[] steps)
    {
        Pilot.Hover(from);
        Pilot.SetButton(down: true);
        foreach (var step in steps)
            Pilot.Hover(from += step);
    }

    /// <summary>Asserts what was heard since the last call.</summary>
    protected void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', Heard));
        Heard.Clear();
    }
}
