namespace Arvenhold.Client.Net;

// What is known of the player. Settings, texts and loaded assets outlive a logout: those are World.Single's and Resident's.
public sealed partial class GameSession
{
    /// <summary>
    /// The login's one instance of a class: made on first use, and gone at the logout with all that it knows. A component gets an
    /// object of its own, which survives changes of scene. What must be taken back at the logout belongs in its Dispose.
    /// </summary>
    public static T Single<T>() where T : class
    {
        var singles = World.Single<Singles>();
        return (T)(singles.Known.GetValueOrDefault(typeof(T)) ?? singles.Make(typeof(T)));
    }

    private sealed class Singles : IDisposable
    {
        public OrderedDictionary<Type, object> Known { get; } = [];

        public object Make(Type type)
        {
            if (!type.IsSubclassOf(typeof(Component)))
                return Known[type] = Activator.CreateInstance(type, nonPublic: true)!;

            // Known before it wakes, so that its hooks may already ask for it.
            SceneObject.Build(type.Name, null, home =>
            {
                home.KeepAcrossScenes();
                Known[type] = home.Add(type);
            });
            return Known[type];
        }

        /// <summary>Newest first. Each is still the one while it ends; one that is made meanwhile is ended too.</summary>
        public void Dispose()
        {
            while (Known.Count > 0)
            {
                var (type, single) = Known.GetAt(Known.Count - 1);
                Listeners.Raise(() => (single as IDisposable)?.Dispose());
                if (single is Component { IsDestroyed: false } component)
                    component.SceneObject.DestroyNow();
                Known.Remove(type);
            }
        }
    }
}
