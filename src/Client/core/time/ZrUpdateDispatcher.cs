/*
 * Keeps one set of callbacks and one tick for each of the update, late update and fixed step
 * loops. Every frame or step the matching handler raises its flag and steps its tick; only when
 * the tick fires are the callbacks run with the gathered time. While a flag is up, registrations
 * for that loop go to two shared buffers, which are applied and emptied once its callbacks have
 * run. Changes to the other loops take effect at once.
 */
namespace Arvenhold.Client.Core;

/// <summary>
/// Calls plain objects' callbacks from three throttled loops, handing each the seconds since its last run.
/// For scripts only.
/// </summary>
public sealed class ZrUpdateDispatcher : Component
{
    private readonly HashSet<Action<float>> _updateCallbacks = [], _lateUpdateCallbacks = [], _fixedUpdateCallbacks = [];

    // Changes that callbacks make to the loop that calls them wait for its end.
    private readonly HashSet<Action<float>> _registerBuffer = [], _unregisterBuffer = [];

    /// <summary>
    /// A set must not grow while it is enumerated, or the enumeration throws; these flags tell the
    /// register methods when to use the buffers instead.
    /// </summary>
    private bool _isIteratingUpdate, _isIteratingLateUpdate, _isIteratingFixedUpdate;
    private ZrTick _updateTick = new(), _lateUpdateTick = new(), _fixedUpdateTick = new();

    /// <summary>
    /// Each loop needs a tick of its own, because PopDelta empties the time gathered in it. The
    /// ticks are kept by reference, so a rate changed on one later applies here too.
    /// </summary>
    public void Initialize(ZrTick updateTick, ZrTick lateUpdateTick, ZrTick fixedUpdateTick)
    {
        _updateTick = updateTick;
        _lateUpdateTick = lateUpdateTick;
        _fixedUpdateTick = fixedUpdateTick;
    }

    public void RegisterUpdate(Action<float>? callback) =>
        HandleCallbackRegister(callback, isRegister: true, _isIteratingUpdate, _updateCallbacks);

    public void UnregisterUpdate(Action<float>? callback) =>
        HandleCallbackRegister(callback, isRegister: false, _isIteratingUpdate, _updateCallbacks);

    public void RegisterLateUpdate(Action<float>? callback) =>
        HandleCallbackRegister(callback, isRegister: true, _isIteratingLateUpdate, _lateUpdateCallbacks);

    public void UnregisterLateUpdate(Action<float>? callback) =>
        HandleCallbackRegister(callback, isRegister: false, _isIteratingLateUpdate, _lateUpdateCallbacks);

    public void RegisterFixedUpdate(Action<float>? callback) =>
        HandleCallbackRegister(callback, isRegister: true, _isIteratingFixedUpdate, _fixedUpdateCallbacks);

    public void UnregisterFixedUpdate(Action<float>? callback) =>
        HandleCallbackRegister(callback, isRegister: false, _isIteratingFixedUpdate, _fixedUpdateCallbacks);

    protected override void OnUpdate()
    {
        _isIteratingUpdate = true;
        HandleIteratingCallbacks(_updateCallbacks, _updateTick, isFixed: false);
        _isIteratingUpdate = false;
    }

    protected override void OnLateUpdate()
    {
        _isIteratingLateUpdate = true;
        HandleIteratingCallbacks(_lateUpdateCallbacks, _lateUpdateTick, isFixed: false);
        _isIteratingLateUpdate = false;
    }

    protected override void OnFixedStep()
    {
        _isIteratingFixedUpdate = true;
        HandleIteratingCallbacks(_fixedUpdateCallbacks, _fixedUpdateTick, isFixed: true);
        _isIteratingFixedUpdate = false;
    }

    /// <summary>
    /// A callback stands in a set once: a second registration only logs a warning, and removing an
    /// unknown one does nothing. Buffered changes come back through here with the tag off, so they
    /// meet the same checks.
    /// </summary>
    private void HandleCallbackRegister(
        Action<float>? callback, bool isRegister, bool iteratingTag, HashSet<Action<float>> callbackContainer)
    {
        if (callback == null)
            Log.Error("null callback");
        else if (iteratingTag && isRegister)
            AddToRegisterBuffer(callback);
        else if (iteratingTag)
            AddToUnregisterBuffer(callback);
        else if (!isRegister)
            callbackContainer.Remove(callback);
        else if (!callbackContainer.Add(callback))
            Log.Warning("callback already registered," + callback.Method);
    }

    private void AddToRegisterBuffer(Action<float> callback) => _registerBuffer.Add(callback);

    private void AddToUnregisterBuffer(Action<float> callback) => _unregisterBuffer.Add(callback);

    private void HandleIteratingCallbacks(HashSet<Action<float>> container, ZrTick tick, bool isFixed)
    {
        // With a 60 a second tick, no target frame rate and frames of 0.01 s, the first step
        // gathers 0.01 and returns here; the second reaches 0.02, past the interval of about
        // 0.0167, and callbacks receive 0.02.
        if (!(isFixed ? tick.TickFixed() : tick.Tick()))
            return;

        var elapsed = tick.PopDelta();
        // A callback unregistered during this run is still called if its turn has not come yet.
        // The set promises no order, so callbacks must not depend on one another's.
        foreach (var callback in container)
            Listeners.Raise(callback, elapsed);

        // Whatever was both added and removed in this run is gone after it.
        foreach (var callback in _registerBuffer)
            HandleCallbackRegister(callback, isRegister: true, iteratingTag: false, container);
        foreach (var callback in _unregisterBuffer)
            HandleCallbackRegister(callback, isRegister: false, iteratingTag: false, container);
        _registerBuffer.Clear();
        _unregisterBuffer.Clear();
    }
}
