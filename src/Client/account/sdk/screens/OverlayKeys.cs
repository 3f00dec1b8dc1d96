using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>
/// Makes a dialog of an overlay that lies over all others: the back keys press its way out, and reach nothing below it.
/// </summary>
public sealed class OverlayKeys : ZrBaseDialog
{
    /// <summary>At most one of them shows at a time. When none does, the player has to stay.</summary>
    public Button[] WaysOut = [];

    // The overlay itself knows how long it lasts.
    public OverlayKeys() => AutoDestoryWhenChange = false;

    public override void HandleInputOnReturnEvent(int inputDialogPageId) =>
        WaysOut.FirstOrDefault(button => button.SceneObject.IsActiveInTree)?.Press();
}
