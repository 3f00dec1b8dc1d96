namespace Arvenhold.Engine;

/// <summary>Takes one value from where it stands to an end.</summary>
internal sealed class ValueTween<T> : Tween where T : struct
{
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private readonly Func<T, T, float, T> _mix;
    private readonly T _end;
    private T _start;

    /// <summary>A tween without duration sets its value inside the call that makes it; only its callbacks are left.</summary>
    private bool _isSetAlready;

    public ValueTween(EngineObject? target, Func<T> get, Action<T> set, T end, float duration, Func<T, T, float, T> mix)
        : base(target, duration)
    {
        _get = get;
        _set = set;
        _end = end;
        _mix = mix;
        if (Duration > 0 || IsSilenced)
            return;

        _start = get();
        _isSetAlready = true;
        set(end);
    }

    internal override void Postpone()
    {
        if (_isSetAlready && !IsSilenced)
            _set(_start);

        _isSetAlready = false;
    }

    private protected override void Begin() => _start = _get();

    private protected override void Show(float progress)
    {
        if (!_isSetAlready)
            _set(progress == 1 ? _end : _mix(_start, _end, progress));
    }
}
