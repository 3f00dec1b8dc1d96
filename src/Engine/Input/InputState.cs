namespace Arvenhold.Engine;

/// <summary>What <see cref="Keyboard"/>, <see cref="Mouse"/> and <see cref="Touches"/> answer in this frame.</summary>
internal sealed class InputState
{
    public static InputState Current => World.Single<InputState>();

    public Switches<KeyCode> Keys { get; } = new();
    public Switches<PointerButton> Buttons { get; } = new();
    public Fingers Fingers { get; } = new();
    public Vector2 Position { get; set; }
    public bool WasTyping { get; private set; }

    public void BeginFrame(bool isTyping)
    {
        Keys.BeginFrame();
        Buttons.BeginFrame();
        Fingers.BeginFrame();
        WasTyping = isTyping;
    }

    public void ReleaseAll()
    {
        Keys.ReleaseAll();
        Buttons.ReleaseAll();
        Fingers.CancelAll();
    }
}

/// <summary>Keys or buttons: which are held, and which changed in this frame.</summary>
internal sealed class Switches<T> where T : struct, Enum
{
    public HashSet<T> Held { get; } = [];
    public HashSet<T> WentDown { get; } = [];
    public HashSet<T> WentUp { get; } = [];

    /// <returns>Whether this is a change.</returns>
    public bool Set(T which, bool down)
    {
        bool changed = down ? Held.Add(which) : Held.Remove(which);
        if (changed)
            (down ? WentDown : WentUp).Add(which);
        return changed;
    }

    public void BeginFrame()
    {
        WentDown.Clear();
        WentUp.Clear();
    }

    public void ReleaseAll()
    {
        WentUp.UnionWith(Held);
        Held.Clear();
    }
}
