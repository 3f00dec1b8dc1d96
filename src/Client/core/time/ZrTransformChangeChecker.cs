namespace Arvenhold.Client.Core;

/// <summary>Samples whether its object moved, so that several readers can each ask "since I last looked?".</summary>
public sealed class ZrTransformChangeChecker : Component
{
    public readonly ZrTick updateTick = new(30);

    private float _lastChangeTime;

    /// <param name="unscaledLastCheckTime">The caller's own mark: 0 before its first check, then kept up here.</param>
    public bool CheckChanged(ref float unscaledLastCheckTime)
    {
        var changed = unscaledLastCheckTime == 0 ? _lastChangeTime != 0 : unscaledLastCheckTime <= _lastChangeTime;
        unscaledLastCheckTime = (float)Clock.RealTime;
        return changed;
    }

    protected override void OnLateUpdate()
    {
        if (!updateTick.TickUnscaled())
            return;
        updateTick.PopDelta();
        if (!Transform.HasChanged)
            return;
        Transform.HasChanged = false;
        _lastChangeTime = (float)Clock.RealTime;
    }
}
