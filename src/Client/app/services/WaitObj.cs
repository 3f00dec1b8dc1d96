namespace Arvenhold.Client.Shell;

/// <summary>Waits for a load on behalf of objects that the load itself may destroy.</summary>
public sealed class WaitObj : Component
{
    private static readonly Wait BetweenLooks = Engine.Wait.Seconds(0.2f);

    public static WaitObj inst => Resident.Of<WaitObj>();

    /// <summary>Calls back one frame after the operation was seen to be done; without one, in the next frame.</summary>
    public void Wait(Waitable? operation, ZrCallBackVoid callback) => StartTask(WaitFor(operation, callback));

    private static IEnumerator WaitFor(Waitable? operation, ZrCallBackVoid callback)
    {
        while (operation is { keepWaiting: true })
            yield return BetweenLooks;
        yield return null;
        callback();
    }
}
