namespace Arvenhold.Engine.Tests;

/// <summary>Writes each of its hooks into the world's journal as "object.hook".</summary>
public class Probe : Component
{
    public Action<string>? OnHook;

    public static List<string> Journal => World.Single<List<string>>();

    /// <summary>The journal so far, which then starts anew.</summary>
    public static string TakeJournal()
    {
        string entries = string.Join(' ', Journal);
        Journal.Clear();
        return entries;
    }

    protected override void OnAwake() => Note("awake");

    protected override void OnEnabled() => Note("enabled");

    protected override void OnStart() => Note("start");

    protected override void OnDisabled() => Note("disabled");

    protected override void OnDestroyed() => Note("destroyed");

    protected void Note(string hook)
    {
        Journal.Add($"{SceneObject.Name[0]}.{hook}");
        OnHook?.Invoke(hook);
    }
}

/// <summary>A probe that also notes the hooks of every frame.</summary>
public class FrameProbe : Probe
{
    protected override void OnFixedStep() => Note("step");

    protected override void OnUpdate() => Note("update");

    protected override void OnLateUpdate() => Note("late");
}
