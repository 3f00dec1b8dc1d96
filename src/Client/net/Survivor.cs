namespace Arvenhold.Client.Net;

/// <summary>The world's one component of a kind, on an object of the same name that outlives scene changes.</summary>
internal sealed class Survivor<T> where T : Component
{
    private readonly T _component;

    private Survivor()
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.KeepAcrossScenes();
        _component = holder.Add<T>();
    }

    public static T Instance => World.Single<Survivor<T>>()._component;
}
