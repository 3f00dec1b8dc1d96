namespace Arvenhold.Engine;

/// <summary>For managers that need hooks or tasks: one component on an object of its own that survives scene changes.</summary>
public static class Resident
{
    /// <summary>Made on first use, and again after it was destroyed. The object is named after the class.</summary>
    public static T Of<T>() where T : Component
    {
        var slot = World.Single<Slot<T>>();

        // While the world ends, the last hooks of others still find the old one, with all that it knows.
        if (slot.Instance is null || slot.Instance.IsDestroyed && !World.Current.IsEnding)
            slot.Fill();
        return slot.Instance!;
    }

    /// <summary>The instance if there is one; never makes it.</summary>
    public static T? Existing<T>() where T : Component => World.Single<Slot<T>>().Instance.OrNull();

    private sealed class Slot<T> where T : Component
    {
        public T? Instance { get; private set; }

        // The instance is known before it wakes, so that its hooks may already ask for it.
        public void Fill() => SceneObject.Build(typeof(T).Name, null, home =>
        {
            home.KeepAcrossScenes();
            Instance = home.Add<T>();
        });
    }
}
