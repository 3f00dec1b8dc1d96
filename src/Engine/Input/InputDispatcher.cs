namespace Arvenhold.Engine;

/// <summary>The settings of pointer dispatch. The one enabled last counts; without any, dispatch runs on the defaults.</summary>
public sealed class InputDispatcher : Component
{
    private const float DefaultDragThreshold = 10;

    /// <summary>How far a pressed pointer moves before a drag begins.</summary>
    public float DragThreshold = DefaultDragThreshold;

    internal static float CurrentDragThreshold =>
        Enrolled<InputDispatcher>.All is [.., var last] ? last.DragThreshold : DefaultDragThreshold;

    protected override void OnEnabled() => Enrolled<InputDispatcher>.Add(this);

    protected override void OnDisabled() => Enrolled<InputDispatcher>.Remove(this);
}
