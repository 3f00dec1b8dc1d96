namespace Arvenhold.Client.Core;

/// <summary>Calls plain objects' callbacks from three throttled loops, handing each the seconds since its last run.</summary>
public sealed class ZrUpdateDispatcher : Component
{
    private readonly Loop _update = new();
    private readonly Loop _lateUpdate = new();
    private readonly Loop _fixedUpdate = new();

    public void Initialize(ZrTick updateTick, ZrTick lateUpdateTick, ZrTick fixedUpdateTick)
    {
        _update.Tick = updateTick;
        _lateUpdate.Tick = lateUpdateTick;
        _fixedUpdate.Tick = fixedUpdateTick;
    }

    public void RegisterUpdate(Action<float>? callback) => _update.Register(callback);

    public void UnregisterUpdate(Action<float>? callback) => _update.Unregister(callback);

    public void RegisterLateUpdate(Action<float>? callback) => _lateUpdate.Register(callback);

    public void UnregisterLateUpdate(Action<float>? callback) => _lateUpdate.Unregister(callback);

    public void RegisterFixedUpdate(Action<float>? callback) => _fixedUpdate.Register(callback);

    public void UnregisterFixedUpdate(Action<float>? callback) => _fixedUpdate.Unregister(callback);

    protected override void OnUpdate() => _update.Step(Clock.Delta);

    protected override void OnLateUpdate() => _lateUpdate.Step(Clock.Delta);

    protected override void OnFixedStep() => _fixedUpdate.Step(Clock.Step);

    /// <summary>Changes made during a run wait for its end; removals are applied last.</summary>
    private sealed class Loop
    {
        private readonly HashSet<Action<float>> _callbacks = [];
        private readonly HashSet<Action<float>> _registerBuffer = [];
        private readonly HashSet<Action<float>> _unregisterBuffer = [];
        private bool _isIterating;

        public ZrTick Tick { get; set; } = new();

        public void Register(Action<float>? callback)
        {
            if (callback == null)
                Log.Error("null callback");
            else if (_isIterating)
                _registerBuffer.Add(callback);
            else if (!_callbacks.Add(callback))
                Log.Warning("callback already registered," + callback.Method);
        }

        public void Unregister(Action<float>? callback)
        {
            if (callback == null)
                Log.Error("null callback");
            else if (_isIterating)
                _unregisterBuffer.Add(callback);
            else
                _callbacks.Remove(callback);
        }

        public void Step(float seconds)
        {
            if (!Tick.TickCustom(seconds))
                return;

            var elapsed = Tick.PopDelta();
            _isIterating = true;
            foreach (var callback in _callbacks)
                Listeners.Raise(callback, elapsed);
            _isIterating = false;

            foreach (var callback in _registerBuffer)
                Register(callback);
            foreach (var callback in _unregisterBuffer)
                Unregister(callback);
            _registerBuffer.Clear();
            _unregisterBuffer.Clear();
        }
    }
}
