using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>Keeps all clicks from the screen for as long as anybody holds it. Whoever holds it lets go on every path.</summary>
public sealed class InputBlocker
{
    private readonly HashSet<object> _holders = new(ReferenceEqualityComparer.Instance);

    private InputBlocker()
    {
    }

    public static void Hold(object holder) => World.Single<InputBlocker>().Set(holder, isHeld: true);

    public static void Release(object holder) => World.Single<InputBlocker>().Set(holder, isHeld: false);

    private void Set(object holder, bool isHeld)
    {
        if (isHeld ? _holders.Add(holder) : _holders.Remove(holder))
            (ZrBaseApp.inst as App)?.defaultGuideIngoreBgPanel.OrNull()?.Active = _holders.Count > 0;
    }
}
