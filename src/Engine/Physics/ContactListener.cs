namespace Arvenhold.Engine;

public enum ContactPhase { Enter, Stay, Exit }

/// <summary>
/// Hears, after each fixed step, which colliders touch the trigger collider on its object. Shapes touch when the boxes
/// around them do; flat ones touch only flat ones, whatever their depth. Triggers without a listener cost nothing.
/// </summary>
public abstract class ContactListener : Component
{
    private List<Collider> _touching = [];
    private List<Collider> _touchedBefore = [];

    /// <summary>A collider that is switched off or destroyed while it touches leaves without a word.</summary>
    protected abstract void OnContact(ContactPhase phase, Collider other);

    protected override void OnEnabled() => World.Single<Watch>().Listeners.Add(this);

    protected override void OnDisabled()
    {
        World.Single<Watch>().Listeners.Remove(this);
        _touching.Clear();
    }

    private static bool Touch(Collider one, Collider other) =>
        one is Collider2D == other is Collider2D && Extent(one).Intersects(Extent(other));

    private static Box Extent(Collider collider) =>
        collider is Collider2D ? new Box(collider.Bounds.Center with { Z = 0 }, collider.Bounds.Size) : collider.Bounds;

    private void Look()
    {
        (_touchedBefore, _touching) = (_touching, _touchedBefore);
        _touching.Clear();
        if (SceneObject.Get<Collider>() is { IsTrigger: true, Enabled: true } volume)
        {
            foreach (var other in Physics.Colliders)
            {
                if (other.SceneObject != SceneObject && Touch(volume, other))
                    _touching.Add(other);
            }
        }

        // By index: a listener that switches itself off empties the list.
        for (int i = 0; i < _touching.Count; i++)
            OnContact(_touchedBefore.Contains(_touching[i]) ? ContactPhase.Stay : ContactPhase.Enter, _touching[i]);
        foreach (var other in _touchedBefore)
        {
            if (IsActiveAndEnabled && other.IsActiveAndEnabled && !_touching.Contains(other))
                OnContact(ContactPhase.Exit, other);
        }
    }

    private sealed class Watch
    {
        private Watch() => World.Current.On(FrameStage.Triggers, LookAll);

        public List<ContactListener> Listeners { get; } = [];

        private void LookAll()
        {
            using var listeners = new Scratch<ContactListener>();
            listeners.Items.AddRange(Listeners);
            foreach (var listener in listeners.Items)
            {
                if (listener.IsActiveAndEnabled)
                    Engine.Listeners.Raise(static (ContactListener each) => each.Look(), listener);
            }
        }
    }
}
