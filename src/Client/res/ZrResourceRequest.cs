namespace Arvenhold.Client.Res;

/// <summary>A load that a task can wait for. It becomes done exactly once; its asset is null when it failed.</summary>
public abstract class ZrResourceRequest : Waitable
{
    public override bool keepWaiting => !isDone;
    public abstract Asset? asset { get; }
    public abstract bool isDone { get; }
}
