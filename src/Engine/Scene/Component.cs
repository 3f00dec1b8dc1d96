namespace Arvenhold.Engine;

/// <summary>
/// One behaviour of a <see cref="Engine.SceneObject"/>. Override the hooks you need; the others cost nothing.
/// Add it with <see cref="SceneObject.Add{T}"/> or in a template, never with <c>new</c>.
/// </summary>
public abstract partial class Component : EngineObject
{
    private bool _enabled = true;

    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform Transform => SceneObject.Transform;

    /// <summary>A disabled component gets no start, steps or updates. Its tasks and calls go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            FollowActivity();
        }
    }

    public bool IsActiveAndEnabled => _enabled && !IsDestroyed && SceneObject.IsActiveInTree;

    /// <summary>Takes this component off its object at once; its disabled and destroyed hooks have run on return.</summary>
    public void Remove() => SceneObject.Remove(this);

    /// <summary>
    /// Runs the routine up to its first wait now, and on from there in later frames (see <see cref="Wait"/>).
    /// It ends for good when this object is deactivated or destroyed.
    /// </summary>
    public TaskHandle StartTask(IEnumerator routine) => World.Current.Tasks.Start(this, routine, null);

    /// <summary>Starts the routine method of that name, so that <see cref="StopTask(string)"/> can end it.</summary>
    public TaskHandle StartTask(string name, object? argument = null) => World.Current.Tasks.Start(this, name, argument);

    public void StopTask(TaskHandle? task) => task?.Stop();

    /// <summary>Stops every task that was started by this name.</summary>
    public void StopTask(string name) => World.Current.Tasks.Stop(this, name);

    public void StopTasks() => World.Current.Tasks.Stop(this, null);

    /// <summary>Calls the method once after scaled seconds, even while the object is inactive.</summary>
    public void CallAfter(string method, float delay) => World.Current.Calls.Add(this, method, delay, 0);

    /// <summary>Calls the method again and again, at most once a frame, even while the object is inactive.</summary>
    public void CallEvery(string method, float firstDelay, float period) =>
        World.Current.Calls.Add(this, method, firstDelay, period);

    /// <summary>Cancels the waiting calls of one method, or all of this component's.</summary>
    public void CancelCalls(string? method = null) => World.Current.Calls.Cancel(this, method);

    public override string ToString() => $"{GetType().Name} on {SceneObject}";

    /// <summary>At the object's first activation, inside the call that made it, with the template's fields set.</summary>
    protected virtual void OnAwake() { }

    /// <summary>At every activation, after all components of the tree are awake.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Once, before the first step, update or drawing, and after whatever the object's maker called on it.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnUpdate() { }

    /// <summary>After the frame's updates, tasks, tweens and animators.</summary>
    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisabled() { }

    /// <summary>Only for a component that has been awake.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// After all last hooks. Somebody may refer to a destroyed component for ever, and must not keep its pictures by that.
    /// </summary>
    internal virtual void LetGo() { }

    protected virtual void OnFocus(bool hasFocus) { }

    /// <summary>The window was minimised (true) or restored.</summary>
    protected virtual void OnPause(bool isPaused) { }
}
