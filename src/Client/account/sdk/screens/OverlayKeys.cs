using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>
/// Makes a dialog of an overlay that lies over all others, so that the back keys reach nothing below it.
/// </summary>
public sealed class OverlayKeys : ZrBaseDialog
{
    // The overlay itself knows how long it lasts.
    public OverlayKeys() => AutoDestoryWhenChange = false;
}
