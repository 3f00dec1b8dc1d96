namespace Arvenhold.Engine;

/// <summary>The root objects that one scene file brought, and those made while it was the active scene.</summary>
public sealed class Scene(string name)
{
    public string Name => name;

    public IEnumerable<SceneObject> Roots =>
        SceneManager.Roots.Select(root => root.SceneObject).Where(root => root.OwnScene == this);
}

/// <summary>A load or unload that happens at the start of the next frame.</summary>
public sealed class SceneChange : Waitable
{
    public bool IsDone { get; internal set; }

    /// <summary>The scene concerned, once done; null when its file is missing or broken, and then nothing was changed.</summary>
    public Scene? Scene { get; internal set; }

    public override bool keepWaiting => !IsDone;
}
